/*
 * Spreads copies of a stop along a line and switches on the "Done" child of those that the fill
 * has reached. Late in the frame it first makes the stops anew if their number is wrong, then
 * compares them with the fill.
 */
#include "ui/kit/StopLine.h"

#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

void StopLine::Describe(TypeBuilder<StopLine>& type) {
  type.Base<Component>();
  type.Field("_fill", &StopLine::_fill, Required());
  type.Field("_stop", &StopLine::_stop, Required());
  type.Field("_stopCount", &StopLine::_stopCount);
  type.Operation("SetStopCount", &StopLine::SetStopCount);
}

void StopLine::HandleLateFrame() {
  constexpr float Slack = 1e-3f;
  if (std::ssize(_stops) != _stopCount) MakeStops();
  // With 4 stops, a fill of .5 reaches 2.001, so two are done. The slack absorbs rounding just
  // below a whole number.
  const float reached = _fill->FillAmount() * static_cast<float>(_stopCount) + Slack;
  for (int index = 0; index < _stopCount; ++index) _stops[index]->FindChild("Done")->SetActive(index + 1 <= reached);
}

void StopLine::MakeStops() {
  for (const Handle<SceneObject>& stop : std::exchange(_stops, {})) Destroy(stop);
  for (int number = 1; number <= _stopCount; ++number) {
    SceneObject* stop = _stops.emplace_back(Instantiate(_stop, Owner()));
    // Four stops stand at .25, .5, .75 and 1; the start gets none.
    const Vector2 place(static_cast<float>(number) / static_cast<float>(_stopCount), .5f);
    Rectangle::Of(stop)->SetAnchors({place, place, Vector2(.5f)});
  }
}

}  // namespace Tevo::Components::UI
