/*
 * Checks how long each kind of transition takes, where it places the panel's parts on the way, and
 * that navigation becomes ready again even if an animation never reports its end or the panel
 * disappears. The tests start a navigation without settling, look at the first frame or step part
 * of the way, and then measure or await the rest.
 */
#include "NavigationTest.h"
#include "platform/loop/Time.h"

namespace Tevo::Components::UI {
namespace {

using testing::Contains;
using testing::HasSubstr;

// Adds access to the parts of the shop panel, a variant of it with an animator, and a stopwatch
// for transitions.
class Transitions : public NavigationTest {
 protected:
  // Dereferences without a check, so Shop must be active and have a part of that name directly
  // under its Canvas.
  SceneObject& Part(const char* name) const {
    return *Panel("Shop")->Owner()->FindChild(std::string("Canvas/") + name);
  }

  /// The shop's content gets an animator with one trigger, whose clip of half a second may report its end.
  static void AddAnimatedShop(const std::string& trigger, bool reportsItsEnd) {
    // The animator rests until the given trigger is set and then plays the clip once. Without the
    // event at 0.5 seconds nothing tells the transition that the clip is over.
    Harness::AddResource("Animated",
                         R"({"type": "Template", "root": {"components": ["Rectangle", "AnimationTargetEvents",
      {"type": "Animator", "controller": {"Parameters": [[")" +
                             trigger + R"("]], "Layers": [{"Name": "Base", "States": [
        {"Name": "Rest", "Transitions": [{"To": "In", "When": [[")" +
                             trigger + R"("]]}]},
        {"Name": "In", "Clip": {"length": 0.5, "Events": [)" +
                             (reportsItsEnd ? R"([0.5, "FireAnimateInDoneEvent"])" : "") + "]}}]}]}}]}}");
    // Replaces the stock Shop with one that animates two targets. Content has no animator, which
    // is what brings the warning in the first row of the test below.
    AddPanel(
        "Shop", "",
        R"("children": [{"use": "Animated", "into": "Canvas"}], "set": {"#.allTargets": ["#Content", "#Animated"]},)");
  }
  static constexpr const char* ByAnimator =
      R"({"type": "AnimatorTransitionConfig", "inTrigger": {"trigger": "Enter"}})";

  // Measures in unscaled time, from the call until the next navigation may start.
  double SecondsUntilReady() {
    const double start = Time::UnscaledNow();
    Settle();
    return Time::UnscaledNow() - start;
  }
};

TEST_F(Transitions, ScalingGrowsTheGroundFourTimesAsFastAsTheContent) {
  View("Shop", R"("@Scale")")->NavigateToHere();
  EXPECT_EQ(Part("Ground").LocalScale().x, 0);
  // Of the 0.4 seconds the ground needs a quarter, 0.1, and is full size at 0.12. The content is
  // still growing then and needs the remaining 0.28.
  StepSeconds(0.12);
  EXPECT_EQ(Part("Ground").LocalScale().x, 1);
  EXPECT_LT(Part("Content").LocalScale().x, 0.8f);
  EXPECT_NEAR(SecondsUntilReady(), 0.28, 0.03);
  EXPECT_EQ(Part("Content").LocalScale().x, 1);
}

TEST_F(Transitions, SlidingComesFromItsSideAndLeavesTowardsIt) {
  Open(View("Home"));
  // Each start lies two screens away: the fixture's screen is 540 by 960, which gives 1080
  // sideways and 1920 up or down.
  const std::pair<const char*, Vector2> rows[] = {
      {"Left", {-1080, 0}}, {"Right", {1080, 0}}, {"Up", {0, 1920}}, {"Down", {0, -1920}}};
  for (const auto& [side, start] : rows) {
    View("Shop", Format(R"({{"type": "SlideTransitionConfig", "time": 0.2, "slideDirection": "{0}"}})", side))
        ->NavigateToHere();
    const Handle<SceneObject> content = &Part("Content");
    EXPECT_EQ(Vector2(content->LocalPosition()), start) << side;
    Settle();
    EXPECT_EQ(content->LocalPosition(), Vector3()) << side;
    Manager->GoBack();
    StepSeconds(0.1);
    // Halfway out, a positive dot product means that the content is moving off to the side it came
    // from.
    EXPECT_GT(glm::dot(Vector2(content->LocalPosition()), start), 0) << side;
    Settle();
    // Shop is not cached, so its content is destroyed once it has left.
    EXPECT_FALSE(content);
  }
}

TEST_F(Transitions, AnAnimatedTransitionEndsWithItsClipAndNeverHangs) {
  const struct {
    const char* Trigger;
    bool ReportsItsEnd;
    double Seconds;
    const char* Warning;
  } rows[] = {
      {"Enter", true, 0.5, "Unable to find Animatior component"},  // The other target has none.
      {"InstantInTrigger", true, 0.5, "unable to match the parsed in trigger Enter"},
      {"Unrelated", true, 0, "unable to match the parsed in trigger Enter"},
      {"Enter", false, SliceManager::LongestTransitionSeconds, "has not reported its end"},
  };
  for (const auto& row : rows) {
    // Takes the previous row's Shop off the screen first, so that the next view builds its panel
    // from the newly added template.
    Open(View("Home"));
    AddAnimatedShop(row.Trigger, row.ReportsItsEnd);
    View("Shop", ByAnimator)->NavigateToHere();
    EXPECT_NEAR(SecondsUntilReady(), row.Seconds, 0.07) << row.Trigger;
    EXPECT_THAT(Lines.TakeWarnings(), Contains(HasSubstr(row.Warning)));
    EXPECT_EQ(Shown(), "Shop");
    EXPECT_FALSE(InteractionBlocker::IsBlocking());
  }
}

TEST_F(Transitions, APanelThatIsDestroyedOnItsWayInDoesNotBlock) {
  View("Shop", R"("@Scale")")->NavigateToHere();
  Step();
  // The scaling would run for 0.4 seconds; with the panel gone, navigation must be free almost at
  // once, at the price of one logged error.
  Destroy(Panel("Shop")->Owner());
  EXPECT_LT(SecondsUntilReady(), 0.1);
  EXPECT_THAT(Lines.TakeErrors(), testing::ElementsAre(HasSubstr("the slice is not active")));
}

}  // namespace
}  // namespace Tevo::Components::UI
