/*
 * Answers every request from a cached handle and searches the scene only while that handle is
 * empty.
 */
#include "run/MainCharacterSystem.h"

#include "run/camera/CameraController.h"
#include "run/camera/CameraModifiers.h"
#include "run/camera/CameraRigController.h"
#include "run/character/CharacterInfo.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

// Returns a reference to the member itself, so what the caller holds changes when a later call
// finds another object. While the search finds nothing, every call searches again.
template <class T>
const Handle<T>& CachedOrFound(Handle<T>& cached) {
  if (!cached) cached = FindFirstComponent<T>();
  return cached;
}

}  // namespace

const Handle<CharacterInfo>& MainCharacterSystem::MainCharacter() { return CachedOrFound(_characterInfo); }
const Handle<CameraController>& MainCharacterSystem::MainCamera() { return CachedOrFound(_cameraController); }
const Handle<CameraRigController>& MainCharacterSystem::MainCameraRig() { return CachedOrFound(_cameraRigController); }
CharacterMotor* MainCharacterSystem::Motor() { return CachedOrFound(_motor); }

// Null without a camera, so callers have to check.
ICameraEnvironmentRegistry* MainCharacterSystem::EnvironmentModifier() {
  return MainCamera() ? MainCamera()->EnvironmentModifier().Get() : nullptr;
}

}  // namespace Tevo::Vaskor
