#pragma once

#include <array>

#include "platform/animation/Animator.h"
#include "platform/animation/LayerGraph.h"
#include "platform/animation/Rig.h"

namespace Platform {

/// The values of an animator's parameters, in the order of its controller's.
struct ParameterValue {
  std::int32_t Hash;
  AnimatorParameterType Type;
  double Value;
};

/// Runs one layer's state machine for one animator.
class LayerPlayer {
 public:
  LayerPlayer(Animator& animator, std::vector<ParameterValue>& parameters, LayerGraph graph, int index)
      : _animator(animator), _parameters(parameters), _graph(std::move(graph)), _index(index) {}

  float Weight = 1;

  const LayerGraph& Graph() const { return _graph; }
  void TakeClipsFrom(const AnimatorController& controller) { _graph.TakeClipsFrom(controller); }
  bool IsInTransition() const { return _next.Node != LayerGraph::None; }
  AnimatorStateInfo CurrentInfo() const { return InfoOf(Current()); }
  /// At most two; the heavier first.
  std::array<PlayingClip, 2> CurrentClips() const { return ClipsOf(Current().Node); }

  /// Takes effect in the next Advance. False when the layer has no such state.
  bool Play(AnimatorName state, float normalizedTime);
  /// Forgets where it is, without calling any behaviour.
  void Rewind();
  /// Makes an advance that is under way go no further and call nobody any more, until `CarryOn`.
  void CutOff() { _isCutOff = true; }
  void CarryOn() { _isCutOff = false; }
  bool IsCutOff() const { return _isCutOff; }
  /// Takes transitions, moves time on and calls the behaviours. A trigger that a transition has used is added to
  /// `takenTriggers`, so that every layer sees it in this frame.
  void Advance(float seconds, std::vector<int>& takenTriggers);
  const Pose& Sample(Rig& rig);
  void RaiseClipEvents();

 private:
  struct Playback {
    int Node = LayerGraph::None;
    float Time = 0;  ///< Normalised, as is the next.
    float TimeBefore = 0;
    bool IsBeginning = true;
  };
  using Hook = void (AnimatorBehaviour::*)(Animator&, const AnimatorStateInfo&, int);

  Playback Current() const;
  AnimatorStateInfo InfoOf(const Playback& playback) const;
  std::array<PlayingClip, 2> ClipsOf(int node) const;
  float LengthOf(int node) const;

  void TakeTransition(std::vector<int>& takenTriggers);
  const LayerGraph::Transition* FirstOpen(const std::vector<LayerGraph::Transition>& transitions, const Playback* from,
                                          std::vector<int>& takenTriggers, bool isFromAnyState = false) const;
  bool HasReached(float exitTime, const Playback& playback) const;
  int StateBehind(int target, std::vector<int>& takenTriggers);
  void EnterMachines(int machine, int from);
  void Begin(Playback playback, float fadeSeconds);
  void EndTransition();
  void MoveOn(Playback& playback, float seconds) const;
  void Call(Hook hook, const Playback& playback);
  void AddToPose(Rig& rig, const Playback& playback, float weight);

  Animator& _animator;
  std::vector<ParameterValue>& _parameters;
  LayerGraph _graph;
  int _index;

  Playback _current;
  Playback _next;
  Playback _requested;
  float _fadeSeconds = 0;
  float _fadedSeconds = 0;
  bool _isCutOff = false;

  Pose _pose;
  Pose _interruptedPose;  // Where a transition stood when another cut in: faded from instead of the current state.
  bool _wasInterrupted = false;
};

}  // namespace Platform
