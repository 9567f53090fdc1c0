#pragma once

#include <array>
#include <memory>
#include <span>
#include <vector>

#include "platform/animation/AnimationDriver.h"
#include "platform/animation/AnimatorController.h"

namespace Platform {

class LayerPlayer;
class Rig;
struct ParameterValue;

struct PlayingClip {
  Handle<AnimationClip> Clip;
  float Weight = 0;
};

/// The clips of one state: none, one, or the two of a blend with the heavier first.
class PlayingClips {
 public:
  void Add(const PlayingClip& clip) { _clips.at(_count++) = clip; }

  const PlayingClip* begin() const { return _clips.data(); }
  const PlayingClip* end() const { return begin() + _count; }
  bool empty() const { return _count == 0; }
  const PlayingClip& front() const { return _clips.front(); }

 private:
  std::array<PlayingClip, 2> _clips;
  std::size_t _count = 0;
};

/// Runs a controller's state machines and poses its object's tree with their clips. Switched off, it freezes; when its
/// object is switched off, it starts over with default parameters. A parameter, state or layer that the controller
/// does not have writes a warning.
class Animator : public AnimationDriver {
 public:
  static void Describe(TypeBuilder<Animator>& type);
  static constexpr int AnyLayer = -1;

  Animator();
  ~Animator() override;

  float Speed = 1;

  Handle<AnimatorController> Controller() const { return _controller; }
  /// Starts at the entry states with new behaviour objects; parameters of the same name keep their values.
  /// Between overrides of one controller only the clips change: behaviours, states and layer weights stay.
  void SetController(AnimatorController* controller);

  std::span<const AnimatorParameter> Parameters() const;
  bool HasParameter(AnimatorName name) const;
  void SetTrigger(AnimatorName name) { Set(name, 1); }
  void ResetTrigger(AnimatorName name) { Set(name, 0); }
  void SetBool(AnimatorName name, bool value) { Set(name, value); }
  void SetInteger(AnimatorName name, int value) { Set(name, value); }
  void SetFloat(AnimatorName name, float value) { Set(name, value); }
  bool GetBool(AnimatorName name) const { return Get(name) != 0; }
  int GetInteger(AnimatorName name) const { return static_cast<int>(Get(name)); }
  float GetFloat(AnimatorName name) const { return static_cast<float>(Get(name)); }

  int LayerCount() const;
  /// -1 when there is none.
  int LayerIndex(std::string_view name) const;
  float LayerWeight(int layer) const;
  void SetLayerWeight(int layer, float weight);

  /// In a transition, the state that is being left.
  AnimatorStateInfo CurrentState(int layer = 0) const;
  bool IsInTransition(int layer = 0) const;
  PlayingClips CurrentClips(int layer = 0) const;
  bool HasState(AnimatorName state, int layer = 0) const;
  /// Cuts to a state when the animator next advances; for AnyLayer, in the first layer that has it.
  void Play(AnimatorName state, int layer = AnyLayer, float normalizedTime = 0);

  /// Called from a behaviour or a clip event, it takes place as soon as the running advance has ended.
  void Advance(float seconds) override;

  /// This animator's own copies, subclasses included.
  template <class T>
  std::vector<std::shared_ptr<T>> GetBehaviours() const {
    std::vector<std::shared_ptr<T>> found;
    for (const auto& behaviour : AllBehaviours())
      if (auto match = std::dynamic_pointer_cast<T>(behaviour)) found.push_back(std::move(match));
    return found;
  }

 protected:
  void HandleDisable() override;

 private:
  struct Machines;

  Machines& Running() const;
  LayerPlayer* LayerAt(int layer) const;
  ParameterValue* Find(AnimatorName name, bool warns) const;
  void Set(AnimatorName name, double value);
  double Get(AnimatorName name) const;
  std::vector<std::shared_ptr<AnimatorBehaviour>> AllBehaviours() const;
  void AdvanceOnce(float seconds);
  void SetTriggerByName(std::string_view name) { SetTrigger(name); }
  void PlayByName(std::string_view state) { Play(state); }

  Handle<AnimatorController> _controller;
  mutable std::shared_ptr<Machines> _machines;  // Shared, because a behaviour may replace them in mid-advance.
  const std::unique_ptr<Rig> _rig;
  std::optional<float> _owedSeconds;
  bool _isAdvancing = false;
};

}  // namespace Platform
