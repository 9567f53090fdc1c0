#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The camera's parent. Its animator holds it turned for the home screen, and swings it straight when a run starts.
class CameraRigController : public Component {
 public:
  static void Describe(TypeBuilder<CameraRigController>& type);

  void OnStart();
  void OnReset();

 private:
  Handle<Animator> _animator;
};

}  // namespace Tevo::Vaskor
