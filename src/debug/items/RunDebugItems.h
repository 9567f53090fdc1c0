#pragma once

#include "core/systems/SystemAsset.h"
#include "device/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class MainCharacterSystem;
class RouteGenerationSystem;

/// The two switches of the runner, which also work in the middle of a run.
class RunDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<RunDebugItem>& type);

  void ToggleCharacterNoCollision(bool state);
  void ToggleSteadySpeed(bool state);
  void NavigateToSpawnSettings();

 private:
  void HandleStart() override;

  Handle<UI::ToggleButton> _characterNoCollisionToggle, _steadySpeedToggle;
  Handle<UI::ViewConfig> _spawnSettingsView;
  Handle<MainCharacterSystem> _mainCharacterSystem;
};

/// Shows and raises the number of runs, by which popups and offers come due.
class RunCountDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<RunCountDebugItem>& type);

  void IncrementRunCount();

 private:
  void HandleStart() override;
  void ShowRunCount();

  Handle<Label> _labelRunCount;
  Handle<UI::TevoButton> _button;
};

/// Names the chunk that is being run. It removes itself unless the debug settings ask for it.
class CurrentChunkLabel : public Component {
 public:
  static void Describe(TypeBuilder<CurrentChunkLabel>& type);

 private:
  void HandleStart() override;
  void HandleFrame() override;
  void ShowChunkName();

  Handle<Label> _chunkText;
  std::string _textFormat = "Chunk: {0}";
  /// Seconds.
  float _refreshRate = .5f;
  Handle<RouteGenerationSystem> _routeSystem;
  Handle<MainCharacterSystem> _characterSystem;
  Handle<DebugGameSettings> _gameSettings;

  float _timer = 0;
};

struct InputEventWrapper {
  static void Describe(TypeBuilder<InputEventWrapper>& type);

  /// As input scripts name it: "F5".
  std::string KeyCode;
  DesignerEvent<> Event;
};

/// A designer's list of key bindings. The game only keeps it.
class RunDebugSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<RunDebugSystem>& type);

 private:
  std::vector<InputEventWrapper> _eventWrappers;
};

}  // namespace Tevo::Vaskor
