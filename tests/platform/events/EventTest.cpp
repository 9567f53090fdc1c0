/*
 * Checks how events keep, call and drop their listeners. Most tests share one Ear, whose text
 * Heard grows with what it is told, so the order of calls can be read from one string. Listeners
 * are bound to a target and end with it, or are closures removed by the token that Add returned. A
 * DesignerEvent also calls operations by name, which is why Ear describes its methods and is
 * registered.
 */
#include <gmock/gmock.h>

#include <thread>

#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Ear : Component {
  static void Describe(TypeBuilder<Ear>& type) {
    type.Base<Component>();
    type.Operation("Hear", &Ear::Hear);
    type.Operation("Say", &Ear::Say);
    type.Operation("Meet", &Ear::Meet);
    type.Operation("Nod", &Ear::Nod);
  }
  void Hear(int number) { Heard += std::to_string(number); }
  void Say(const std::string& text) { Heard += text; }
  void Meet(SceneObject* object) { Heard += object->Name(); }
  void Nod() { Heard += "!"; }
  std::string Heard;
};

// Unlike Ear it is no component, so it ends by plain deletion and not through Destroy. Total has
// to be set before the first raise, as it has no initial value.
struct Counter : Listener {
  void Add(int amount) { *Total += amount; }
  int* Total;
};

class Events : public Harness::EngineTest {
 protected:
  Events() { Register<Ear>(); }
  Ear* _ear = SceneObject::Create("ear")->AddComponent<Ear>();
  Event<int> _event;
};

TEST_F(Events, ARaiseWalksTheListAsItStood) {
  // The first raise still calls Hear, removed while the walk was under way, but not the Nod that
  // was just added: "1". The second finds Hear gone and calls the Nod from the first raise: "!".
  _event.Add([&] {
    _event.Remove(_ear, &Ear::Hear);
    _event.Add(_ear, &Ear::Nod);
  });
  _event.Add(_ear, &Ear::Hear);
  _event.Raise(1);
  _event.Raise(2);
  EXPECT_EQ(_ear->Heard, "1!");
}

TEST_F(Events, RemovalTakesOutTheLastEqualListenerAndClosuresByToken) {
  _event.Add(_ear, &Ear::Hear);
  _event.Add(_ear, &Ear::Nod);
  _event.Add(_ear, &Ear::Hear);
  const Action<int> token = _event.Add([this] { _ear->Say("closure"); });
  // Of the two Hear entries the later one goes, which leaves Hear before Nod and gives "7!";
  // taking out the earlier one would give "!7". A handle finds the listener that was added by
  // pointer.
  EXPECT_TRUE(_event.Remove(Handle(_ear), &Ear::Hear));
  EXPECT_TRUE(_event.Remove(token));
  EXPECT_FALSE(_event.Remove(token));
  _event.Raise(7);
  EXPECT_EQ(_ear->Heard, "7!");
}

TEST_F(Events, ListenersEndWithTheirTarget) {
  int total = 0;
  auto counter = std::make_unique<Counter>();
  counter->Total = &total;
  _event.Add(counter.get(), &Counter::Add);
  // The closure uses nothing of the Ear but is tied to its life. The first raise adds 1 and 10,
  // and the second, after both targets are gone, must leave the total at 11.
  _event.Add(_ear, [&](int amount) { total += 10 * amount; });
  _event.Raise(1);
  counter.reset();
  Destroy(_ear);
  Step();
  _event.Raise(1);
  EXPECT_EQ(total, 11);
  EXPECT_EQ(_event.ListenerCount(), 0);
}

TEST_F(Events, AnExceptionEndsTheRaiseAndAListenerMayDeleteTheEvent) {
  // The exception leaves Raise before the Ear is called, so the 1 is missing from the "2" expected
  // at the end.
  _event.Add([] { throw ArgumentError("no"); });
  _event.Add(_ear, &Ear::Hear);
  EXPECT_THROW(_event.Raise(1), ArgumentError);

  auto shortLived = std::make_unique<Event<int>>();
  // The event is deleted from within its own raise, yet the next listener is still called. Raise
  // therefore must not depend on the event's members once a listener has run.
  shortLived->Add([&] { shortLived.reset(); });
  shortLived->Add(_ear, &Ear::Hear);
  shortLived->Raise(2);
  EXPECT_EQ(_ear->Heard, "2");
}

TEST_F(Events, SubscribingAndRaisingAllocateNothingOnceWarm) {
  const auto work = [&] {
    _event.Add(_ear, &Ear::Nod);
    _event.Raise(1);
    _event.Remove(_ear, &Ear::Nod);
  };
  // The first round may allocate while the lists grow to their size; just the second is counted.
  work();
  const Harness::AllocationCounter allocations;
  work();
  EXPECT_EQ(allocations.Count(), 0);
}

TEST_F(Events, OtherThreadsMayAddAndRemoveDuringRaises) {
  std::atomic<int> steady = 0;
  _event.Add([&] { ++steady; });
  // What a round adds it also removes, so one listener remains at the end. The steady listener
  // must be called once for each of the 2000 raises, whatever the two threads do meanwhile.
  const auto churn = [&] {
    for (int round = 0; round < 2000; ++round) _event.Remove(_event.Add([] {}));
  };
  std::thread first(churn), second(churn);
  for (int round = 0; round < 2000; ++round) _event.Raise(round);
  first.join();
  second.join();
  EXPECT_EQ(steady, 2000);
  EXPECT_EQ(_event.ListenerCount(), 1);
}

TEST_F(Events, DesignerBindingsComeFirstWithTheirConstantOrTheEventsArgument) {
  DesignerEvent<int> event;
  event.Add(_ear, &Ear::Nod);
  // A binding with a constant passes that, as with 9, and one without passes the event's 4. The
  // empty target is skipped silently, while the unknown 'Whistle' is reported and does not stop
  // those after it. Nod was added first but is called last, as it was added in code.
  event.Bindings = {{.Target = _ear, .Operation = "Hear"},
                    {.Target = _ear, .Operation = "Hear", .Number = 9},
                    {.Target = nullptr, .Operation = "Hear"},
                    {.Target = _ear, .Operation = "Say", .Text = "-"},
                    {.Target = _ear, .Operation = "Whistle"},
                    {.Target = _ear, .Operation = "Meet", .Reference = _ear->Owner()},
                    {.Target = _ear->Owner(), .Operation = "SetActive", .Bool = true}};
  // Gives the last binding something to change: IsRunning is true afterwards because SetActive was
  // called with true.
  _ear->Owner()->SetActive(false);
  event.Raise(4);
  EXPECT_EQ(_ear->Heard, "49-ear!");
  EXPECT_TRUE(_ear->IsRunning());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("'Whistle'")));
}

}  // namespace
}  // namespace Platform
