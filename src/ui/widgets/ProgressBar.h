#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/maths/Curve.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// A number between two bounds, and something that shows it.
class Progress : public Component {
 public:
  static void Describe(TypeBuilder<Progress>& type);

  // Writing these draws nothing.
  bool IsInitializeOnAwake = false;
  float MinimumValue = 0;
  float MaximumValue = 1;
  /// Obsolete; it is only warned about.
  bool IsWholeNumbers = false;
  /// A new value starts an animation by itself; else call `UpdateVisuals`.
  bool UpdateVisualsOnValueChanged = false;

  float Value() const { return _value; }
  /// Clamps.
  void SetValue(float value);
  /// From 0 to 1; 0, with a warning, when the bounds leave no room.
  float ValueNormalized() const;
  /// A share of the maximum; the minimum plays no part.
  void SetValueNormalized(float share);

  void UpdateVisuals(bool updateImmediate);
  virtual void Initialize() = 0;
  virtual void UpdateVisualsImmediate() = 0;
  virtual void UpdateVisualsAnimated() = 0;

 protected:
  void HandleWake() override;

 private:
  float _value = 0;
};

/// Shows the value as the fill of an image. Animations run on scaled time.
class ProgressBar : public Progress {
 public:
  static void Describe(TypeBuilder<ProgressBar>& type);

  DesignerEvent<> OnBeginAnimating;
  /// Also when it is cut short, but not when another animation replaces it.
  DesignerEvent<> OnDoneAnimating;

  void Initialize() override;
  void UpdateVisualsImmediate() override;
  void UpdateVisualsAnimated() override;

 private:
  void HandleFrame() override;
  void ValidateFillImage() const;

  Handle<Image> _fillImage;
  /// Seconds for a change from empty to full, and for the shortest change.
  float _updateEntireBarTime = .5f;
  float _updateBarMinimumTime = 0;
  Curve _updateBarCurve;

  bool _isInitialized = false;
  bool _isUpdatingVisuals = false;
  double _updateBarStartTime = -1, _updateBarEndTime = -1;
  float _updateFillStartAmount = -1;
};

}  // namespace Tevo::Components::UI
