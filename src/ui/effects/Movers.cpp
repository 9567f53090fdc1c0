/*
 * Moves objects frame by frame: one component turns its own object, the other keeps a tip at the
 * edge of an image's fill. FillFollower checks its setup once on waking and switches itself off if
 * that fails; after that it places the tip in the late frame.
 */
#include "ui/effects/Movers.h"

#include "log/Log.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/layout/Rectangle.h"

namespace Tevo::Components::UI {

void UIRotate::Describe(TypeBuilder<UIRotate>& type) {
  type.Base<Component>();
  type.Field("_degreesPerSecond", &UIRotate::_degreesPerSecond);
}

void UIRotate::HandleFrame() {
  // Scaled by the frame's time, so the speed does not depend on the frame rate: 90 degrees per
  // second over 0.02 seconds is 1.8 degrees.
  const Quaternion turn = glm::angleAxis(glm::radians(_degreesPerSecond * Time::DeltaTime()), Axis::Forward);
  // Normalising keeps rounding errors from building up over many frames.
  Owner()->SetLocalRotation(glm::normalize(Owner()->LocalRotation() * turn));
}

void FillFollower::Describe(TypeBuilder<FillFollower>& type) {
  type.Base<Component>();
  type.Field("_fillImage", &FillFollower::_fillImage);
  type.Field("_fillTip", &FillFollower::_fillTip);
}

// Returns the first problem, or an empty text when there is none. The references are tested first
// because the later tests use them.
std::string FillFollower::FindProblem() const {
  if (!_fillImage)
    return "No reference found to fillImage. A reference to a fillImage must be provided in order to follow it's fill.";
  if (!_fillTip)
    return "No reference found to fillTip. A reference to an object must be provided in order for it to follow the "
           "fill of the fillImage.";
  // The tip is placed by its local position, which is reckoned from the image only when the image
  // is its direct parent.
  if (_fillTip->Owner()->Parent() != _fillImage->Owner())
    return Format("The fillTip object '{0}' must be parented under the fillImage object '{1}'.", _fillTip->Name(),
                  _fillImage->Name());
  if (_fillImage->Mode() != ImageMode::Filled)
    return Format("The Image Type '{0}' is not supported. Image Type must be 'Filled'.", _fillImage->Mode());
  if (_fillImage->FillMethod() == FillMethod::Radial)
    return Format(
        "The fillMethod '{0}' on the referenced fillImage is not currently supported. Only Vertical and Horizontal "
        "fills is supported at the moment.",
        _fillImage->FillMethod());
  return {};
}

void FillFollower::HandleWake() {
  if (const std::string problem = FindProblem(); !problem.empty()) {
    Log::UI.LogErrorFormat(this, "{0}\nFillFollower script will be disabled.", problem);
    // HandleLateFrame uses both references untested, so it must not run without them.
    return SetEnabled(false);
  }
  // This is only advice, and the component stays enabled.
  if (_fillTip->Owner()->ChildCount() == 0)
    Log::UI.LogWarningFormat(
        _fillTip, 2,
        "It seems like your fillTip has no children objects. It's recommended to use the (empty scene object) fillTip "
        "as root for your effect(s) rather than referencing your effect as the tip directly.");
}

void FillFollower::HandleLateFrame() {
  Vector3 tip;
  // The fill method's number serves as the index of the axis, 0 for x and 1 for y. Positions count
  // from the image's middle: at a width of 200 and a fill of 0.75 the tip lies at 50, or at -50
  // when the origin is 1.
  const int axis = static_cast<int>(_fillImage->FillMethod()), origin = _fillImage->FillOrigin();
  if (_fillImage->FillMethod() == FillMethod::Radial)
    Log::UI.LogErrorFormat(
        this,
        "The FillImage referenced in FillFollower has it's Image Fill Method set to something different than Horizonal "
        "or Vertical. Only Horizontal and Vertical is supported.");
  else if (origin == 0 || origin == 1)
    tip[axis] = _fillImage->Area().Size()[axis] * (_fillImage->FillAmount() - .5f) * (origin == 0 ? 1.f : -1.f);
  _fillTip->Owner()->SetLocalPosition(tip);
}

}  // namespace Tevo::Components::UI
