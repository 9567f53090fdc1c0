#pragma once

#include <limits>
#include <vector>

#include "platform/animation/fwd.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "platform/ui/fwd.h"

namespace Tevo::Vaskor {

/// One tier's mark on a gauge. It only moves forward through its states, until it is enabled again.
class SpeedometerGear : public Component {
 public:
  enum class GearState { Disabled = 0, Prepared = 1, Inactive = 2, Active = 3 };
  static void Describe(TypeBuilder<SpeedometerGear>& type);

  GearState State() const { return _state; }
  void Prepare();
  void Enable();
  /// Unless `discrete`, an animation lights it.
  void Activate(bool discrete);
  void ActivateBase();

 private:
  void HandleEnable() override;
  bool AdvanceTo(GearState state);
  void Paint(Color base, const Color* label);

  Handle<Animator> _animator;
  Handle<Image> _baseImage;
  Handle<Label> _labelText;
  Color _basePrepared = Colors::White;
  Color _baseInactive = Colors::White;
  Color _baseActive = Colors::White;
  Color _labelInactive = Colors::White;
  Color _labelActive = Colors::White;

  GearState _state = GearState::Disabled;
};

/// The gauge beside a booster's button: its needle turns to the tier's gear, and the gears up to that one light up.
class Speedometer : public Component {
 public:
  static void Describe(TypeBuilder<Speedometer>& type);

  bool Visible() const { return _visible; }
  void SetVisible(bool isVisible);
  int Tier() const { return _tier; }
  void SetTier(int tier);
  /// Without animation. Its gears go dark whenever a screen above it has been hidden.
  void Redraw() { UpdateTier(true); }

 private:
  void UpdateTier(bool discrete);

  Handle<SceneObject> _indicator;
  std::vector<Handle<SpeedometerGear>> _gears;
  /// In seconds.
  float _indicatorRotationTime = 0.5f;
  Handle<Image> _baseImage;
  Color _basePrepared = Colors::White;
  Color _baseActive = Colors::White;

  bool _visible = true;
  /// So that the first tier counts as a change.
  int _tier = std::numeric_limits<int>::min();
  Tween _needleTurn;
};

}  // namespace Tevo::Vaskor
