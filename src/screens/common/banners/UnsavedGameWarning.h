#pragma once

#include "core/fwd.h"
#include "meta/UserWarning.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Warns the player that the game has no folder to save in, as soon as banners are allowed. In the scene it stands
/// after the `DropdownPanel`, which must hear the channel first.
class UnsavedGameWarning : public Component {
 public:
  static void Describe(TypeBuilder<UnsavedGameWarning>& type);

 private:
  void HandleWake() override;
  void HandleDropdownsAllowed(bool isAllowed);

  Handle<Common::EventChannelBool> _dropdownsAllowedEvent;
  Handle<EventChannelUserWarning> _userWarningEvent;
};

}  // namespace Tevo::Vaskor
