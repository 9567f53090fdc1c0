#pragma once

#include "platform/physics/Listeners.h"
#include "platform/rendering/Markers.h"
#include "runner/triggers/TriggerBase.h"

namespace Tevo::RunnerCore::Character {

/// A thin wall across the whole track, some way before its object. It raises only the enter event, at every entry.
class ProximityTrigger : public TriggerBase, public ITriggerListener, public IMarked {
 public:
  static constexpr float kTriggerWidth = 400;
  static constexpr float kTriggerHeight = 420;
  static constexpr float kTriggerDepth = 1;

  static void Describe(TypeBuilder<ProximityTrigger>& type);
  static Vector3 GetBoxSize() { return {kTriggerWidth, kTriggerHeight, kTriggerDepth}; }

  void HandleTriggerEnter(Collider& other) override;
  void DrawMarkers(bool isSelected) const override;

 private:
  void HandleWake() override { AddCharacterTriggerBox(*Owner(), Axis::Back * _distance, GetBoxSize()); }

  float _distance = 40;
};

/// On a themed asset: repeats the enter event of the piece of track that the asset is placed on.
class ThemedAssetCharacterTrigger : public TriggerBase {
 public:
  static void Describe(TypeBuilder<ThemedAssetCharacterTrigger>& type);

 private:
  void HandleWake() override;
  void Bind();
  void Unbind();
  void Forward(CharacterMotor* motor);

  Handle<ThemedAsset> _asset;
  Handle<TriggerBase> _trigger;
};

/// Boosts the runner when he enters a trigger.
class SpeedTrigger : public Component {
 public:
  static void Describe(TypeBuilder<SpeedTrigger>& type);

 private:
  void HandleWake() override;
  void Boost(CharacterMotor* motor) { motor->AddSpeedBoost(_additiveAmount, _multiplerAmount); }

  Handle<CharacterTrigger> _trigger;
  float _additiveAmount = 0;
  float _multiplerAmount = 1;
};

}  // namespace Tevo::RunnerCore::Character
