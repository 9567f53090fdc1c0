/*
 * Runs the states of one layer over time and turns them into a weighted pose. _current is the
 * state being played, _next the one being faded in and _requested what Play has asked for. Advance
 * starts a requested or first state, takes at most one transition, moves both playbacks on and
 * calls the behaviours; Sample and RaiseClipEvents then work from the times it has left. A
 * behaviour may cut the layer off, so _isCutOff is tested again before each one is called.
 */
#include "platform/animation/LayerPlayer.h"

#include <algorithm>
#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/console/Console.h"

namespace Platform {

namespace {

constexpr int None = LayerGraph::None;
/// So long is one pass through a state without a clip.
constexpr float EmptyStateSeconds = 1;
/// Sums of frame lengths reach a whole number a rounding error late.
constexpr float Tolerance = 1e-5f;

bool Holds(const LayerGraph::Condition& condition, double value) {
  switch (condition.Mode) {
    case AnimatorCondition::Test::If: return value != 0;
    case AnimatorCondition::Test::IfNot: return value == 0;
    case AnimatorCondition::Test::Greater: return value > condition.Value;
    case AnimatorCondition::Test::Less: return value < condition.Value;
    case AnimatorCondition::Test::Equals: return value == condition.Value;
    case AnimatorCondition::Test::NotEqual: return value != condition.Value;
  }
  return false;
}

}  // namespace

LayerPlayer::Playback LayerPlayer::Current() const {
  if (_current.Node != None) return _current;
  if (_requested.Node != None) return _requested;
  int first = 0;  // Before the first frame, the state that it would begin with by default.
  while (first != None && _graph.Nodes[first].IsMachine) first = _graph.Nodes[first].FirstInside;
  return {first};
}

AnimatorStateInfo LayerPlayer::InfoOf(const Playback& playback) const {
  if (playback.Node == None) return {};
  const LayerGraph::Node& node = _graph.Nodes[playback.Node];
  const Handle<AnimationClip> clip = ClipsOf(playback.Node)[0].Clip;
  return {node.ShortNameHash, node.FullNameHash, playback.Time, LengthOf(playback.Node), clip && clip->IsLooping};
}

// The heavier clip must come first, as InfoOf and RaiseClipEvents look at that one alone. A value
// outside the range gives the clip at that end its full weight.
std::array<PlayingClip, 2> LayerPlayer::ClipsOf(int index) const {
  if (index == None || _graph.Nodes[index].Clips.empty()) return {};
  const LayerGraph::Node& node = _graph.Nodes[index];
  const float value = node.BlendParameter == None ? 0 : static_cast<float>(_parameters[node.BlendParameter].Value);
  // Relies on the clips being in ascending order of At.
  const auto above = std::find_if(node.Clips.begin(), node.Clips.end(), [&](auto& clip) { return clip.At > value; });
  if (above == node.Clips.begin()) return {{{above->Clip, 1}}};
  const auto below = above - 1;
  if (above == node.Clips.end()) return {{{below->Clip, 1}}};

  // With clips at 0 and 2, a value of 1.5 gives a share of 0.75: the upper clip comes first with
  // 0.75, the lower has 0.25. The divisor is above zero, since below->At <= value < above->At.
  const float share = (value - below->At) / (above->At - below->At);
  const PlayingClip lower{below->Clip, 1 - share}, upper{above->Clip, share};
  return share > 0.5f ? std::array{upper, lower} : std::array{lower, upper};
}

// The weighted mean of the clips: 1 second at 0.25 and 2 seconds at 0.75 give 1.75. The result
// must be above zero, because MoveOn divides by it.
float LayerPlayer::LengthOf(int node) const {
  float length = 0;
  for (const auto& [clip, weight] : ClipsOf(node))
    if (clip) length += clip->Length() * weight;
  return length > 0 ? length : EmptyStateSeconds;
}

bool LayerPlayer::Play(AnimatorName state, float normalizedTime) {
  const int node = _graph.Find(state);
  // Both times start equal, so that events ahead of the starting point are not raised. The node
  // may be a machine, which Advance follows to a state.
  if (node != None) _requested = {node, normalizedTime, normalizedTime};
  return node != None;
}

void LayerPlayer::Rewind() {
  _current = _next = _requested = {};
  _wasInterrupted = false;
}

void LayerPlayer::Advance(float seconds, std::vector<int>& takenTriggers) {
  if (_isCutOff) return;
  if (_requested.Node != None || _current.Node == None) {
    Playback start = std::exchange(_requested, {});
    // Without a request this starts at node 0, the layer itself.
    start.Node = StateBehind(std::max(start.Node, 0), takenTriggers);
    if (start.Node == None) return;
    Begin(start, 0);
  }
  // Exit times are judged by the step that the previous Advance made, as the playbacks move on
  // only afterwards.
  TakeTransition(takenTriggers);

  MoveOn(_current, seconds);
  MoveOn(_next, seconds);
  _fadedSeconds += seconds;
  if (IsInTransition() && _fadedSeconds + Tolerance >= _fadeSeconds) EndTransition();
  Call(&AnimatorBehaviour::OnStateUpdate, _current);
  Call(&AnimatorBehaviour::OnStateUpdate, _next);
}

void LayerPlayer::TakeTransition(std::vector<int>& takenTriggers) {
  // During a fade the incoming state decides, so its transitions can interrupt the fade.
  const Playback& newest = IsInTransition() ? _next : _current;
  if (newest.Node == None || _isCutOff) return;
  const LayerGraph::Transition* transition = FirstOpen(_graph.FromAnyState, &newest, takenTriggers, true);
  if (!transition) transition = FirstOpen(_graph.Nodes[newest.Node].Transitions, &newest, takenTriggers);
  if (!transition) return;
  if (const int state = StateBehind(transition->Target, takenTriggers); state != None)
    Begin({state}, transition->Duration);
}

const LayerGraph::Transition* LayerPlayer::FirstOpen(const std::vector<LayerGraph::Transition>& transitions,
                                                     const Playback* from, std::vector<int>& takenTriggers,
                                                     bool isFromAnyState) const {
  for (const LayerGraph::Transition& transition : transitions) {
    // Otherwise a condition that stays true would start the target again in every frame. A target
    // machine counts as reached from each state inside it.
    if (isFromAnyState && !transition.MayRestart && _graph.IsWithin(from->Node, transition.Target)) continue;
    // Entry transitions come without a `from`, and their exit times are ignored.
    if (from && transition.ExitTime && !HasReached(*transition.ExitTime, *from)) continue;
    const auto holds = [&](auto& condition) { return Holds(condition, _parameters[condition.Parameter].Value); };
    if (!std::all_of(transition.When.begin(), transition.When.end(), holds)) continue;

    // Only the transition taken uses up its triggers, not those passed over.
    for (const LayerGraph::Condition& condition : transition.When)
      if (_parameters[condition.Parameter].Type == AnimatorParameterType::Trigger)
        takenTriggers.push_back(condition.Parameter);
    return &transition;
  }
  return nullptr;
}

bool LayerPlayer::HasReached(float exitTime, const Playback& playback) const {
  // From 1 on, an exit time counts whole passes since the start and stays open once reached.
  if (exitTime >= 1 || !InfoOf(playback).IsLooping) return playback.Time + Tolerance >= exitTime;
  // Below 1 it opens once in each loop. With 0.75, a step from 1.7 to 1.8 compares floors 1 and 0
  // and opens; from 1.8 to 1.9 both are 1 and it does not.
  return std::floor(playback.Time + Tolerance - exitTime) > std::floor(playback.TimeBefore + Tolerance - exitTime);
}

// Follows open entry transitions, or else the first node inside, until it meets a state. Gives
// None for an empty machine and when the hops run out.
int LayerPlayer::StateBehind(int target, std::vector<int>& takenTriggers) {
  int from = (IsInTransition() ? _next : _current).Node;
  for (std::size_t hops = 0; target != None && hops < _graph.Nodes.size(); ++hops) {  // Entries may run in a circle.
    const LayerGraph::Node& node = _graph.Nodes[target];
    if (!node.IsMachine) {
      EnterMachines(node.Machine, from);
      return target;
    }
    // A transition to a machine that already holds `from` enters that machine anew, but not those
    // around it.
    EnterMachines(target, _graph.IsWithin(from, target) ? node.Machine : from);
    const LayerGraph::Transition* entry = FirstOpen(node.Transitions, nullptr, takenTriggers);
    from = std::exchange(target, entry ? entry->Target : node.FirstInside);
  }
  return None;
}

/// Enters a machine and those around it, outermost first, as far as the node `from` is not inside them.
void LayerPlayer::EnterMachines(int machine, int from) {
  if (machine == None || _graph.IsWithin(from, machine)) return;
  EnterMachines(_graph.Nodes[machine].Machine, from);
  for (const auto& behaviour : _graph.Nodes[machine].Behaviours)
    if (!_isCutOff) Console::Guard([&] { behaviour->OnMachineEnter(_animator, _index); }, &_animator);
}

void LayerPlayer::Begin(Playback playback, float fadeSeconds) {
  const bool interrupts = IsInTransition();
  if (interrupts) {
    // Copied before the states change: the new fade starts from the last sampled pose, whatever it
    // was mixed from.
    _interruptedPose = _pose;
    EndTransition();
  }
  if (_isCutOff) return;
  // Must follow EndTransition, which clears the flag.
  _wasInterrupted = interrupts;
  _fadeSeconds = fadeSeconds;
  _fadedSeconds = 0;
  _next = playback;
  // Without a fade the old state exits before the new one enters; with one, it exits when the fade
  // ends.
  if (fadeSeconds <= 0) EndTransition();
  Call(&AnimatorBehaviour::OnStateEnter, playback);
}

void LayerPlayer::EndTransition() {
  _wasInterrupted = false;
  // The old _next is already _current, and _next empty, when the behaviours hear of the exit.
  Call(&AnimatorBehaviour::OnStateExit, std::exchange(_current, std::exchange(_next, {})));
}

void LayerPlayer::MoveOn(Playback& playback, float seconds) const {
  if (playback.Node == None) return;
  const LayerGraph::Node& node = _graph.Nodes[playback.Node];
  const float factor = node.SpeedParameter == None ? 1 : static_cast<float>(_parameters[node.SpeedParameter].Value);
  playback.TimeBefore = playback.Time;
  // Speed 2 for 0.1 seconds in a clip of 0.5 seconds adds 0.4. Whole passes are kept, so Time
  // grows past 1.
  playback.Time += seconds * node.Speed * factor / LengthOf(playback.Node);
}

void LayerPlayer::Call(Hook hook, const Playback& playback) {
  const AnimatorStateInfo info = InfoOf(playback);
  // The state's own behaviours come first, then those of its machines from the inside out.
  for (int node = playback.Node; node != None; node = _graph.Nodes[node].Machine)
    for (const auto& behaviour : _graph.Nodes[node].Behaviours)
      if (!_isCutOff) Console::Guard([&] { ((*behaviour).*hook)(_animator, info, _index); }, &_animator);
}

const Pose& LayerPlayer::Sample(Rig& rig) {
  // _fadeSeconds is above zero here, since Begin ends a transition without a fade at once. After
  // 0.1 of 0.4 seconds the weights are 0.75 and 0.25.
  const float arrived = IsInTransition() ? _fadedSeconds / _fadeSeconds : 0;
  _pose.Clear();
  if (_wasInterrupted)
    rig.AddPose(_pose, _interruptedPose, 1 - arrived);
  else
    AddToPose(rig, _current, 1 - arrived);
  AddToPose(rig, _next, arrived);
  return _pose;
}

void LayerPlayer::AddToPose(Rig& rig, const Playback& playback, float weight) {
  // Each clip is sampled at the same fraction of its own length, which keeps a blend in step.
  for (const auto& [clip, share] : ClipsOf(playback.Node))
    if (clip) rig.AddClip(_pose, *_animator.Owner(), *clip, playback.Time * clip->Length(), share * weight);
}

void LayerPlayer::RaiseClipEvents() {
  for (Playback* playback : {&_current, &_next}) {
    // Cleared even if the layer has no weight, so that a beginning is not reported late.
    const bool isBeginning = std::exchange(playback->IsBeginning, false);
    AnimationClip* clip = ClipsOf(playback->Node)[0].Clip;
    if (!clip || Weight <= 0 || _isCutOff) continue;
    // Shifted like exit times, so that an event at a clip's very end comes before the state is left.
    const float from = isBeginning ? playback->TimeBefore : playback->TimeBefore + Tolerance;
    clip->RaiseEvents(*_animator.Owner(), from * clip->Length(), (playback->Time + Tolerance) * clip->Length(),
                      isBeginning);
  }
}

}  // namespace Platform
