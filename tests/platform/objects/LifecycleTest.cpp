/*
 * Checks when objects and components get their callbacks, and that the order survives hooks which
 * add, switch, move or destroy objects. Probes write a line such as "a.wake" into the fixture's
 * log for each callback; a test builds a tree, triggers something and compares the log. Trees are
 * mostly built under an inactive root, so that nothing wakes until the whole tree is switched on
 * at once. Handles are used wherever an object may be gone by the time it is looked at.
 */
#include <gmock/gmock.h>

#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "platform/loop/Application.h"
#include "platform/objects/Probe.h"
#include "platform/objects/World.h"
#include "platform/tasks/MainThread.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Lifecycle : public Harness::EngineTest {
 protected:
  Probe* Add(const char* name, SceneObject* parent) { return Probe::AddTo(SceneObject::Create(name, parent), _log); }
  // Children added below stay asleep, because an object under an inactive parent does not wake
  // until that parent is switched on.
  static SceneObject* SleepingRoot() {
    SceneObject* root = SceneObject::Create("root");
    root->SetActive(false);
    return root;
  }
  // Hands out the log and leaves it empty, so the next check sees only what came after this call.
  Probe::Log Take() { return std::exchange(_log, {}); }

  Probe::Log _log;
};

// Writes the name of each phase into the log, and stays silent while no log is set. The names are
// looked up by the phase's number, so their order must match that of FramePhase.
struct PhaseWriter : Module {
  void RunPhase(FramePhase phase) override {
    constexpr const char* Names[] = {"input",  "physics", "pointers", "tweens", "animation",
                                     "layout", "effects", "draw",     "audio"};
    if (Log) Log->push_back(Names[int(phase)]);
  }
  Probe::Log* Log = nullptr;
};

Task<> WriteWaits(Probe::Log* log) {
  log->push_back("routine.begin");
  co_await NextFrame();
  log->push_back("routine");
  co_await EndOfFrame();
  log->push_back("end-of-frame");
}

TEST_F(Lifecycle, TheOrderOfAllCallbacks) {
  ModuleOf<PhaseWriter>().Log = &_log;
  SceneObject* root = SleepingRoot();
  Probe* parent = Add("a", root);
  Add("b", parent->Owner());
  root->SetActive(true);
  parent->StartRoutine(WriteWaits(&_log));
  MainThread::Post([this] { _log.push_back("queue"); });
  // The frame is two fixed steps long, so the fixed callbacks and physics appear twice, after a
  // single start. Layout appears twice as well, since it runs again after the late callbacks and
  // the effects.
  Step(1, 2 * FrameSeconds);
  Application::Current().SetPaused(true);
  Engine().Quit();
  Destroy(root);

  std::string order;
  for (const std::string& line : Take()) order += line + " ";
  std::printf("%s\n", order.c_str());
  EXPECT_EQ(order,
            "a.wake b.wake a.enable b.enable routine.begin "
            "a.focus b.focus input "
            "a.start b.start a.fixed b.fixed physics a.fixed b.fixed physics "
            "pointers a.frame b.frame routine queue tweens animation "
            "layout a.late b.late effects layout draw audio end-of-frame "
            "a.pause b.pause a.quit b.quit "
            "a.disable b.disable a.destroy b.destroy ");
}

TEST_F(Lifecycle, SwitchedOffComponentsWakeButChildrenThatAParentHidesWait) {
  SceneObject* root = SleepingRoot();
  Probe* parent = Add("parent", root);
  Probe* hidden = Add("hidden", parent->Owner());
  // Being switched off holds back only the enable callback; this one still wakes with the rest.
  Add("off", root)->SetEnabled(false);
  parent->OnHook = [&](const std::string& hook) {
    // The parent wakes before its child, so hiding the child here comes before its turn and it
    // must wait for the switch below.
    if (hook == "wake") hidden->Owner()->SetActive(false);
  };
  root->SetActive(true);
  EXPECT_THAT(Take(), ElementsAre("parent.wake", "off.wake", "parent.enable"));
  hidden->Owner()->SetActive(true);
  EXPECT_THAT(Take(), ElementsAre("hidden.wake", "hidden.enable"));
}

TEST_F(Lifecycle, PassesRunInOrderOfEnablingAndALateComerJoinsTheNextPass) {
  Step();
  Probe* first = Add("first", nullptr);
  Probe* second = Add("second", nullptr);
  Step();
  // Switching off and on again moves the first probe behind the second in every later pass.
  first->SetEnabled(false);
  first->SetEnabled(true);
  second->OnHook = [&](const std::string& hook) {
    if (hook == "frame") Add("new", nullptr);
  };
  Take();
  // A frame without length runs no fixed steps, which keeps them out of the log. The newcomer
  // wakes and is enabled at once, but misses the frame pass already under way; it starts before
  // the late pass and joins that.
  Step(1, 0);
  second->OnHook = nullptr;
  EXPECT_THAT(Take(), ElementsAre("second.frame", "new.wake", "new.enable", "first.frame", "new.start", "second.late",
                                  "first.late", "new.late"));
}

TEST_F(Lifecycle, AnObjectMayDestroyItselfItsParentOrItsSiblingInAnyCallback) {
  const std::size_t objectsBefore = ModuleOf<World>().CountObjects();
  for (const std::string hook : {"wake", "enable", "start", "fixed", "frame", "late", "pause", "disable", "destroy"}) {
    for (const std::string target : {"self", "parent", "sibling"}) {
      SCOPED_TRACE(target + " in " + hook);
      // The victims may be destroyed in the middle of a callback, so they are held by handles,
      // which can still be asked afterwards.
      const Handle<SceneObject> root = SleepingRoot();
      SceneObject* parent = Add("parent", root)->Owner();
      Probe* actor = Add("self", parent);
      Add("sibling", parent);
      const Handle<SceneObject> self = actor->Owner();
      const Handle<SceneObject> victim = target == "parent" ? parent : parent->FindChild(target);
      actor->OnHook = [&](const std::string& current) {
        if (current == hook) Destroy(victim);
      };

      root->SetActive(true);
      Step();
      // Flips the pause in each round, so the pause callback comes whichever state the last round
      // left.
      Application::Current().SetPaused(!Application::Current().IsPaused());
      // Brings on the disable and destroy hooks if nothing has before, and must do no harm when
      // the object is already gone.
      Destroy(self);
      EXPECT_TRUE(victim.WasDestroyed());
      Step();
      Destroy(root);

      const Probe::Log log = Take();
      for (const std::string name : {"parent", "self", "sibling"}) {
        const auto count = [&](const char* of) { return std::count(log.begin(), log.end(), name + "." + of); };
        // Whatever woke is destroyed once and whatever was enabled is disabled, also where the
        // hook cut the sequence short. An object destroyed before it woke appears in neither
        // count.
        EXPECT_EQ(count("wake"), count("destroy")) << name;
        EXPECT_EQ(count("enable"), count("disable")) << name;
        // Searches from the end for the last line of this object: nothing may be called on it
        // after its destroy. An object without any lines passes.
        const auto last = std::find_if(log.rbegin(), log.rend(), [&](auto& line) { return line.starts_with(name); });
        if (last != log.rend()) {
          EXPECT_EQ(*last, name + ".destroy");
        }
      }
      EXPECT_EQ(ModuleOf<World>().CountObjects(), objectsBefore);
    }
  }
}

TEST_F(Lifecycle, HandlesHoldInsideDestroyHooksAndWhatAHookAddsGoesToo) {
  SceneObject* root = SceneObject::Create("root");
  Probe* probe = Add("victim", root);
  const Handle<SceneObject> victim = probe->Owner();
  Handle<Probe> added;
  probe->OnHook = [&](const std::string& hook) {
    // The handle still leads to the object while its destroy hooks run. What is added to it then
    // is destroyed along with it.
    if (hook == "destroy") added = Add("added", &*victim);
  };
  Destroy(victim);
  EXPECT_TRUE(added.WasDestroyed());
  EXPECT_THAT(root->Children(), IsEmpty());
  EXPECT_THROW(victim->Name(), MissingObjectError);

  Step();
  // New objects may take over the place of the destroyed one. The old handle must not come to mean
  // one of them.
  for (int reuse = 0; reuse < 8; ++reuse) SceneObject::Create();
  EXPECT_FALSE(victim);
  // A handle to a destroyed object equals an empty one, and only WasDestroyed tells them apart.
  EXPECT_EQ(victim, Handle<SceneObject>());
  EXPECT_FALSE(Handle<SceneObject>().WasDestroyed());
}

TEST_F(Lifecycle, AThrowingHookIsReportedAndTheLoopGoesOn) {
  Add("bad", nullptr)->OnHook = [](const std::string& hook) {
    if (hook == "frame") throw InvalidOperationError("oops");
  };
  Add("good", nullptr);
  Step();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("InvalidOperationError: oops"));
  EXPECT_THAT(Take(), testing::Contains("good.frame"));
}

TEST_F(Lifecycle, MovingUnderAnInactiveParentDisablesAndMovingOutEnables) {
  Probe* probe = Add("mover", nullptr);
  Take();
  probe->Owner()->SetParent(SleepingRoot());
  probe->Owner()->SetParent(nullptr);
  EXPECT_THAT(Take(), ElementsAre("mover.disable", "mover.enable"));
  // An object placed under its own child would close a circle, so the move is refused.
  EXPECT_THROW(probe->Owner()->SetParent(SceneObject::Create("child", probe->Owner())), ArgumentError);
}

TEST_F(Lifecycle, SwitchingATreeAndSteppingAllocateNothing) {
  SceneObject* root = SceneObject::Create();
  for (int child = 0; child < 10; ++child) SceneObject::Create("child", root)->AddComponent<Probe>();
  const auto work = [&] {
    for (int round = 0; round < 50; ++round) {
      root->SetActive(false);
      root->SetActive(true);
      if (round % 10 == 0) Step();
    }
  };
  // The first run lets lists grow to the size they need; only the second, identical one is
  // counted.
  work();
  const Harness::AllocationCounter allocations;
  work();
  EXPECT_EQ(allocations.Count(), 0);
  // Shows that the counter does notice an allocation, without which the zero above would prove
  // nothing.
  SceneObject::Create();
  EXPECT_GT(allocations.Count(), 0);
}

TEST_F(Lifecycle, WhatIsSwitchedOnDuringAWakeIsEnabledOnlyWhenAllHaveWoken) {
  SceneObject* root = SleepingRoot();
  Probe* first = Add("first", root);
  Add("second", root);
  first->SetEnabled(false);
  first->OnHook = [&](const std::string& hook) {
    // Enabled in the middle of the waking, the first probe must still wait until the second has
    // woken, so that an enable hook finds its whole tree awake.
    if (hook == "wake") first->SetEnabled(true);
  };
  root->SetActive(true);
  EXPECT_THAT(Take(), ElementsAre("first.wake", "second.wake", "first.enable", "second.enable"));
}

TEST_F(Lifecycle, WhatTheHookOfAnAdditionAddsGoesToo) {
  Probe* probe = Add("victim", nullptr);
  SceneObject* victim = probe->Owner();
  Handle<Probe> last;
  probe->OnHook = [&](const std::string& hook) {
    if (hook != "destroy") return;
    // Two levels deep: the probe added during the destruction adds another from its own destroy
    // hook, so one pass over the components present at the start would leave the last one behind.
    Add("added", victim)->OnHook = [&](const std::string& inner) {
      if (inner == "destroy") last = Add("last", victim);
    };
  };
  Destroy(victim);
  EXPECT_TRUE(last.WasDestroyed());
}

}  // namespace
}  // namespace Platform
