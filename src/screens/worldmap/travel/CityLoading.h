#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/config/MapPanelPart.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct CityLoadingStateInfo : UI::StateInfo {
  std::shared_ptr<Meta::Data::CityData> CityData;
};

/// The screen between the map and home. It loads a city's theme, or that of another city when this fails.
class CityLoading : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<CityLoading>& type);

  static constexpr const char* LoadingFailedMessageKey = "ui.city.cityLoadFallbackMessage";

 private:
  using City = std::shared_ptr<Meta::Data::CityData>;

  void HandlePrepareShow() override;
  void HandleUpdateSlice() override;
  void HandleHide() override { StopAllRoutines(); }
  void HandleRequestResolved(std::optional<std::int64_t> requestTime) { _currentCityBundleRequestTime = requestTime; }

  void TryToLoadCity(const City& city);
  void HandleThemeSelected();
  void HandleThemeFailed();
  Task<> FallBack();
  Task<> GoHome();
  void KeepSelectedCity();

  Handle<MapConfig> _mapConfig;
  Handle<Common::BoolVariable> _reloadTheme, _preparingRun;
  Handle<Common::EventChannelString> _genericDropdownShow;
  /// May be missing.
  Handle<EventChannelAssetBundleRequested> _assetBundleRequestedEvent;
  Handle<ThemeSystem> _themeSystem;
  Handle<Label> _cityNameLabel;
  Handle<MapCityIcon> _cityIconWidget;
  Handle<UI::ViewConfig> _mainMenuView;
  /// While this screen still covers the street.
  DesignerEvent<> _onArrived;

  City _requestedCity;
  /// The ids of those whose themes were asked for in this showing.
  std::vector<std::string> _citiesAttemptedLoaded;
  float _shownTime = 0;
  bool _didFallback = false;
  std::optional<std::int64_t> _currentCityBundleRequestTime;
};

}  // namespace Tevo::Vaskor
