#include "screens/events/mail/MailboxWidget.h"

#include "controllers/Hub.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/NotificationIndicatorWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MailboxWidget::Describe(TypeBuilder<MailboxWidget>& type) {
  type.Base<Component>();
  type.Field("_notification", &MailboxWidget::_notification, UI::Required());
}

void MailboxWidget::HandleWake() {
  BaseMailboxMetaController& mailbox = Hub::Mailbox();
  mailbox.MailUpdated.Add(this, &MailboxWidget::UpdateState);
  if (Common::OnlineState::IsAvailable()) Start(mailbox.FetchMail());
  UpdateState();
}

void MailboxWidget::UpdateState() {
  const int unread = Hub::Mailbox().UnreadCount();
  Owner()->SetActive(unread > 0);
  if (unread > 0) _notification->ShowNotification(UINotificationType::Generic, unread);
}

}  // namespace Tevo::Vaskor
