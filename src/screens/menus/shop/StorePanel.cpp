/*
 * Shows a decorative character in a tab: enabling requests the outfit, and the callback puts it on
 * the character and has the image redrawn. Disabling or destroying the tab unloads it, if the
 * configured behaviour names that moment.
 */
#include "screens/menus/shop/StorePanel.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "platform/types/TypeBuilder.h"
#include "ui/widgets/RenderImage.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void StorePanel::Describe(TypeBuilder<StorePanel>& type) {
  // Registered before the field that has this type.
  RegisterEnum<UnloadBehaviour>({{"DontUnload", UnloadBehaviour::DontUnload},
                                 {"UnloadOnDisable", UnloadBehaviour::UnloadOnDisable},
                                 {"UnloadOnDestroy", UnloadBehaviour::UnloadOnDestroy}});
  type.Base<Component>();
  type.Field("_renderImage", &StorePanel::_renderImage);
  type.Field("_decorCharacterGraphics", &StorePanel::_decorCharacterGraphics);
  type.Field("_characterBundle", &StorePanel::_characterBundle);
  type.Field("_outfitId", &StorePanel::_outfitId);
  type.Field("_unloadCharacterBehaviour", &StorePanel::_unloadCharacterBehaviour);
  type.Field("_characterSystem", &StorePanel::_characterSystem);
}

void StorePanel::HandleEnable() {
  if (!_decorCharacterGraphics) return;
  _renderImage->SetEnabled(false);
  // Set before the request, in case the callback runs at once.
  _loadingCharacter = true;
  _characterSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(_characterBundle, _outfitId, OutfitVisualMode::Menu,
                                                                   {this, &StorePanel::HandleCharacterLoaded});
}

void StorePanel::HandleDisable() {
  _loadingCharacter = false;
  UnloadCharacterIf(UnloadBehaviour::UnloadOnDisable);
}

void StorePanel::HandleCharacterLoaded(const Handle<ICharacterOutfitConfig>& outfit) {
  // The tab was disabled while the outfit loaded, so the image stays off.
  if (!_loadingCharacter) return;
  _renderImage->SetEnabled(true);
  outfit->ApplyToCharacter(*_decorCharacterGraphics, true);
  _renderImage->SetDirty();
}

void StorePanel::UnloadCharacterIf(UnloadBehaviour moment) const {
  // With DontUnload no moment matches, and the character stays loaded. The flag is false when the
  // decor character is also the one selected.
  if (moment == _unloadCharacterBehaviour && _characterSystem)
    _characterSystem->UnloadCharacter(_characterBundle,
                                      _characterBundle != _characterSystem->SelectedCharacterBundle());
}

}  // namespace Tevo::Vaskor
