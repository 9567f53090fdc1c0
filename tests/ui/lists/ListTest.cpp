/*
 * Tests lists that build elements just for the rows in sight and reuse them while scrolling: a
 * grid, and a wheel that snaps to one entry. Setup receives a count and the Number callback, which
 * writes a row's index into its name and label, so tests can find rows by name and read which
 * index they hold. Entries are 100 units high without gaps, and two units make a pixel, so a row
 * measures 50 pixels; the expected counts and drag distances follow from that.
 */
#include "harness/Fields.h"
#include "platform/input/Input.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/CanvasTest.h"
#include "ui/lists/ScrollListSnapping.h"
#include "ui/lists/ScrollingGridController.h"
#include "ui/lists/ScrollingSelector.h"

namespace Tevo::Components::UI {
namespace {

using testing::ElementsAre;

class ListTest : public CanvasTest {
 protected:
  // A preferred width of -1 sets none, while the height is fixed at 100. Entry is looked up after
  // the resource exists, and points at the template, from which the lists make their rows.
  ListTest() {
    Harness::AddResource(
        "Entry", R"({"type": "Template", "extends": "BodyLabel", "root": {"set": {"#.takesHits": true}, "components": [
      {"type": "LayoutElement", "preferred": [-1, 100]}, {"type": "ScrollingSelectorElement", "layoutElement": "#"}]}})");
    Entry = Resources::LoadTemplate("Entry")->GetComponent<UIRecycleScrollingElement>();
  }

  // Runs again when an element is reused, so it must overwrite all that it set for the former
  // index.
  static void Number(UIRecycleScrollingElement& element, int index) {
    element.Owner()->SetName(Format("Entry{0}", index));
    element.GetComponent<Label>()->SetText(TextOf(index));
  }

  // The fields are pasted behind the last one of the controller, so they are either empty or begin
  // with a comma.
  SceneObject& ShowGrid(const std::string& fields) {
    return *ShowCanvas(
                R"({"name": "List", "use": "RecycledList", "set": {"#Content.padding": [0, 0, 0, 0], "#Content.spacing": 0}, "components": [
      {"type": "ScrollListSnapping", "scrollListContents": "#Content", "scrollView": "#.", "scrollTime": 0.2},
      {"type": "ScrollingGridController", "recycleScrolling": "#.", "elementsRoot": "#Content", "emptyCellTemplate": "@Entry")" +
                fields + "}]}")
                .Child(0);
  }

  // The window is 100 units high, exactly one entry, so ten entries leave nine steps to scroll and
  // each index moves the position by 1/9.
  SceneObject& ShowWheel() {
    return *ShowCanvas(R"({"name": "Wheel", "use": "RecycledList",
      "set": {"#.anchors": "Centre", "#.size": [400, 100], "#Content.padding": [0, 0, 0, 0], "#Content.spacing": 0},
      "components": [{"type": "ScrollingSelector", "scrollView": "#.", "recycleScrolling": "#.", "elementsRoot": "#Content",
                      "entryTemplate": "@Entry", "selectedElementFrame": "#.", "snapVelocityThreshold": 50}]})")
                .Child(0);
  }

  Handle<UIRecycleScrollingElement> Entry;
};

TEST_F(ListTest, OnlyTheRowsInSightExistAndScrollingReusesThem) {
  SceneObject& list = ShowGrid("");
  list.GetComponent<ScrollingGridController>()->Setup(300, Entry, Number);
  Step();
  EXPECT_TRUE(Shows("Entry18"));
  const std::size_t made = list.GetComponentsInChildren<Label>(Inactive::Include).size();
  // The screen is 1920 units high and shows 19.2 rows, so the twentieth is cut but needed.
  EXPECT_EQ(made, 20u);

  const auto& slots = list.GetComponent<UIRecycleScrolling>()->RecycleScrollingSlots();
  EXPECT_EQ(slots[200]->Name(), "RecycleSlot - Item 200");
  list.GetComponent<ScrollListSnapping>()->ScrollToElement(*Rectangle::Of(slots[200]->Owner()));
  // The scroll takes 0.2 seconds, so 0.3 see it finished.
  StepSeconds(.3);
  EXPECT_NEAR(MiddleOf(*slots[200]->Element->Owner()).y, 480, 1);
  EXPECT_TRUE(Player.Reads("Entry200", "200"));
  // With row 200 in the middle, 910 units are left on either side: nine rows and a part of a
  // tenth. That makes 21, one more than at the top.
  EXPECT_LE(list.GetComponentsInChildren<Label>(Inactive::Include).size(), made + 1);

  list.GetComponent<ScrollingGridController>()->Setup(2, Entry, Number);
  StepSeconds(1);
  EXPECT_EQ(list.GetComponentsInChildren<Label>().size(), 2u);
  // Screen y grows upwards, so the first row has the larger value.
  EXPECT_GT(MiddleOf(*slots[0]->Owner()).y, MiddleOf(*slots[1]->Owner()).y);
}

TEST_F(ListTest, ARemovedSlotLeavesTheOthersTheirIndicesAndEmptiedSlotsFillAgain) {
  SceneObject& object = ShowGrid("");
  UIRecycleScrolling& list = *object.GetComponent<UIRecycleScrolling>();
  object.GetComponent<ScrollingGridController>()->Setup(4, Entry, Number);
  Step();
  list.RemoveSpecificSlot(1);
  list.CleanupElements(false);
  EXPECT_FALSE(Shows("Entry0"));

  // Refills the emptied slots. "023" shows that slot 1 is gone and that its neighbours weren't
  // renumbered to "012".
  list.UpdateRecycleScrolling();
  std::string shown;
  for (const Handle<Label>& label : object.GetComponentsInChildren<Label>()) shown += label->Text();
  EXPECT_EQ(shown, "023");
}

TEST_F(ListTest, ARowThatIsFreedWhileItIsBuiltStaysHidden) {
  SceneObject& object = ShowGrid("");
  ScrollingGridController& grid = *object.GetComponent<ScrollingGridController>();
  // Frees the slots from within the callback, while the row it was called for is still being set
  // up.
  grid.Setup(4, Entry, [&](UIRecycleScrollingElement& element, int index) {
    Number(element, index);
    grid.CleanupSlots();
  });
  Step();
  EXPECT_TRUE(object.GetComponentsInChildren<Label>().empty());
}

TEST_F(ListTest, RowsAreMadeAnewWhenTheListThatFirstShowedTheirKindEnds) {
  SceneObject &leaving = ShowGrid(""), &staying = ShowGrid("");
  // The order matters: the list that will be destroyed must be the first to show this kind of row.
  for (SceneObject* list : {&leaving, &staying}) {
    list->GetComponent<ScrollingGridController>()->Setup(4, Entry, Number);
    Step();
  }
  Destroy(&leaving);
  Step();
  EXPECT_EQ(staying.GetComponentsInChildren<Label>().size(), 4u);
}

TEST_F(ListTest, AGridIsFilledUpToItsRows) {
  SceneObject& list = ShowGrid(R"(, "minCellsPerRow": 5, "minRows": 3)");
  // The counts fit elements / 5 + 1 rows, at least three: 7 gives two, raised to three, and 15
  // gives four, thus 20 cells.
  for (const auto& [elements, cells] : {std::pair(7, 15u), {10, 15u}, {15, 20u}, {0, 15u}}) {
    list.GetComponent<ScrollingGridController>()->Setup(elements, Entry, Number);
    EXPECT_EQ(list.GetComponent<UIRecycleScrolling>()->RecycleScrollingSlots().size(), cells) << elements;
  }
}

TEST_F(ListTest, AWheelSettlesOnTheNearestEntry) {
  ScrollingSelector& wheel = *ShowWheel().GetComponent<ScrollingSelector>();
  std::vector<int> chosen;
  // Listens before Setup, so the result also proves that the initial choice of 3 isn't reported as
  // the user's.
  Harness::Field<DesignerEvent<int>>(wheel, "_selectedIndexChangedByUser").Add([&](int index) {
    chosen.push_back(index);
  });
  Await(wheel.Setup(10, Number, 3));
  Step();
  // Position 1 is the first entry, so index 3 of ten lies at 1 - 3/9.
  EXPECT_NEAR(wheel.ScrollView()->VerticalPosition(), 2. / 3, 1e-4);

  Input::Inject::TouchDown(0, {270, 480});
  // The finger moves up 100 pixels, which is 200 units or two entries, from 3 to 5. The repeats at
  // 580 hold it still so that the drag's speed dies down.
  for (const float y :
       {480.f, 495.f, 550.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f, 580.f}) {
    Input::Inject::TouchMove(0, {270, y});
    Step();
  }
  // Takes away what speed is left, so the release snaps by position and isn't a fling.
  wheel.ScrollView()->StopMovement();
  Input::Inject::TouchUp(0, {270, 580});
  StepSeconds(2);
  EXPECT_THAT(chosen, ElementsAre(5));
  EXPECT_NEAR(wheel.ScrollView()->VerticalPosition(), wheel.GetElementNormalizedPos(5), 1e-4);

  wheel.SelectNext();
  StepSeconds(.3);
  Press("Entry6");
  // A press on the entry already selected is reported too, hence the second 6.
  EXPECT_THAT(chosen, ElementsAre(5, 6, 6));
}

TEST_F(ListTest, ADragGoesOnAndEndsWhenItsRowIsRecycled) {
  ScrollingSelector& wheel = *ShowWheel().GetComponent<ScrollingSelector>();
  Await(wheel.Setup(10, Number, 0));
  Step();
  const Handle<UIRecycleScrollingElement> pressed =
      wheel.GetComponent<UIRecycleScrolling>()->RecycleScrollingSlots()[0]->Element;

  Input::Inject::TouchDown(0, {270, 480});
  float y = 480;
  // Moves the finger on from where it was, as y keeps the sum.
  const auto dragBy = [&](float pixels) {
    Input::Inject::TouchMove(0, {270, y += pixels});
    Step();
  };
  dragBy(0);
  dragBy(15);
  dragBy(10);
  // As when it leaves at one end, and no row enters at the other.
  pressed->Owner()->SetActive(false);
  // Read after the row is gone, so a further fall can come just from a drag that lives on without
  // it.
  const float handedOverAt = wheel.ScrollView()->VerticalPosition();
  dragBy(20);
  EXPECT_LT(wheel.ScrollView()->VerticalPosition(), handedOverAt);
  dragBy(10);
  Step(20);
  wheel.ScrollView()->StopMovement();
  Input::Inject::TouchUp(0, {270, y});
  StepSeconds(2);
  EXPECT_FALSE(wheel.ScrollView()->IsDragging());
  // The drag adds up to 55 pixels, 110 units or 1.1 entries, so 1 is the nearest.
  EXPECT_EQ(wheel.SelectedElementIndex(), 1);
  EXPECT_NEAR(wheel.ScrollView()->VerticalPosition(), wheel.GetElementNormalizedPos(1), 1e-4);
}

TEST_F(ListTest, AWheelOfOneEntryHasAPosition) {
  ScrollingSelector& wheel = *ShowWheel().GetComponent<ScrollingSelector>();
  Await(wheel.Setup(1, Number, 0));
  // With one entry there is nothing to scroll, and a division by count - 1 would be by zero; the
  // top is expected instead.
  EXPECT_EQ(wheel.GetElementNormalizedPos(0), 1);
  EXPECT_TRUE(Shows("Entry0"));
}

}  // namespace
}  // namespace Tevo::Components::UI
