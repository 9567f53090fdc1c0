#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/widgets/Control.h"

namespace Platform {

/// A number chosen from left to right. The fill and the knob are moved by their anchors, each within its own parent;
/// the knob's parent is also the way that a finger has to go.
class Slider : public Control, public IDragListener {
 public:
  static void Describe(TypeBuilder<Slider>& type);

  DesignerEvent<float> OnValueChanged;

  float Value() const { return _value; }
  /// Kept inside the range, and rounded when only whole numbers are allowed.
  void SetValue(float value);
  void SetValueSilently(float value);
  float Minimum() const { return _minimum; }
  float Maximum() const { return _maximum; }
  void SetRange(float minimum, float maximum);
  void SetWholeNumbers(bool wholeNumbers);

  void HandlePointerDown(const PointerEvent& event) override;
  bool WantsEveryPixel() const override { return true; }
  void HandleBeginDrag(const PointerEvent&) override {}
  void HandleDrag(const PointerEvent& event) override;
  void HandleEndDrag(const PointerEvent&) override {}

 protected:
  void ShowState() override;

 private:
  float _minimum = 0;
  float _maximum = 1;
  float _value = 0;
  bool _wholeNumbers = false;
  Handle<Rectangle> _fill;
  Handle<Rectangle> _knob;
};

}  // namespace Platform
