#pragma once

#include <optional>

#include "core/channels/Subscriptions.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "reporting/events/AccountEvents.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

/// The age gate's notice of how data is handled, with links to the terms and the privacy policy.
class DataHandlingPanel : public Component {
 public:
  static void Describe(TypeBuilder<DataHandlingPanel>& type);

  void SendDataHandlingConfirmEvent() { SendDataHandlingEvent(Analytics::DataHandlingEvent::Confirm); }

 private:
  void HandleEnable() override;
  void HandleDisable() override { _whileEnabled.reset(); }
  void HandleOnLinkClicked(const std::string& url);
  void SendDataHandlingEvent(const char* action);

  Handle<Label> _dataHandlingText;
  Color _linkColor{0, 0, 1, 1};
  Handle<UI::RichTextClickLink> _clickLink;
  Handle<Analytics::DataHandlingEvent> _dataHandlingEvent;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
