#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "meta/data/LiveEventData.h"
#include "meta/data/ProductData.h"
#include "platform/events/DesignerEvent.h"
#include "platform/rendering/fwd.h"
#include "run/fwd.h"
#include "screens/events/daily/HuntCharacterInfo.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class AddedMultiplierWidget;
class AdsButtonWidget;
class CharacterActionButtonWidget;
class DailyEventNameWidget;
class NotEnoughCoinsOrKeysSystem;
class PriceDisplay;
class WordHuntStateWidget;

/// What the popup shows on one weekday.
struct DailyEventUIConfiguration {
  static void Describe(TypeBuilder<DailyEventUIConfiguration>& type);

  DayOfWeek Day = DayOfWeek::Sunday;
  // These two may be missing.
  Handle<Sprite> DaySprite;
  Handle<SceneObject> DayRender;
  bool ShowDescriptionBox = false;
  bool ShowButton = false;
  DesignerEvent<> ButtonClicked;
};

/// Presents the live event that runs today, by the weekday on which it began. The weekend's hunt is in
/// DailyEventPopUpSliceHunt.cpp.
class DailyEventPopUpSlice : public UI::Slice {
 public:
  static constexpr const char* CharacterCrewKey = "ui.dailyEvents.characterCrew";
  static constexpr const char* BoardCollectionKey = "ui.dailyEvents.boardCollection";
  /// Replaces the description when the player already has Wednesday's character or board.
  static constexpr const char* OwnedProductKey = "dailyEvents.wildWednesday.owned";
  static constexpr int DefaultMysteryBoxJackpot = 900'000;
  static constexpr int DefaultSuperMysteryBoxJackpot = 1'500'000;
  static void Describe(TypeBuilder<DailyEventPopUpSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;
  void PrepareHide() override;

  void NavigateToMultiplierCharacterScreen();
  void NavigateToProductSpecificScreen();
  /// The hunt's active character.
  void SelectCharacter();
  void SkipCharacterHuntKeys();
  void SkipCharacterHuntAds();

 private:
  /// Then the popup closes as soon as it can, and keys would be spent for nothing.
  bool IsEventOver() const;
  void ShowGeneralInformation(DayOfWeek day);
  void ShowDescriptionBox(DayOfWeek day);
  void ShowMegaJackpot();
  void ShowEventProduct();
  void ShowMultiplierCharacter();
  void ShowEventCharacter(const std::string& characterId);
  void ShowEventBoard(const std::string& boardId);
  void HandleButtonClicked();
  void NavigateToCharacters(std::string_view id) const;
  void NavigateToBoards(std::string_view id) const;

  /// Null, after an error line, when the event has none.
  const Meta::Data::ProductItemData* RequireEventItem() const;
  const Meta::Data::ProductItemData* EventItem() const;
  bool OwnsEventProduct() const;
  /// Null without a character.
  const Meta::Data::CharacterMultiplierData* MultiplierCharacter() const;
  /// Loads the character's first outfit.
  void RequestOutfit(const std::string& characterId, Action<Handle<ICharacterOutfitConfig>> onLoaded, Action<> onError);

  void ShowCharacterHunt();
  void PlaceCharacter(const std::string& characterId, HuntCharacterPosition position);
  void PrepareFutureCharacter();
  /// Null when nobody stands there.
  const HuntCharacterInfo* CharacterAt(HuntCharacterPosition position) const;
  void RefreshSkipGroup();
  /// Whether the player has a character that comes after the active one.
  bool OwnsLaterGuest() const;
  void RefreshHuntButton();
  void HandleSkipAdFailed();
  void Skip();

  Handle<Image> _eventImage;
  Handle<UI::RenderImage> _eventRenderImage;
  Handle<DailyEventNameWidget> _eventName;
  Handle<UITimeIndicator> _timeIndicator;
  Handle<SceneObject> _descriptionBoxGroup;
  Handle<Label> _descriptionTopText, _descriptionBottomText;
  Handle<SceneObject> _megaJackpotGroup;
  Handle<Label> _mysteryBoxJackpotText, _superMysteryBoxJackpotText;
  /// May be missing.
  Handle<AddedMultiplierWidget> _scoreMultiplierWidget;
  Handle<SceneObject> _characterHuntGroup;
  Handle<WordHuntStateWidget> _huntStateWidget;
  Handle<SceneObject> _skipGroup, _skipKeysGroup, _skipAdGroup;
  /// Replaces the two ways to skip when the player has no later character.
  Handle<SceneObject> _nobodyAheadHint;
  Handle<PriceDisplay> _skipPrice;
  Handle<AdsButtonWidget> _skipAdButton;
  std::vector<Handle<UI::RenderImage>> _huntRenderImages;
  /// Raised when a character has slid out of the row.
  Handle<Common::EventChannel> _characterHiddenEvent;
  Handle<UI::TevoButton> _button;
  Handle<Label> _buttonText;
  Handle<CharacterActionButtonWidget> _huntButton;
  Handle<MenuCharacter> _eventCharacter;
  Handle<SceneObject> _characterRoot, _boardRoot;
  std::vector<Handle<MenuCharacter>> _huntCharacters;
  std::vector<DailyEventUIConfiguration> _dayConfigurations;
  Handle<UI::ViewConfig> _charactersView, _boardsView;
  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<HoverboardSystem> _hoverboardSystem;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;
  /// Shows today's event as that of another weekday.
  bool _useDebugDay = false;
  DayOfWeek _debugDay = DayOfWeek::Monday;

  DateTime _eventEndTime;
  std::string _eventId;
  /// Points into `_dayConfigurations`; null for a day that is not listed there.
  DailyEventUIConfiguration* _today = nullptr;
  std::deque<Handle<UI::RenderImage>> _freeRenderImages;
  std::deque<Handle<MenuCharacter>> _freeMenuCharacters;
  std::vector<std::shared_ptr<HuntCharacterInfo>> _huntInfos;
  bool _isAdAvailable = true;
  /// A double tap must not pay for the next character too.
  double _noSkipBefore = 0;
};

}  // namespace Tevo::Vaskor
