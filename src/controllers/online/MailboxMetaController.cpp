#include "controllers/online/MailboxMetaController.h"

#include "account/client/MetaServiceHelper.h"

namespace Tevo::Vaskor {
namespace {

constexpr double MailCooldownMinutes = 5;

}  // namespace

Task<int> MailboxMetaController::FetchMail() {
  const auto hub = Manager.shared_from_this();
  if (Clock::UtcNow() < _lastFetch.AddMinutes(MailCooldownMinutes) && !NeedsRefresh) co_return 0;
  _lastFetch = Clock::UtcNow();
  Mailbox.clear();
  const MailResponse response = co_await MetaServiceHelper::Instance().GetMail();
  NeedsRefresh = false;
  if (!response.IsSuccess || !response.Mailbox) co_return 0;
  Mailbox = *response.Mailbox;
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
  const MailRequest request{mail->ID};
  MailClaimResponse response = co_await MetaServiceHelper::Instance().ClaimMail(request);
  if (!response.IsSuccess) response.Attachments.reset();
  MailClaimed.Raise(response.Attachments);
  co_return response.Attachments.has_value();
}

}  // namespace Tevo::Vaskor
