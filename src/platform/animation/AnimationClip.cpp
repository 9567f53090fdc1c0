/*
 * Evaluates keyed tracks at a moment and raises a clip's timed events. Length and Tracks go
 * through Prepare, which on its first call lets a subclass generate tracks, drops malformed ones
 * and settles the length. Sample checks nothing itself, so it needs keys that would pass Prepare's
 * test. TimeAfter maps played seconds into the clip, whereas RaiseEvents takes unwrapped seconds
 * and counts the loops between them itself.
 */
#include "platform/animation/AnimationClip.h"

#include <algorithm>
#include <cmath>

#include "platform/console/Console.h"
#include "platform/objects/World.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

using Keys = std::vector<std::vector<float>>;

/// A frame that spans more loops than this raises the events of the last ones only.
constexpr float MostLoopsOfEvents = 4;

Vector4 ValueOf(const std::vector<float>& key) {
  // A lone number fills all four parts; a longer key leaves its missing parts at (0, 0, 0, 1).
  if (key.size() == 2) return Vector4(key[1]);
  Vector4 value(0, 0, 0, 1);
  for (int part = 0; part < 4 && part + 1 < static_cast<int>(key.size()); ++part) value[part] = key[part + 1];
  return value;
}

/// The slope of a smooth track at a key. It is flat where the track turns round, so that it never overshoots a key.
Vector4 SlopeAt(const Keys& keys, std::size_t index, bool isLooping) {
  const std::size_t last = keys.size() - 1;
  if (!isLooping && (index == 0 || index == last)) return {};
  // At the seam of a looping track the slope uses the step into the last key and the step out of
  // the first, so both end keys get the same slope.
  const std::size_t arriving = index == 0 ? last : index;
  const std::size_t leaving = index == last ? 0 : index;
  const Vector4 before = ValueOf(keys[arriving]) - ValueOf(keys[arriving - 1]);
  const Vector4 after = ValueOf(keys[leaving + 1]) - ValueOf(keys[leaving]);
  const float span = keys[arriving][0] - keys[arriving - 1][0] + keys[leaving + 1][0] - keys[leaving][0];
  if (span <= 0) return {};
  // Each part is kept only where it moves the same way on both sides. Values 0, 1, 4 at seconds 0,
  // 1, 2 give (1 + 3) / 2 = 2 at the middle key; values 0, 1, 0 give 0 there.
  return (before + after) / span * Vector4(glm::greaterThan(before * after, Vector4(0)));
}

Argument ArgumentOf(const ClipEvent& event) {
  if (event.Number) return *event.Number;
  if (event.Text) return *event.Text;
  return event.Reference;
}

void Raise(SceneObject& animated, const ClipEvent event) {  // A copy: a receiver may change the clip's events.
  if (animated.IsMissing()) return;
  bool wasReceived = false;
  ModuleOf<World>().ForEachComponent(animated, [&](Component& receiver) {
    if (receiver.Owner() != &animated) return;
    Console::Guard([&] { wasReceived |= CallOperation(receiver, event.Operation, ArgumentOf(event)); }, &receiver);
  });
  if (!wasReceived)
    Console::WriteWarning("The clip event '{0}' has no receiver on '{1}'.", event.Operation, animated.Name());
}

}  // namespace

void ClipTrack::Describe(TypeBuilder<ClipTrack>& type) {
  type.Field("Path", &ClipTrack::Path);
  type.Field("Property", &ClipTrack::Property);
  type.Field("Keys", &ClipTrack::Keys);
  type.Field("Between", &ClipTrack::Between);
}

Vector4 ClipTrack::Sample(float time, bool isLooping) const {
  // Finds the first key later than the time. Of keys that share a time the last one counts, and
  // the span divided by below is above zero.
  const auto next = std::upper_bound(Keys.begin(), Keys.end(), time, [](float at, auto& key) { return at < key[0]; });
  if (next == Keys.begin()) return ValueOf(Keys.front());
  const std::size_t index = next - Keys.begin() - 1;
  const Vector4 from = ValueOf(Keys[index]);
  if (next == Keys.end() || Between == Interpolation::Step) return from;

  const Vector4 to = ValueOf(*next);
  const float span = (*next)[0] - Keys[index][0];
  const float t = (time - Keys[index][0]) / span;
  if (Between == Interpolation::Linear) return glm::mix(from, to, t);
  // Together with the next line this is a cubic Hermite curve. Values 0, 1, 4 at seconds 0, 1, 2,
  // not looping, have slopes 0 and 2 around 0.5 s, which gives 0.5 - 1 * 0.25 = 0.25.
  const Vector4 bulge = SlopeAt(Keys, index, isLooping) * (1 - t) - SlopeAt(Keys, index + 1, isLooping) * t;
  return glm::mix(from, to, t * t * (3 - 2 * t)) + bulge * (span * t * (1 - t));
}

void ClipEvent::Describe(TypeBuilder<ClipEvent>& type) {
  type.Field("Time", &ClipEvent::Time);
  type.Field("Operation", &ClipEvent::Operation);
  type.Field("Number", &ClipEvent::Number);
  type.Field("Text", &ClipEvent::Text);
  type.Field("Reference", &ClipEvent::Reference);
}

void AnimationClip::Describe(TypeBuilder<AnimationClip>& type) {
  type.Base<Asset>();
  type.Field("IsLooping", &AnimationClip::IsLooping);
  type.Field("FrameRate", &AnimationClip::FrameRate);
  type.Field("_length", &AnimationClip::_length);
  type.Field("_tracks", &AnimationClip::_tracks);
  type.Field("Events", &AnimationClip::Events);
}

void AnimationClip::Prepare() {
  // The flag is set before the work, so Generate may call Length or Tracks without recursing.
  // Tracks added later are neither checked nor counted in the length.
  if (std::exchange(_isPrepared, true)) return;
  Generate();
  std::erase_if(_tracks, [this](const ClipTrack& track) {
    const auto hasNoValue = [](auto& key) { return key.size() < 2; };
    const auto isEarlier = [](auto& a, auto& b) { return a[0] < b[0]; };
    // Short keys must be ruled out first, because the order test reads each key's first number.
    // Equal times pass.
    const bool isBroken = track.Keys.empty() || std::any_of(track.Keys.begin(), track.Keys.end(), hasNoValue) ||
                          !std::is_sorted(track.Keys.begin(), track.Keys.end(), isEarlier);
    if (isBroken)
      Console::WriteError("The track '{0}' '{1}' of the clip '{2}' needs keys with values, in order of time.",
                          track.Path, track.Property, Name());
    return isBroken;
  });
  if (_length > 0) return;
  for (const ClipTrack& track : _tracks) _length = std::max(_length, track.Keys.back()[0]);
  for (const ClipEvent& event : Events) _length = std::max(_length, event.Time);
}

float AnimationClip::Length() {
  Prepare();
  return _length;
}

const std::vector<ClipTrack>& AnimationClip::Tracks() {
  Prepare();
  return _tracks;
}

float AnimationClip::TimeAfter(float seconds) {
  const float length = Length();
  if (length <= 0) return 0;
  // Rounding down wraps negative time too: with a length of 2, both 5.5 and -0.5 give 1.5.
  return IsLooping ? seconds - std::floor(seconds / length) * length : std::clamp(seconds, 0.0f, length);
}

void AnimationClip::RaiseEvents(SceneObject& animated, float from, float to, bool isBeginning) {
  if (Events.empty() || to < from) return;
  const auto isEarlier = [](const ClipEvent& a, const ClipEvent& b) { return a.Time < b.Time; };
  // Events can change between calls, so the order is checked each time; the stable sort keeps
  // events of equal time as listed.
  if (!std::is_sorted(Events.begin(), Events.end(), isEarlier))
    std::stable_sort(Events.begin(), Events.end(), isEarlier);
  const float length = Length();
  const bool loops = IsLooping && length > 0;
  const float lastLoop = loops ? std::floor(to / length) : 0;
  // With a length of 2, going from 1 to 21 ends in loop 10 and starts at loop 6 instead of 0, so
  // five loops are walked.
  const float firstLoop = loops ? std::max(std::floor(from / length), lastLoop - MostLoopsOfEvents) : 0;
  for (int loop = 0; loop <= static_cast<int>(lastLoop - firstLoop); ++loop)
    for (std::size_t index = 0; index < Events.size(); ++index) {
      const float time = (firstLoop + static_cast<float>(loop)) * length + Events[index].Time;
      // The start is left out and the end included, so an event on the boundary of two successive
      // calls is raised once.
      if ((time > from || (isBeginning && time == from)) && time <= to) Raise(animated, Events[index]);
    }
}

}  // namespace Platform
