#pragma once

#include "platform/objects/Component.h"
#include "reporting/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// What a button is bound to that reports the view it leads to.
class SendUIClickedEvent : public Component {
 public:
  static void Describe(TypeBuilder<SendUIClickedEvent>& type);

  /// Does nothing without a view.
  void SendAnalyticsEvent();

 private:
  Handle<UIClickedEvent> _uiClickedEvent;
  Handle<UI::ViewConfig> _viewConfig;
};

}  // namespace Tevo::Vaskor::Analytics
