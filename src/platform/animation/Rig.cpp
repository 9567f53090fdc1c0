/*
 * Mixes clip values property by property and writes them to the scene. Each property has one
 * entry, whose index is also its place in the poses. AddClip and AddPose gather weighted sums,
 * BeginFrame puts the entries back to rest, Overlay lays poses over them and Write passes on the
 * result. A rig must keep to one root, since the entries found for a clip are remembered by the
 * clip's id alone.
 */
#include "platform/animation/Rig.h"

#include <algorithm>

#include "platform/maths/Rotation.h"

namespace Platform {

namespace {

SceneObject* FindBelow(SceneObject& root, std::string_view path) {
  // The path is tried from this object before those below it, so a clip made for a nested figure
  // still finds its parts.
  if (SceneObject* found = path.empty() ? &root : root.FindChild(path)) return found;
  for (SceneObject* child : root.Children())
    if (SceneObject* found = FindBelow(*child, path)) return found;
  return nullptr;
}

/// A quaternion and its negative are one rotation; mixing takes the short way only between those on the same side.
Vector4 OnSideOf(const Vector4& reference, const Vector4& rotation) {
  return glm::dot(reference, rotation) < 0 ? -rotation : rotation;
}

}  // namespace

void Rig::AddClip(Pose& pose, SceneObject& root, AnimationClip& clip, float seconds, float weight) {
  if (weight <= 0) return;
  const std::vector<int>& entries = EntriesOf(root, clip);
  const float time = clip.TimeAfter(seconds);
  for (std::size_t track = 0; track < entries.size(); ++track) {
    if (entries[track] < 0) continue;
    Vector4 value = clip.Tracks()[track].Sample(time, clip.IsLooping);
    if (_entries[entries[track]].Property.IsRotation()) {
      // Tracks give rotations as Euler angles, but they are mixed as quaternions.
      const Quaternion rotation = FromEuler(Vector3(value));
      value = {rotation.x, rotation.y, rotation.z, rotation.w};
    }
    AddShare(pose, entries[track], value * weight, weight);
  }
}

void Rig::AddPose(Pose& pose, const Pose& other, float weight) const {
  for (std::size_t entry = 0; entry < other.Shares.size(); ++entry)
    AddShare(pose, entry, other.Shares[entry].Sum * weight, other.Shares[entry].Weight * weight);
}

void Rig::AddShare(Pose& pose, std::size_t entry, const Vector4& sum, float weight) const {
  // _entries may have grown since this pose was last filled.
  pose.Shares.resize(_entries.size());
  Pose::Share& share = pose.Shares[entry];
  share.Sum += _entries[entry].Property.IsRotation() ? OnSideOf(share.Sum, sum) : sum;
  share.Weight += weight;
}

void Rig::BeginFrame() {
  for (Entry& entry : _entries) {
    entry.Value = entry.Rest;
    entry.IsDriven = false;
  }
}

void Rig::Overlay(const Pose& pose, float weight) {
  for (std::size_t index = 0; index < pose.Shares.size(); ++index) {
    const Pose::Share& share = pose.Shares[index];
    if (share.Weight * weight <= 0) continue;
    Entry& entry = _entries[index];
    const Vector4 sum = entry.Property.IsRotation() ? OnSideOf(entry.Value, share.Sum) : share.Sum;
    // The sum already carries its share's weight: over a rest of 10, a value of 20 at 0.25 gives
    // 10 * 0.75 + 5 = 12.5.
    entry.Value = entry.Value * (1 - share.Weight * weight) + sum * weight;
    entry.IsDriven = true;
  }
}

void Rig::Write() {
  for (std::size_t index = 0; index < _entries.size(); ++index) {  // Switching an object on calls out.
    Entry& entry = _entries[index];
    // The exchange yields last frame's flag, so a property just released is written once more,
    // with its rest value.
    if (std::exchange(entry.WasDriven, entry.IsDriven) || entry.IsDriven) entry.Property.Write(entry.Value);
  }
}

const std::vector<int>& Rig::EntriesOf(SceneObject& root, AnimationClip& clip) {
  if (const std::vector<int>* known = _entriesByClip.Find(clip.Id())) return *known;
  std::vector<int> entries;
  // A missing property still takes a place, because AddClip pairs tracks and entries by index.
  for (const ClipTrack& track : clip.Tracks()) entries.push_back(EntryFor(root, track));
  return _entriesByClip.Add(clip.Id(), std::move(entries));
}

int Rig::EntryFor(SceneObject& root, const ClipTrack& track) {
  SceneObject* object = FindBelow(root, track.Path);
  const auto property = object ? AnimatedProperty::Find(*object, track.Property) : std::nullopt;
  if (!property) return -1;
  // Clips that drive the same property must share its entry, or they would not be mixed.
  const auto known =
      std::find_if(_entries.begin(), _entries.end(), [&](Entry& entry) { return entry.Property == *property; });
  if (known != _entries.end()) return static_cast<int>(known - _entries.begin());
  // Read before this rig first writes the property, so that Rest holds the value from before.
  _entries.push_back({*property, property->Read(), property->Read()});
  return static_cast<int>(_entries.size()) - 1;
}

}  // namespace Platform
