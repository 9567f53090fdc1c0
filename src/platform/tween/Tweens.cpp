/*
 * Every tween here is a closure handed to ValueTweenState. Calling that closure reads the start
 * value and returns a writer, which turns a share of the way into a value and passes it to the
 * setter. The functions for positions, rotations, scales and materials only supply a getter and a
 * setter to To, while Shake has its own writer that follows a list of offsets drawn beforehand.
 */
#include "platform/tween/Tweens.h"

#include "platform/maths/Random.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/VectorMaths.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Material.h"
#include "platform/tween/TweenState.h"

namespace Platform::Tweens {
namespace {

// Unclamped, so that an ease may overshoot: from 10 to 20, a share of 1.1 gives 21.
template <class T>
T Between(T start, T end, double share) {
  return LerpUnclamped(start, end, static_cast<float>(share));
}

// The difference is taken in double, because end - start could overflow an int.
int Between(int start, int end, double share) {
  return TruncateToInt(std::nearbyint(start + (double(end) - start) * share));
}

// Normalized because rounding in the interpolation can leave a length slightly off 1.
Quaternion Between(Quaternion start, Quaternion end, double share) {
  return glm::normalize(glm::slerp(start, end, static_cast<float>(share)));
}

/// The offsets that a shake passes through, from rest to rest.
std::vector<Vector3> PlanSwings(float duration, const ShakeSettings& settings) {
  // With 10 vibrations and 0.5 seconds, count is 5 and there are six offsets. The loop fills only
  // the inner four, and the minimum of 2 guarantees at least one.
  const int count = std::max(2, TruncateToInt(settings.Vibrations * duration));
  const auto stray = [&] { return Random::Range(-settings.Randomness, settings.Randomness); };
  std::vector<Vector3> offsets(count + 1);
  float angle = Random::Range(0.f, 360.f);
  for (int swing = 1; swing < count; ++swing) {
    angle += 180 + stray();
    const float tilt = settings.Strength.z != 0 ? stray() : 0;
    // Fading with a count of 5 gives reaches of 1, 0.8, 0.6 and 0.4.
    const float reach = settings.FadesOut ? 1 - float(swing - 1) / count : 1;
    offsets[swing] = FromEuler(0, tilt, angle) * Axis::Right * settings.Strength * reach;
  }
  return offsets;
}

Vector3 OffsetAt(const std::vector<Vector3>& offsets, double share) {
  const double swings = Clamp(share, 0.0, 1.0) * (offsets.size() - 1);
  const auto swing = static_cast<std::size_t>(swings);
  // At a share of 1 there is no next offset to blend with.
  if (swing + 1 == offsets.size()) return offsets.back();
  return Lerp(offsets[swing], offsets[swing + 1], Evaluate(Ease::OutQuad, static_cast<float>(swings - swing)));
}

}  // namespace

template <class T>
Tween To(const Object* target, Getter<T> get, Setter<T> set, T end, float duration) {
  const auto begin = [get = std::move(get), set = std::move(set), end]() -> ValueTweenState::Writer {
    // The start is read here, when begin is called, and not when the tween is made. A share of
    // exactly 1 writes the end itself, so no rounding error remains.
    return [start = get(), set, end](double share) { set(share == 1 ? end : Between(start, end, share)); };
  };
  return Tween(std::make_shared<ValueTweenState>(target, duration, begin));
}

// The template's body is visible only here, so a further T needs its own line or it will not link.
template Tween To(const Object*, Getter<int>, Setter<int>, int, float);
template Tween To(const Object*, Getter<float>, Setter<float>, float, float);
template Tween To(const Object*, Getter<Vector2>, Setter<Vector2>, Vector2, float);
template Tween To(const Object*, Getter<Vector3>, Setter<Vector3>, Vector3, float);
template Tween To(const Object*, Getter<Color>, Setter<Color>, Color, float);
template Tween To(const Object*, Getter<Quaternion>, Setter<Quaternion>, Quaternion, float);

Tween LocalPosition(Handle<SceneObject> object, Vector3 end, float duration) {
  const auto get = [=] { return object->LocalPosition(); };
  const auto set = [=](Vector3 position) { object->SetLocalPosition(position); };
  return To(&*object, get, set, end, duration);
}

Tween LocalRotation(Handle<SceneObject> object, Vector3 endEulerAngles, float duration) {
  const auto get = [=] { return object->LocalRotation(); };
  const auto set = [=](Quaternion rotation) { object->SetLocalRotation(rotation); };
  // The angles become a Quaternion before To sees them, so a turn of 270 degrees from rest runs as
  // 90 degrees the other way.
  return To(&*object, get, set, FromEuler(endEulerAngles), duration);
}

Tween LocalScale(Handle<SceneObject> object, Vector3 end, float duration) {
  const auto get = [=] { return object->LocalScale(); };
  const auto set = [=](Vector3 scale) { object->SetLocalScale(scale); };
  return To(&*object, get, set, end, duration);
}

Tween MaterialFloat(Handle<Material> material, std::string property, float end, float duration) {
  const auto get = [=] { return material->GetFloat(property); };
  const auto set = [=](float value) { material->SetFloat(property, value); };
  return To(&*material, get, set, end, duration);
}

Tween Shake(const Object* target, Getter<Vector3> get, Setter<Vector3> set, float duration,
            const ShakeSettings& settings) {
  // Captures by value, settings included, since the caller's settings may be a temporary that is
  // gone when this runs.
  const auto begin = [=]() -> ValueTweenState::Writer {
    return [set, rest = get(), offsets = PlanSwings(duration, settings)](double share) {
      set(rest + OffsetAt(offsets, share));
    };
  };
  // Linear, because OffsetAt already eases each swing.
  return Tween(std::make_shared<ValueTweenState>(target, duration, begin)).SetEase(Ease::Linear);
}

}  // namespace Platform::Tweens
