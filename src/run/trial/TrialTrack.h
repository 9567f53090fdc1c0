#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Works the track's systems in the order that they need, for the default city.
class TrialTrack : public Component {
 public:
  static void Describe(TypeBuilder<TrialTrack>& type);

  bool HasCity() const;
  /// Clears the old track and begins another, with a seed from the shared random source. It needs the city.
  void LayAnew();
  /// True from LayAnew until the start of the track stands, with all its models.
  bool IsBeingLaid() const { return _isBeingLaid; }
  Vector3 Start() const;

  /// Once in every fixed step: builds ahead of him, and moves him back with the world when he is too far out.
  void Follow(CharacterMotor& runner);

 private:
  void HandleStart() override;
  void SetBeingLaid(bool isBeingLaid);

  Handle<ThemeSystem> _themes;
  Handle<RouteGenerationSystem> _route;
  Handle<RouteConfig> _routeConfig;
  Handle<SpawnController> _spawnController;
  Handle<RunnerCore::BendShaderSystem> _bend;

  bool _isBeingLaid = false;
};

}  // namespace Tevo::Vaskor
