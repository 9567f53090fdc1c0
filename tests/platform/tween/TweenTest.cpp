/*
 * Moves values over time and checks them frame by frame, alone and in sequences. A tween is set up
 * through chained calls, reads its start value when it begins and is then advanced by Step,
 * calling back as it starts, moves and completes. The fixture notes those callbacks in order, so
 * tests can compare both the values seen and the calls made. Many cases kill, complete or destroy
 * something from inside a callback, where the running update must cope with the change.
 */
#include <gmock/gmock.h>

#include "harness/AllocationCounter.h"
#include "harness/EngineTest.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/SceneObject.h"
#include "platform/tween/Tweens.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

class TweenTest : public Harness::EngineTest {
 protected:
  // A quarter is exact in binary, so repeated steps land precisely on the ends of durations.
  static constexpr double Quarter = 0.25;

  // Gives no start value: it is whatever _value holds when the tween begins.
  Tween Evenly(float end, float duration) {
    return Tweens::Field(_target, _value, end, duration).SetEase(Ease::Linear);
  }
  // Keeps the bare pointer until the call is made, so pass string literals.
  Action<> Note(const char* what) {
    return [this, what] { _calls.push_back(what); };
  }
  /// A member that takes no time.
  static Tween Call(Action<> call) { return Sequence::Create(nullptr).OnComplete(std::move(call)); }
  /// Steps a quarter of a second for each value, and expects to find that value.
  void ExpectValues(const std::vector<float>& expected) {
    std::vector<float> seen;
    for (std::size_t frame = 0; frame < expected.size(); ++frame) {
      Step(1, Quarter);
      seen.push_back(_value);
    }
    EXPECT_THAT(seen, Pointwise(FloatNear(1e-4f), expected));
  }

  Handle<SceneObject> _target = SceneObject::Create("Target");
  float _value = 0;
  std::vector<std::string> _calls;
};

TEST(Ease, FamiliesHaveTheirKnownShapes) {
  // The rows can be checked by hand: InOutQuint at 0.25 is 16 * 0.25^5 = 1/64, and InCirc at 0.6
  // is 1 - sqrt(1 - 0.36) = 0.2. InExpo at 0 must be 0, where the bare formula 2^-10 would miss by
  // more than the tolerance.
  const std::tuple<Ease, float, float> cases[] = {{Ease::OutSine, 1 / 3.f, 0.5f},
                                                  {Ease::InOutQuad, 0.75f, 0.875f},
                                                  {Ease::InCubic, 0.5f, 0.125f},
                                                  {Ease::InQuart, 0.5f, 0.0625f},
                                                  {Ease::InOutQuint, 0.25f, 1 / 64.f},
                                                  {Ease::OutExpo, 0.1f, 0.5f},
                                                  {Ease::InCirc, 0.6f, 0.2f},
                                                  {Ease::OutBack, 0.5f, 1.0877f},
                                                  {Ease::OutElastic, 0.15f, 1.3536f},
                                                  {Ease::OutBounce, 1.5f / 2.75f, 0.75f},
                                                  {Ease::InExpo, 0, 0}};
  for (const auto& [ease, time, share] : cases) EXPECT_NEAR(Evaluate(ease, time), share, 1e-4) << int(ease);
}

TEST_F(TweenTest, EasesOutAndKeepsItsHandleAfterTheEnd) {
  const Tween tween = Tweens::Field(_target, _value, 16, 1).OnComplete(Note("complete"));
  // The default ease is quadratic: after a quarter, 1 - 0.75^2 = 7/16 of the way is done.
  ExpectValues({7, 12, 15, 16, 16});
  EXPECT_THAT(_calls, ElementsAre("complete"));
  EXPECT_TRUE(tween);
  EXPECT_FALSE(tween.IsPlaying());
}

TEST_F(TweenTest, ReadsItsStartWhenTheDelayEnds) {
  Evenly(8, 0.5f).SetDelay(0.5f).OnStart(Note("start")).OnStep(Note("step")).OnComplete(Note("complete"));
  ExpectValues({0});
  // Changed during the delay, so the move runs from 4 to 8. The frame that ends the delay already
  // counts as a step, which makes three.
  _value = 4;
  ExpectValues({4, 6, 8});
  EXPECT_THAT(_calls, ElementsAre("start", "step", "step", "step", "complete"));
}

TEST_F(TweenTest, FollowsScaledTimeAndPauses) {
  const Tween tween = Evenly(8, 1).Pause();
  ExpectValues({0});
  tween.Play();
  Time::SetTimeScale(0.5f);
  // At half speed a step moves 0.125 s, one eighth of the way to 8.
  ExpectValues({1, 2});
  Time::SetTimeScale(0);
  ExpectValues({2});
}

TEST_F(TweenTest, Loops) {
  Evenly(3, 0.75f).SetLoops(2);
  // The end of the first round shows as the start of the next, so 0 appears in place of 3; only
  // the last round rests on its end.
  ExpectValues({1, 2, 0, 1, 2, 3, 3});
  Evenly(5, 0.5f).SetLoops(2, LoopKind::ThereAndBack);
  ExpectValues({4, 5, 4, 3, 3});
}

TEST_F(TweenTest, ACurveIsStretchedOverTheDuration) {
  // The curve's own time from 0 to 10 is fitted to 0.5 s. It falls from 1 to 0, so the value is 4
  // halfway and ends where it began.
  Evenly(8, 0.5f).SetEase(Curve::Linear(0, 1, 10, 0));
  ExpectValues({4, 0});
}

TEST_F(TweenTest, KillingSkipsTheEndAndCompletingJumpsToIt) {
  const Tween killed = Evenly(8, 1).OnComplete(Note("killed"));
  ExpectValues({2});
  killed.Kill();
  // Does nothing after Kill: the value stays at 2 and "killed" is never noted.
  killed.Complete();
  ExpectValues({2});
  // Completing works even during the delay and still makes the call.
  Evenly(5, 1).SetDelay(3).OnComplete(Note("completed")).Complete();
  EXPECT_EQ(_value, 5);
  ExpectValues({5});
  EXPECT_THAT(_calls, ElementsAre("completed"));
}

TEST_F(TweenTest, EndsSilentlyWithItsTargetAlsoInTheMiddleOfAMove) {
  const Tween tween =
      Tweens::FromTo(_target, 0, 1, Quarter, [&](int) { Destroy(_target); }).OnComplete(Note("complete"));
  Tweens::LocalScale(_target, {2, 2, 2}, 1);
  Step(2, Quarter);
  EXPECT_FALSE(tween.IsPlaying());
  EXPECT_THAT(_calls, ElementsAre());
}

TEST_F(TweenTest, AnErrorEndsOnlyThatTween) {
  Tweens::FromTo(_target, 0, 1, 1, [](int) { throw Error("broken"); });
  Evenly(4, 1);
  ExpectValues({1, 2});
  // Exactly one error after two frames shows that the broken tween did not run again.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(testing::HasSubstr("broken")));
}

TEST_F(TweenTest, OneThatHoldsItselfIsFreedAndItsSuccessorWaitsAFrame) {
  const auto witness = std::make_shared<int>();
  const Tween first = Evenly(1, Quarter);
  // The callback holds a handle to the tween that owns it, a cycle that only clearing the callback
  // can break. The witness count falls to 1 when that has happened.
  first.OnComplete([this, first, witness] { Evenly(2, Quarter); });
  ExpectValues({1, 2});
  EXPECT_EQ(witness.use_count(), 1);
}

TEST_F(TweenTest, OneThatEndsWhileAnotherIsFreedIsFreedToo) {
  const auto witness = std::make_shared<int>();
  const Tween first = Evenly(1, 1);
  first.OnComplete([first, witness] {});
  // When this tween ends, freeing its callback runs the deleter, which kills first in the middle
  // of the cleanup. At 0.75 s first could not have ended by itself, so only that kill can release
  // the witness.
  Evenly(2, Quarter).OnComplete([owned = std::shared_ptr<void>(nullptr, [first](void*) { first.Kill(); })] {});
  Step(3, Quarter);
  EXPECT_EQ(witness.use_count(), 1);
}

TEST_F(TweenTest, LargeCountsStayExact) {
  int score = 2'000'000'001;
  Tweens::Field(_target, score, 2'000'000'005, 1).SetEase(Ease::Linear);
  Step(1, Quarter);
  // Floats near two thousand million are 128 apart, so a quarter of the 4 points would vanish if
  // the sum were done in float.
  EXPECT_EQ(score, 2'000'000'002);
}

TEST_F(TweenTest, RotationsTakeTheShorterWay) {
  _target->SetLocalRotation(FromEuler(0, 350, 0));
  Tweens::LocalRotation(_target, {0, 30, 0}, 0.5f).SetEase(Ease::Linear);
  Step(1, Quarter);
  // From 350 up through 0 to 30 is 40 degrees, and half of that ends at 10. The long way round
  // would pass 190.
  EXPECT_NEAR(ToEuler(_target->LocalRotation()).y, 10, 1e-2);
}

TEST_F(TweenTest, AGlowRepeatsForeverWithoutAllocating) {
  Sequence::Create(_target)
      .Append(Evenly(4, 0.5f))
      .Append(Evenly(1, 0.75f))
      .Append(Call([this] { _value = 9; }))
      .AppendInterval(0.5f)
      .SetLoops(Tween::Forever);
  // One round takes 1.75 s, or seven steps. Its last step already shows the next round's start: 0,
  // as first read, not the 9 left by the call.
  ExpectValues({2, 4, 3, 2, 9, 9, 0, 2, 4, 3, 2, 9, 9, 0});
  // Created after two full rounds, so what the sequence sets up on first use is not counted.
  const Harness::AllocationCounter allocations;
  Step(14, Quarter);
  EXPECT_EQ(allocations.Count(), 0);
}

TEST_F(TweenTest, ALongFrameSkipsNoMemberOfASequence) {
  float joined = 0;
  Sequence::Create(_target)
      .Append(Call(Note("first")))
      .Append(Evenly(4, 1).OnComplete(Note("up")))
      .Join(Tweens::Field(_target, joined, 8, 2).SetEase(Ease::Linear))
      .Append(Evenly(0, 1).OnStart(Note("down")))
      .Append(Call(Note("last")))
      .SetLoops(2)
      .OnComplete(Note("complete"));
  // Covers the first round and 0.5 s of the second, which puts _value at half of 4 and joined at a
  // quarter of 8.
  Step(1, 3.5);
  EXPECT_EQ(_value, 2);
  EXPECT_EQ(joined, 2);
  Step(1, 10);
  EXPECT_EQ(_value, 0);
  // A member's completion is called in each round, but its start only once, so "down" does not
  // come again.
  EXPECT_THAT(_calls, ElementsAre("first", "up", "down", "last", "first", "up", "last", "complete"));
}

TEST_F(TweenTest, ASequenceGoesThereAndBack) {
  Sequence::Create(_target).Append(Evenly(2, 0.5f)).Append(Evenly(6, 0.5f)).SetLoops(2, LoopKind::ThereAndBack);
  // On the way back the members run in reverse order, each from its end to its start.
  ExpectValues({1, 2, 4, 6, 4, 2, 1, 0});
}

TEST_F(TweenTest, KillingASequenceFromInsideStopsTheRest) {
  const Sequence sequence = Sequence::Create(_target);
  // The kill comes before the second member begins, so _value never moves.
  sequence.Append(Call([sequence] { sequence.Kill(); })).Append(Evenly(4, 1));
  ExpectValues({0, 0});
}

TEST_F(TweenTest, AShakeSwingsFlatFadesAndEndsAtRest) {
  const Vector3 rest(5, 5, 5);
  std::vector<Vector3> offsets;
  Tweens::Shake(
      _target, [&] { return rest; }, [&](Vector3 place) { offsets.push_back(place - rest); }, 1,
      {.Strength = {2, 2, 0}});
  Step(12, 0.1);
  // The move is over after ten of the twelve steps. The check must stop the test on failure,
  // because the loop indexes up to 9.
  ASSERT_EQ(offsets.size(), 10u);
  for (int swing = 0; swing < 9; ++swing) {
    // Each swing is 0.2 shorter than the one before, fading from 2 to nothing over ten swings.
    EXPECT_NEAR(glm::length(offsets[swing]), 2 - 0.2f * swing, 1e-3);
    EXPECT_EQ(offsets[swing].z, 0);
    // A product of zero or less means that each swing turns by at least a right angle from the
    // last.
    EXPECT_LE(glm::dot(offsets[swing], offsets[swing + 1]), 1e-3);
  }
  EXPECT_EQ(offsets.back(), Vector3());
}

TEST_F(TweenTest, MayCompleteItselfFromItsOwnCalls) {
  for (const auto when : {&Tween::OnStart, &Tween::OnStep}) {
    _value = 0;
    const Tween tween = Evenly(8, 1).OnComplete(Note("complete"));
    (tween.*when)([&] { tween.Complete(); });
    ExpectValues({8, 8});
    // Completing from inside must make the call just once; the exchange also empties the notes for
    // the next round.
    EXPECT_THAT(std::exchange(_calls, {}), ElementsAre("complete"));
  }
}

}  // namespace
}  // namespace Platform
