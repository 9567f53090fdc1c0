/*
 * Turns a press or drag along the knob's way into a number, and the number into anchors for fill
 * and knob. Changes go through SetValueSilently, which fits the number to the range and redraws;
 * SetValue adds the event if the number became another.
 */
#include "platform/ui/widgets/Slider.h"

#include "platform/maths/Scalar.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/ScreenPoints.h"

namespace Platform {

void Slider::Describe(TypeBuilder<Slider>& type) {
  type.Base<Control>();
  type.Field("OnValueChanged", &Slider::OnValueChanged);
  type.Field("_minimum", &Slider::_minimum);
  type.Field("_maximum", &Slider::_maximum);
  type.Field("_value", &Slider::_value);
  type.Field("_wholeNumbers", &Slider::_wholeNumbers);
  type.Field("_fill", &Slider::_fill);
  type.Field("_knob", &Slider::_knob);
  type.Operation("SetValue", &Slider::SetValue);
}

void Slider::SetValue(float value) {
  const float before = _value;
  SetValueSilently(value);
  if (const float after = _value; after != before) OnValueChanged.Raise(after);
}

void Slider::SetValueSilently(float value) {
  // Rounding comes before clamping, so a limit that is not whole still holds: 2.7 in a range up to
  // 2.5 becomes 3, then 2.5. NaN leaves the old value.
  if (!std::isnan(value)) _value = Clamp(_wholeNumbers ? Round(value) : value, _minimum, _maximum);
  ShowState();
}

void Slider::SetRange(float minimum, float maximum) {
  _minimum = minimum;
  _maximum = maximum;
  // Fits the old value to the new range, with an event if it moves: 8 becomes 5 in a range of 0 to
  // 5.
  SetValue(_value);
}

void Slider::SetWholeNumbers(bool wholeNumbers) {
  _wholeNumbers = wholeNumbers;
  SetValue(_value);
}

void Slider::HandlePointerDown(const PointerEvent& event) {
  Control::HandlePointerDown(event);
  HandleDrag(event);
}

void Slider::HandleDrag(const PointerEvent& event) {
  if (!IsHeldBy(event)) return;
  const Rectangle& way = _knob && _knob->Parent() ? *_knob->Parent() : Area();
  if (const std::optional<Vector2> point = ScreenToLocal(*way.Owner(), event.Position, event.PressCamera)) {
    // On a way from -100 to 100, a point at 50 is a share of 0.75, or 7.5 in a range of 0 to 10.
    SetValue(Lerp(_minimum, _maximum, InverseLerp(way.LocalRect().X, way.LocalRect().XMax(), point->x)));
  }
}

void Slider::ShowState() {
  Control::ShowState();
  const float share = InverseLerp(_minimum, _maximum, _value);
  if (_fill) _fill->SetAnchorMax({share, _fill->AnchorMax().y});
  if (_knob) _knob->SetAnchors({{share, _knob->AnchorMin().y}, {share, _knob->AnchorMax().y}, _knob->Pivot()});
}

}  // namespace Platform
