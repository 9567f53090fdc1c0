#pragma once

#include <vector>

#include "platform/animation/AnimatedProperty.h"
#include "platform/animation/AnimationClip.h"
#include "platform/base/Dictionary.h"

namespace Platform {

/// What some clips say together: for each property of a rig, the weighted sum of their values.
struct Pose {
  struct Share {
    Vector4 Sum;
    float Weight = 0;
  };
  std::vector<Share> Shares;

  void Clear() { Shares.assign(Shares.size(), {}); }
};

/// The properties below one object that its clips have driven, with the values that they had before.
/// A track whose object or property is not there is passed over, so one clip serves figures with and without a part.
class Rig {
 public:
  void AddClip(Pose& pose, SceneObject& root, AnimationClip& clip, float seconds, float weight);
  void AddPose(Pose& pose, const Pose& other, float weight) const;

  /// Starts from the values at rest; each Overlay covers what lies beneath as far as its weights reach.
  void BeginFrame();
  void Overlay(const Pose& pose, float weight);
  /// Writes the driven properties. One that is no longer driven goes back to rest and is then left alone.
  void Write();

 private:
  struct Entry {
    AnimatedProperty Property;
    Vector4 Rest;
    Vector4 Value;
    bool IsDriven = false;
    bool WasDriven = false;
  };

  const std::vector<int>& EntriesOf(SceneObject& root, AnimationClip& clip);
  int EntryFor(SceneObject& root, const ClipTrack& track);
  void AddShare(Pose& pose, std::size_t entry, const Vector4& sum, float weight) const;

  std::vector<Entry> _entries;
  Dictionary<std::int32_t, std::vector<int>> _entriesByClip;  // By the clip's id; -1 for a track without a property.
};

}  // namespace Platform
