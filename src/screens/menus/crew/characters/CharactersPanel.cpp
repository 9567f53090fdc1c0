/*
 * Runs the page of characters: it lists them as cells, loads the idles of the chosen one and
 * passes them to the details. Opening the page, pressing a cell and a change of selection all lead
 * to ShowDetails, which sets the character at once and his outfits when the queue answers.
 * `_availableCharacters` gives the cells their indices and also serves to notice that the
 * controller has a new list. `_autoSelectCharacter` holds the character to open on.
 */
#include "screens/menus/crew/characters/CharactersPanel.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/crew/CrewStateInfos.h"
#include "screens/menus/crew/characters/CharacterDetailsWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void CharactersPanel::Describe(TypeBuilder<CharactersPanel>& type) {
  type.Base<CrewPage>();
  type.Field("_characterDetails", &CharactersPanel::_characterDetails, UI::Required());
  type.Field("_thumbnailQueue", &CharactersPanel::_thumbnailQueue, UI::Required());
  type.Field("_idlesQueue", &CharactersPanel::_idlesQueue, UI::Required());
}

void CharactersPanel::HandleEnable() {
  CrewPage::HandleEnable();
  BaseCharactersMetaController& characters = Hub::Characters();
  // Both queues are set up before the grid is built, because BuildElement already asks for
  // thumbnails.
  _thumbnailQueue->Initialize(this);
  _idlesQueue->Initialize(this);
  ListCharacters();
  characters.OnSelectedCharacterChanged.Add(&*_whileEnabled, this, &CharactersPanel::HandleSelectedCharacterChanged);
  _parentSlice->OnPrepareShow.Add(&*_whileEnabled, this, &CharactersPanel::HandlePrepareShow);

  _autoSelectCharacter = characters.SelectedCharacter();
  if (const auto target = BadgeTarget()) {
    const auto marked = CharacterOutfitIdentifier::FromID(*target);
    // A badge whose id names no character, or one who is not available, leaves the selected
    // character as the target.
    if (characters.IsAvailable(marked.Character.value_or(""))) _autoSelectCharacter = marked;
  }
  // Before the first showing, the details wait for HandlePrepareShow, where a payload can still
  // change the target. Otherwise one character would be requested and then another.
  if (_hasBeenShown)
    InitializeDetails();
  else if (_parentSlice->NavigationContext())
    HandlePrepareShow();  // Its tab was switched on after the panel had been prepared.
}

void CharactersPanel::HandlePrepareShow() {
  // This runs after HandleEnable has set a target, so a payload replaces both the badge's
  // character and the selected one.
  if (const auto payload = _parentSlice->NavigationContext()->TryGet<CharactersPanelStateInfo>())
    _autoSelectCharacter = payload->AutoSelectCharacter;
  InitializeDetails();
  _hasBeenShown = true;
}

void CharactersPanel::HandleDisable() {
  _characterDetails->SetVisible(false);
  CrewPage::HandleDisable();
  CleanUp(*_thumbnailQueue);
  CleanUp(*_idlesQueue);
}

void CharactersPanel::StoreShownItem(UI::NavigationContext& context) const {
  const auto payload = std::make_shared<CharactersPanelStateInfo>();
  // HandlePrepareShow reads the same payload type, so a return with this context opens on the
  // outfit that was on display.
  payload->AutoSelectCharacter = ShownOutfit();
  context.Set(payload);
}

// The details

void CharactersPanel::InitializeDetails() {
  const auto found = std::ranges::find_if(
      _availableCharacters, [this](const auto& listed) { return listed->ID() == _autoSelectCharacter.Character; });
  if (found == _availableCharacters.end()) return;
  // The details stay hidden until the idles of the new character arrive and ShowDetails makes them
  // visible again.
  _characterDetails->SetVisible(false);
  ShowDetails(*found, _autoSelectCharacter.Outfit.value_or(""));
  // The position in the list is also the index that BuildElement gets, so the fourth character
  // scrolls to 3.
  ScrollTo(static_cast<int>(found - _availableCharacters.begin()));
}

void CharactersPanel::ShowDetails(const std::shared_ptr<AvailableCharacter>& character, const std::string& outfitId) {
  // An empty or unknown outfit id falls back to the first outfit.
  const bool hasOutfit = character->Data->GetOutfit(outfitId) != nullptr;
  // The character has to be set before the request goes out, since `show` compares its answer with
  // the one displayed.
  _characterDetails->SetData(character, hasOutfit ? outfitId : character->Data->Outfits.front()->ID, {});
  SelectCellOf(character->ID());
  const auto show = [this, character](const CharacterIdles& idles) {
    // Another character may have been chosen while this one was loading. The comparison is by
    // object, so an answer for an entry of a replaced list is dropped too.
    if (_characterDetails->CurrentlyDisplayedCharacter() != character) return;
    // One idle is enough to go on. Only when all are missing do the details stay as they are, with
    // a warning.
    if (std::ranges::none_of(idles, [](const auto& idle) { return static_cast<bool>(idle); }))
      return Console::WriteWarning("Failed to retrieve idles for {0}. Ignoring.", character->ID());
    _characterDetails->SetVisible(true);
    _characterDetails->AssignOutfitConfigs(idles);
    RefreshTabBadge();
  };
  // The answer goes through ShowNext before `show` runs. The check for the current character
  // therefore sits in `show`, where it sees the choice as it is at that moment.
  const auto wait = [this, show](const CharacterIdles& idles) {
    if (IsRunning()) ShowNext([show, idles] { show(idles); });
  };
  _idlesQueue->RequestAsset(character->Data->BundleID, {this, wait});
}

void CharactersPanel::HandleSelectedCharacterChanged(const CharacterOutfitIdentifier& selected) {
  const BaseCharactersMetaController& characters = Hub::Characters();
  CharacterOutfitIdentifier wanted = selected;
  // The list is replaced when a profile is loaded, which every refresh of the game data does. The page keeps showing
  // the same character.
  if (characters.GetAvailableCharacters() != _availableCharacters) {
    // The lists are compared by pointer, so new objects for the same characters count as a new
    // list. The details still hold the old object, but its id is enough to find the new one below.
    // If that character is no longer available, the selected one is shown instead.
    ListCharacters();
    if (const auto shown = ShownOutfit(); characters.IsAvailable(shown.Character.value_or(""))) wanted = shown;
  }
  if (const auto character = characters.GetCharacter(wanted.Character.value_or("")))
    ShowDetails(character, wanted.Outfit.value_or(""));
}

CharacterOutfitIdentifier CharactersPanel::ShownOutfit() const {
  const auto& shown = _characterDetails->CurrentlyDisplayedCharacter();
  // Until the details have a character, the target of the opening stands in for him, so
  // StoreShownItem still has something to keep.
  return shown ? CharacterOutfitIdentifier(shown->ID(), _characterDetails->SelectedOutfit()) : _autoSelectCharacter;
}

// The grid

void CharactersPanel::ListCharacters() {
  _availableCharacters = Hub::Characters().GetAvailableCharacters();
  BuildGrid(static_cast<int>(_availableCharacters.size()));
}

void CharactersPanel::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  auto& cell = static_cast<CharacterGridCell&>(element);
  const std::shared_ptr<AvailableCharacter>& character = _availableCharacters.at(index);
  const auto& selected = Hub::Characters().SelectedCharacter();
  GiveRenderElements(cell);
  cell.SetData(character, this, selected.Character == character->ID());
  // Cells are rebuilt while scrolling, so the highlight has to be given again to the one that
  // shows the displayed character.
  if (character == _characterDetails->CurrentlyDisplayedCharacter()) SelectCell(cell);
  // This needs the character and the grid from SetData, since it sends its request through that
  // grid.
  cell.UpdateVisuals();
}

void CharactersPanel::HandleCellSelected(CharacterGridCell& cell) {
  if (cell.IsLoading()) return;
  ShowDetails(cell.Character(), cell.DisplayedOutfitId());
  RefreshTabBadge();
}

void CharactersPanel::HandleCellCleanedUp(CharacterGridCell& cell) {
  ForgetCell(cell);
  if (cell.Character() == _characterDetails->CurrentlyDisplayedCharacter()) return;
  // The key must be built as in LoadThumbnail, from the bundle id and the outfit id, or the queue
  // would not find the asset. The thumbnail of the displayed character is kept by the return
  // above.
  _thumbnailQueue->UnloadAsset(
      CharacterOutfitIdentifier::BuildString(cell.Character()->Data->BundleID, cell.DisplayedOutfitId()));
}

void CharactersPanel::LoadThumbnail(const std::string& bundleId, const std::string& outfitId,
                                    Action<Handle<ICharacterOutfitConfig>> onLoaded) {
  _thumbnailQueue->RequestAsset(CharacterOutfitIdentifier::BuildString(bundleId, outfitId), Paced(std::move(onLoaded)));
}

}  // namespace Tevo::Vaskor
