#pragma once

#include <memory>
#include <vector>

#include "assets/queues/CharacterLoadingQueues.h"
#include "meta/owned/AvailableCharacter.h"
#include "platform/events/DesignerEvent.h"
#include "screens/menus/crew/CrewDetailsWidget.h"

namespace Tevo::Vaskor {

class AddedMultiplierWidget;
class CharacterActionButtonWidget;
class OutfitButtonWidget;

/// The large view of one character, with his outfits and what can be done with the shown one.
class CharacterDetailsWidget : public CrewDetailsWidget {
 public:
  static void Describe(TypeBuilder<CharacterDetailsWidget>& type);

  const std::shared_ptr<AvailableCharacter>& CurrentlyDisplayedCharacter() const { return _characterMetaData; }
  const std::string& SelectedOutfit() const { return _selectedOutfit; }

  /// Without configs, what is on the screen stays until they are assigned.
  void SetData(std::shared_ptr<AvailableCharacter> characterMetaData, std::string selectedOutfit,
               const CharacterIdles& outfits);
  /// An outfit whose config is missing gets no button.
  void AssignOutfitConfigs(const CharacterIdles& configs);

 private:
  void Refresh();
  void HandleOutfitButtonSelected(OutfitButtonWidget* button);
  void ShowOutfitDetails(const Handle<ICharacterOutfitIdleConfig>& config);
  void ShowBanners();

  Handle<Label> _characterNameText;
  Handle<Label> _outfitNameText;
  /// May be missing.
  Handle<SceneObject> _outfitButtonsGroup;
  /// In the order of the character's outfits.
  std::vector<Handle<OutfitButtonWidget>> _outfitButtons;
  Handle<CharacterActionButtonWidget> _actionButton;
  Handle<SceneObject> _facebookBanner;
  Handle<SceneObject> _scoreMultiplierGroup;
  Handle<AddedMultiplierWidget> _characterMultiplierWidget;
  DesignerEvent<> _onOutfitSelected;

  Handle<OutfitButtonWidget> _selectedOutfitButton;
  std::shared_ptr<AvailableCharacter> _characterMetaData;
  std::string _selectedOutfit;
  /// Empty while the buttons still belong to the character before.
  CharacterIdles _outfitConfigs;
};

}  // namespace Tevo::Vaskor
