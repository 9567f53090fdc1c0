#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "meta/data/RewardItemData.h"
#include "platform/tasks/Task.h"
#include "platform/tween/Tween.h"
#include "screens/events/contests/TopRunAndLeaderboardsSlice.h"

namespace Tevo::Common {
class EventChannelFloat;
}

namespace Tevo::Vaskor {

class AddedMultiplierWidget;
class FTUEPopupItem;
class MenuCharacter;
class PlayerScoreContainer;
class RewardedAdWatchingControl;
class UIViewController;

/// The result of a run: it counts score and coins up, offers to double the coins, and leads home or into the next run.
class EndRunSlice : public TopRunAndLeaderboardsSlice {
 public:
  static void Describe(TypeBuilder<EndRunSlice>& type);

  void PrepareShow() override;
  void Show() override;
  void PrepareHide() override;

  /// Also the back key.
  void QuitButton_OnClicked();
  void ShopButton_OnClicked();
  void PlayButton_OnClicked();

 private:
  /// A number on its way up.
  struct CountedNumber {
    void Show(int value);

    Handle<Label> Text;
    int Displayed = 0;
    Tween Counting;
  };

  void UpdateRightPanel(float countUpDelay);
  const Tween& CountUp(CountedNumber& number, int target, float delay);
  void IncrementCoinsDisplay(int target, float delay);
  Task<> IntroduceAfterCounting();

  void UpdateDoubleCoinsPanel();
  void HandleAdWatchedSuccess(const Meta::Data::RewardItemData& reward);

  void ShowCharacter();
  void HandleCharacterOutfitIdlesLoaded(const Handle<ICharacterOutfitIdleConfig>& config);
  void SetCharacterEventStatus(bool forceActive);

  /// True when it has opened the popup, and the player stays.
  bool AnnounceExpiredCity();

  Handle<PlayerScoreContainer> _playerScoreContainer;
  Handle<Label> _scoreValueText;
  Handle<Label> _coinValueText;
  Handle<Label> _highScoreText;
  /// Gives way to the friends' scores once Facebook is connected.
  Handle<SceneObject> _highScoreRoot;
  Handle<SceneObject> _hasDoubleCoinsIndicatorRoot;
  float _countUpDelay = .5f;
  float _scoreTweenTime = 1;

  /// No offer is made to a player whose run brought no more than this.
  int _minCoinsEarnedToOfferDoubleCoins = 1;
  Handle<SceneObject> _getDoubleCoinsForAdRoot;
  Handle<RewardedAdWatchingControl> _doubleCoinsAdWatchingControl;
  /// Takes the place of the advert when none is offered.
  Handle<SceneObject> _gotoShopRoot;
  Handle<UI::ViewConfig> _shopView;

  Handle<CharacterSelectionSystem> _characterSystem;
  Handle<MenuCharacter> _menuCharacterTemplate;
  Handle<SceneObject> _menuCharacteRoot;
  Handle<SceneObject> _characterEyeFocusPoint;
  Handle<AddedMultiplierWidget> _characterMultiplierWidget;
  /// Shows every character as an event's.
  bool _characterEventActive = false;

  Handle<UIViewController> _uiViewController;
  Handle<Common::EventChannel> _playerStartedRunEvent;
  Handle<Common::EventChannel> _backButtonEvent;
  /// Its value is the seconds that the counting takes.
  Handle<Common::EventChannelFloat> _startCoinCountup;
  // These two may be missing.
  Handle<Common::EventChannel> _endSliceDisplayed;
  Handle<UI::ViewConfig> _cityExpiredPopupView;
  std::vector<Handle<FTUEPopupItem>> _ftuePopupItems;

  CountedNumber _score;
  CountedNumber _coins;
  /// Missing while the panel is hidden.
  Handle<MenuCharacter> _menuCharacter;
};

}  // namespace Tevo::Vaskor
