#pragma once

#include <string_view>

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "core/channels/Subscriptions.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// The character who poses on a popup.
class PopupCharacter : public Component {
 public:
  static void Describe(TypeBuilder<PopupCharacter>& type);

  /// He is hidden until his first outfit has loaded. One that arrives after the popup has gone is ignored.
  void Request(std::string_view characterId, Common::Subscriptions* whileWanted);

 private:
  void SetCharacter(const Handle<ICharacterOutfitConfig>& outfit);

  Handle<MenuCharacter> _character;
  Handle<CharacterSelectionSystem> _characterSelectionSystem;
};

}  // namespace Tevo::Vaskor
