/*
 * Checks state machines that are wired up in code: when triggers lead to transitions, which
 * transition wins, and what happens with throwing hooks, endless chains and wrong wiring. Most
 * tests call ConnectAndStart(), which links the states A and B and moves the machine into A. Hooks
 * on both states append "+" or "-" and the state's name to Story, so the string tells the exact
 * order of entries and exits.
 */
#include <gmock/gmock.h>

#include <deque>

#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "statemachines/StateMachinesTypes.h"
#include "statemachines/coded/StateMachine.h"
#include "statemachines/coded/StateMachineScheduler.h"

namespace Tevo::Components::StateMachines {
namespace {

using testing::HasSubstr;

class CodedMachine : public Harness::EngineTest {
 protected:
  /// Starts in A, which Go leads to B, and Back to A again.
  void ConnectAndStart() {
    for (SimpleState* state : {&A, &B}) {
      state->OnEntry.Add([=, this] { Story += "+" + state->Name; });
      state->OnExit.Add([=, this] { Story += "-" + state->Name; });
    }
    // This transition requires no trigger, so the Evaluate() below takes the machine straight into
    // A.
    Machine.InitialState.AddTransition(&A);
    A.AddTransition(&B)->RequireTrigger(&Go);
    B.AddTransition(&A)->RequireTrigger(&Back);
    Machine.Evaluate();
  }

  // Declared first because the states and triggers take its address; they are also destroyed
  // before it.
  StateMachine Machine{"Door"};
  SimpleState A{&Machine, "A"}, B{&Machine, "B"};
  Trigger Go{&Machine, "Go"}, Back{&Machine, "Back"};
  std::string Story;
};

TEST_F(CodedMachine, ATriggerWaitsForItsStateAndIsUsedUp) {
  ConnectAndStart();
  // A has no transition that asks for Back, so the trigger stays set. Once Go leads to B, it takes
  // effect within the same call.
  Back.Set();
  EXPECT_EQ(Story, "+A");
  const Harness::AllocationCounter allocations;
  Go.Set();
  EXPECT_EQ(allocations.Count(), 0);
  EXPECT_EQ(Story, "+A-A+B-B+A");
  EXPECT_FALSE(Go.IsSet() || Back.IsSet());
}

TEST_F(CodedMachine, ChecksAfterAnUpdateNotDuringIt) {
  ConnectAndStart();
  // The trigger is set before the hook has written its word, yet the exit from A comes after that
  // word: the transition waits until the update is over.
  A.OnUpdate.Add([this] {
    Go.Set();
    Story += " updated ";
  });
  B.OnEntry.Add([this] { Back.Set(); });
  Machine.Update();
  EXPECT_EQ(Story, "+A updated -A+B-B+A");
}

TEST_F(CodedMachine, TriesTransitionsByPriority) {
  // Each row lists priorities and the name, which is the index, of the winner. The lowest number
  // wins, but ties do not simply go to the first: three zeros give "1", while {1, 2, 1} gives "0".
  const std::pair<std::vector<int>, const char*> rows[] = {
      {{0, 0}, "1"}, {{0, 0, 0}, "1"}, {{0, 1}, "0"}, {{1, 2, 1}, "0"}, {{2, 1, 0}, "2"}};
  for (const auto& [priorities, taken] : rows) {
    State state(&Machine, "Fork");
    for (std::size_t i = 0; i < priorities.size(); ++i) state.AddTransition(&A, std::to_string(i), priorities[i]);
    EXPECT_EQ(state.GetValidTransitionOrNull()->Name, taken);
  }
}

TEST_F(CodedMachine, AllowsAChainOfAHundredAndNoMore) {
  const auto runChain = [](int length) {
    StateMachine machine("Chain");
    // Transitions point to these states, and a deque leaves its elements in place as it grows,
    // which a vector would not.
    std::deque<State> states;
    for (State* last = &machine.InitialState; length-- > 0; last = &states.back())
      last->AddTransition(&states.emplace_back(&machine, "Link"));
    machine.Evaluate();
  };
  EXPECT_NO_THROW(runChain(100));
  EXPECT_THAT([&] { runChain(101); }, testing::ThrowsMessage<StateMachineTransitionLoopException>(
                                          HasSubstr("\"Chain\" exited transition loop after performing 101")));
}

TEST_F(CodedMachine, SurvivesHooksThatThrow) {
  ConnectAndStart();
  B.OnEntry.Add([] { throw Error("entry"); });
  B.OnUpdate.Add([] { throw Error("update"); });
  // The exception reaches whoever set the trigger, but the machine has already arrived in B. That
  // is why Back can still lead it to A.
  EXPECT_THROW(Go.Set(), Error);
  EXPECT_THROW(Machine.Update(), Error);
  Back.Set();
  EXPECT_EQ(Story, "+A-A+B-B+A");
}

TEST_F(CodedMachine, RefusesWrongWiring) {
  StateMachine other("Other");
  EXPECT_EQ(A.AddTransition(nullptr), nullptr);
  EXPECT_EQ(A.AddTransition(&other.InitialState), nullptr);
  // The repeated and the null trigger are refused with an error each, and the transition is
  // returned all the same. With the two refused targets above that makes four errors.
  const Transition* transition = A.AddTransition(&B)->RequireTrigger(&Go)->RequireTrigger(&Go)->RequireTrigger(nullptr);
  EXPECT_EQ(transition->RequiredTriggerCount(), 1);
  EXPECT_EQ(Lines.TakeErrors().size(), 4u);
  EXPECT_THROW(Trigger(nullptr, "Loose"), ArgumentNullError);
}

TEST_F(CodedMachine, TheSchedulerUpdatesEachMachineOnceAFrame) {
  RegisterStateMachinesTypes();
  ConnectAndStart();
  A.OnUpdate.Add([this] { Story += "."; });
  // The machine is a member of the fixture, so this pointer must not delete it.
  const std::shared_ptr<StateMachine> machine(&Machine, [](StateMachine*) {});
  StateMachineScheduler::Instance()->RegisterStateMachine(machine);
  // A second registration must change nothing: two frames add two dots, not four.
  StateMachineScheduler::Instance()->RegisterStateMachine(machine);
  Step(2);
  StateMachineScheduler::Instance()->UnregisterStateMachine(machine);
  Step();
  EXPECT_EQ(Story, "+A..");
}

}  // namespace
}  // namespace Tevo::Components::StateMachines
