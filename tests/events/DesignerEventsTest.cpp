/*
 * Checks how the designers' event types reach scene objects. Adding a listener to a type gives the
 * target an invoker component, which raises the event when the object, its clip, its particles or
 * its pointer input does something. The fixture loads the game's own event assets, lets Hear note
 * the names of raised events in one list, and empties that list with TakeHeard. Other tests cover
 * the handler of clip events, the animator behaviour that raises a channel, the animation adapter
 * and CountableEvent.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "core/channels/EventChannel.h"
#include "events/EventsTypes.h"
#include "events/clips/AnimationComponentAdapter.h"
#include "events/clips/AnimationEventsConstants.h"
#include "events/clips/AnimationEventsHandler.h"
#include "events/clips/AnimationSignals.h"
#include "events/invokers/BaseAnimationEventInvoker.h"
#include "events/invokers/UIEventInvoker.h"
#include "events/invokers/VisualEffectEventInvoker.h"
#include "events/types/CountableEvent.h"
#include "events/types/EventTypeLoader.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/Colliders.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/storage/Files.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Components::Events {
namespace {

using namespace AnimationEvents;
using testing::ElementsAre;
using testing::HasSubstr;

/// With the game's own event types.
class DesignerEvents : public Harness::EngineTest {
 protected:
  DesignerEvents() {
    RegisterEventsTypes();
    // Each file becomes a resource named after its stem. This has to precede the load below, which
    // finds the loader under such a name.
    for (const auto& file : std::filesystem::directory_iterator(Harness::SourceFolder() / "content/resources/Events"))
      Harness::AddResource("Events/" + file.path().stem().string(), Files::ReadText(file.path()));
    Types = Resources::Load<EventTypeLoader>("Events/EventTypeLoader");
    // The timings in the tests build on this half second: a looping clip reaches its end at 0.5,
    // 1.0 and so on.
    Clip->SetLength(0.5f);
  }

  void Hear(std::initializer_list<std::string> names) {
    // The lambda copies the name, because the list of names is gone by the time an event is
    // raised.
    for (const std::string& name : names)
      Types->GetAsset(name)->AddListener(Target, [this, name] { _heard.push_back(name); });
  }
  // Leaves the list empty, so the next expectation sees just what was raised since.
  std::vector<std::string> TakeHeard() { return std::exchange(_heard, {}); }

  ClipPlayer* AddPlayer() {
    return Target->AddComponent<ClipPlayer>([this](ClipPlayer& player) { player.DefaultClip = Clip; });
  }
  Animator* AddAnimator(std::vector<AnimatorState> states) {
    auto* controller = CreateAsset<AnimatorController>();
    controller->Layers.emplace_back().States = std::move(states);
    return Target->AddComponent<Animator>([&](Animator& animator) { animator.SetController(controller); });
  }

  Handle<EventTypeLoader> Types;
  // Members are initialised before the constructor's body, so the target and the clip exist before
  // the event types are registered.
  Handle<SceneObject> Target = SceneObject::Create("Target");
  Handle<AnimationClip> Clip = CreateAsset<AnimationClip>("Wave");

 private:
  std::vector<std::string> _heard;
};

TEST_F(DesignerEvents, EveryTypeFindsTheEventOfItsName) {
  // Adding or removing an event asset changes this number.
  ASSERT_EQ(Types->Count(), 31);
  AddPlayer();
  Target->AddComponent<ParticleEffect>();
  for (const auto& type : Types->LoadedAssets()) {
    type->AddListener(Target, [] {});
    // Sums the listeners over all components that have a field for this type. The field is the
    // type's name behind an underscore, so OnStarted is looked up as _OnStarted. A sum of one
    // proves that the listener landed in one place.
    int listeners = 0;
    for (Component* component : Target->Components())
      if (const FieldInfo* field = component->RunTimeType()->FindField("_" + type->Name()))
        listeners += static_cast<BaseInvokerEvent*>(field->In(AddressOf(*component)))->ListenerCount();
    // Execute keeps no listener. The test of the trigger below shows it calling back at once
    // instead.
    EXPECT_EQ(listeners, type == Types->Execute() ? 0 : 1) << type->Name();
  }
  // The first two are the clip player and the particle effect added above.
  EXPECT_EQ(Target->Components().size(), 2u + 5 + 1);  // One invoker of each kind, and the handler of clip events.
  // Names are matched with their case.
  EXPECT_FALSE(Types->GetAsset("onstarted"));
}

TEST_F(DesignerEvents, TellOfAnObjectsLifeAndItsVisitors) {
  Target->AddComponent<BoxCollider>()->SetTrigger(true);
  auto* visitor = SceneObject::Create("Visitor")->AddComponent<BoxCollider>();
  Hear({"OnStarted", "OnEnabled", "OnDisabled", "OnDestroyed", "OnVolumeEnter"});
  Collider* met = nullptr;
  Types->OnVolumeEnter()->AddListener(
      Target, [&](const Argument& other) { other.PassAs<Collider*>([&](Collider* it) { met = it; }); });
  // The first step brings both the start and the meeting of the two colliders, in that order.
  Step();
  Target->SetActive(false);
  Target->SetActive(true);
  // An active object is disabled before it is destroyed, hence the second OnDisabled. The single
  // OnEnabled belongs to SetActive(true): the target was active before anyone listened, and
  // nothing is raised for that.
  Destroy(Target);
  EXPECT_THAT(TakeHeard(),
              ElementsAre("OnStarted", "OnVolumeEnter", "OnDisabled", "OnEnabled", "OnDisabled", "OnDestroyed"));
  EXPECT_EQ(met, visitor);
}

TEST_F(DesignerEvents, ATriggerCallsBackUntilItIsDestroyed) {
  Harness::AddResource("Bell", R"({"type": "EventChannel"})");
  // The first trigger waits for the Bulb to be disabled. The second has no target and uses
  // Execute, so it rings as soon as the template is instantiated, which is the first ring.
  Harness::AddResource(
      "Lamp", R"({"type": "Template", "root": {"children": [{"name": "Bulb"}, {"name": "Watcher", "components": [
      {"type": "EventTrigger", "target": "#Bulb", "eventType": "@OnDisabled", "onCallback": [["@Bell", "Raise"]]},
      {"type": "EventTrigger", "eventType": "@Execute", "onCallback": [["@Bell", "Raise"]]}]}]}})");
  int rings = 0;
  Resources::Load<Common::EventChannel>("Bell")->AddListener([&] { ++rings; });
  SceneObject* lamp = Instantiate(Resources::LoadTemplate("Lamp"));
  EXPECT_EQ(rings, 1);
  lamp->FindChild("Bulb")->SetActive(false);
  EXPECT_EQ(rings, 2);
  // The Bulb lives on while the object with the triggers goes, so the trigger must take its
  // listener back from the Bulb.
  Destroy(lamp->FindChild("Watcher"));
  // The Bulb is inactive by now and has to be enabled before it can be disabled once more.
  lamp->FindChild("Bulb")->SetActive(true);
  lamp->FindChild("Bulb")->SetActive(false);
  EXPECT_EQ(rings, 2);
}

TEST_F(DesignerEvents, AClipThatPlaysOnceNeverLoops) {
  ClipPlayer* player = AddPlayer();
  Hear({"OnAnimationPlay", "OnAnimationLoop", "OnAnimationStop"});
  // The second round shows that a finished clip can be played again and reports the same two
  // events.
  for (int time = 0; time < 2; ++time) {
    player->PlayDefault();
    // Twice the length of the clip, so a wrongly reported loop would have time to appear.
    StepSeconds(1);
    EXPECT_THAT(TakeHeard(), ElementsAre("OnAnimationPlay", "OnAnimationStop"));
  }
  Clip->IsLooping = true;
  player->PlayDefault();
  // Passes the end at 0.5 once and stays short of 1.0: one loop, and no stop.
  StepSeconds(0.8);
  EXPECT_THAT(TakeHeard(), ElementsAre("OnAnimationPlay", "OnAnimationLoop"));
}

TEST_F(DesignerEvents, AnAnimatorLoopsAndStopsWithItsTime) {
  // The target has neither a clip player nor an animator yet, so the type refuses the listener.
  // The refused one must not linger either, or OnAnimationPlay would be heard twice below.
  EXPECT_THROW(Hear({"OnAnimationPlay"}), ArgumentError);
  Clip->IsLooping = true;
  Animator* animator = AddAnimator({{.Name = "Wave", .Clip = Clip}});
  Hear({"OnAnimationPlay", "OnAnimationLoop", "OnAnimationStop"});
  // Kept in a variable because the same listener is needed for the removal. If it is still called,
  // the test fails.
  const InvokerListener removed([] { ADD_FAILURE(); });
  Types->OnAnimationLoop()->AddListener(Target, removed);
  Types->OnAnimationLoop()->RemoveListener(Target, removed);
  // Crosses the ends at 0.5 and 1.0, which makes two loops.
  StepSeconds(1.2);
  // Nobody stops the animator. That its time stands still is enough for OnAnimationStop.
  animator->Speed = 0;
  Step(3);
  EXPECT_THAT(TakeHeard(), ElementsAre("OnAnimationPlay", "OnAnimationLoop", "OnAnimationLoop", "OnAnimationStop"));
}

TEST_F(DesignerEvents, OnlyTheNamedKeyframeIsRaised) {
  Clip->Events = {{.Time = 0.1f, .Operation = "OnAnimationKeyframe", .Text = "Left"},
                  {.Time = 0.2f, .Operation = "OnAnimationKeyframe", .Text = "Right"}};
  AddPlayer();
  Hear({"OnAnimationKeyframe"});
  // Set after Hear, since it is the listener that brings the invoker to the target.
  Target->GetComponent<BaseAnimationEventInvoker>()->KeyframeName = "Right";
  StepSeconds(0.5);
  EXPECT_EQ(TakeHeard().size(), 1u);
  // Both keyframes are logged, even the one whose name keeps it from being raised.
  EXPECT_THAT(Lines.TakeInfos(), ElementsAre("keyframeName: Left", "keyframeName: Right"));
}

TEST_F(DesignerEvents, EmissionChangesWithoutPlayOrStop) {
  auto* effect = Target->AddComponent<ParticleEffect>();
  Hear({"OnParticleSystemPlay", "OnParticleSystemStop", "OnParticleSystemEmissionEnabled",
        "OnParticleSystemEmissionDisabled"});
  Step(2);
  // Switching emission off is not a stop by itself. OnParticleSystemStop follows within the next
  // two seconds, without a call to stop the effect.
  effect->EmissionEnabled = false;
  StepSeconds(2);
  EXPECT_THAT(TakeHeard(), ElementsAre("OnParticleSystemPlay", "OnParticleSystemEmissionEnabled",
                                       "OnParticleSystemEmissionDisabled", "OnParticleSystemStop"));
}

TEST_F(DesignerEvents, PressesArriveThroughTheRelay) {
  Hear({"OnPointerDown", "OnPointerUp"});
  Step();
  // Click has no listener here and must not pass for a press or a release. The test never adds the
  // relay itself: it comes to the target along with the listeners.
  for (const auto kind : {PointerEventKind::Down, PointerEventKind::Click, PointerEventKind::Up})
    Target->GetComponent<PointerRelay>()->Relay(kind, {});
  EXPECT_THAT(TakeHeard(), ElementsAre("OnPointerDown", "OnPointerUp"));
}

TEST_F(DesignerEvents, AnEffectThatPlaysAlreadyStartsAtOnce) {
  struct Glow : Component, IVisualEffect {
    VisualEffectEvent& OnPlay() override { return Played; }
    VisualEffectEvent& OnLoop() override { return Looped; }
    VisualEffectEvent& OnStop() override { return Stopped; }
    // The effect claims to be playing from the beginning. The test calls nothing but Stop, so the
    // OnVisualEffectPlay it hears has to come from the start of the invoker.
    bool IsAutoPlay() const override { return true; }
    bool IsPlaying() const override { return true; }
    void Play() override { Played.Raise(this); }
    void Stop() override { Stopped.Raise(this); }
    VisualEffectEvent Played, Looped, Stopped;
  };
  Glow* glow = Target->AddComponent<Glow>();
  Hear({"OnVisualEffectPlay", "OnVisualEffectLoop", "OnVisualEffectStop"});
  // An invoker without an effect beside it logs an error and leaves the other object's events
  // alone.
  SceneObject::Create("Bare")->AddComponent<VisualEffectEventInvoker>();
  Step();
  glow->Stop();
  EXPECT_THAT(TakeHeard(), ElementsAre("OnVisualEffectPlay", "OnVisualEffectStop"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("lacks its IVisualEffect")));
}

TEST_F(DesignerEvents, ClipEventsAreDispatchedByKind) {
  auto* step = CreateAsset<AnimationClipEventType>("Step");
  auto* clap = CreateAsset<AnimationClipEventType>("Clap");
  // Three events at the same moment, with no reference, a reference of the wrong kind and a
  // fitting one. Just the last may be dispatched, otherwise "Any" would be heard more than once.
  for (Object* parameter : std::initializer_list<Object*>{nullptr, Clip, step})
    Clip->Events.push_back(
        {.Time = 0.1f, .Operation = AnimationEventsConstants::AnimationEventFunctionName, .Reference = parameter});
  auto* handler = Target->AddComponent<AnimationEventsHandler>();
  std::string heard;
  // Two entries share a kind, and both must be called. The entry for Clap stays silent.
  for (AnimationClipEventType* kind : {step, clap, step}) {
    auto& entry = *handler->AnimationClipEventEntries.emplace_back(std::make_shared<AnimationClipEventEntry>());
    entry.AnimationClipEventType = kind;
    entry.OnAnimationClipEvent.Add([&heard, kind] { heard += kind->Name(); });
  }
  // Added after the entries, yet expected first: the general event is raised before those of the
  // single kinds.
  handler->OnAnimationClipEvent.Add([&] { heard += "Any"; });
  AddPlayer();
  StepSeconds(0.3);
  EXPECT_EQ(heard, "AnyStepStep");
}

TEST_F(DesignerEvents, LeavingAnAnimatorStateRaisesItsChannel) {
  const auto raiser = std::make_shared<AnimatorEventRaiser>();
  raiser->EventChannel = CreateAsset<Common::EventChannel>();
  int raised = 0;
  raiser->EventChannel->AddListener([&] { ++raised; });
  // An exit time of 1 means one full pass of the clip, here 0.5 seconds. After 0.4 seconds the
  // state still holds, after 0.8 it has been left.
  AddAnimator({{.Name = "Wave",
                .Clip = Clip,
                .Transitions = {{.To = "Rest", .ExitTime = 1}},
                .Behaviours = {raiser, std::make_shared<FinalizeBehaviour>()}},
               {.Name = "Rest"}});
  StepSeconds(0.4);
  EXPECT_EQ(raised, 0);
  StepSeconds(0.4);
  EXPECT_EQ(raised, 1);
}

TEST_F(DesignerEvents, TheAdapterLoopsOrStopsAtTheClipsEnd) {
  AnimationComponentAdapter adapter;
  adapter.Initialize(AddAnimator({{.Name = "Wave", .Clip = Clip}}));
  // Without a clip there is no length to give, and the adapter throws instead of returning zero.
  EXPECT_THROW(adapter.TimeCurrentMax(), MissingObjectError);
  adapter.SetAnimationClip(Clip);
  std::vector<float> times;
  adapter.TimeCurrentChanged.Add([&](float time) { times.push_back(time); });
  adapter.SetTimeCurrent(0.25f);
  // Setting the time it already has is not reported, so 0.25 appears once.
  adapter.SetTimeCurrent(0.25f);
  adapter.Play();
  // 0.25 + 0.5 gives 0.75, which is reported although it lies past the end at 0.5. The loop then
  // restarts at 0 and does not carry over the surplus of 0.25.
  adapter.Tick(0.5f);
  adapter.IsLooped = false;
  // 0 + 1 is reported as 1. Without looping the time then goes back to the end, 0.5, and playing
  // stops.
  adapter.Tick(1);
  EXPECT_THAT(times, ElementsAre(0.25f, 0.75f, 0, 1, 0.5f));
  EXPECT_FALSE(adapter.IsPlaying());
}

TEST(CountableEvent, InsistsOnAListener) {
  // With true, invoking the event while nobody listens is an error.
  CountableEvent<> event(true);
  int calls = 0;
  const Action<> listener([&] { ++calls; });
  event.AddListener(listener);
  event.Invoke();
  event.RemoveListener(listener);
  // Removing a listener that is already gone must not take the count below zero.
  event.RemoveListener(listener);
  EXPECT_THROW(event.Invoke(), ListenerRequiredException);
  EXPECT_EQ(event.ListenerCount(), 0);
  EXPECT_EQ(calls, 1);
  EXPECT_THAT([] { CountableEvent<int>(true).Invoke(1); },
              testing::ThrowsMessage<Error>(HasSubstr("=True yet _listenerCount=0")));
}

}  // namespace
}  // namespace Tevo::Components::Events
