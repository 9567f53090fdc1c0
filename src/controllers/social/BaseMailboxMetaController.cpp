/*
 * Answers questions about unread mail by scanning the cached mailbox each time, so no separate
 * count has to be kept in step.
 */
#include "controllers/social/BaseMailboxMetaController.h"

#include "meta/Lookup.h"

namespace Tevo::Vaskor {

int BaseMailboxMetaController::UnreadCount() const {
  return static_cast<int>(std::ranges::count(Mailbox, false, &Mail::IsRead));
}

std::shared_ptr<Mail> BaseMailboxMetaController::TryGetUnreadMail() const {
  return FindBy(Mailbox, &Mail::IsRead, false);
}

}  // namespace Tevo::Vaskor
