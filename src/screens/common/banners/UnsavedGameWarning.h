#pragma once

#include "core/fwd.h"
#include "platform/objects/Component.h"
#include "ui/panels/UserWarning.h"

namespace Tevo::Vaskor {

/// Tells the player as soon as his progress does not reach the disk, and when it does again. In the scene it stands
/// after the `DropdownPanel`, which must hear the channel first.
class UnsavedGameWarning : public Component {
 public:
  static void Describe(TypeBuilder<UnsavedGameWarning>& type);

 private:
  void HandleWake() override;
  void HandleDropdownsAllowed(bool isAllowed);
  void HandleFailingChanged(bool isFailing);
  void Warn(std::string_view header, std::string_view description);

  Handle<Common::EventChannelBool> _dropdownsAllowedEvent;
  Handle<EventChannelUserWarning> _userWarningEvent;
  Handle<Common::EventChannelString> _genericDropdownShow;
};

}  // namespace Tevo::Vaskor
