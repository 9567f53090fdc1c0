#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/animation/AnimationDriver.h"
#include "platform/base/Dictionary.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Asset.h"

namespace Platform {

/// A stretch of a track. Derive from it to give it content.
struct TimelineClip {
  static void Describe(TypeBuilder<TimelineClip>& type);
  virtual ~TimelineClip() = default;

  float Start = 0;
  float Duration = 1;
};

/// One clip as a mixer sees it at one moment.
struct TimelineInput {
  const TimelineClip* Clip;
  /// Seconds since the clip's start, held at 0 and at its duration.
  float LocalTime;
  /// 1 while the timeline is inside the clip, else 0.
  float Weight;
};

/// Turns a track's clips into changes of the object that the track is bound to.
class TimelineMixer {
 public:
  virtual ~TimelineMixer() = default;
  /// Called in every evaluated frame with all of the track's clips in order. `bound` may be null.
  virtual void ProcessFrame(std::span<const TimelineInput> inputs, Object* bound) = 0;
};

struct TimelineTrack {
  static void Describe(TypeBuilder<TimelineTrack>& type);
  virtual ~TimelineTrack() = default;
  virtual std::unique_ptr<TimelineMixer> CreateTrackMixer() const = 0;

  std::string Name;
  std::vector<std::shared_ptr<TimelineClip>> Clips;
};

class Timeline : public Asset {
 public:
  static void Describe(TypeBuilder<Timeline>& type);

  std::vector<std::shared_ptr<TimelineTrack>> Tracks;

  /// The end of the last clip.
  float Duration() const;
};

/// Plays a timeline on the objects that its tracks are bound to.
class TimelinePlayer : public AnimationDriver {
 public:
  static void Describe(TypeBuilder<TimelinePlayer>& type);

  Handle<Platform::Timeline> Timeline;
  /// By the name of the track.
  Dictionary<std::string, Handle<Object>> Bindings;
  bool PlaysOnEnable = true;
  bool IsLooping = false;
  /// Raised when a timeline that does not loop has played to its end.
  DesignerEvent<> OnFinished;

  /// From the beginning, with new mixers.
  void Play();
  void Stop() { _isPlaying = false; }
  bool IsPlaying() const { return _isPlaying; }
  float Time() const { return _time; }
  /// Evaluates the timeline there.
  void SetTime(float seconds);

  void Advance(float seconds) override;

 protected:
  void HandleEnable() override;

 private:
  struct MixedTrack {
    std::shared_ptr<TimelineTrack> Track;
    std::shared_ptr<TimelineMixer> Mixer;
  };

  std::vector<MixedTrack> _tracks;
  std::vector<TimelineInput> _inputs;
  float _time = 0;
  bool _isPlaying = false;
};

}  // namespace Platform
