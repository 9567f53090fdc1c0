/*
 * Runs views that declare their controls anew in a function on each event, and feeds them touches
 * and text. Show puts a view on the canvas with a lambda as its drawing code, and the lambda keeps
 * its state in locals of the test. A control returns its result from the call that declares it, so
 * a test steps or taps first and reads the locals afterwards.
 */
#include "InterfaceTest.h"
#include "platform/ui/immediate/ImmediateView.h"

namespace Platform {
namespace {

class ImmediateTest : public InterfaceTest {
 protected:
  struct View : ImmediateView {
    void HandleImmediateEvent(ImmediateControls& controls) override { Draw(controls); }
    std::function<void(ImmediateControls&)> Draw;
  };

  Handle<View> Show(std::function<void(ImmediateControls&)> draw) {
    auto* view = Root->AddComponent<View>();
    view->Draw = std::move(draw);
    return view;
  }

  /// Views count from the top of the screen, touches from its bottom.
  static Vector2 At(float x, float y) { return {x, 800 - y}; }
};

TEST_F(ImmediateTest, GroupsShareTheirRoomAndWrappedTextPushesWhatFollows) {
  std::vector<Rect> places;
  Show([&](ImmediateControls& controls) {
    // Draw may run more than once before the check, and only the places of the last run count.
    places.clear();
    controls.BeginArea({50, 100, 400, 300});
    controls.BeginHorizontal();
    controls.Box({}, {.Margin = {1, 1, 1, 1}}, {.Width = 64, .Height = 64});
    places.push_back(controls.LastRect());
    controls.Label("stays small");
    controls.FlexibleSpace();
    controls.Box({}, {.FixedWidth = 30, .FixedHeight = 20});
    places.push_back(controls.LastRect());
    controls.EndGroup();
    controls.Space(4);
    controls.Label("Seventeen wagons wait at the next station", {.FontSize = 25, .Wraps = true});
    places.push_back(controls.LastRect());
    controls.EndArea();
  });
  Step();
  // Places count from the corner of the area. The flexible space pushes the second box to 400 - 30
  // = 370. The row is 64 + 2 margins = 66 high, and with the space of 4 the text begins at 70,
  // where it needs two lines of 30.
  EXPECT_THAT(places, testing::ElementsAre(Rect{1, 1, 64, 64}, Rect{370, 0, 30, 20}, IsNear(Rect{0, 70, 400, 60})));
}

TEST_F(ImmediateTest, RowsOfAScrollViewArePressedAndDrawnWhereTheyHaveScrolledTo) {
  Vector2 offset(0, 250);
  std::vector<int> pressed;
  Show([&](ImmediateControls& controls) {
    controls.Skin.VerticalScrollbar.FixedWidth = 20;
    controls.BeginArea({0, 100, 400, 200});
    offset = controls.BeginScrollView(offset);
    for (int row = 0; row < 10; ++row) {
      if (controls.Button("row", {.BackgroundColor = Color(row / 10.f, 1, 0), .FixedHeight = 100}))
        pressed.push_back(row);
    }
    controls.EndScrollView();
    controls.EndArea();
  });
  // The point is 60 below the top of the view and the offset is 250, so it meets 310 in the
  // content, which is row 3. The second tap would meet row 2, but lies above the area and must
  // press nothing.
  Tap(At(200, 160));
  Tap(At(200, 60));
  // Both ends lie on row 3, at 310 and 350, yet a press that wanders 40 is expected not to count.
  Down(At(200, 160));
  Up(At(200, 200));
  EXPECT_THAT(pressed, testing::ElementsAre(3));
  const Pixels picture = Screen::Capture();
  // The pixel shows 10 + 250 = 260, so row 2, whose red is 0.2 * 255 = 51.
  EXPECT_EQ(picture.At(300, 800 - 110), Color32(51, 255, 0));
  EXPECT_EQ(picture.At(300, 800 - 90).g, 0);

  Down(At(390, 160));  // On the thumb, which is 40 long and has a way of 160.
  Move(At(390, 180));
  // The content can move 1000 - 200 = 800 over a thumb way of 160, so 20 pixels add 100 to 250.
  EXPECT_NEAR(offset.y, 350, 0.01f);
  Up(At(390, 700));
  EXPECT_EQ(offset, Vector2(0, 800));
}

TEST_F(ImmediateTest, SlidersAndTextFieldsReturnWhatThePlayerMadeOfThem) {
  float value = 1.234f;
  std::string text = "a";
  int presses = 0;
  Show([&](ImmediateControls& controls) {
    value = controls.Slider(value, 0, 5, {.FixedHeight = 50}, {.FixedWidth = 20}, {.Width = 120});
    presses += controls.Button("Search", {}, {.Width = 100, .Height = 50});
    // Lies exactly on the button, so the one tap there both presses the button and starts the
    // typing.
    text = controls.TextFieldAt(controls.LastRect(), text);
  });
  Input::Inject::Text("no");
  Step();
  Tap(At(50, 75));
  Input::Inject::Text("bc");
  Step();
  EXPECT_EQ(value, 1.234f);
  // The knob of 20 leaves a way of 100, so the value is (90 - 10) / 100 * 5 = 4.
  Tap(At(90, 25));
  Input::Inject::Text("no");
  Step();
  EXPECT_EQ(text, "abc");
  EXPECT_EQ(presses, 1);
  EXPECT_FLOAT_EQ(value, 4);
}

TEST_F(ImmediateTest, AViewMayChangeItsControlsOrCloseItselfInsideAnEvent) {
  bool showsMore = false;
  Handle<View> view;
  view = Show([&](ImmediateControls& controls) {
    // The button returns true only for the event that presses it, so the flag has to hold on to
    // it. The other controls then appear within that same event.
    showsMore |= controls.Button("More", {}, {.Width = 100, .Height = 50});
    if (!showsMore) return;
    controls.BeginHorizontal();
    if (controls.Button("Close", {}, {.Width = 100, .Height = 50})) Destroy(view);
    controls.EndGroup();
  });
  Tap(At(50, 25));
  EXPECT_TRUE(view);
  Tap(At(50, 75));
  Step();
  EXPECT_FALSE(view);
}

}  // namespace
}  // namespace Platform
