#pragma once

#include <string>

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class CharacterGraphics;

/// Base of the shop's tabs. A tab may have a character who only stands there.
class StorePanel : public Component {
 public:
  enum class UnloadBehaviour { DontUnload, UnloadOnDisable, UnloadOnDestroy };

  static void Describe(TypeBuilder<StorePanel>& type);

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  void ReleaseOnDestroy() override { UnloadCharacterIf(UnloadBehaviour::UnloadOnDestroy); }

 private:
  void HandleCharacterLoaded(const Handle<ICharacterOutfitConfig>& outfit);
  void UnloadCharacterIf(UnloadBehaviour moment) const;

  Handle<UI::RenderImage> _renderImage;
  /// Without it there is no character, and the other fields are not read.
  Handle<CharacterGraphics> _decorCharacterGraphics;
  std::string _characterBundle;
  std::string _outfitId = "default";
  UnloadBehaviour _unloadCharacterBehaviour = UnloadBehaviour::DontUnload;
  Handle<CharacterSelectionSystem> _characterSystem;

  bool _loadingCharacter = false;
};

}  // namespace Tevo::Vaskor
