/*
 * Checks promises from settling to joining, retrying and work on another thread. Handlers given to
 * Then write into Heard, which the fixture supplies, so the tests fix the order of calls as well
 * as the values. Attempt settles a frame after it starts, so the retry test has to step the loop
 * until its outcome is no longer pending.
 */
#include <thread>

#include "CoreTest.h"
#include "core/promises/AsyncWrapper.h"
#include "core/promises/Retriable.h"
#include "core/promises/RunnableDeferred.h"
#include "core/promises/WaitGroup.h"

namespace Tevo::Common {
namespace {

using Promises = CoreTest;
using Answer = DeferredOf<int, std::string>;

// The nested handler is added while Resolve(1) is already notifying, so it runs on the spot and
// "inner" lands before "1". The two later settlings change neither value nor error.
TEST_F(Promises, TheFirstSettlingWinsAndLateHandlersRunAtOnce) {
  auto answer = std::make_shared<Answer>();
  answer->Then([&](IPromise& settled) { settled.Then([&](IPromise&) { Heard.push_back("inner"); }); });
  answer->Then([&](auto& settled) { Heard.push_back(TextOf(settled.Value())); });
  answer->Resolve(1);
  answer->Reject("late");
  answer->Resolve(2);
  EXPECT_THAT(Heard, ElementsAre("inner", "1"));
  EXPECT_TRUE(answer->Resolved());
  EXPECT_EQ(answer->Value(), 1);
  EXPECT_EQ(answer->Error(), "");
}

// The first handler drops the test's own reference in the middle of Reject, yet the second must
// still get a live, rejected promise.
TEST_F(Promises, AHandlerMayDropThePromise) {
  auto done = std::make_shared<Deferred>();
  done->Then([&](IPromise&) { done.reset(); });
  done->Then([&](IPromise& settled) { Heard.push_back(TextOf(settled.Rejected())); });
  done->Reject();
  EXPECT_THAT(Heard, ElementsAre("True"));
}

TEST_F(Promises, AGroupResolvesOnlyOnceItIsWatchedAndComplete) {
  Answer first, second;
  {
    WaitGroup<std::string> group;
    group.Add(first);
    first.Resolve(1);
    // Everything added so far has resolved, but without a Then the group stays open, which leaves
    // room for the second answer.
    EXPECT_TRUE(group.Pending());
    group.Add(second);
    group.Then([&](IPromise& joined) { Heard.push_back(TextOf(joined.Resolved())); });
  }
  EXPECT_THAT(Heard, IsEmpty());
  second.Resolve(2);
  EXPECT_THAT(Heard, ElementsAre("True"));
}

TEST_F(Promises, TheFirstRejectionRejectsAGroup) {
  Answer first, second;
  WaitGroup<std::string> group;
  group.Add(first);
  group.Add(second);
  second.Reject("offline");
  EXPECT_TRUE(group.Rejected());
  first.Reject("later");
  EXPECT_EQ(group.Error(), "offline");
}

/// Answers a frame later: with its number from the fourth attempt on, else with an error.
struct Attempt : RunnableDeferred<int, std::string> {
  explicit Attempt(int number) : Number(number) {}
  Task<> Sequence() override {
    co_await NextFrame();
    if (Number >= 4) co_return Resolve(Number);
    Reject(TextOf(Number));
  }
  int Number;
};

TEST_F(Promises, RetriesStopAtSuccessAtARefusedErrorOrTwoAttemptsPastTheLimit) {
  // Each row gives the limit, the error that must not be retried and the resulting story. With
  // limit 0, attempt 1 is reported and retried and attempt 2 ends it: limit plus two attempts. The
  // refused error 1 goes straight to the outcome, unreported.
  const std::tuple<int, const char*, const char*> cases[] = {
      {0, "", "1 error 2"}, {2, "", "1 2 3 value 4"}, {3, "1", "error 1"}};
  for (const auto& [maxRetries, fatalError, expected] : cases) {
    int attempts = 0;
    std::string story;
    const auto outcome = Retriable::Make<int, std::string>(
                             [&](Retriable::IRoutineRunner& runner) {
                               return std::make_shared<Attempt>(++attempts)->HandleAndReturn(runner);
                             },
                             [fatal = fatalError](const std::string& error) { return error != fatal; }, maxRetries,
                             [&](const std::string& error) { story += error + " "; })
                             .HandleAndReturn(*Vaskor::RoutineRunner::Instance());
    ASSERT_TRUE(StepUntil([&] { return !outcome->Pending(); }));
    story += outcome->Resolved() ? Format("value {0}", outcome->Value()) : "error " + outcome->Error();
    EXPECT_EQ(story, expected);
  }
}

TEST_F(Promises, AnErrorOnTheWorkerThreadReachesWhoeverEndsTheCall) {
  std::thread::id worker;
  Components::Utilities::AsyncWrapper<int, int> divide([&](int, int divisor) {
    worker = std::this_thread::get_id();
    if (divisor == 0) throw ArgumentError("by zero");
  });
  std::atomic<bool> calledBack = false;
  divide.BeginInvoke(1, 0, [&] { calledBack = true; });
  EXPECT_THROW(divide.EndInvoke(), ArgumentError);
  EXPECT_NE(worker, std::this_thread::get_id());
  // The wrapper takes another call after a failure, and the error already rethrown by EndInvoke
  // does not come back.
  divide.BeginInvoke(1, 1);
  EXPECT_NO_THROW(divide.EndInvoke());
  Step();
  EXPECT_TRUE(calledBack);
}

}  // namespace
}  // namespace Tevo::Common
