/*
 * Steps a controller's layers, blends their samples into a rig, writes the pose and then raises
 * clip events. The run-time state sits in Machines, which Running builds on first use, so even a
 * query may create it. Behaviours and event receivers can call back into the animator at any of
 * these steps. Three things allow for that: nested advances are queued, the machines are held by a
 * shared pointer while they run, and CutOff marks them so that the advance under way stops before
 * posing.
 */
#include "platform/animation/Animator.h"

#include <algorithm>

#include "platform/animation/LayerPlayer.h"
#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

/// Ends behaviours that keep asking for one more advance.
constexpr int MostAdvancesInOne = 8;

std::string TextFor(AnimatorName name) {
  return name.Spelling.empty() ? std::to_string(name.Hash) : std::string(name.Spelling);
}

/// A component that is switched off gets no call when its object follows; but its routines are unwound then.
Task<> WatchWhileFrozen(const Animator* animator, std::function<void()> onObjectSwitchedOff) {
  // Runs when the loop ends and also when the routine is destroyed while suspended. The test tells
  // the two apart: if the animator was merely switched on again, its object is active and the
  // state is kept.
  const ScopeExit ended([&] {
    if (!animator->Owner()->IsActive()) onObjectSwitchedOff();
  });
  while (!animator->IsRunning()) {
    co_await NextFrame();
  }
}

}  // namespace

struct Animator::Machines {
  Machines(Animator& animator, const AnimatorController* controller) {
    if (!controller) return;
    const AnimatorController& definition = controller->Definition();
    for (const AnimatorParameter& parameter : definition.Parameters)
      Defaults.push_back({AnimatorName::HashOf(parameter.Name), parameter.Type, parameter.Default});
    Values = Defaults;
    // Room for all layers is made first, so that adding a later player does not move the earlier
    // ones.
    Layers.reserve(definition.Layers.size());
    for (const AnimatorLayer& layer : definition.Layers) {
      // The first layer gets weight 1 whatever its definition says.
      DefaultWeights.push_back(Layers.empty() ? 1 : layer.Weight);
      Layers.emplace_back(animator, Values, LayerGraph(*controller, layer), static_cast<int>(Layers.size()));
      Layers.back().Weight = DefaultWeights.back();
    }
  }

  /// A behaviour may switch the object off, destroy it or swap the controller in the middle of an advance.
  void CutOff() {
    for (LayerPlayer& layer : Layers) layer.CutOff();
  }
  // CutOff and CarryOn go through all layers, so the first one speaks for the rest.
  bool IsCutOff() const { return !Layers.empty() && Layers.front().IsCutOff(); }

  void Advance(float seconds) {
    TakenTriggers.clear();
    // This needs a loop of its own. In a joint loop, a behaviour of layer 0 could cut everything
    // off and layer 1 would then be told to carry on.
    for (LayerPlayer& layer : Layers) layer.CarryOn();
    for (LayerPlayer& layer : Layers) layer.Advance(seconds, TakenTriggers);
    if (IsCutOff()) return;
    // Taken triggers are cleared only after the last layer has advanced, so several layers can
    // respond to the same one. After a cut-off this is skipped, since Rewind may already have put
    // the defaults back.
    for (const int trigger : TakenTriggers) Values[trigger].Value = 0;
  }

  void Rewind() {
    CutOff();
    Values = Defaults;
    for (std::size_t layer = 0; layer < Layers.size(); ++layer) {
      Layers[layer].Rewind();
      Layers[layer].Weight = DefaultWeights[layer];
    }
  }

  std::vector<ParameterValue> Defaults;
  std::vector<ParameterValue> Values;
  std::vector<float> DefaultWeights;
  std::vector<LayerPlayer> Layers;
  std::vector<int> TakenTriggers;
};

Animator::Animator() : _rig(std::make_unique<Rig>()) {}

Animator::~Animator() = default;

void Animator::Describe(TypeBuilder<Animator>& type) {
  type.Base<AnimationDriver>();
  type.Field("_controller", &Animator::_controller);
  type.Field("Speed", &Animator::Speed);
  type.Operation("SetTrigger", &Animator::SetTriggerByName);
  type.Operation("Play", &Animator::PlayByName);
}

Animator::Machines& Animator::Running() const {
  // Without a controller this builds a set with no parameters or layers, so callers always get a
  // valid reference.
  if (!_machines) _machines = std::make_shared<Machines>(const_cast<Animator&>(*this), _controller);
  return *_machines;
}

void Animator::SetController(AnimatorController* controller) {
  // Must be compared before _controller is overwritten. Two override controllers with the same
  // base both resolve to that base, so the running machines stay and only take new clips.
  const bool sharesMachines = controller && _controller && &controller->Definition() == &_controller->Definition();
  _controller = controller;
  if (sharesMachines && _machines) {
    for (LayerPlayer& layer : _machines->Layers) layer.TakeClipsFrom(*controller);
    return;
  }
  const std::shared_ptr<Machines> replaced = std::exchange(_machines, nullptr);
  if (!replaced) return;
  // An advance of the old machines may still be on the call stack; this makes it return before it
  // poses the object.
  replaced->CutOff();
  for (const ParameterValue& old : replaced->Values)
    if (ParameterValue* kept = Find(old.Hash, false); kept && kept->Type == old.Type) kept->Value = old.Value;
}

std::span<const AnimatorParameter> Animator::Parameters() const {
  if (!_controller) return {};
  return _controller->Definition().Parameters;
}

bool Animator::HasParameter(AnimatorName name) const { return Find(name, false) != nullptr; }

ParameterValue* Animator::Find(AnimatorName name, bool warns) const {
  for (ParameterValue& parameter : Running().Values)
    if (parameter.Hash == name.Hash) return &parameter;
  if (warns) Console::WriteWarning("The animator of '{0}' has no parameter '{1}'.", Name(), TextFor(name));
  return nullptr;
}

void Animator::Set(AnimatorName name, double value) {
  if (ParameterValue* parameter = Find(name, true)) parameter->Value = value;
}

double Animator::Get(AnimatorName name) const {
  const ParameterValue* parameter = Find(name, true);
  return parameter ? parameter->Value : 0;
}

int Animator::LayerCount() const { return static_cast<int>(Running().Layers.size()); }

int Animator::LayerIndex(std::string_view name) const {
  for (int layer = 0; layer < LayerCount(); ++layer)
    if (LayerAt(layer)->Graph().Nodes[0].ShortNameHash == AnimatorName::HashOf(name)) return layer;
  return -1;
}

LayerPlayer* Animator::LayerAt(int layer) const {
  if (layer >= 0 && layer < LayerCount()) return &Running().Layers[layer];
  // An animator without a controller has no layers at all, so it stays silent here.
  if (_controller) Console::WriteWarning("The animator of '{0}' has no layer {1}.", Name(), layer);
  return nullptr;
}

float Animator::LayerWeight(int layer) const {
  const LayerPlayer* player = LayerAt(layer);
  return player ? player->Weight : 0;
}

void Animator::SetLayerWeight(int layer, float weight) {
  // The first layer keeps its full weight; a call for it is ignored.
  if (LayerPlayer* player = LayerAt(layer); player && layer > 0) player->Weight = std::clamp(weight, 0.0f, 1.0f);
}

AnimatorStateInfo Animator::CurrentState(int layer) const {
  const LayerPlayer* player = LayerAt(layer);
  return player ? player->CurrentInfo() : AnimatorStateInfo();
}

bool Animator::IsInTransition(int layer) const {
  const LayerPlayer* player = LayerAt(layer);
  return player && player->IsInTransition();
}

PlayingClips Animator::CurrentClips(int layer) const {
  PlayingClips clips;
  if (const LayerPlayer* player = LayerAt(layer))
    for (const PlayingClip& playing : player->CurrentClips())
      if (playing.Clip && playing.Weight > 0) clips.Add(playing);
  return clips;
}

bool Animator::HasState(AnimatorName state, int layer) const {
  const LayerPlayer* player = LayerAt(layer);
  return player && player->Graph().Find(state) != LayerGraph::None;
}

void Animator::Play(AnimatorName state, int layer, float normalizedTime) {
  for (int index = 0; index < LayerCount(); ++index)
    if ((layer == AnyLayer || layer == index) && LayerAt(index)->Play(state, normalizedTime)) return;
  Console::WriteWarning("The animator of '{0}' has no state '{1}'.", Name(), TextFor(state));
}

std::vector<std::shared_ptr<AnimatorBehaviour>> Animator::AllBehaviours() const {
  std::vector<std::shared_ptr<AnimatorBehaviour>> behaviours;
  for (const LayerPlayer& layer : Running().Layers)
    for (const LayerGraph::Node& node : layer.Graph().Nodes)
      behaviours.insert(behaviours.end(), node.Behaviours.begin(), node.Behaviours.end());
  return behaviours;
}

void Animator::Advance(float seconds) {
  // A nested call only adds its seconds and returns; the outer loop picks them up in its next
  // round. The optional tells a request for 0 seconds from no request. What is still owed after
  // the last round stays for the next call.
  _owedSeconds = _owedSeconds.value_or(0) + seconds;
  if (std::exchange(_isAdvancing, true)) return;
  const ScopeExit done([this] { _isAdvancing = false; });
  for (int round = 0; round < MostAdvancesInOne && _owedSeconds && !IsBeingDestroyed(); ++round)
    AdvanceOnce(*std::exchange(_owedSeconds, std::nullopt) * Speed);
}

void Animator::AdvanceOnce(float seconds) {
  Running();
  // This copy keeps the machines alive if a behaviour or event receiver swaps the controller
  // during the step.
  const std::shared_ptr<Machines> machines = _machines;
  machines->Advance(seconds);
  if (IsBeingDestroyed() || machines->IsCutOff()) return;

  _rig->BeginFrame();
  for (LayerPlayer& layer : machines->Layers)
    if (layer.Weight > 0) _rig->Overlay(layer.Sample(*_rig), layer.Weight);
  _rig->Write();
  // Events come after the pose is written, so receivers find the object already posed for this
  // step.
  for (LayerPlayer& layer : machines->Layers) layer.RaiseClipEvents();
}

void Animator::HandleDisable() {
  AnimationDriver::HandleDisable();
  const auto startOver = [this] {
    if (_machines) _machines->Rewind();
  };
  // An inactive object starts over at once. If only the animator was switched off, its state stays
  // and a routine watches for the object following; earlier routines are stopped first, so
  // watchers do not pile up. On destruction a running advance is merely cut off.
  if (!Owner()->IsActive()) {
    startOver();
  } else if (!IsBeingDestroyed()) {
    StopAllRoutines();
    StartRoutine(WatchWhileFrozen(this, startOver));
  } else if (_machines) {
    _machines->CutOff();
  }
}

}  // namespace Platform
