#pragma once

#include <memory>

#include "assets/configs/OutfitConfigs.h"
#include "meta/CompoundIds.h"
#include "meta/owned/AvailableCharacter.h"
#include "platform/events/Action.h"
#include "screens/menus/crew/CrewGridCell.h"

namespace Tevo::Vaskor {

class CharacterGridCell;
class MenuCharacter;
class ModelAttachPointType;

/// What a character's cell asks of its owner.
class ICharacterGrid {
 public:
  virtual ~ICharacterGrid() = default;
  virtual void HandleCellSelected(CharacterGridCell& cell) = 0;
  virtual void HandleCellCleanedUp(CharacterGridCell& cell) = 0;
  /// Answers with a missing config when the load fails.
  virtual void LoadThumbnail(const std::string& bundleId, const std::string& outfitId,
                             Action<Handle<ICharacterOutfitConfig>> onLoaded) = 0;
};

/// The card of one character, in the outfit that he wore last.
class CharacterGridCell : public CrewGridCell {
 public:
  static void Describe(TypeBuilder<CharacterGridCell>& type);

  const std::shared_ptr<AvailableCharacter>& Character() const { return _character; }
  const std::string& DisplayedOutfitId() const { return _displayedOutfitId; }

  void SetData(std::shared_ptr<AvailableCharacter> character, Handle<ICharacterGrid> characterGrid,
               bool isSelectedCharacter);
  /// Asks for the thumbnail.
  void UpdateVisuals();
  void RefreshOwnedIndicator() { _ownedIndicator->SetActive(_character->IsOwned()); }
  void ShowNotificationIcon();
  void OnGridCellSelected();
  void CleanupElement() override;

 private:
  SceneObject* RenderRoot() const override { return _characterModelRoot; }
  void Disconnect() override;

  void HandleThumbnailLoaded(const Handle<ICharacterOutfitConfig>& outfit);
  void HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected);
  void PlaceShadow();

  Handle<SceneObject> _selectedCharacterIndicator;
  Handle<SceneObject> _characterModelRoot;
  Handle<MenuCharacter> _characterModel;
  /// It follows `_shadowCenterPoint` from side to side.
  Handle<Rectangle> _shadowTransform;
  Handle<ModelAttachPointType> _shadowCenterPoint;

  Handle<ICharacterGrid> _characterGrid;
  std::shared_ptr<AvailableCharacter> _character;
  std::string _displayedOutfitId;
};

}  // namespace Tevo::Vaskor
