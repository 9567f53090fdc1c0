#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// What the run camera's modifiers read and write in each step.
struct CameraContext {
  Handle<Platform::Camera> Camera;
  Vector3 Focus;
  /// What the camera follows.
  Handle<SceneObject> Anchor;
  /// Where the camera wants to be.
  Vector3 Position;
  Vector3 FocusOffset;
  /// Where the camera is along the track; it eases towards `Position`.
  float PresentZ = 0;
};

/// A piece of track that moves the camera while the runner passes through it.
class ICameraEnvironment {
 public:
  virtual ~ICameraEnvironment() = default;
  /// Returns whether it has moved the camera, in which case no other environment is asked.
  virtual bool Apply(CameraContext& context) = 0;
};

/// The run camera's list of environments. Registering one twice, or removing one that is not there, does nothing.
class ICameraEnvironmentRegistry {
 public:
  virtual ~ICameraEnvironmentRegistry() = default;
  virtual void Register(ICameraEnvironment* environment) = 0;
  virtual void Unregister(ICameraEnvironment* environment) = 0;
};

}  // namespace Tevo::Vaskor
