/*
 * Plays clips, animator controllers and timelines on a small figure and checks the pose, the
 * states and the order of calls. Clips move an arm below a torso, while clip events and state
 * behaviours write into one log on the Puppet, so a single text shows what ran and when. The
 * fixture's tests fill in the controller first, then attach the animator, set parameters and step
 * frames of known length. Several let a callback remove or replace the animator's controller in
 * the middle of an advance, which must then stop cleanly.
 */
#include <gmock/gmock.h>

#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Timeline.h"
#include "platform/maths/Color.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using Check = AnimatorCondition::Test;
using Kind = AnimatorParameterType;

/// Receives clip events and what the behaviours write, and has a field to animate.
struct Puppet : Component {
  static void Describe(TypeBuilder<Puppet>& type) {
    type.Base<Component>();
    // Clip tracks find the field through this description; the one used below spells it
    // "Puppet.tint.a", without the underscore.
    type.Field("_tint", &Puppet::Tint);
    type.Operation("Say", &Puppet::Say);
    type.Operation("Leave", &Puppet::Leave);
    type.Operation("LoseController", &Puppet::LoseController);
  }
  // Leave and LoseController are meant to be called by clip events, so they take away the receiver
  // or the controller while events are still being raised.
  void Leave() { Destroy(this); }
  void LoseController() { GetComponent<Animator>()->SetController(nullptr); }
  void Say(const std::string& word) { Log += word + " "; }
  // Counts how often an animated field was reported as changed, not how many frames were played.
  void HandleFieldsChanged() override { ++Changes; }
  std::string Take() { return std::exchange(Log, {}); }

  Color Tint;
  std::string Log;
  int Changes = 0;
};

struct Narrator : AnimatorBehaviour {
  static void Describe(TypeBuilder<Narrator>& type) {
    type.Base<AnimatorBehaviour>();
    type.Field("Name", &Narrator::Name);
  }
  static std::shared_ptr<AnimatorBehaviour> Called(std::string name) {
    auto narrator = std::make_shared<Narrator>();
    narrator->Name = std::move(name);
    return narrator;
  }
  // Writes to the log first and calls the hook last. The hook may destroy the animator or its
  // controller, so nothing here may touch the animator after it.
  void Say(Animator& animator, const char* what) {
    animator.GetComponent<Puppet>()->Say(Name + what);
    if (Then) Then(animator, what);
  }
  void OnMachineEnter(Animator& animator, int) override { Say(animator, ".machine"); }
  void OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) override { Say(animator, ".enter"); }
  void OnStateUpdate(Animator& animator, const AnimatorStateInfo&, int) override { Say(animator, ""); }
  void OnStateExit(Animator& animator, const AnimatorStateInfo&, int) override { Say(animator, ".exit"); }

  std::string Name;
  // Set by a test on the animator's own instance, which it gets from GetBehaviours. It is called
  // after each of the four kinds of callback, with the suffix that was logged.
  std::function<void(Animator&, std::string_view)> Then;
};

class Animation : public Harness::EngineTest {
 protected:
  Animation() {
    RegisterAll<Puppet, Narrator>();
    // "Jump" names no kind and is used as a trigger. "Grounded" starts out true, so a test that
    // wants it false has to say so.
    _controller->Parameters = {{"Jump"}, {"Grounded", Kind::Bool, 1}, {"Variant", Kind::Int}, {"Lean", Kind::Float}};
    _controller->Layers.emplace_back().Name = "Base";
  }

  /// A clip of one second that holds the arm at one height.
  static AnimationClip* Holding(const char* name, float height, bool isLooping = true) {
    return CreateAsset<AnimationClip>(name, [&](AnimationClip& clip) {
      clip.IsLooping = isLooping;
      // The arm hangs below the torso, yet the track names it by "Arm" alone; the full path is not
      // needed to find it.
      clip.AddTrack({"Arm", "position", {{0, 0, height, 0}, {1, 0, height, 0}}});
    });
  }
  AnimatorLayer& Base() { return _controller->Layers[0]; }
  // The controller is handed over while the component is being added, so layers, states and
  // behaviours have to be filled in before this call.
  Animator* Animate() {
    return _figure->AddComponent<Animator>([&](Animator& animator) { animator.SetController(_controller); });
  }
  float Height() const { return _arm->LocalPosition().y; }

  SceneObject* _figure = SceneObject::Create("Figure");
  SceneObject* _arm = SceneObject::Create("Arm", SceneObject::Create("Torso", _figure));
  Puppet* _puppet = _figure->AddComponent<Puppet>();
  AnimatorController* _controller = CreateAsset<AnimatorController>("Runner");
};

TEST(ClipTracks, PassThroughTheirKeysWithoutOvershootAndLoopWithoutAKink) {
  const ClipTrack track{"", "", {{0, 0}, {1, 10}, {2, 0}, {3, -10}, {4, 0}}};
  // The keys peak at 10 and -10, and a curve that swings past a key would exceed them. The small
  // excess allows for rounding.
  for (float time = 0; time <= 4; time += 0.05f) EXPECT_LE(std::abs(track.Sample(time, true).x), 10.001f);
  EXPECT_FLOAT_EQ(track.Sample(1, true).x, 10);
  // In a loop the slope at the seam comes from the neighbours on both sides: from -10 at second 3
  // to 10 at second 1 of the next round, 20 in two seconds. That is 0.1 after 0.01 seconds, and
  // -0.1 as long before the end.
  EXPECT_NEAR(track.Sample(0.01f, true).x, 0.1f, 0.005f);
  EXPECT_NEAR(track.Sample(3.99f, true).x, -0.1f, 0.005f);
  EXPECT_NEAR(track.Sample(0.01f, false).x, 0, 0.005f) << "A clip that does not loop eases in.";
}

TEST_F(Animation, AClipDrivesPlacementFlagsAndFieldsAndLeavesItsLastPose) {
  auto* clip = CreateAsset<AnimationClip>("Wave");
  clip->AddTrack({"Torso/Arm", "rotation", {{0, 0, 0, 0}, {1, 0, 0, 90}}, Interpolation::Linear});
  // Steps do not blend, so the torso is on until 0.9 and then off. The arm below it becomes
  // inactive along with it.
  clip->AddTrack({"Torso", "active", {{0, 1}, {0.9f, 0}}, Interpolation::Step});
  clip->AddTrack({"", "Puppet.tint.a", {{0, 0}, {0.5f, 0.25f}}});
  // The figure has no "Tail". This track has nothing to move, and the others must play all the
  // same.
  clip->AddTrack({"Tail", "scale", {{0, 2}}});
  clip->Events = {{.Time = 0, .Operation = "Say", .Text = "start"}, {.Time = 1, .Operation = "Say", .Text = "end"}};
  auto* player = _figure->AddComponent<ClipPlayer>([&](ClipPlayer& created) { created.DefaultClip = clip; });

  // Two steps of 0.25 reach half of the clip's second, hence 45 of the 90 degrees.
  Step(2, 0.25);
  EXPECT_NEAR(ToEuler(_arm->LocalRotation()).z, 45, 0.01);
  EXPECT_TRUE(_arm->IsActive() && player->IsPlaying("Wave"));
  // Runs well past the end. The last pose stays although the player has stopped.
  Step(5, 0.25);
  EXPECT_NEAR(ToEuler(_arm->LocalRotation()).z, 90, 0.01);
  EXPECT_FALSE(_arm->IsActive() || player->IsPlaying());
  EXPECT_EQ(_puppet->Tint.a, 0.25f);
  // The alpha changes in the first two steps and keeps 0.25 from its last key at 0.5 on. Writing
  // the same value again is not reported.
  EXPECT_EQ(_puppet->Changes, 2);
  EXPECT_EQ(_puppet->Take(), "start end ");
}

TEST_F(Animation, InATransitionBothStatesUpdateAndTheOldOneExitsAtItsEnd) {
  // The transition needs both the trigger and "Grounded", and its fade takes 0.5 seconds.
  Base().States = {{.Name = "Run",
                    .Clip = Holding("Run", 0),
                    .Transitions = {{"Jump", {{"Jump"}, {"Grounded"}}, 0.5f}},
                    .Behaviours = {Narrator::Called("run")}},
                   {.Name = "Jump", .Clip = Holding("Jump", 8), .Behaviours = {Narrator::Called("jump")}}};
  Animator* animator = Animate();
  animator->SetBool("Grounded", false);
  // Set by hash here and read by name below; both reach the same parameter.
  animator->SetTrigger(AnimatorName::HashOf("Jump"));
  Step(1, 0.25);
  EXPECT_TRUE(animator->GetBool("Jump")) << "A trigger stays set until it is taken.";

  animator->SetBool("Grounded", true);
  // The step that takes the transition already counts towards the fade: 0.25 of 0.5 seconds is
  // half the way from 0 to 8. Until the fade ends, "Run" remains the current state.
  Step(1, 0.25);
  EXPECT_TRUE(animator->IsInTransition() && !animator->GetBool("Jump"));
  EXPECT_TRUE(animator->CurrentState().IsName("Base.Run"));
  EXPECT_FLOAT_EQ(Height(), 4);
  Step(1, 0.25);
  EXPECT_FLOAT_EQ(Height(), 8);
  // By step: "run.enter run", then "jump.enter run jump" with both states updating, then "run.exit
  // jump".
  EXPECT_EQ(_puppet->Take(), "run.enter run jump.enter run jump run.exit jump ");
}

TEST_F(Animation, AnInterruptedFadeGoesOnFromWhereItStood) {
  // The transition to "B" has no conditions, so it starts by itself in the first step.
  Base().States = {{.Name = "A", .Clip = Holding("A", 0), .Transitions = {{"B", {}, 1}}},
                   {.Name = "B", .Clip = Holding("B", 8)},
                   {.Name = "C", .Clip = Holding("C", 0)}};
  Base().FromAnyState = {{"C", {{"Jump"}}, 1}};
  Animator* animator = Animate();
  Step(2, 0.25);
  animator->SetTrigger("Jump");
  // After two steps the first fade stood at 4, half of 8. A quarter of the new fade towards 0
  // leaves 3. Starting again from "A" or "B" would give 0 or 6.
  Step(1, 0.25);
  EXPECT_FLOAT_EQ(Height(), 3);
}

TEST_F(Animation, EventsComeOncePerLoopAndAnExitTimeWaitsForTheLastOne) {
  AnimationClip* clip = Holding("Run", 0);
  clip->Events = {{.Time = 0, .Operation = "Say", .Text = "left"}, {.Time = 1, .Operation = "Say", .Text = "right"}};
  // At double speed a loop takes half a second. The exit time counts loops, so 2.5 means the
  // middle of the third one.
  Base().States = {{.Name = "Run", .Clip = clip, .Speed = 2, .Transitions = {{.To = "Rest", .ExitTime = 2.5f}}},
                   {.Name = "Rest"}};
  Animator* animator = Animate();
  Step(60);
  // 60 frames of 0.02 seconds at double speed make 2.4 loops, just short of the exit time.
  EXPECT_NEAR(animator->CurrentState().NormalizedTime, 2.4, 1e-4);
  Step(60);
  EXPECT_TRUE(animator->CurrentState().IsName("Rest"));
  // The third loop still begins with its "left" but is left at 2.5, before its "right" is due.
  EXPECT_EQ(_puppet->Take(), "left right left right left ");
}

TEST_F(Animation, AMachinesBehaviourChoosesAmongItsEntries) {
  // The transition names a machine, not a state, so the machine has to choose where to begin: an
  // entry whose conditions hold, or else its first state, "Plain".
  Base().States = {{.Name = "Run", .Transitions = {{"Jumps", {{"Jump"}}}}}};
  Base().Machines = {{.Name = "Jumps",
                      .States = {{.Name = "Plain"}, {.Name = "Flip"}},
                      .Entry = {{"Flip", {{"Variant", Check::Equals, 1}}}},
                      .Behaviours = {Narrator::Called("jumps")}}};
  Animator* animator = Animate();
  // The machine's behaviour is called before the entries are tested, so the value it sets here
  // already decides for "Flip".
  animator->GetBehaviours<Narrator>().at(0)->Then = [](Animator& self, std::string_view) {
    self.SetInteger("Variant", 1);
  };
  animator->SetTrigger("Jump");
  Step();
  EXPECT_TRUE(animator->CurrentState().IsName("Base.Jumps.Flip"));
  // The behaviour belongs to the machine, yet it also hears the enter and the update of the state
  // inside it.
  EXPECT_EQ(_puppet->Take(), "jumps.machine jumps.enter jumps ");
}

TEST_F(Animation, LayersAndBlendsMixByWeightAndAllocateNothing) {
  Base().States = {
      {.Name = "Lean", .BlendParameter = "Lean", .Blend = {{Holding("Low", 0), -1}, {Holding("High", 8), 1}}}};
  AnimatorLayer& upper = _controller->Layers.emplace_back();
  upper.Name = "Upper";
  upper.Weight = 0;
  upper.States = {{.Name = "Hold", .Clip = Holding("Hold", 20)}};
  Animator* animator = Animate();
  animator->SetFloat("Lean", 0.5f);
  Step();
  // 0.5 lies three quarters of the way from -1 to 1, so the heights 0 and 8 mix to 6. For the same
  // reason the heavier clip, "High", is listed first.
  EXPECT_FLOAT_EQ(Height(), 6);
  EXPECT_EQ(animator->CurrentClips().front().Clip->Name(), "High");
  animator->SetLayerWeight(animator->LayerIndex("Upper"), 0.5f);
  Step();
  // The upper layer pulls the result half of the way from 6 to its own 20, which is 13.
  EXPECT_FLOAT_EQ(Height(), 13);

  // Starts counting only after the animator has run with both layers, so what is set up once does
  // not count; later frames must not allocate at all.
  const Harness::AllocationCounter allocations;
  Step(10);
  EXPECT_EQ(allocations.Count(), 0);
}

TEST_F(Animation, TheComponentsSwitchFreezesAndTheObjectsStartsOver) {
  Base().States = {{.Name = "Idle"}, {.Name = "Dance", .Clip = Holding("Dance", 5)}};
  Animator* animator = Animate();
  animator->Play("Dance", 0, 0.5f);
  animator->SetBool("Grounded", false);
  Step();
  animator->SetEnabled(false);
  Step(10);
  animator->SetEnabled(true);
  // Half a loop from Play plus one frame of 0.02 seconds. The ten frames while the component was
  // off added nothing.
  EXPECT_NEAR(animator->CurrentState().NormalizedTime, 0.52, 1e-5);

  _figure->SetActive(false);
  _figure->SetActive(true);
  Step();
  // Switching the object off, unlike the component, throws away state and parameters: back to the
  // first state, and "Grounded" is true again as declared.
  EXPECT_TRUE(animator->CurrentState().IsName("Idle") && animator->GetBool("Grounded"));
  EXPECT_EQ(Height(), 0) << "What no clip drives any more is back at rest.";
}

TEST_F(Animation, AnOverrideReplacesClipsOnlyAndAnotherControllerEverything) {
  Base().States = {{.Name = "Run", .Clip = Holding("Run", 1), .Behaviours = {Narrator::Called("run")}}};
  _controller->Layers.emplace_back().States = {{.Name = "Rest"}};
  auto* onBoard = CreateAsset<AnimatorController>("OnBoard");
  onBoard->BaseController = _controller;
  // Overrides are found by the name of the clip they replace, not by that of the state.
  onBoard->Overrides["Run"] = Holding("Surf", 7);
  Animator* animator = Animate();
  animator->SetInteger("Variant", 3);
  animator->SetLayerWeight(1, 0.25f);
  const auto first = animator->GetBehaviours<Narrator>().at(0);
  // Swaps the controller from inside the animator's own first step, so the new clip must show in
  // that same step.
  first->Then = [&](Animator& self, std::string_view) { self.SetController(onBoard); };
  Step();
  EXPECT_FLOAT_EQ(Height(), 7);
  // Both controllers share one base, so weights and behaviour instances are kept; only the clip is
  // another.
  EXPECT_EQ(animator->LayerWeight(1), 0.25f);
  EXPECT_EQ(animator->GetBehaviours<Narrator>().at(0), first);

  // The clone has the same content but is a different controller. Layer weights and behaviours
  // start afresh, while a parameter that exists in both keeps its value.
  animator->SetController(static_cast<AnimatorController*>(CloneAsset(*_controller)));
  Step();
  EXPECT_FLOAT_EQ(Height(), 1);
  EXPECT_EQ(animator->LayerWeight(1), 1);
  EXPECT_EQ(animator->GetInteger("Variant"), 3);
  EXPECT_NE(animator->GetBehaviours<Narrator>().at(0), first);
}

TEST_F(Animation, AFrozenAnimatorStartsOverTooWhenItsObjectIsSwitchedOff) {
  Base().States = {{.Name = "Idle"}, {.Name = "Dance"}};
  Animator* animator = Animate();
  animator->Play("Dance");
  Step();
  animator->SetEnabled(false);
  Step();
  _figure->SetActive(false);
  // Checked without another step, so the reset happens when the object is switched off and not at
  // the next advance.
  EXPECT_TRUE(animator->CurrentState().IsName("Idle"));
}

TEST_F(Animation, AnAdvanceEndsWithTheBehaviourThatTakesItsAnimatorAway) {
  Base().States = {{.Name = "Open", .Transitions = {{"Shut", {{"Jump"}}}}, .Behaviours = {Narrator::Called("open")}},
                   {.Name = "Shut", .Behaviours = {Narrator::Called("shut")}}};
  _controller->Layers.emplace_back().States = {{.Name = "Glow", .Behaviours = {Narrator::Called("glow")}}};
  const std::function<void(Animator&)> ways[] = {
      [](Animator& self) { self.Owner()->SetActive(false); },
      [](Animator& self) { self.SetController(nullptr); },
      [](Animator& self) { Destroy(&self); },
  };
  // All three ways strike in "open.exit", in the middle of a transition and before the second
  // layer has had its turn.
  for (const auto& takeAway : ways) {
    // The first way leaves the figure switched off, which the next round could not work with.
    _figure->SetActive(true);
    Animator* animator = Animate();
    animator->GetBehaviours<Narrator>().at(0)->Then = [&](Animator& self, std::string_view what) {
      if (what == ".exit") takeAway(self);
    };
    animator->SetTrigger("Jump");
    animator->Advance(0.1f);
    // Neither "shut.enter" nor anything from "glow" may follow: the rest of the transition and the
    // second layer are dropped.
    EXPECT_EQ(_puppet->Take(), "open.enter open.exit ");
    // After the first two ways the animator still exists and must go before the next round adds
    // its own.
    Destroy(animator);
  }
}

TEST_F(Animation, AClipEventThatTakesTheControllerAwayIsItsLast) {
  AnimationClip *bow = Holding("Bow", 0), *talk = Holding("Talk", 0);
  bow->Events = {{.Time = 0, .Operation = "LoseController"}};
  talk->Events = {{.Time = 0, .Operation = "Say", .Text = "still here"}};
  Base().States = {{.Name = "Bow", .Clip = bow}};
  // This layer's event is due at the same moment as the first one's, but the controller is gone by
  // the time its turn would come.
  _controller->Layers.emplace_back().States = {{.Name = "Talk", .Clip = talk}};
  Animate();
  Step(2);
  EXPECT_EQ(_puppet->Take(), "");
}

TEST_F(Animation, ClipEventsComeInOrderOfTimeAndOutliveAReceiver) {
  auto* clip = CreateAsset<AnimationClip>("Talk");
  // Listed out of order on purpose; they must be raised by time.
  clip->Events = {{.Time = 0.9f, .Operation = "Say", .Text = "late"},
                  {.Time = 0.1f, .Operation = "Say", .Text = "early"},
                  {.Time = 0, .Operation = "Leave"}};
  Puppet* second = _figure->AddComponent<Puppet>();
  // The empty range from 0 to 0 still holds the event at 0, because the last argument includes the
  // start. Both puppets receive it, although the first destroys itself on the way.
  clip->RaiseEvents(*_figure, 0, 0, true);
  EXPECT_TRUE(_puppet->IsMissing() && second->IsMissing());
  Puppet* third = _figure->AddComponent<Puppet>();
  // Now the start is left out, so "Leave" is not raised again and the new puppet stays to hear the
  // other two.
  clip->RaiseEvents(*_figure, 0, 1, false);
  EXPECT_EQ(third->Take(), "early late ");
}

TEST_F(Animation, WrongNamesAreReportedAndTheRestPlays) {
  Base().States = {{.Name = "Run", .Clip = Holding("Run", 1), .Transitions = {{"Nowhere"}, {"Run", {{"Nothing"}}}}}};
  Animate();
  Step(3);
  // Three frames were played, but each wrong name is reported once and not in every frame.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("no state 'Nowhere'"), HasSubstr("no parameter 'Nothing'")));
  EXPECT_FLOAT_EQ(Height(), 1);
}

TEST_F(Animation, ATimelinesMixerSeesEveryClipInEveryFrame) {
  struct Mixer : TimelineMixer {
    void ProcessFrame(std::span<const TimelineInput> inputs, Object* bound) override {
      // Both clips are written down even while one has no weight. A clip's local time stays at 0
      // before its start and at its full length after its end.
      static_cast<Puppet*>(bound)->Say(
          Format("{0}*{1},{2}*{3}", inputs[0].LocalTime, inputs[0].Weight, inputs[1].LocalTime, inputs[1].Weight));
    }
  };
  struct Track : TimelineTrack {
    std::unique_ptr<TimelineMixer> CreateTrackMixer() const override { return std::make_unique<Mixer>(); }
  };
  const auto track = std::make_shared<Track>();
  track->Clips = {std::make_shared<TimelineClip>(), std::make_shared<TimelineClip>()};
  // The clips last one second each, so the second takes over exactly where the first ends.
  track->Clips[1]->Start = 1;
  _figure->AddComponent<TimelinePlayer>([&](TimelinePlayer& player) {
    player.Timeline = CreateAsset<Timeline>("Story", [&](Timeline& timeline) { timeline.Tracks = {track}; });
    player.Bindings[""] = _puppet;
    player.OnFinished.Add([this] { _puppet->Say("done"); });
  });
  Step(5, 0.75);
  // The frames fall at 0.75, 1.5 and 2.25. The last lies past the end at 2, yet the closing pose
  // is still shown with full weight before "done". The two steps after that add nothing.
  EXPECT_EQ(_puppet->Take(), "0.75*1,0*0 1*0,0.5*1 1*0,1*1 done ");
}

}  // namespace
}  // namespace Platform
