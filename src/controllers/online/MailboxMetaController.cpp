#include "controllers/online/MailboxMetaController.h"

#include "account/client/MetaServiceHelper.h"
#include "controllers/online/GiftClaim.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/dates/TimeLeft.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {
namespace {

constexpr TimeSpan MailCooldown = TimeSpan::FromMinutes(5);

/// A claim whose answer was lost has emptied the mail at the backend, and asking again tells what was in it.
/// False while that is unknown: the player must not put such a mail away as an empty one.
Task<bool> RecoverAttachments(YelkoLocalStorage& storage, std::shared_ptr<Mail> mail) {
  GiftClaim claim = GiftClaim::OfMail(storage, mail->ID);
  if (!claim.IsOpen() || !mail->Attachments.empty()) co_return true;
  const MailClaimRequest request{mail->ID, claim.Id()};
  const MailClaimResponse response = co_await MetaServiceHelper::Instance().ClaimMail(request);
  if (GiftClaim::IsRefusal(response)) claim.Close();
  if (!claim.IsOpen()) co_return true;
  if (!response.IsSuccess || !response.Attachments) co_return false;
  mail->Attachments = *response.Attachments;
  co_return true;
}

}  // namespace

Task<int> MailboxMetaController::FetchMail() {
  const auto hub = Manager.shared_from_this();
  const std::string language = Components::Localization::LocalizationPrefs::Language().Name();
  const bool isRecent = TimeLeft(Clock::UtcNow() - _lastFetch, MailCooldown) > TimeSpan();
  if (isRecent && _fetchedLanguage == language && !NeedsRefresh) co_return 0;
  _lastFetch = Clock::UtcNow();
  _fetchedLanguage = language;
  // The listed mails may be another account's; else they stay, also when the fetch fails. The flag goes before the
  // wait, as the account may change again meanwhile.
  if (std::exchange(NeedsRefresh, false)) Mailbox.clear();
  const MailResponse response = co_await MetaServiceHelper::Instance().GetMail();
  if (!response.IsSuccess || !response.Mailbox) co_return 0;
  std::vector<std::shared_ptr<Mail>> mails;
  for (const std::shared_ptr<Mail>& mail : *response.Mailbox) {
    const bool isWhole = co_await RecoverAttachments(LocalStorage, mail);
    if (isWhole) mails.push_back(mail);
  }
  Mailbox = std::move(mails);
  const int unread = UnreadCount();
  MailUpdated.Raise();
  co_return unread;
}

Task<> MailboxMetaController::MarkRead(std::shared_ptr<Mail> mail) {
  const auto hub = Manager.shared_from_this();
  const MailRequest request{mail->ID};
  const MetaResponse response = co_await MetaServiceHelper::Instance().ReadMail(request);
  if (!response.IsSuccess) {
    co_await FetchMail();
    co_return MailRead.Raise();
  }
  MailReadOrClaimed.Raise(mail);
  std::erase_if(Mailbox, [&](const auto& listed) { return listed->ID == mail->ID; });  // It may have been fetched anew.
  MailRead.Raise();
  MailUpdated.Raise();
}

Task<bool> MailboxMetaController::ClaimMail(std::shared_ptr<Mail> mail) {
  const auto hub = Manager.shared_from_this();
  const Turns::Turn turn = co_await _claimTurns.Wait();  // Or two requests with one claim would both be paid.
  GiftClaim claim = GiftClaim::OfMail(LocalStorage, mail->ID);
  const std::string claimId = co_await claim.Open(ProfileController());
  if (claimId.empty()) {
    MailClaimed.Raise(std::nullopt);
    co_return false;
  }
  const MailClaimRequest request{mail->ID, claimId};
  MailClaimResponse response = co_await MetaServiceHelper::Instance().ClaimMail(request);
  if (!response.IsSuccess) response.Attachments.reset();
  // With its screen gone, nobody grants the rewards. The mail comes again with them.
  const bool isGranted = response.Attachments && MailClaimed.ListenerCount() > 0;
  if (isGranted || GiftClaim::IsRefusal(response)) claim.Close();
  MailClaimed.Raise(response.Attachments);
  co_return response.Attachments.has_value();
}

}  // namespace Tevo::Vaskor
