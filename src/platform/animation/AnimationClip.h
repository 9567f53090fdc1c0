#pragma once

#include <optional>
#include <string>
#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"

namespace Platform {

enum class Interpolation { Smooth, Linear, Step };

/// One property of one object over time.
struct ClipTrack {
  static void Describe(TypeBuilder<ClipTrack>& type);

  /// From the animated object: empty for itself, "Body/Head", or the bare name of a descendant such as a bone.
  std::string Path;
  /// "position", "rotation" (Euler degrees), "scale", "active", "shape:Smile" (a blend shape), "Label.enabled", or a
  /// component's registered field of one to four numbers, such as "Image.colour" or "Image.colour.a".
  std::string Property;
  /// Each is a time in seconds and the values then: [0.25, 0, 1.5, 0]. One value stands for all.
  std::vector<std::vector<float>> Keys;
  Interpolation Between = Interpolation::Smooth;

  /// Before the first key and after the last their values hold. A looping track runs smoothly through its seam.
  Vector4 Sample(float time, bool isLooping) const;
};

/// Calls an operation by name on the components of the animated object, with the one argument that is set.
struct ClipEvent {
  static void Describe(TypeBuilder<ClipEvent>& type);

  float Time = 0;
  std::string Operation;
  std::optional<int> Number;
  std::optional<std::string> Text;
  Handle<Object> Reference;
};

class AnimationClip : public Asset {
 public:
  static void Describe(TypeBuilder<AnimationClip>& type);

  bool IsLooping = false;
  float FrameRate = 30;
  /// May be read, cleared and added to at run time.
  std::vector<ClipEvent> Events;

  /// In seconds: as set, or else the time of the last key.
  float Length();
  void SetLength(float seconds) { _length = seconds; }
  const std::vector<ClipTrack>& Tracks();
  /// Only before the clip is first played.
  void AddTrack(ClipTrack track) { _tracks.push_back(std::move(track)); }

  /// Where in the clip one is after playing it for `seconds`: wrapped when it loops, else held at its ends.
  float TimeAfter(float seconds);
  /// Calls the events that playing from `from` up to `to` seconds passes, in every loop; at `from` itself only when
  /// the clip begins there.
  void RaiseEvents(SceneObject& animated, float from, float to, bool isBeginning);

 protected:
  /// A clip that is made from a description adds its tracks here, when it is first used.
  virtual void Generate() {}

 private:
  void Prepare();

  float _length = 0;
  std::vector<ClipTrack> _tracks;
  bool _isPrepared = false;
};

}  // namespace Platform
