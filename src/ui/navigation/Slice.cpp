/*
 * Keeps what a panel holds for one showing: its context, its cameras' depths and the subscriptions
 * that last until it hides. `SetNavigationContext` has to come before `PrepareShow`, where the
 * payload is read.
 */
#include "ui/navigation/Slice.h"

#include "log/Log.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "ui/transitions/AnimationTargets.h"

namespace Tevo::Components::UI {

void Slice::Describe(TypeBuilder<Slice>& type) {
  type.Base<Component>();
  type.Field("_sliceName", &Slice::_sliceName);
  type.Field("_cacheType", &Slice::_cacheType);
  type.Field("_cameraList", &Slice::_cameraList);
  type.Field("_animationTargets", &Slice::_animationTargets);
}

// The holder is made before the event is raised, so that handlers can already use `WhileShown`.
void Slice::PrepareShow() {
  _whileShown.emplace();
  OnPrepareShow.Raise();
}

// Subscriptions end before the event is raised; from here `WhileShown` throws until the next
// `PrepareShow`.
void Slice::PrepareHide() {
  _whileShown.reset();
  OnPrepareHide.Raise();
}

std::string Slice::ToString() const {
  return Format("[Slice (ID:{0}, Name:{1}, CacheType:{2})]", _identifier, SliceName(), _cacheType);
}

void Slice::CompleteReferences() {
  if (!_animationTargets) _animationTargets = GetComponent<AnimationTargets>();
  if (!_cameraList.empty()) return;
  for (const SceneObject* child : Owner()->Children())
    if (Camera* camera = child->GetComponent<Camera>()) _cameraList.push_back(camera);
}

void Slice::SetNavigationContext(SharedContext context) {
  // Null leaves the earlier context in place.
  if (!context) return Log::UI.LogWarningFormat("Slice {0} got a null NavigationContext parsed in.", SliceName());
  _navigationContext = std::move(context);
}

void Slice::SetRenderingDepth(int firstCameraDepth) {
  // An empty entry still uses up its depth, to agree with `CameraCount`: from 12, two cameras get
  // 12 and 13.
  for (int index = 0; index < CameraCount(); ++index)
    if (_cameraList[index]) _cameraList[index]->Depth = static_cast<float>(firstCameraDepth + index);
}

void SlicePanel::Describe(TypeBuilder<SlicePanel>& type) {
  type.Base<Component>();
  type.Field("_panelAnimationAssociation", &SlicePanel::_panelAnimationAssociation);
}

}  // namespace Tevo::Components::UI
