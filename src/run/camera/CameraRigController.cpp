#include "run/camera/CameraRigController.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CameraRigController::Describe(TypeBuilder<CameraRigController>& type) {
  type.Base<Component>();
  type.Field("_animator", &CameraRigController::_animator);
}

// A trigger that is still pending would undo the new one, so each function resets the other's.
void CameraRigController::OnStart() {
  _animator->ResetTrigger("Reset");
  _animator->SetTrigger("Start");
}

void CameraRigController::OnReset() {
  _animator->ResetTrigger("Start");
  _animator->SetTrigger("Reset");
}

}  // namespace Tevo::Vaskor
