/*
 * Runs the behaviours that hang on animator states through small controllers written as JSON and
 * checks what they change: parameters, signals, particles and layer weights. Most tests build
 * their animator with With, which puts the behaviour on state "A" of the upper layer. Time then
 * moves through Advance for one animator, or through StepSeconds and Step for the whole scene;
 * Enter goes into a state without letting time pass.
 */
#include <gmock/gmock.h>

#include <set>

#include "core/channels/EventChannel.h"
#include "core/random/TevoRandom.h"
#include "core/variables/Variables.h"
#include "harness/Fields.h"
#include "platform/rendering/ParticleEffect.h"
#include "visuals/VisualsTest.h"
#include "visuals/animation/AnimationOverrideSet.h"
#include "visuals/animation/AnimatorParticlesController.h"
#include "visuals/animation/AnimatorRandomizer.h"
#include "visuals/animation/BaseAnimatorRandomizer.h"
#include "visuals/animation/CharacterAnimationEventTrigger.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/animation/SmoothLayerWeightSetter.h"
#include "visuals/props/SimpleParticleEffectsController.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;

// Strings the names together, so order, repeats and gaps show in one comparison.
struct EventRecorder : Component, ICharacterAnimationEventListener {
  void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) override { Heard += eventType->Name(); }
  std::string Heard;
};

class AnimatorBehaviours : public VisualsTest {
 protected:
  AnimatorBehaviours() {
    Harness::AddResource("Loop", R"({"type": "AnimationClip", "IsLooping": true, "Length": 1})");
    Harness::AddResource("Other", R"({"type": "AnimationClip", "Length": 1})");
    Harness::AddResource("Signal", R"({"type": "EventChannel"})");
    Resources::Load<Common::EventChannel>("Signal")->AddListener([this] { ++Signals; });
  }

  /// The behaviour stands on the looping state "A", of one second, in the second layer. The trigger "Go" leads to "B".
  Animator& With(const std::string& behaviour) {
    // "Pick" starts at 7, a value that the draws in these tests do not give, so an untouched
    // parameter can be told. An empty behaviour leaves the list empty.
    SceneObject* object = Make(R"({"components": ["SmoothLayerWeightSetter", {"type": "Animator", "Controller": {
      "Parameters": [["Go"], ["Pick", "Int", 7], ["Flag", "Bool"]],
      "Layers": [{"Name": "Base", "States": [{"Name": "Rest"}]}, {"Name": "Upper", "States": [
        {"Name": "A", "Clip": "@Loop", "Transitions": [{"To": "B", "When": [["Go"]]}], "Behaviours": [)" +
                               behaviour + R"(]},
        {"Name": "B"}]}]}}]})");
    Animator& animator = *object->GetComponent<Animator>();
    ShareRandom(animator, std::make_shared<Common::TevoRandom>());
    return animator;
  }

  static void Enter(Animator& animator, std::string_view state) {
    // Play is followed by an advance of zero seconds, which enters the state with no time used up.
    animator.Play(state);
    animator.Advance(0);
  }

  static std::set<int> Picks(Animator& animator) {
    std::set<int> picks;
    // With three equal options, 60 draws miss one of them less than once in a billion runs.
    for (int draw = 0; draw < 60; ++draw) {
      Enter(animator, "A");
      picks.insert(animator.GetInteger("Pick"));
    }
    return picks;
  }

  int Signals = 0;
};

TEST_F(AnimatorBehaviours, ARandomizerDrawsAmongItsOptionsWhileItsLayerHasWeight) {
  Animator& animator =
      With(R"({"type": "AnimatorRandomizer", "SelectionParameter": "Pick", "Options": 3, "Mode": "OnStateEnter"})");
  animator.SetLayerWeight(1, 0);
  EXPECT_THAT(Picks(animator), ElementsAre(7));
  animator.SetLayerWeight(1, .1f);
  EXPECT_THAT(Picks(animator), ElementsAre(0, 1, 2));
}

TEST_F(AnimatorBehaviours, ASelectorKeepsToTheClipsThatABoardAllows) {
  Animator& animator = With(
      R"({"type": "ConstrainedAnimationSelector", "SelectionParameter": "Pick", "Animations": ["@Loop", "@Other"]})");
  const auto selector = animator.GetBehaviours<ConstrainedAnimationSelector>().at(0);
  EXPECT_THAT(Picks(animator), ElementsAre(0, 1));
  selector->UpdateAnimationConstraints({"Other", "Unknown"});
  // Picks are places in Animations. Now 0 is gone, -1 turns up beside 1, and the unknown name adds
  // nothing.
  EXPECT_THAT(Picks(animator), ElementsAre(-1, 1));
}

TEST_F(AnimatorBehaviours, AWaitCountsPassesAndALoopedDrawCountsSeconds) {
  Animator& waiting =
      With(R"({"type": "WaitAndTrigger", "TriggerName": "Go", "MinWaitTime": 0.5, "MaxWaitTime": 0.5})");
  Animator& drawing =
      With(R"({"type": "SetLoopRandomIntParameterBehaviour", "ParameterName": "Pick", "Cooldown": 0.5})");
  // A pass of "A" lasts one second, so half a pass and half a second come together: 0.46 s is too
  // early for both, 0.58 s late enough.
  StepSeconds(.46);
  EXPECT_TRUE(waiting.CurrentState(1).IsName("A") && drawing.GetInteger("Pick") == 7);
  StepSeconds(.12);
  EXPECT_TRUE(waiting.CurrentState(1).IsName("B") && drawing.GetInteger("Pick") <= 1);
}

TEST_F(AnimatorBehaviours, AConditionHoldsOnlyWhenItSuitsItsParameter) {
  // "Pick" is 7 and "Flag" starts false. Less 7 is strict, and a comparison that does not suit the
  // parameter's type, or names an unknown one, does not hold.
  const std::pair<std::string, bool> rows[] = {
      {R"("Pick", "Greater", 6)", true},   {R"("Pick", "Less", 7)", false}, {R"("Pick", "Equals", 7)", true},
      {R"("Pick", "NotEqual", 7)", false}, {R"("Pick", "If")", false},      {R"("Flag", "IfNot")", true},
      {R"("Flag", "Less", 1)", false},     {R"("Go", "IfNot")", false},     {R"("Unknown", "IfNot")", false}};
  for (const auto& [condition, holds] : rows) {
    Animator& animator = With(R"({"type": "ConditionalParameterModifier", "TargetParameter": "Flag", "Condition": [)" +
                              condition + "]}");
    Enter(animator, "A");
    Enter(animator, "B");
    EXPECT_EQ(animator.GetBool("Flag"), holds) << condition;
  }
}

TEST_F(AnimatorBehaviours, ATimeEventComesOnceInEachVisitEvenOnAnEarlyExit) {
  Animator& animator = With(R"({"type": "AnimatorStateTimeEvent", "EventChannel": "@Signal", "TriggerTime": 0.8})");
  // At 0.5 s the event is still due and comes on leaving; at 0.9 s it has come, and leaving adds
  // none. 2.5 s pass 0.8 twice and still count once.
  for (int visit = 0; const float seconds : {.5f, .9f, 2.5f, .1f}) {
    Enter(animator, "A");
    animator.Advance(seconds);
    EXPECT_EQ(Signals, visit + (seconds > .8f));
    Enter(animator, "B");
    EXPECT_EQ(Signals, ++visit);
  }
}

TEST_F(AnimatorBehaviours, ParticlesFollowTheirEventsInEveryLoopAndStopWithTheState) {
  Animator& animator = With(
      R"({"type": "AnimatorParticlesController", "Events": [{"Time": 0.7, "State": false}, {"Time": 0.2, "State": true}]})");
  SceneObject* can = Make(
      R"({"components": [{"type": "ParticleEffect", "PlayOnEnable": false, "Looping": true}, {"type": "SimpleParticleEffectsController", "Effects": ["#"]}]})");
  animator.GetBehaviours<AnimatorParticlesController>().at(0)->AssignParticlesController(
      *can->GetComponent<SimpleParticleEffectsController>());
  std::string seen;
  const auto look = [&](double seconds) {
    StepSeconds(seconds);
    seen += can->GetComponent<ParticleEffect>()->IsPlaying() ? '+' : '-';
  };
  // The looks fall at 0.1, 0.3, 0.8, 1.1 and 1.3 s, so the particles start at 0.2, stop at 0.7 and
  // start again at 1.2, though the events are listed the other way round. After "Go" they stop
  // before 1.7, their next due time.
  for (const double seconds : {.1, .2, .5, .3, .2}) look(seconds);
  animator.SetTrigger("Go");
  look(.1);
  EXPECT_EQ(seen, "-+--+-");
}

TEST_F(AnimatorBehaviours, ClipEventsComeInOrderOnceInEachPassAndWaitForAListener) {
  Animator& animator = With(R"({"type": "CharacterAnimationEventTrigger", "EventsByClip": [{"Clip": "@Loop", "Events": [
    {"Time": 0.9, "EventType": {"name": "c"}}, {"Time": 0.1, "EventType": {"name": "a"}},
    {"Time": 0.5, "EventType": {"name": "b"}}, {"Time": 0.5, "EventType": {"name": "twin"}}]}]})");
  auto* recorder = SceneObject::Create()->AddComponent<EventRecorder>();
  animator.Advance(.2f);
  animator.GetBehaviours<CharacterAnimationEventTrigger>().at(0)->SetListener(recorder);
  // The "a" due at 0.1 waited for the listener and comes first on the way to 0.95, then "b" and
  // "c"; "twin", due with "b", is not heard. The last advance runs from 0.96 to 2.30 and lets the
  // pass between go by, so just the "a" of the pass it ends in is added.
  for (const float seconds : {.75f, .01f, 1.34f}) animator.Advance(seconds);
  EXPECT_EQ(recorder->Heard, "abca");
  animator.SetLayerWeight(1, 0);
  animator.Advance(.4f);
  EXPECT_EQ(recorder->Heard, "abca");
}

TEST_F(AnimatorBehaviours, ClipEventsOfAWholeLayerAreNotRepeatedWhileTheirStateIsLeft) {
  auto* animator = Make(R"({"components": [{"type": "Animator", "Controller": {"Layers": [{"Name": "Base",
    "Behaviours": [{"type": "CharacterAnimationEventTrigger", "EventsByClip": [{"Clip": "@Other", "Events": [
      {"Time": 0.2, "EventType": {"name": "a"}}, {"Time": 0.8, "EventType": {"name": "b"}}]}]}],
    "States": [{"Name": "Show", "Clip": "@Other", "Transitions": [{"To": "Rest", "ExitTime": 1, "Duration": 0.3}]},
               {"Name": "Rest"}]}]}}]})")
                       ->GetComponent<Animator>();
  auto* recorder = SceneObject::Create()->AddComponent<EventRecorder>();
  animator->GetBehaviours<CharacterAnimationEventTrigger>().at(0)->SetListener(recorder);
  // The clip ends at 1 s and the transition takes 0.3 s more, in which "Show" is still being left;
  // its events must not sound again.
  StepSeconds(2);
  EXPECT_EQ(recorder->Heard, "ab");
}

TEST_F(AnimatorBehaviours, AnOverrideEasesItsLayerOrCarriesOnInAnotherController) {
  Animator& animator = With("");
  AnimationOverrideSet layer;
  Harness::Field<AnimationOverrideMode>(layer, "_overrideMode") = AnimationOverrideMode::SetLayerWeight;
  Harness::Field<int>(layer, "_layerIndex") = 1;
  layer.RemoveOverride(&animator, nullptr);
  Step(2);
  EXPECT_TRUE(animator.LayerWeight(1) > .5f && animator.LayerWeight(1) < 1);
  // Fifteen frames after the removal the weight has eased down to 0; after two it was still above
  // half.
  Step(13);
  EXPECT_EQ(animator.LayerWeight(1), 0);

  AnimationOverrideSet other;
  Harness::Field<AnimationOverrideMode>(other, "_overrideMode") = AnimationOverrideMode::OverrideController;
  Harness::Field<Handle<AnimatorController>>(other, "_overrideController") = With("").Controller();
  other.ApplyOverride(&animator, animator.Controller());
  Step();
  // The animator has run 15 frames before the override and one more after it. In the new
  // controller time carries on at 16 frames rather than starting again at one.
  EXPECT_NEAR(animator.CurrentState().NormalizedTime, 16 * FrameSeconds, 1e-4);
}

TEST_F(AnimatorBehaviours, EverySignalStartsItsOwnDelayedTriggers) {
  auto* animator = Make(R"({"components": [{"type": "Animator", "Controller": {"Parameters": [["Go"]]}},
    {"type": "DelayedAnimationTrigger", "EventTrigger": "@Signal", "Animator": "#", "Triggers": [[0.2, "Go"]]}]})")
                       ->GetComponent<Animator>();
  int fired = 0;
  for (int frame = 0; frame < 20; ++frame) {
    // A delay of 0.2 s is ten frames, counting the one of the signal: the signal of frame 0 fires
    // in frame 9 and that of frame 5 in frame 14. The second signal does not restart the first.
    if (frame == 0 || frame == 5) Resources::Load<Common::EventChannel>("Signal")->Raise();
    Step();
    fired += animator->GetBool("Go");
    animator->ResetTrigger("Go");
    EXPECT_EQ(fired, (frame >= 9) + (frame >= 14)) << frame;
  }
}

}  // namespace

}  // namespace Tevo::Vaskor
