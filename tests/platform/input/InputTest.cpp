/*
 * Checks how raw input events are spread over frames. A test injects touches, keys or text, which
 * become visible with the next Step, and then asks Input what that frame shows. Moves between two
 * frames are merged, but a down or up that would hide an earlier one waits for a later frame, so
 * quick taps are not lost. PlayOut turns such a sequence of touch frames into readable lines.
 */
#include "harness/EngineTest.h"
#include "platform/input/Input.h"

namespace Platform {
namespace {

using namespace Input;
using Frames = std::vector<std::string>;

class InputTest : public Harness::EngineTest {
 protected:
  /// Steps until no touch changes any more; each frame reads like "0 began 1, 4 still 7": finger, phase and x.
  Frames PlayOut() {
    // Indexed with the number of the touch phase, so the words must stand in the order of
    // TouchPhase.
    constexpr const char* Phases[] = {"began", "moved", "still", "ended", "cancelled"};
    for (Frames frames;;) {
      Step();
      std::string line;
      bool changes = false;
      for (const Touch& touch : Touches()) {
        line += (line.empty() ? "" : ", ") + std::to_string(touch.FingerId) + " " + Phases[int(touch.Phase)] + " " +
                std::to_string(int(touch.Position.x));
        changes |= touch.Phase != TouchPhase::Stationary;
      }
      // A frame without touches, or with resting ones alone, ends the loop and is not recorded. A
      // finger that is still held therefore does not keep it running, but shows up as "still"
      // beside one that changes.
      if (!changes) return frames;
      frames.push_back(line);
    }
  }
};

TEST_F(InputTest, TwoSwipesBetweenTwoFramesAreBothDelivered) {
  // Both swipes use finger 0 and arrive before a single Step. They take four frames, since the
  // finger has to be seen ending at 19 before it can begin again at 50. The move to start + 5 is
  // absorbed by the later lift.
  for (const float start : {10.f, 50.f}) {
    Inject::TouchDown(0, {start, 0});
    Inject::TouchMove(0, {start + 5, 0});
    Inject::TouchUp(0, {start + 9, 0});
  }
  EXPECT_EQ(TouchCount(), 0);
  EXPECT_EQ(PlayOut(), (Frames{"0 began 10", "0 ended 19", "0 began 50", "0 ended 59"}));
  EXPECT_EQ(PointerPosition(), Vector2(59, 0));
}

TEST_F(InputTest, ThePointerFollowsTheOldestTouch) {
  Inject::TouchDown(7, {1, 0});
  Inject::TouchDown(2, {2, 0});
  Step();
  EXPECT_TRUE(PrimaryWentDown());

  Inject::TouchMove(7, {3, 0});
  Inject::TouchMove(7, {6, 1});
  Step();
  EXPECT_FALSE(PrimaryWentDown());
  EXPECT_TRUE(PrimaryIsHeld());
  EXPECT_EQ(PointerPosition(), Vector2(6, 1));
  // Two moves in one frame add up: from (1, 0) by way of (3, 0) to (6, 1) makes (5, 1). Finger 7
  // comes first because it is older, although 2 is the smaller number.
  EXPECT_EQ(Touches()[0].Delta, Vector2(5, 1));

  Inject::TouchUp(7, {6, 1});
  EXPECT_EQ(PlayOut(), (Frames{"7 ended 6, 2 still 2"}));
  // With finger 7 gone the pointer passes to the one that remains.
  EXPECT_EQ(PointerPosition(), Vector2(2, 0));
}

TEST_F(InputTest, NoTouchOrKeyStaysStuck) {
  // Lifting a finger that was never down leaves no trace in the frames below.
  Inject::TouchUp(3, {9, 0});
  Inject::TouchDown(0, {1, 0});
  // A second down without an up in between means that the up was lost. The old touch is cancelled
  // where it was, at 1, before the new one begins at 2.
  Inject::TouchDown(0, {2, 0});
  EXPECT_EQ(PlayOut(), (Frames{"0 began 1", "0 cancelled 1", "0 began 2"}));

  Inject::TouchDown(1, {5, 0});
  Inject::KeyDown(Key::Left);
  // Finger 0 is still down from above and is cancelled at once. Finger 1 has not been seen yet, so
  // it first gets its beginning and is cancelled a frame later.
  Inject::ReleaseAll();
  EXPECT_EQ(PlayOut(), (Frames{"0 cancelled 2, 1 began 5", "1 cancelled 5"}));
  Inject::KeyDown(Key::Left);
  Step();
  // Had ReleaseAll left the key held, this KeyDown would count as a repeat and not as a new
  // stroke.
  EXPECT_TRUE(KeyWentDown(Key::Left));
}

TEST_F(InputTest, EveryStrokeOfAKeyGetsItsFrameButRepeatsAreOnlyTyped) {
  Inject::KeyPress(Key::Left);
  // The second stroke falls into the same frame as the first and is put off to the next one. The
  // text injected after it does not wait and is seen in the first frame.
  Inject::KeyDown(Key::Left);
  Inject::Text("é");
  Step();
  EXPECT_TRUE(KeyWentDown(Key::Left));
  EXPECT_EQ(TypedText(), "é");
  Step();
  EXPECT_TRUE(KeyWentDown(Key::Left));
  EXPECT_EQ(TypedText(), "");

  // The key is still held from the second stroke, so this is a repeat: it counts as typed but not
  // as going down.
  Inject::KeyDown(Key::Left);
  Step();
  EXPECT_TRUE(KeyWasTyped(Key::Left) && !KeyWentDown(Key::Left));
}

TEST_F(InputTest, RepeatsOfAHeldKeyDoNotDelayOtherKeysWhenFramesAreSlow) {
  // The first KeyDown is a stroke and the other four are repeats. If repeats took a frame apiece,
  // Up would come frames late; instead they share the first frame, and the second shows nothing
  // more of Left.
  for (int repeat = 0; repeat < 5; ++repeat) Inject::KeyDown(Key::Left);
  Inject::KeyUp(Key::Left);
  Inject::KeyPress(Key::Up);
  Step();
  EXPECT_THAT(KeysThatWentDown(), testing::ElementsAre(Key::Left, Key::Up));
  Step();
  EXPECT_FALSE(KeyWasTyped(Key::Left));
}

TEST_F(InputTest, ConsumedKeysAreHiddenForTheRestOfTheirFrame) {
  for (const Key key : {Key::Escape, Key::Enter}) Inject::KeyPress(key);
  Step();
  // Hides Escape from both queries, while Enter stays visible. The effect ends with the frame, so
  // a new press of Escape is seen after the next Step.
  ConsumeKeysExcept(Key::Enter);
  EXPECT_FALSE(KeyWentDown(Key::Escape) || KeyWasTyped(Key::Escape));
  EXPECT_THAT(KeysThatWentDown(), testing::ElementsAre(Key::Enter));
  Inject::KeyPress(Key::Escape);
  Step();
  EXPECT_TRUE(KeyWentDown(Key::Escape));
}

TEST(KeyNames, AreReadExactly) {
  // A letter or digit is named by its own character, in capitals: "F" is the letter, "F12" a
  // function key and "w" nothing. Unknown and empty names give an empty optional, not an error.
  const std::pair<const char*, std::optional<Key>> rows[] = {{"Escape", Key::Escape},
                                                             {"Down", Key::Down},
                                                             {"Alt", Key::Alt},
                                                             {"Space", Key::Space},
                                                             {"F", Key('F')},
                                                             {"F12", Key::F12},
                                                             {"7", Key('7')},
                                                             {"F13", {}},
                                                             {"w", {}},
                                                             {"", {}}};
  for (const auto& [name, key] : rows) EXPECT_EQ(ParseKey(name), key) << name;
}

}  // namespace
}  // namespace Platform
