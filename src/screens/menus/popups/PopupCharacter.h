#pragma once

#include <string_view>

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// The character who poses on a popup.
class PopupCharacter : public Component {
 public:
  static void Describe(TypeBuilder<PopupCharacter>& type);

  /// He is hidden until his first outfit has loaded.
  void Request(std::string_view characterId);
  /// An outfit that arrives afterwards is ignored.
  void Cancel() { _requestCancelled = true; }

 private:
  void SetCharacter(const Handle<ICharacterOutfitConfig>& outfit);

  Handle<MenuCharacter> _character;
  Handle<CharacterSelectionSystem> _characterSelectionSystem;

  bool _requestCancelled = false;
};

}  // namespace Tevo::Vaskor
