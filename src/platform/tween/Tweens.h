#pragma once

#include <functional>
#include <string>

#include "platform/maths/Color.h"
#include "platform/maths/Vector.h"
#include "platform/rendering/fwd.h"
#include "platform/tween/Tween.h"

/// Starts tweens. Each first moves in this frame's tween phase, reads its start value when its delay ends, and ends
/// without a word when its target goes missing: so closures may hold the target's `this`. A target may be null.
namespace Platform::Tweens {

template <class T>
using Getter = std::type_identity_t<std::function<T()>>;
template <class T>
using Setter = std::type_identity_t<std::function<void(T)>>;

/// T is int (rounded to the nearest), float, Vector2, Vector3, Color or Quaternion (the shorter way).
template <class T>
Tween To(const Object* target, Getter<T> get, Setter<T> set, T end, float duration);

template <class T>
Tween FromTo(const Object* target, T start, std::type_identity_t<T> end, float duration, Setter<T> set) {
  return To<T>(
      target, [start] { return start; }, std::move(set), end, duration);
}

/// A variable that lives as long as the target.
template <class T>
Tween Field(const Object* target, T& field, std::type_identity_t<T> end, float duration) {
  return To<T>(
      target, [&field] { return field; }, [&field](T value) { field = value; }, end, duration);
}

Tween LocalPosition(Handle<SceneObject> object, Vector3 end, float duration);
Tween LocalRotation(Handle<SceneObject> object, Vector3 endEulerAngles, float duration);
Tween LocalScale(Handle<SceneObject> object, Vector3 end, float duration);
Tween MaterialFloat(Handle<Material> material, std::string property, float end, float duration);

/// For a label, an image or anything else with `Color()` and `SetColor`.
template <class Graphic>
Tween Tint(Handle<Graphic> graphic, Color end, float duration) {
  return To(
      &*graphic, [=] { return graphic->Color(); }, [=](Color color) { graphic->SetColor(color); }, end, duration);
}

/// The same for its alpha alone.
template <class Graphic>
Tween Fade(Handle<Graphic> graphic, float endAlpha, float duration) {
  const auto setAlpha = [=](float alpha) { graphic->SetColor(graphic->Color().WithAlpha(alpha)); };
  return To(
      &*graphic, [=] { return graphic->Color().a; }, setAlpha, endAlpha, duration);
}

struct ShakeSettings {
  /// How far it swings on each axis.
  Vector3 Strength{1, 1, 0};
  /// Swings a second; there are at least two in all.
  int Vibrations = 10;
  /// By how many degrees a swing may miss the opposite of the one before.
  float Randomness = 90;
  bool FadesOut = true;
};

/// Swings around the start value and ends on it. Draws from the shared random source.
Tween Shake(const Object* target, Getter<Vector3> get, Setter<Vector3> set, float duration,
            const ShakeSettings& settings = {});

}  // namespace Platform::Tweens
