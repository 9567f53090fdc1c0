#include "run/camera/CameraRigController.h"

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CameraRigController::Describe(TypeBuilder<CameraRigController>& type) {
  type.Base<Component>();
  type.Field("_animator", &CameraRigController::_animator);
}

// Each takes back the other, which would otherwise wait and undo it.
void CameraRigController::OnStart() {
  _animator->ResetTrigger("Reset");
  _animator->SetTrigger("Start");
}

void CameraRigController::OnReset() {
  _animator->ResetTrigger("Start");
  _animator->SetTrigger("Reset");
}

}  // namespace Tevo::Vaskor
