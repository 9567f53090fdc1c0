#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class NotificationIndicatorWidget;

/// The way to the mailbox. It asks for mail when it is made, and is there only while some is unread.
class MailboxWidget : public Component {
 public:
  static void Describe(TypeBuilder<MailboxWidget>& type);

 private:
  void HandleWake() override;
  void UpdateState();

  Handle<NotificationIndicatorWidget> _notification;
};

}  // namespace Tevo::Vaskor
