#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/tasks/Task.h"
#include "screens/worldmap/config/MapCityStateHelper.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The card that hangs on the focused city. It shows the city's state, and lets the player travel there, buy it, or
/// try it for an advert. CityInteractionPopupActions.cpp holds what its buttons do.
class CityInteractionPopup : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<CityInteractionPopup>& type);

  static constexpr const char* UnlockHeaderKey = "ui.city.unlockHeader";
  static constexpr const char* UnlockMessageKey = "ui.city.unlockMessage";
  static constexpr const char* DownloadHeaderKey = "ui.city.downloadHeader";
  static constexpr const char* DownloadMessageKey = "ui.city.downloadMessage";
  static constexpr const char* DownloadFailedHeaderKey = "ui.city.downloadFailHeader";
  static constexpr const char* DownloadFailedMessageKey = "ui.city.downloadFailMessage";

  void Show(Handle<MapCityButton> cityButton);
  void Hide();
  /// Also starts the download of a theme that the player may use and has not got.
  void RefreshFeedbackAndInteractions(bool useAnimations);

 private:
  using City = std::shared_ptr<MapCity>;

  /// What an animated refresh does, in this order.
  struct Steps {
    std::vector<Handle<SceneObject>> Leaving;
    bool RevealsIcon = false;
    std::vector<Handle<SceneObject>> Coming;
  };

  void HandleInitialize() override;
  void HandlePrepareShow() override;
  void HandlePrepareHide() override;
  void HandleLateFrame() override;
  void HandleOwnedStateChanged(const City& city);
  void HandleFeaturedCityChanged(const City& previous, const City& current);
  void HandleSelectedCityChanged() { RefreshFeedbackAndInteractions(false); }

  /// Null while it is closed.
  City CurrentCity() const;
  bool IsOpenOn(const City& city) const;
  void PlaceOn(const MapCityButton& button);
  void RunOnRoot(Task<> animation);
  Task<> DoOpen();
  Task<> DoOpenAndRefresh();
  Task<> DoClose();
  Steps SwitchElements(MapCityStateHelper::CityState main, MapCityStateHelper::CityState flavor, bool useAnimations);
  Task<> DoSteps(Steps steps);
  void ShowPrice(const MapCity& city);

  void SelectCity();
  void ExplainLock();
  void ExplainDownload();
  void ShowInformation(const char* headerKey, const char* messageKey) const;
  void Purchase();
  void HandlePurchaseConcluded(const PurchaseEventData& result);
  void Reopen() { Show(_previouslyFocusedMapButton); }
  void HandleAdAskedFor();
  void HandleAdStarted();
  void HandleAdWatched();
  void HandleAdFailed();

  /// True while the theme is on its way.
  bool EnsureThemeDownload(const MapCity& city, bool isAccessible);
  void HandleThemeCached(const std::string& bundleId);
  void HandleThemeCacheFailed(const std::string& bundleId);
  void HandleRequestResolved(std::optional<std::int64_t> requestTime) { _currentCityBundleRequestTime = requestTime; }
  void ConcludeBundleRequest(const std::string& bundleId, bool hasSucceeded);

  Handle<MapCityDataEventVariable> _mapCityFocused;
  Handle<Common::BoolVariable> _isCityListShown;
  /// May be missing.
  Handle<EventChannelAssetBundleRequested> _assetBundleRequestedEvent;
  Handle<CityButtonColorConfig> _colorConfig;
  Handle<MapConfig> _mapConfig;
  Handle<MapInput> _mapInput;
  Handle<MapCameraController> _mapCameraController;
  Handle<MapExitFlowHelper> _exitFlowHelper;
  Handle<ThemeSystem> _themeSystem;
  /// It covers the screen, and is the root's parent.
  Handle<Rectangle> _foregroundCanvasRect;
  Handle<SceneObject> _citySelectionPopupRoot;
  Handle<MapCityIcon> _cityIconWidget;
  Handle<Label> _cityNameLabel;
  /// How long a trial lasts, and how much of one is left.
  Handle<Label> _temporaryTimeLabel, _timeLeftLabel;
  Handle<AdsButtonWidget> _tryForAdButton;
  Handle<UI::TevoButton> _purchaseButton;
  Handle<PriceDisplay> _purchaseButtonPriceDisplay;
  std::vector<Handle<UI::TevoButton>> _availableCityButtons;
  Handle<UI::TevoButton> _selectedCityButton, _lockedCityButton, _downloadingCityButton;
  std::vector<MapCityStateHelper> _stateElements;
  Handle<UI::ViewConfig> _dialoguePopupView, _cityRevealPopupView;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;

  Handle<MapCityButton> _currentFocusedMapButton, _previouslyFocusedMapButton;
  City _currentCityToUnlock;
  /// The city that the player wants to try, while its advert loads and plays.
  Handle<MapCityButton> _cityButtonToTry;
  /// Else the globe was turning, or the player had touched it.
  bool _wasOpenBeforeAd = false;
  /// The themes whose download it waits for.
  std::vector<std::string> _requestedCityBundleIds;
  std::optional<std::int64_t> _currentCityBundleRequestTime;
  /// A refresh stops only this, and not the card's own opening.
  Routine _stepsRoutine;
};

}  // namespace Tevo::Vaskor
