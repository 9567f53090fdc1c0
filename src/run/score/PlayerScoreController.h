#pragma once

#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "core/values/SmoothValues.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The rules of scoring: points for distance, pickups and headstarts, and the end score.
class PlayerScoreController : public Component {
 public:
  /// The seconds over which a headstart's points flow in.
  static constexpr float HeadstartAwardDuration = 5;

  static void Describe(TypeBuilder<PlayerScoreController>& type);

  void Reset();
  /// Times the score multiplier.
  void AddScore(float points);

 private:
  void HandleEnable() override;
  void HandleDisable() override;

  void HandleDistanceChanged(float distance);
  void HandlePickup() { AddScore(static_cast<float>(_pointsPerPickup)); }
  void HandleCoinPickedUp();
  void HandleHeadstartTierChanged(int tier);
  void HandlePlayerQuitRun();

  int _pointsPerPickup = 30;
  /// Added at the end of the run.
  int _pointsPerCoin = 2;
  float _pointsPerDistance = 1;
  /// For the tiers from 1 on.
  std::vector<int> _headstartTierPoints{250, 650, 1650};
  Handle<Common::EventChannel> _runStarted;
  Handle<Common::EventChannel> _playerQuitRun;
  Handle<Common::EventChannel> _coinPickedUp;
  std::vector<Handle<Common::EventChannel>> _pickupEvents;
  Handle<Common::FloatVariable> _distancePassed;
  Handle<Common::IntVariable> _runScore;
  Handle<PlayerScoreContainer> _scoreContainer;
  Handle<ScoreMultiplier> _scoreMultiplier;
  Handle<ActivePowerups> _activePowerups;

  Common::SmoothInt _headstartPoints;
  /// The distance that has had its points.
  float _lastDistanceAdded = 0;
  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
