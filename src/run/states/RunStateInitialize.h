/*
 * Keeps track of one request for the city's bundle: its id, and a time in milliseconds that a
 * theme handler fills in. A loaded theme is reported as a success through ReportThemeRequest,
 * which takes the outcome as a flag.
 */
#pragma once

#include <optional>
#include <string>

#include "run/states/RunStateBehaviour.h"

namespace Tevo::Vaskor {

class CharacterSelectionSystem;
class EventChannelAssetBundleRequested;
class SpawnDataSystem;

/// Runs once: starts the run's systems, and waits for the selected city, character and board.
class RunStateInitialize : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateInitialize>& type);

  void StateEntry() override;
  void StateUpdate() override;
  void StateExit() override;

 private:
  void SelectCity();
  void SelectCharacter() const;
  void HandleThemeResolved(std::optional<std::int64_t> milliseconds) { _currentCityBundleRequestTime = milliseconds; }
  void HandleThemeLoaded(const Handle<ThemeConfig>&) { ReportThemeRequest(true); }
  void HandleThemeError();
  void ReportThemeRequest(bool hasLoaded);

  Handle<ThemeSystem> _themeSystem;
  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<SpawnDataSystem> _spawnDataSystem;
  Handle<CharacterSelectionSystem> _charactersSystem;
  Handle<HoverboardSystem> _hoverboardSystem;
  /// May be missing.
  Handle<Common::SystemAsset> _achievementSystem;
  Handle<ActivePowerups> _activePowerups;
  /// May be missing.
  Handle<Common::SystemAsset> _trainAudioSystem;
  Handle<Common::EventChannel> _initializationFinishedEvent;
  /// May be missing.
  Handle<EventChannelAssetBundleRequested> _assetBundleRequestedEvent;

  std::string _currentCityBundleId;
  // Empty until HandleThemeResolved stores a value, and empty again if that handler is given none,
  // since each call overwrites what an earlier one left. Whoever reads it has to allow for a
  // missing time.
  std::optional<std::int64_t> _currentCityBundleRequestTime;
};

}  // namespace Tevo::Vaskor
