#pragma once

#include "account/records/MailRecords.h"
#include "controllers/BaseMetaController.h"

namespace Tevo::Vaskor {

/// The mail that the backend sends to the player. Whoever listens to MailClaimed grants the attachments.
class BaseMailboxMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  int UnreadCount() const;
  /// The first, or null.
  std::shared_ptr<Mail> TryGetUnreadMail() const;

  /// Gives the number of unread mails that came; 0 when nothing was fetched.
  virtual Task<int> FetchMail() = 0;
  virtual Task<> MarkRead(std::shared_ptr<Mail> mail) = 0;
  virtual Task<bool> ClaimMail(std::shared_ptr<Mail> mail) = 0;

  std::vector<std::shared_ptr<Mail>> Mailbox;
  /// The next fetch asks the backend, however short ago the last one was.
  bool NeedsRefresh = false;

  Event<> MailUpdated;
  /// Without a list when the claim has failed.
  Event<std::optional<std::vector<Meta::Data::RewardItemData>>> MailClaimed;
  Event<> MailRead;
  Event<std::shared_ptr<Mail>> MailReadOrClaimed;
};

}  // namespace Tevo::Vaskor
