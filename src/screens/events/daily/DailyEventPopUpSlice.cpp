/*
 * Fills the popup of the latest live event and closes it once that event is over. PrepareShow
 * hides the optional parts, applies the live events and stores _eventId and _eventEndTime, which
 * the other methods read. It then shows what the days have in common, from the matching
 * configuration row, and after that the section of the weekday. Characters and boards arrive
 * through callbacks and are drawn into the event's render image. The button raises the action of
 * the day's row, and the navigation methods open the character or board view with an item
 * preselected.
 */
#include "screens/events/daily/DailyEventPopUpSlice.h"

#include <algorithm>

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/time/DateTimeCache.h"
#include "meta/data/CharacterData.h"
#include "offers/products/PriceDisplay.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/boards/HoverboardSystem.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/widgets/AddedMultiplierWidget.h"
#include "screens/events/daily/DailyEventNameWidget.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"
#include "screens/menus/crew/CrewStateInfos.h"
#include "screens/menus/crew/characters/CharacterActionButtonWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/RenderImage.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

using Meta::Data::ProductType;

namespace {

// Keeps only the character of the product's id, since the catalogue is searched by character. The
// whole id is still used for navigation.
std::string CharacterOf(const Meta::Data::ProductItemData& item) {
  return CharacterOutfitIdentifier::FromID(item.Id).Character.value_or("");
}

std::string BoardOf(const Meta::Data::ProductItemData& item) {
  return BoardUpgradeIdentifier::FromID(item.Id).Board.value_or("");
}

// The upper bound of the entry is the jackpot: a Max of 500 gives "500" whatever the fallback is.
// The fallback counts only when there is no entry.
std::string JackpotText(const Meta::Data::LootTableEntryData* entry, int fallback) {
  return std::to_string(entry ? entry->Max : fallback);
}

}  // namespace

void DailyEventUIConfiguration::Describe(TypeBuilder<DailyEventUIConfiguration>& type) {
  type.Field("Day", &DailyEventUIConfiguration::Day);
  type.Field("DaySprite", &DailyEventUIConfiguration::DaySprite);
  type.Field("DayRender", &DailyEventUIConfiguration::DayRender);
  type.Field("ShowDescriptionBox", &DailyEventUIConfiguration::ShowDescriptionBox);
  type.Field("ShowButton", &DailyEventUIConfiguration::ShowButton);
  type.Field("ButtonClicked", &DailyEventUIConfiguration::ButtonClicked);
}

void DailyEventPopUpSlice::Describe(TypeBuilder<DailyEventPopUpSlice>& type) {
  using Popup = DailyEventPopUpSlice;
  type.Base<Slice>();
  // This image and _scoreMultiplierWidget are not marked as required, so the code checks each of
  // them before use.
  type.Field("_eventImage", &Popup::_eventImage);
  type.Field("_eventRenderImage", &Popup::_eventRenderImage, UI::Required());
  type.Field("_eventName", &Popup::_eventName, UI::Required());
  type.Field("_timeIndicator", &Popup::_timeIndicator, UI::Required());
  type.Field("_descriptionBoxGroup", &Popup::_descriptionBoxGroup, UI::Required());
  type.Field("_descriptionTopText", &Popup::_descriptionTopText, UI::Required());
  type.Field("_descriptionBottomText", &Popup::_descriptionBottomText, UI::Required());
  type.Field("_megaJackpotGroup", &Popup::_megaJackpotGroup, UI::Required());
  type.Field("_mysteryBoxJackpotText", &Popup::_mysteryBoxJackpotText, UI::Required());
  type.Field("_superMysteryBoxJackpotText", &Popup::_superMysteryBoxJackpotText, UI::Required());
  type.Field("_scoreMultiplierWidget", &Popup::_scoreMultiplierWidget);
  type.Field("_characterHuntGroup", &Popup::_characterHuntGroup, UI::Required());
  type.Field("_huntStateWidget", &Popup::_huntStateWidget, UI::Required());
  type.Field("_skipGroup", &Popup::_skipGroup, UI::Required());
  type.Field("_skipKeysGroup", &Popup::_skipKeysGroup, UI::Required());
  type.Field("_nobodyAheadHint", &Popup::_nobodyAheadHint, UI::Required());
  type.Field("_skipPrice", &Popup::_skipPrice, UI::Required());
  type.Field("_skipAdGroup", &Popup::_skipAdGroup, UI::Required());
  type.Field("_skipAdButton", &Popup::_skipAdButton, UI::Required());
  type.Field("_huntRenderImages", &Popup::_huntRenderImages);
  type.Field("_characterHiddenEvent", &Popup::_characterHiddenEvent, UI::Required());
  type.Field("_button", &Popup::_button, UI::Required());
  type.Field("_buttonText", &Popup::_buttonText, UI::Required());
  type.Field("_huntButton", &Popup::_huntButton, UI::Required());
  type.Field("_eventCharacter", &Popup::_eventCharacter, UI::Required());
  type.Field("_characterRoot", &Popup::_characterRoot, UI::Required());
  type.Field("_boardRoot", &Popup::_boardRoot, UI::Required());
  type.Field("_huntCharacters", &Popup::_huntCharacters);
  type.Field("_dayConfigurations", &Popup::_dayConfigurations);
  type.Field("_charactersView", &Popup::_charactersView, UI::Required());
  type.Field("_boardsView", &Popup::_boardsView, UI::Required());
  type.Field("_charactersSystem", &Popup::_charactersSystem, UI::Required());
  type.Field("_hoverboardSystem", &Popup::_hoverboardSystem, UI::Required());
  type.Field("_notEnoughCoinsOrKeysSystem", &Popup::_notEnoughCoinsOrKeysSystem, UI::Required());
  type.Field("_useDebugDay", &Popup::_useDebugDay);
  type.Field("_debugDay", &Popup::_debugDay);
  type.Operation("NavigateToMultiplierCharacterScreen", &Popup::NavigateToMultiplierCharacterScreen);
  type.Operation("NavigateToProductSpecificScreen", &Popup::NavigateToProductSpecificScreen);
  type.Operation("SelectCharacter", &Popup::SelectCharacter);
  type.Operation("SkipCharacterHuntKeys", &Popup::SkipCharacterHuntKeys);
  type.Operation("SkipCharacterHuntAds", &Popup::SkipCharacterHuntAds);
}

void DailyEventPopUpSlice::PrepareShow() {
  Slice::PrepareShow();
  // Each day switches on only what it needs. Without this reset, parts from an earlier showing on
  // another day would stay visible.
  for (SceneObject* part :
       {&*_descriptionBoxGroup, &*_megaJackpotGroup, &*_characterHuntGroup, _button->Owner(), _eventCharacter->Owner()})
    part->SetActive(false);
  for (const Handle<MenuCharacter>& character : _huntCharacters) character->Owner()->SetActive(false);

  // The day may have changed in the menus, and the event's products and characters come only with its effects.
  Hub::LiveEvents().ApplyLiveEvents();
  // The id is read after the events were applied, because applying them can change which one is
  // the latest.
  _eventId = Hub::LiveEvents().GetLatestEventId();
  const TimeSlotStatus status = Hub::LiveEvents().GetTimeStatusForEvent(_eventId);
  // The weekday comes from the event's start and not from the clock, so an event that runs past
  // midnight keeps its day. The debug day replaces only the weekday; the id and end time remain
  // those of the real event.
  const DayOfWeek day = _useDebugDay ? _debugDay : status.StartTime.DayOfWeek();
  _eventEndTime = status.EndTime;
  _timeIndicator->StartAutoUpdate(_eventEndTime);

  // This goes before the day's section, which may override it: it sets the configured render
  // target and hides the multiplier, and Wednesday or Thursday can then put their own in place.
  ShowGeneralInformation(day);
  // The weekend days share the hunt. Days without a case show the general information alone.
  switch (day) {
    case DayOfWeek::Saturday:
    case DayOfWeek::Sunday: return ShowCharacterHunt();
    case DayOfWeek::Tuesday: return ShowMegaJackpot();
    case DayOfWeek::Wednesday: return ShowEventProduct();
    case DayOfWeek::Thursday: return ShowMultiplierCharacter();
    default: return;
  }
}

void DailyEventPopUpSlice::UpdateSlice() {
  Slice::UpdateSlice();
  // An ad that is running holds the popup open. The check is repeated with each update, so the
  // popup can still close after the ad.
  if (IsEventOver() && !AdManager::Instance().IsAdActive()) UI::CloseIfReady(*this);
}

bool DailyEventPopUpSlice::IsEventOver() const { return DateTimeCache::Now() > _eventEndTime; }

void DailyEventPopUpSlice::PrepareHide() {
  Slice::PrepareHide();
  _skipAdButton->Dismiss();
}

// Every day

void DailyEventPopUpSlice::ShowGeneralInformation(DayOfWeek day) {
  const auto row = std::ranges::find(_dayConfigurations, day, &DailyEventUIConfiguration::Day);
  // The pointer refers into _dayConfigurations, so that list must not change while _today is in
  // use. If a day has two rows, the first is taken.
  _today = row == _dayConfigurations.end() ? nullptr : &*row;
  _eventName->SetEventText(day, _eventId);
  if (_scoreMultiplierWidget) _scoreMultiplierWidget->Hide();
  // Without a row only the name is set. The description box and the button stay hidden, as
  // PrepareShow left them.
  if (!_today) return Console::WriteError("The daily event popup has no configuration for {0}.", day);

  if (_eventImage) {
    // A day without a sprite hides the image, so that no picture from an earlier day remains.
    _eventImage->Owner()->SetActive(static_cast<bool>(_today->DaySprite));
    _eventImage->SetSprite(_today->DaySprite);
  }
  _eventRenderImage->Owner()->SetActive(static_cast<bool>(_today->DayRender));
  _eventRenderImage->SetTarget(_today->DayRender);
  if (_today->ShowDescriptionBox) ShowDescriptionBox(day);
  if (!_today->ShowButton) return;
  _button->Owner()->SetActive(true);
  // The handler is added anew each time the popup is prepared, so it is registered with
  // WhileShown() and not left on the button for good.
  _button->OnClick.Add(WhileShown(), this, &DailyEventPopUpSlice::HandleButtonClicked);
  _buttonText->SetText(LocalizationHelper::GetDailyEventButtonText(day));
}

// _today is not null here, because ShowGeneralInformation adds this handler only after it has
// found a row.
void DailyEventPopUpSlice::HandleButtonClicked() { _today->ButtonClicked.Raise(); }

void DailyEventPopUpSlice::ShowDescriptionBox(DayOfWeek day) {
  using namespace LocalizationHelper;
  // On some days these texts are patterns, whose placeholders are filled in below. On the others
  // they are shown as they are.
  std::string top = GetDailyEventDescriptionTopText(day), bottom = GetDailyEventDescriptionBottomText(day);
  // MultiplierCharacter returns only entries that have a character, so its ID can be read without
  // another check. The pattern receives the multiplier as {0} and the name as {1}.
  if (const auto* star = MultiplierCharacter(); star && day == DayOfWeek::Thursday)
    bottom = Format(bottom, star->Value, GetCharacterName(star->Character->ID));
  if (const auto* item = EventItem(); item && day == DayOfWeek::Wednesday) {
    const bool isBoard = item->Type == ProductType::Hoverboard;
    // Other product types have neither a name nor a group here, so both texts keep their patterns.
    if (isBoard || item->Type == ProductType::Character) {
      const std::string name = isBoard ? GetBoardName(BoardOf(*item)) : GetCharacterName(CharacterOf(*item));
      const std::string group = Localization::Instance().GetString(isBoard ? BoardCollectionKey : CharacterCrewKey);
      top = Format(top, name, group);
      // The text for an owned product replaces the pattern before the formatting, so its
      // placeholders receive the name and group too.
      if (OwnsEventProduct()) bottom = Localization::Instance().GetString(OwnedProductKey);
      bottom = Format(bottom, name, group);
    }
  }
  _descriptionBoxGroup->SetActive(true);
  _descriptionTopText->SetText(top);
  _descriptionBottomText->SetText(bottom);
}

// Requests the character's first outfit in its menu form. A character that is not in the
// catalogue, or has no outfits, is reported through onError without any request.
void DailyEventPopUpSlice::RequestOutfit(const std::string& characterId,
                                         Action<Handle<ICharacterOutfitConfig>> onLoaded, Action<> onError) {
  const auto character = Hub::Catalogue().Characters()->GetCharacter(characterId);
  if (!character || character->Outfits.empty()) return onError();
  _charactersSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(character->BundleID, character->Outfits.front()->ID,
                                                                    OutfitVisualMode::Menu, onLoaded, onError);
}

// Tuesday to Thursday

void DailyEventPopUpSlice::ShowMegaJackpot() {
  _megaJackpotGroup->SetActive(true);
  // Each of the two boxes has its own entry and its own default, so one may show a configured
  // value while the other falls back.
  _mysteryBoxJackpotText->SetText(
      JackpotText(Hub::LiveEvents().GetMegaJackpotRewardEntry(_eventId), DefaultMysteryBoxJackpot));
  _superMysteryBoxJackpotText->SetText(
      JackpotText(Hub::LiveEvents().GetSuperMegaJackpotRewardEntry(_eventId), DefaultSuperMysteryBoxJackpot));
}

// Only the first product of the event counts, and OwnsEventProduct asks about the same one. The
// result is null when the event has none.
const Meta::Data::ProductItemData* DailyEventPopUpSlice::EventItem() const {
  const Meta::Data::ProductList products = Hub::LiveEvents().GetProductsForEvent(_eventId);
  return products.empty() ? nullptr : products.front()->GetMainItem();
}

bool DailyEventPopUpSlice::OwnsEventProduct() const {
  const Meta::Data::ProductList products = Hub::LiveEvents().GetProductsForEvent(_eventId);
  return !products.empty() && Hub::Shop().IsOwnedAlready(*products.front());
}

// For callers that cannot do without a product. ShowDescriptionBox calls EventItem directly,
// because it asks on other days too, when having none is no error.
const Meta::Data::ProductItemData* DailyEventPopUpSlice::RequireEventItem() const {
  const auto* item = EventItem();
  if (!item) Console::WriteError("Product was expected for event {0}, but no product defined.", _eventId);
  return item;
}

void DailyEventPopUpSlice::ShowEventProduct() {
  const auto* item = RequireEventItem();
  // The item's type decides which of the two runs. Any other type leaves the picture that the
  // day's configuration has set.
  if (item && item->Type == ProductType::Hoverboard) ShowEventBoard(BoardOf(*item));
  if (item && item->Type == ProductType::Character) ShowEventCharacter(CharacterOf(*item));
}

void DailyEventPopUpSlice::ShowEventBoard(const std::string& boardId) {
  const auto board = Hub::Catalogue().Boards()->GetBoard(boardId);
  // An unknown board returns before the target is changed, so the day's configured picture
  // remains.
  if (!board) return;
  _eventRenderImage->SetTarget(_boardRoot);
  const auto show = [this](const Handle<IHoverboardVariationConfig>& variation) {
    // The root may still hold the board from an earlier showing, and without this the two would be
    // drawn together.
    for (const Handle<SceneObject>& former : _boardRoot->ChildHandles()) Destroy(former);
    // The new board is moved, with all its children, to the layer of its root.
    Instantiate(variation->BoardTemplate(), _boardRoot)->SetLayerOfTree(_boardRoot->Layer());
    // Marked only once the board is in place, so that the image is drawn again with it.
    _eventRenderImage->SetDirty();
  };
  // The callback holds a plain `this` and may arrive later, hence the WhileShown() in front of it.
  _hoverboardSystem->RequestBoardVariation<IHoverboardVariationConfig>(
      board->BundleID, Meta::Data::BoardData::PlainVariation, BoardVisualMode::Menu, {WhileShown(), show});
}

// Serves both the Wednesday product and the Thursday multiplier. One figure is reused and changes
// its outfit, so nothing has to be destroyed as with the boards.
void DailyEventPopUpSlice::ShowEventCharacter(const std::string& characterId) {
  _eventRenderImage->SetTarget(_characterRoot);
  const auto show = [this](const Handle<ICharacterOutfitConfig>& outfit) {
    // PrepareShow has hidden the figure, and it appears only when its outfit is there. Until then,
    // or if loading fails, no former character can be seen.
    _eventCharacter->Owner()->SetActive(true);
    _eventCharacter->ShowOutfitDefault(outfit, true);
    _eventRenderImage->SetDirty();
  };
  RequestOutfit(characterId, {WhileShown(), show}, {});
}

// An entry without a character counts as none, so callers need only test the result for null.
const Meta::Data::CharacterMultiplierData* DailyEventPopUpSlice::MultiplierCharacter() const {
  const auto* star = Hub::LiveEvents().GetMultiplierEventCharacter(_eventId);
  return star && star->Character ? star : nullptr;
}

void DailyEventPopUpSlice::ShowMultiplierCharacter() {
  const auto* star = MultiplierCharacter();
  if (!star) return Console::WriteError("Thusrday event should have a multiplier character defined!");
  // The character's picture replaces the configured target. The multiplier, hidden earlier by
  // ShowGeneralInformation, is set afterwards if the popup has such a widget.
  ShowEventCharacter(star->Character->ID);
  if (_scoreMultiplierWidget) _scoreMultiplierWidget->SetMultiplier(star->Value);
}

// Where the button leads

void DailyEventPopUpSlice::NavigateToMultiplierCharacterScreen() {
  // Without a character the press does nothing; ShowMultiplierCharacter has reported the gap
  // already.
  if (const auto* star = MultiplierCharacter()) NavigateToCharacters(star->Character->ID);
}

void DailyEventPopUpSlice::NavigateToProductSpecificScreen() {
  const auto* item = RequireEventItem();
  // The full product id is passed on, not just its character as in ShowEventProduct, so that an
  // outfit named in it is not lost from the selection.
  if (item && item->Type == ProductType::Character) NavigateToCharacters(item->Id);
  if (item && item->Type == ProductType::Hoverboard) NavigateToBoards(item->Id);
}

void DailyEventPopUpSlice::NavigateToCharacters(std::string_view id) const {
  const auto payload = std::make_shared<CharactersPanelStateInfo>();
  // The id is parsed into an identifier, which tells the opened panel what to select. A plain
  // character id, as on Thursday, takes the same path as a product id.
  payload->AutoSelectCharacter = CharacterOutfitIdentifier::FromID(id);
  const auto context = std::make_shared<UI::NavigationContext>(_charactersView, false);
  // The payload is put into the context before that is queued, so the selection is there when the
  // view opens.
  context->Set(payload);
  UI::UIManager::Instance()->NavigationManager()->QueueAndGoBack(context);
}

void DailyEventPopUpSlice::NavigateToBoards(std::string_view id) const {
  const auto payload = std::make_shared<BoardsPanelStateInfo>();
  // Works like the character case, but the id is read as a board with its upgrade and the payload
  // is of the boards panel's type.
  payload->AutoSelectBoard = BoardUpgradeIdentifier::FromID(id);
  const auto context = std::make_shared<UI::NavigationContext>(_boardsView, true);
  context->Set(payload);
  UI::UIManager::Instance()->NavigationManager()->QueueAndGoBack(context);
}

}  // namespace Tevo::Vaskor
