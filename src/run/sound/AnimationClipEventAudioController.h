#pragma once

#include <memory>
#include <vector>

#include "audio/fwd.h"
#include "events/clips/AnimationEventsHandler.h"

namespace Tevo::Vaskor {

enum class AudioClipEventRepeatType { AllowRepeat = 0, NoRepeat = 1 };
enum class AudioClipEventInterruptType { None = 0, All = 1, Specific = 2 };

/// The sound of one kind of clip event.
class AnimationClipEventAudioConfig : public Asset {
 public:
  using EventKind = Handle<Components::AnimationEvents::AnimationClipEventType>;
  static void Describe(TypeBuilder<AnimationClipEventAudioConfig>& type);

  EventKind AnimationClipEventType;
  Handle<Components::Audio::AudioAsset> AudioAsset;
  /// `NoRepeat` leaves the sound out when the event before was of the same kind.
  AudioClipEventRepeatType RepeatType = AudioClipEventRepeatType::AllowRepeat;
  /// Each play draws from these ranges, which lie within 0.01 to 5.
  bool UseCustomPitch = false;
  float MinPitch = 1;
  float MaxPitch = 1;
  bool UseCustomVolume = false;
  float MinVolume = 1;
  float MaxVolume = 1;
  /// For so many seconds after it, the controller drops every sound that uses a cooldown.
  bool UseCooldown = false;
  float CooldownTime = 0;
  /// Which of the controller's sounds it stops first.
  AudioClipEventInterruptType InterruptType = AudioClipEventInterruptType::None;
  std::vector<EventKind> InterruptTargets;
};

/// Answers the events of a figure's clips with sounds of the audio engine.
class AnimationClipEventAudioController : public Component {
 public:
  using EventKind = AnimationClipEventAudioConfig::EventKind;
  static void Describe(TypeBuilder<AnimationClipEventAudioController>& type);

  void OnAnimationClipEvent(EventKind kind);
  void InterruptAll();
  void InterruptSpecific(const std::vector<EventKind>& interruptTargets);

 private:
  struct AnimationClipEventAudioWrapper {
    Handle<AnimationClipEventAudioConfig> AudioConfig;
    std::shared_ptr<Components::Audio::AudioPlayable> AudioPlayable;
    /// Null when nothing is drawn.
    std::shared_ptr<Components::Audio::PlayAudioSettings> CustomPlaySettings;
  };
  using Wrapper = AnimationClipEventAudioWrapper;

  void HandleWake() override;
  void SetupAudioPlayables();
  const Wrapper* WrapperOf(const EventKind& kind) const;
  void Answer(const Wrapper& wrapper);

  Handle<Components::AnimationEvents::AnimationEventsHandler> _animationEventsHandler;
  Handle<Components::Audio::AudioLocation> _characterAudioLocation;
  /// Of two for one kind of event, the first counts.
  std::vector<Handle<AnimationClipEventAudioConfig>> _configs;

  std::vector<Wrapper> _audioEventWrappers;
  EventKind _lastAnimationClipEvent;
  /// The game time at which the cooldown ends.
  double _nextEvent = 0;
};

}  // namespace Tevo::Vaskor
