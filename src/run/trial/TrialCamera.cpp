#include "run/trial/TrialCamera.h"

#include "core/scene/Layers.h"
#include "platform/loop/Time.h"
#include "platform/maths/Noise.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/SmoothDamp.h"
#include "platform/physics/Queries.h"
#include "platform/rendering/Camera.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialRun.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

constexpr float PhoneAspect = 9.f / 16;
constexpr float LeaveTitleSeconds = 0.9f;
constexpr float SettleAfterCrashSeconds = 1.1f;
/// As shares of the angle from the picture's middle to its lower edge. After a crash he sits above the button.
constexpr float LowestFeet = 0.82f, LowestFeetAfterCrash = 0.52f;
constexpr float SidewaysStiffness = 12;
constexpr float ClimbSeconds = 0.11f;
/// Above an obstacle and beside it: what it likes to keep, and what it needs to cut nothing open.
constexpr float Headroom = 11, Clearance = 4.8f, LeastClearance = 3.6f;

/// The height of the tallest obstacle that stands between two places on the ground plan, or within `margin` of them.
float TallestBetween(Vector3 one, Vector3 other, float margin) {
  constexpr float AnyHeight = 500;
  const Vector3 reach = glm::abs(other - one) / 2.f + margin;
  std::array<Handle<Collider>, 8> found;
  const int count =
      Physics::OverlapBox((one + other) / 2.f, {reach.x, AnyHeight, reach.z}, {}, found, Layers::Environment.Mask());
  float tallest = 0;
  for (int i = 0; i < count; ++i) tallest = std::max(tallest, found[i]->WorldBounds().Max().y);
  return tallest;
}

/// Tips the view down as far as it takes to keep a point within so many degrees below its middle.
Quaternion TippedToShow(Quaternion view, Vector3 toPoint, float mostDegreesDown) {
  const Vector3 seen = glm::inverse(view) * toPoint;
  const float degreesDown = std::atan2(-seen.y, seen.z) * RadiansToDegrees;
  return view * FromEuler(std::max(0.f, degreesDown - mostDegreesDown), 0, 0);
}

}  // namespace

void TrialCamera::Shot::Describe(TypeBuilder<Shot>& type) {
  type.Field("Eye", &Shot::Eye);
  type.Field("Look", &Shot::Look);
  type.Field("FieldOfView", &Shot::FieldOfView);
  type.Field("WideFieldOfView", &Shot::WideFieldOfView);
}

void TrialCamera::Describe(TypeBuilder<TrialCamera>& type) {
  type.Base<Component>();
  type.Field("_run", &TrialCamera::_run);
  type.Field("_camera", &TrialCamera::_camera);
  type.Field("_titleShot", &TrialCamera::_titleShot);
  type.Field("_runShot", &TrialCamera::_runShot);
  type.Field("_laneFollow", &TrialCamera::_laneFollow);
  type.Field("_jumpFollow", &TrialCamera::_jumpFollow);
  type.Operation("Shake", &TrialCamera::Shake);
}

void TrialCamera::HandleWake() { _run->OnReset.Add(this, &TrialCamera::HandleReset); }

void TrialCamera::HandleReset() {
  _eye = _run->Runner().DrawnPosition() + _runShot.Eye;
  _climbSpeed = 0;
  _crashShare = 0;
  _shake = 0;
}

void TrialCamera::HandleLateFrame() {
  // Nobody sees the street while it is built, and not drawing it has it done sooner.
  _camera->CullingMask = _run->IsUnderConstruction() ? 0 : AllLayers;
  _camera->Clear = _run->IsUnderConstruction() ? CameraClear::Color : CameraClear::Sky;

  const Vector3 feet = _run->Runner().DrawnPosition();
  if (_run->HasCrashed()) _crashShare = MoveTowards(_crashShare, 1, Time::DeltaTime() / SettleAfterCrashSeconds);
  Follow(feet);

  const bool isOnTitle = _run->Phase() == TrialPhase::Title;
  _titleShare = isOnTitle ? 1 : MoveTowards(_titleShare, 0, Time::DeltaTime() / LeaveTitleSeconds);
  const float share = SmoothStep(0, 1, _titleShare);
  const Vector3 eye = glm::mix(_eye, feet + _titleShot.Eye, share);
  const Quaternion view = Slerp(LookRotation(_runShot.Look), LookRotation(_titleShot.Look), share);

  _camera->FieldOfView = Lerp(FieldOfViewOf(_runShot), FieldOfViewOf(_titleShot), share);
  Owner()->SetPosition(eye + NextShakeOffset());
  const float lowestFeet = SmoothStep(LowestFeet, LowestFeetAfterCrash, _crashShare);
  Owner()->SetRotation(TippedToShow(view, feet - eye, lowestFeet * _camera->FieldOfView / 2));
}

void TrialCamera::Follow(Vector3 feet) {
  const float seconds = Time::DeltaTime();
  _eye.z = feet.z + _runShot.Eye.z;
  if (seconds <= 0) return;
  _eye.x = Lerp(_eye.x, feet.x * SmoothStep(_laneFollow, 1, _crashShare), 1 - std::exp(-SidewaysStiffness * seconds));
  _eye.y = SmoothDamp(_eye.y, WantedHeight(feet), _climbSpeed, ClimbSeconds, seconds);
  _eye.y = std::max(_eye.y, TallestBetween(_eye, _eye, LeastClearance) + LeastClearance);
}

float TrialCamera::WantedHeight(Vector3 feet) const {
  constexpr float MostLag = 14, ForesightSeconds = 0.08f;
  const Vector3 coming = _run->Runner().Velocity * ForesightSeconds;
  const float ground = std::min(_run->Runner().LastGroundedY(), feet.y);
  const float followed = std::max(Lerp(ground, feet.y, _jumpFollow), feet.y + std::max(coming.y, 0.f) - MostLag);
  const float passed = TallestBetween(_eye, feet + Vector3(coming.x, 0, -Clearance), Clearance);
  return std::max(followed + _runShot.Eye.y, passed + Headroom);
}

// A window narrower than a phone shows as much to the sides as a phone does.
float TrialCamera::FieldOfViewOf(const Shot& shot) const {
  const float aspect = _camera->Aspect();
  if (aspect >= PhoneAspect) return Lerp(shot.FieldOfView, shot.WideFieldOfView, InverseLerp(PhoneAspect, 1, aspect));
  return 2 * std::atan(std::tan(shot.FieldOfView / 2 * DegreesToRadians) * PhoneAspect / aspect) * RadiansToDegrees;
}

Vector3 TrialCamera::NextShakeOffset() {
  constexpr float FadePerSecond = 4.5f, BumpsPerUnit = 4.3f;
  _shake = MoveTowards(_shake, 0, FadePerSecond * Time::DeltaTime());
  const float along = _shake * BumpsPerUnit;
  return _shake * Vector3(2 * PerlinNoise(along, 0.5f) - 1, 2 * PerlinNoise(7.5f, along) - 1, 0);
}

}  // namespace Tevo::Vaskor
