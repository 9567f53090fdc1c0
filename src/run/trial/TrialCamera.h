#pragma once

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Looks the runner in the face on the title, and follows him from behind in a run: clear of whatever he has passed,
/// and with all of him in the picture whatever shape the window has.
class TrialCamera : public Component {
 public:
  /// A place for the camera, measured from the runner's feet.
  struct Shot {
    static void Describe(TypeBuilder<Shot>& type);

    Vector3 Eye;
    Vector3 Look{0, 0, 1};
    /// Vertical, in degrees: on an upright phone, and in a window that is wider than high.
    float FieldOfView = 60;
    float WideFieldOfView = 60;
  };

  static void Describe(TypeBuilder<TrialCamera>& type);

  void Shake(float strength) { _shake = std::max(_shake, strength); }

 private:
  void HandleWake() override;
  void HandleLateFrame() override;
  void HandleReset();

  void Follow(Vector3 feet);
  float WantedHeight(Vector3 feet) const;
  float FieldOfViewOf(const Shot& shot) const;
  Vector3 NextShakeOffset();

  Handle<TrialRun> _run;
  Handle<Camera> _camera;
  Shot _titleShot;
  Shot _runShot;
  /// The shares of his sideways movement and of a jump that it makes too.
  float _laneFollow = 0.75f;
  float _jumpFollow = 0.4f;

  /// Of the run shot, in the world.
  Vector3 _eye;
  float _climbSpeed = 0;
  /// From 1 on the title to 0 in the run.
  float _titleShare = 0;
  float _crashShare = 0;
  float _shake = 0;
};

}  // namespace Tevo::Vaskor
