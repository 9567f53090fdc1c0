#pragma once

#include "core/fwd.h"
#include "meta/UserWarning.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Tells the player, as soon as banners can, that the game has no folder to save in. It stands after the banners'
/// panel.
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
