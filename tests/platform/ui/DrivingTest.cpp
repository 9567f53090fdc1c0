/*
 * Drives the interface by object names, as a scripted player would, and checks both the presses
 * and the messages of those that fail. AddButton records the full path of a clicked button in
 * _clicked, so a test can tell which of several objects with the same name was meant. The player
 * is asked to press, see or read, and its answer carries a message that says what was in the way.
 */
#include "InterfaceTest.h"
#include "harness/Player.h"
#include "platform/tween/Tweens.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/Blocker.h"
#include "platform/ui/widgets/Buttons.h"
#include "platform/ui/widgets/ScrollView.h"

namespace Platform {
namespace {

class Driving : public InterfaceTest {
 protected:
  SceneObject* AddButton(SceneObject* parent, Rect place, const std::string& name) {
    Button* button = Add<Button>(parent, place, name);
    button->OnClick.Add([this, button] { _clicked.push_back(button->Owner()->Path()); });
    return button->Owner();
  }

  Harness::Player _player{Engine(), 40};
  std::vector<std::string> _clicked;
};

TEST_F(Driving, ANameMeansTheFirstThatIsNotCovered) {
  AddButton(Root, {0, 0, 100, 100}, "Buy");
  // Covers the first "Buy" completely. The boxes "First" and "Second" have no graphic and so cover
  // nothing, which leaves the button in "First" as the first one within reach.
  SceneObject* popup = Add<Graphic>(Root, {0, 0, 600, 400}, "Popup")->Owner();
  AddButton(Box(popup, {0, 0, 600, 400}, "First")->Owner(), {200, 0, 100, 100}, "Buy");
  AddButton(Box(popup, {0, 0, 600, 400}, "Second")->Owner(), {400, 0, 100, 100}, "Buy");

  ASSERT_TRUE(_player.Presses("Buy"));
  // A path may leave out levels, here "Popup", but must keep their order, so "Second/Popup/Buy"
  // finds nothing.
  ASSERT_TRUE(_player.Presses("Canvas/Second/Buy"));
  EXPECT_THAT(_clicked, testing::ElementsAre("Canvas/Popup/First/Buy", "Canvas/Popup/Second/Buy"));
  EXPECT_FALSE(_player.Sees("Second/Popup/Buy"));
}

TEST_F(Driving, AFailureSaysWhatStandsInTheWay) {
  SceneObject* play = AddButton(Root, {100, 100, 100, 100}, "Play");
  Box(play, {0, 0, 100, 100}, "Caption")->Owner()->AddComponent<Label>()->SetText("Go on");
  AddButton(Root, {700, 0, 100, 100}, "Far");
  AddButton(Root, {300, 300, 100, 100}, "Faded")->AddComponent<CanvasGroup>()->Alpha = 0;
  // The graphic is added by hand because Add would make it take hits.
  Box(Root, {400, 0, 100, 100}, "Picture")->Owner()->AddComponent<Graphic>();

  EXPECT_TRUE(_player.Sees("Caption"));
  EXPECT_TRUE(_player.Reads("Play", "Go"));
  EXPECT_TRUE(_player.SeesNo("Faded"));
  EXPECT_STREQ(_player.Reads("Play", "Stop").message(), "'Play' reads \"Go on\", not \"Stop\"");
  EXPECT_STREQ(_player.SeesNo("Play").message(), "'Play' is still shown");
  EXPECT_STREQ(_player.Sees("Far").message(), "'Far' lies outside the screen or its list");
  EXPECT_STREQ(_player.Presses("Picture").message(), "nothing takes hits at 'Picture'");
  Root->AddComponent<Blocker>();
  EXPECT_STREQ(_player.Presses("Play").message(), "'Play' lies under a blocker");
  // The blocker is still there, so this also settles which message comes first: the object that
  // covers is named.
  Add<Graphic>(Root, {0, 0, 600, 800}, "Scrim");
  EXPECT_STREQ(_player.Presses("Play").message(), "'Play' is covered by Canvas/Scrim");
  EXPECT_THAT(_clicked, testing::IsEmpty());
}

TEST_F(Driving, APressScrollsToItsObjectAndWaitsUntilItRests) {
  ScrollView* list = Add<ScrollView>(Root, {0, 0, 300, 400}, "List");
  list->Owner()->AddComponent<RectangleClip>();
  list->SetContent(Box(list->Owner(), {0, -2600, 300, 3000}, "Rows"));
  // The content begins at -2600, so this row lies far below the screen. Once it has been scrolled
  // into view, "Middle" lies above the list, and the second press has to scroll back.
  AddButton(list->Content()->Owner(), {0, 0, 300, 100}, "Last");
  AddButton(list->Content()->Owner(), {0, 1500, 300, 100}, "Middle");
  ASSERT_TRUE(_player.Presses("Last"));
  ASSERT_TRUE(_player.Presses("Middle"));

  SceneObject* sliding = AddButton(Root, {400, 0, 20, 20}, "Sliding");
  // The button is 20 wide and travels to (500, 700) on the screen, so a press at its starting
  // place would miss it.
  Tweens::LocalPosition(sliding, {200, 300, 0}, 0.4f);
  ASSERT_TRUE(_player.Presses("Sliding"));
  EXPECT_THAT(_clicked, testing::SizeIs(3));
}

}  // namespace
}  // namespace Platform
