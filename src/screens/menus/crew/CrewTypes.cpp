/*
 * Makes the enumerations and widgets of the crew pages known to the type system. The enumerations
 * are registered with a name for each listed value, the widgets through their types alone.
 */
#include "screens/menus/crew/CrewTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/crew/boards/BoardActionButtonWidget.h"
#include "screens/menus/crew/boards/BoardDetailsWidget.h"
#include "screens/menus/crew/boards/BoardGridCell.h"
#include "screens/menus/crew/boards/BoardUpgradeButtonWidget.h"
#include "screens/menus/crew/boards/BoardsPanel.h"
#include "screens/menus/crew/characters/CharacterActionButtonWidget.h"
#include "screens/menus/crew/characters/CharacterDetailsWidget.h"
#include "screens/menus/crew/characters/CharacterGridCell.h"
#include "screens/menus/crew/characters/CharactersPanel.h"
#include "screens/menus/crew/characters/OutfitButtonWidget.h"

namespace Tevo::Vaskor {

void RegisterCrewTypes() {
  using Character = CharacterActionButtonType;
  // The names are written out by hand, so a value added to the enumeration needs its own entry
  // here.
  RegisterEnum<Character>({{"Locked", Character::Locked},
                           {"Select", Character::Select},
                           {"Selected", Character::Selected},
                           {"Purchase", Character::Purchase},
                           {"Tokens", Character::Tokens},
                           {"FacebookLogin", Character::FacebookLogin},
                           {"ViewSeasonHunt", Character::ViewSeasonHunt}});
  using Board = BoardActionButtonType;
  // Boards have UpgradeToggle, which BoardActionButtonWidget gives for an upgrade the player owns.
  RegisterEnum<Board>({{"Locked", Board::Locked},
                       {"Select", Board::Select},
                       {"Selected", Board::Selected},
                       {"Purchase", Board::Purchase},
                       {"UpgradeToggle", Board::UpgradeToggle},
                       {"ViewSeasonHunt", Board::ViewSeasonHunt}});
  // Bases such as CrewPage and CrewGridCell have pure virtual methods and cannot be created
  // themselves, so only finished widgets are listed.
  RegisterAll<CharacterActionButtonWidget, CharacterDetailsWidget, CharacterGridCell, CharactersPanel,
              OutfitButtonWidget>();
  // A new board widget belongs in this list, and its Describe has to name its base to take over
  // the base's fields.
  RegisterAll<BoardActionButtonWidget, BoardDetailsWidget, BoardGridCell, BoardsPanel, BoardUpgradeButtonWidget>();
}

}  // namespace Tevo::Vaskor
