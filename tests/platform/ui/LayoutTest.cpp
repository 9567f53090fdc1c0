/*
 * Checks where rectangles end up from their anchors, from layout groups and from the sizes their
 * elements ask for. Most expectations are read in world coordinates through InWorld, straight
 * after a change and without a frame, because reading a place has to settle the layout first. Only
 * a new screen size is followed by a Step. List and Element build the usual setting, a column that
 * hangs from the top at y 800.
 */
#include "InterfaceTest.h"
#include "platform/objects/Instantiate.h"
#include "platform/ui/graphics/Canvases.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/LayoutGroups.h"

namespace Platform {
namespace {

class LayoutTest : public InterfaceTest {
 protected:
  // A size of -1 makes no request, which is how minimum and flexible size start out here.
  static LayoutElement* Element(Component* group, Vector2 preferred, Vector2 minimum = {-1, -1},
                                Vector2 flexible = {-1, -1}) {
    auto* element = SceneObject::Create("Element", group->Owner())->AddComponent<LayoutElement>();
    element->SetMinimumSize(minimum);
    element->SetPreferredSize(preferred);
    element->SetFlexibleSize(flexible);
    return element;
  }

  /// A list that hangs from the top of the screen and is as long as its rows.
  VerticalLayout* List() {
    auto* list = Add<VerticalLayout>(Root);
    list->Area().SetAnchors(*Anchors::Parse("TopEdge"));
    list->SetStretches(true, false);
    list->Owner()->AddComponent<SizeFitter>()->SetFits(false, true);
    return list;
  }
};

TEST_F(LayoutTest, ARectangleFollowsItsAnchorsWhenTheScreenChanges) {
  Rectangle* box = Box(Root);
  box->SetAnchors({{0.25f, 0}, {0.75f, 0}, {0, 1}});
  box->SetAnchoredPosition({10, 100});
  box->SetSizeDelta({-20, 40});
  Rectangle* inner = Box(box->Owner(), {1, 2, 3, 4});
  // Gives up the place it was made with, so it shows the place of its parent.
  inner->FillParent();
  // The anchors span 150 to 450. Offset by 10 and narrowed by 20 that gives x 160 and width 280.
  // The pivot is the upper left corner, so the box hangs from y 100 down to 60. At a screen width
  // of 1000 the span is 250 to 750.
  EXPECT_THAT(InWorld(inner), IsNear(Rect{160, 60, 280, 40}));
  EXPECT_EQ(box->LocalRect(), (Rect{0, -40, 280, 40}));
  EXPECT_EQ(box->WorldCorners()[1], Vector3(160, 100, 0));

  Screen::SetSize(1000, 800);
  Step();
  EXPECT_THAT(InWorld(inner), IsNear(Rect{260, 60, 480, 40}));
}

TEST_F(LayoutTest, WritingAPositionMovesTheAnchoredPositionAndWritingAnchorsDoesNot) {
  Rectangle* box = Box(Root, {0, 0, 100, 100});
  // A local position counts from the middle of the canvas, an anchored one from the anchor at the
  // lower left, hence (300, 400).
  box->Owner()->SetLocalPosition({0, 0, 7});
  EXPECT_EQ(box->AnchoredPosition3(), Vector3(300, 400, 7));

  box->SetAnchors(Anchors::At({1, 1}));
  // The anchored position keeps its numbers, so the box itself moves, to (600 + 300, 800 + 400). A
  // new parent does the reverse and leaves the world position alone.
  EXPECT_EQ(box->AnchoredPosition(), Vector2(300, 400));
  EXPECT_EQ(box->Owner()->Position(), Vector3(900, 1200, 7));

  box->Owner()->SetParent(Box(Root, {50, 50, 10, 10})->Owner());
  EXPECT_EQ(box->Owner()->Position(), Vector3(900, 1200, 7));
}

TEST_F(LayoutTest, ACopyIsPlacedInItsNewParentBeforeItWakes) {
  SceneObject* model = SceneObject::CreateTemplate("Model");
  model->AddComponent<Rectangle>()->SetOffsets({10, 10}, {-10, -10});
  Rectangle* inner = Box(model, {5, 5, 20, 20}, "Inner");
  // Switched off before it is copied, so the place of the copy cannot depend on anything that runs
  // on waking.
  model->SetActive(false);

  SceneObject* copy = Instantiate(model, Root);
  EXPECT_THAT(InWorld(Rectangle::Of(copy->Child(0))), IsNear(Rect{15, 15, 20, 20}));
  EXPECT_EQ(inner->Size(), Vector2(20, 20));
}

TEST_F(LayoutTest, AnchorsSurviveTheirTextForm) {
  // A third has no short decimal form, so the text must carry enough digits to give back the same
  // float.
  for (const Anchors& anchors : {Anchors(), Anchors::At({1, 0}), Anchors{{0.1f, 0}, {1.f / 3, 1}, {0, 0.25f}}}) {
    EXPECT_EQ(Anchors::Parse(anchors.ToString()), anchors);
  }
  EXPECT_FALSE(Anchors::Parse("Middle"));
  EXPECT_FALSE(Anchors::Parse("0 0 1 1"));
}

TEST_F(LayoutTest, ALineGrantsMinimumThenPreferredThenFlexibleSizes) {
  auto* row = Add<HorizontalLayout>(Root);
  row->SetPadding({10, 10, 0, 0});
  row->SetSpacing(20);
  const LayoutElement* first = Element(row, {200, 30}, {100, 0}, {1, 0});
  const LayoutElement* second = Element(row, {100, 30}, {50, 0}, {3, 1});

  // Padding and spacing take 40. At 100 the remaining 60 are below the minimum sum, so both keep
  // their minimum. At 265 there are 225: 75 over the minimum of 150, half of the 150 still wanted,
  // so each gets half of its own gap. At 540 there are 500, and the 200 beyond the preferred sizes
  // are split 1 to 3, as 50 and 150.
  const struct {
    float Width, First, Second;
  } cases[] = {{100, 100, 50}, {265, 150, 75}, {340, 200, 100}, {540, 250, 250}};
  for (const auto& [width, firstWidth, secondWidth] : cases) {
    row->Area().SetOffsets({}, {width, 100});
    // Only the second element is flexible in height and fills the 100. The first keeps 30 at the
    // top.
    EXPECT_THAT(InWorld(first), IsNear(Rect{10, 70, firstWidth, 30})) << width;
    EXPECT_THAT(InWorld(second), IsNear(Rect{30 + firstWidth, 0, secondWidth, 100})) << width;
  }
}

TEST_F(LayoutTest, EveryChangeToAListShowsInTheNextReadWithoutAFrame) {
  VerticalLayout* list = List();
  LayoutElement* rows[] = {Element(list, {0, 10}), Element(list, {0, 20}), Element(list, {0, 40}),
                           Element(list, {0, 80})};
  const SceneObject* inLast = SceneObject::Create("No rectangle", rows[3]->Owner());
  // The rows above take 70, so the last one spans 650 to 730, and the plain child sits in its
  // middle.
  EXPECT_EQ(inLast->Position().y, 690);

  rows[0]->Owner()->SetActive(false);
  EXPECT_EQ(inLast->Position().y, 700);
  rows[1]->SetIgnoresLayout(true);
  // Left are the rows of 40 and 80. The switched off row and the one that ignores the layout add
  // nothing.
  EXPECT_EQ(list->Area().Size().y, 120);
  rows[3]->Owner()->SetSiblingIndex(0);
  // Now at the top, the row of 80 has its middle at 800 - 40.
  EXPECT_EQ(inLast->Position().y, 760);
  rows[3]->Owner()->SetLocalPosition({0, -500, 0});
  EXPECT_EQ(inLast->Position().y, 760) << "The list takes its row back.";
  Destroy(rows[2]->Owner());
  EXPECT_THAT(InWorld(list), IsNear(Rect{0, 720, 600, 80}));
}

TEST_F(LayoutTest, TheWishOfHighestPriorityCountsWhereItSaysSomething) {
  auto* row = Add<HorizontalLayout>(Root, {0, 0, 600, 600});
  LayoutElement* weak = Element(row, {300, 70});
  auto* strong = weak->Owner()->AddComponent<LayoutElement>();
  strong->SetPreferredSize({40, -1});
  // While both have the same priority, 300 stands. With a higher priority the 40 wins, but the
  // height of -1 says nothing, so the 70 of the other element stays.
  EXPECT_EQ(weak->Area().Size(), Vector2(300, 70));
  strong->SetLayoutPriority(2);
  EXPECT_EQ(weak->Area().Size(), Vector2(40, 70));
}

TEST_F(LayoutTest, HeightsFollowWidthsThroughNestedGroups) {
  VerticalLayout* list = List();
  auto* grid = Add<GridLayout>(list->Owner());
  grid->SetCellSize({190, 50});
  grid->SetSpacing({15, 10});
  grid->SetAlignment(Alignment::Top);
  LayoutElement* lastCell = nullptr;
  for (int i = 0; i < 5; ++i) lastCell = Element(grid, {});
  auto* label = Add<Label>(list->Owner());
  label->SetFontSize(50);
  label->SetText("Seventeen wagons wait");
  // Three cells of 190 with two gaps of 15 fill the 600 exactly. Five cells need two rows, 110
  // high, so the last one is second in its row, at x 205 and y 800 - 110. The label follows with
  // one line of 60.
  EXPECT_THAT(InWorld(lastCell), IsNear(Rect{205, 690, 190, 50}));
  EXPECT_THAT(InWorld(label), IsNear(Rect{0, 630, 600, 60}));

  Screen::SetSize(420, 800);
  Step();
  // Only two columns fit into 420. They are 395 wide and centred, which leaves 12.5 on the left.
  // Three rows take 170, and the label wraps to two lines.
  EXPECT_THAT(InWorld(lastCell), IsNear(Rect{12.5f, 630, 190, 50}));
  EXPECT_THAT(InWorld(label), IsNear(Rect{0, 510, 420, 120}));
}

TEST_F(LayoutTest, AGroupBelowAPlainRowIsSettledAfterTheListThatSizesIt) {
  LayoutElement* row = Element(List(), {0, 100});
  // Its parent is a plain element without a group, so the list has to size that row before this
  // group can place the icon at the bottom.
  auto* inner = Add<HorizontalLayout>(row->Owner());
  inner->Area().FillParent();
  inner->SetAlignment(Alignment::BottomRight);
  const LayoutElement* icon = Element(inner, {30, 30});
  EXPECT_THAT(InWorld(icon), IsNear(Rect{570, 700, 30, 30}));
  row->SetPreferredSize({0, 200});
  EXPECT_THAT(InWorld(icon), IsNear(Rect{570, 600, 30, 30}));
}

TEST_F(LayoutTest, AChildThatSizesItselfGetsItsRoomInALineThatKeepsSizes) {
  VerticalLayout* list = List();
  // The list leaves heights alone, so the 70 come from the SizeFitter of the child, and the next
  // row begins below them: 800 - 70 - 30 = 700.
  list->SetSizesChildren(false);
  LayoutElement* fitted = Element(list, {10, 70});
  fitted->Owner()->AddComponent<SizeFitter>()->SetFits(false, true);
  const Rectangle* next = Box(list->Owner(), {0, 0, 10, 30});
  EXPECT_THAT(InWorld(next), IsNear(Rect{0, 700, 600, 30}));
  fitted->SetPreferredSize({10, 200});
  EXPECT_THAT(InWorld(next), IsNear(Rect{0, 570, 600, 30}));
}

TEST_F(LayoutTest, ALongListUnderAClipIsWalkedOnlyWhereItShows) {
  Root->AddComponent<RectangleClip>();
  VerticalLayout* list = List();
  for (int row = 0; row < 1000; ++row) Element(list, {10, 100})->Owner()->AddComponent<Graphic>()->SetTakesHits(true);
  // The screen now shows 50050 to 50850 of the list, which is rows 500 to 508. The count may be
  // somewhat higher, but must not grow with the length of the list.
  list->Area().SetAnchoredPosition({0, 50'050});
  Canvases& canvases = ModuleOf<Canvases>();

  EXPECT_LT(canvases.ListGraphics().size(), 20u);
  EXPECT_EQ(canvases.HitAt({300, 799}).Graphic->Owner()->SiblingIndex(), 500);
  EXPECT_EQ(canvases.HitAt({300, 1}).Graphic->Owner()->SiblingIndex(), 508);

  // A child that the layout does not place may be anywhere.
  LayoutElement* first = list->Owner()->Child(0)->GetComponent<LayoutElement>();
  first->SetIgnoresLayout(true);
  // With one child out of the layout the walk covers the 1000 rows and the graphic of the list
  // itself.
  EXPECT_EQ(canvases.ListGraphics().size(), 1001u);
}

}  // namespace
}  // namespace Platform
