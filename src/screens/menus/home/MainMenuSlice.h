#pragma once

#include <string>
#include <vector>

#include "ads/RewardedAdSummary.h"
#include "device/fwd.h"
#include "platform/text/DateTime.h"
#include "ui/navigation/Navigation.h"
#include "ui/navigation/Slice.h"
#include "ui/panels/UserWarning.h"

namespace Tevo::Vaskor {

class PromotionMenuButton;
class FTUEPopupItem;
class RewardedAdWatchingControl;
class RewardViewSystem;
class SeasonHuntTile;
class SeasonTokenAssetSystem;
class SeasonTokenConfiguration;
class UITimeIndicator;

/// The home screen, to which the game returns after the start-up and after every run. On every arrival it decides what
/// comes next: the update prompt, the featured city, or an advert. A popup whose view is not set is passed over, and a
/// button that leads nowhere is hidden.
class MainMenuSlice : public UI::Slice {
 public:
  static constexpr const char* LoadingViewName = "012_Loading";
  static constexpr const char* EndRunViewName = "810_EndRun";

  static void Describe(TypeBuilder<MainMenuSlice>& type);

  void PrepareShow() override;
  void ViewFullyShown() override;
  void UpdateSlice() override;
  void UpdateContext() override;
  void PrepareHide() override;

  void StartRun();

 private:
  /// By the view that the player comes from.
  static std::string GetInterstitialPlacement();
  /// No popup lies on top, or is about to.
  bool IsUndisturbed() const;
  // Each queues its popup when it gives true.
  bool ShouldShowUpdateNotification();
  /// What the player had bought or won when the game was left.
  bool TryShowAbandonedLootBoxes();
  bool TryShowFeaturedCityPopup();
  bool IsFeaturedCityPopupShowingAllowed() const;
  void CheckRateUsPopUp();
  void TryShowInterstitial();

  void ShowPromotions();
  void UpdateFreeButtons();
  void UpdateFeaturedCityEndTime();
  void RefreshFeaturedCityTimer();
  /// Puts the season's token on the hunt's tile, or the word hunt's picture. The time left stands on the hunt's page.
  void RefreshSeasonHuntTimer();

  void HandleOnProfileLoaded();
  void HandleInterstitialRequestStarted();
  void HandleApplicationFocus(bool hasFocus);
  void HandleSeasonTokenLoaded(const Handle<SeasonTokenConfiguration>& token);

  Handle<Common::EventChannel> _startRunEvent;
  Handle<EventChannelInterstitial> _interstitialAdServedEvent;
  /// May be missing.
  Handle<EventChannelRewardedAdSummary> _adManagerRequest;
  Handle<Label> _highscoreText;
  Handle<EventChannelUserWarning> _userWarningEvent;
  Handle<DebugGameSettings> _debugSettings;
  Handle<RewardViewSystem> _rewardViewSystem;
  std::vector<Handle<PromotionMenuButton>> _promotionButtons;
  Handle<UI::Navigation> _freeTokenBoxButton;
  /// The daily video.
  Handle<RewardedAdWatchingControl> _rewardedAdWatchingControl;
  Handle<SceneObject> _featuredCityTimerElements;
  Handle<UITimeIndicator> _featuredCityTimer;
  Handle<UI::ViewConfig> _featuredCityPopup;
  Handle<SeasonTokenAssetSystem> _seasonTokenAssetSystem;
  Handle<SeasonHuntTile> _huntButton;
  Handle<SceneObject> _seasonHuntImage;
  Handle<SceneObject> _seasonHuntTokenParent;
  Handle<SceneObject> _wordHuntImage;
  Handle<UI::ViewConfig> _rateVaskorDantrelView;
  std::vector<Handle<FTUEPopupItem>> _ftuePopupItems;
  Handle<Common::BoolVariable> _muteSpraycanAudio;
  Handle<UI::Navigation> _worldMapButton;
  Handle<UI::ViewConfig> _updateAppView;

  Handle<SceneObject> _seasonToken;
  DateTime _featuredCityEndTime;
  /// As chosen at the last full show.
  std::string _placementId;
};

}  // namespace Tevo::Vaskor
