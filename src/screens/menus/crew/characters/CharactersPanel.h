#pragma once

#include <vector>

#include "assets/queues/CharacterLoadingQueues.h"
#include "meta/data/ProductData.h"
#include "screens/menus/crew/CrewPage.h"
#include "screens/menus/crew/characters/CharacterGridCell.h"

namespace Tevo::Vaskor {

class CharacterDetailsWidget;

/// A character of the catalogue with products, by their ids.
struct CharacterAndProductSet {
  std::shared_ptr<Meta::Data::CharacterData> Character;
  Dictionary<std::string, std::shared_ptr<Meta::Data::ProductData>> Products;
};

/// The page of all characters that the player has or can get. It opens on the one of its payload, else on the one to
/// whom its tab's badge points, else on the selected one.
class CharactersPanel : public CrewPage, public ICharacterGrid {
 public:
  static void Describe(TypeBuilder<CharactersPanel>& type);

  void HandleCellSelected(CharacterGridCell& cell) override;
  void HandleCellCleanedUp(CharacterGridCell& cell) override;
  void LoadThumbnail(const std::string& bundleId, const std::string& outfitId,
                     Action<Handle<ICharacterOutfitConfig>> onLoaded) override;

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void StoreShownItem(UI::NavigationContext& context) const override;
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

  void HandlePrepareShow();
  void HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected);
  void ListCharacters();
  void InitializeDetails();
  CharacterOutfitIdentifier ShownOutfit() const;
  /// The details change when the outfits have loaded.
  void ShowDetails(const std::shared_ptr<AvailableCharacter>& character, const std::string& outfitId);

  Handle<CharacterDetailsWidget> _characterDetails;
  Handle<CharacterThumbnailLoadingQueue> _thumbnailQueue;
  Handle<CharacterIdlesLoadingQueue> _idlesQueue;

  std::vector<std::shared_ptr<AvailableCharacter>> _availableCharacters;
  CharacterOutfitIdentifier _autoSelectCharacter;
};

}  // namespace Tevo::Vaskor
