/*
 * Sends touches, hovering, scrolling and keys through the interface and checks what widgets make
 * of them. Spies and noted buttons append to a shared string, and Notes returns it and empties it,
 * so an expectation covers what came since the last reading. The touch helpers run a frame per
 * call; where a test injects directly, several inputs fall into one frame on purpose. Fields that
 * have no setter in use here are filled by name through SetField before the first touch.
 */
#include "InterfaceTest.h"
#include "platform/loop/Time.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/LayoutGroups.h"
#include "platform/ui/pointers/PointerRelay.h"
#include "platform/ui/widgets/Blocker.h"
#include "platform/ui/widgets/Buttons.h"
#include "platform/ui/widgets/DropDown.h"
#include "platform/ui/widgets/ScrollView.h"
#include "platform/ui/widgets/Slider.h"
#include "platform/ui/widgets/TextField.h"

namespace Platform {
namespace {

using enum PointerEventKind;
using testing::ElementsAre;
using Kind = PointerEventKind;

class PointerTest : public InterfaceTest {
 protected:
  /// A box that notes the events of these kinds, as "name kind".
  SceneObject* Spy(SceneObject* parent, Rect place, std::string name, std::initializer_list<Kind> kinds) {
    auto* relay = Add<PointerRelay>(parent, place, name);
    for (const Kind kind : kinds) {
      // The name comes from the registered enum, so the notes match its member names.
      const std::string kindName(TypeOf<Kind>().FindMember(static_cast<int>(kind))->Name);
      relay->AddEntry(kind).Callback.Add([this, note = name + " " + kindName] { Note(note); });
    }
    return relay->Owner();
  }
  SceneObject* Spy(SceneObject* parent, Rect place, std::string name) {
    return Spy(parent, place, name, {Enter, Exit, Kind::Down, Kind::Up, Click, BeginDrag, Drag, EndDrag});
  }

  Button* NotedButton(SceneObject* parent, Rect place, std::string name) {
    auto* button = Add<Button>(parent, place);
    button->OnClick.Add([this, name] { Note(name); });
    return button;
  }

  /// A clipping view whose content starts at its top left.
  static ScrollView* View(SceneObject* parent, Rect place, Vector2 contentSize) {
    auto* view = Add<ScrollView>(parent, place);
    view->Owner()->AddComponent<RectangleClip>();
    Rectangle* content = Box(view->Owner());
    content->SetAnchors(Anchors::At({0, 1}));
    content->SetSizeDelta(contentSize);
    view->SetContent(content);
    // Only one direction is on: sideways if the content is wider than the view, otherwise up and
    // down.
    view->SetDirections(contentSize.x > place.Width, contentSize.x <= place.Width);
    return view;
  }

  /// Moves 10 pixels to begin the drag and then by `way`, and rests before it lifts.
  void DragSlowly(Vector2 from, Vector2 way) {
    const Vector2 start = from + glm::normalize(way) * 10.f;
    Down(from);
    Move(start);
    Move(start + way);
    // The rest lets the speed die away, so the view stays where the finger left it instead of
    // coasting.
    Step(30);
    Up(start + way);
  }

  void Note(const std::string& note) { _notes += (_notes.empty() ? "" : ", ") + note; }
  std::string Notes() { return std::exchange(_notes, ""); }

 private:
  std::string _notes;
};

TEST_F(PointerTest, OneFingersEventsComeInOrderAndNothingBehindGetsThem) {
  Spy(Root, {0, 0, 600, 800}, "behind");
  Spy(Root, {0, 0, 200, 200}, "a");
  Down({50, 50});
  // Three pixels are too few to begin a drag, so nothing is noted. The later 40 do begin one.
  Move({53, 50});
  EXPECT_EQ(Notes(), "a Enter, a Down");
  Move({90, 50});
  Up({90, 50});
  // The click still comes although there was a drag, because the finger lifts over the same
  // object. EndDrag follows the click, and Exit comes last.
  EXPECT_EQ(Notes(), "a BeginDrag, a Drag, a Up, a Click, a EndDrag, a Exit");

  Down({50, 50});
  // The finger lifts over the object behind, so that one is entered and left, but the drag stays
  // with the one that was pressed and nobody gets a click.
  Up({300, 50});
  EXPECT_EQ(Notes(), "a Enter, a Down, a Exit, behind Enter, a BeginDrag, a Drag, a Up, a EndDrag, behind Exit");
}

TEST_F(PointerTest, EachKindGoesToTheNearestAncestorThatListensToIt) {
  SceneObject* outer = Spy(Root, {0, 0, 600, 800}, "outer");
  SceneObject* inner = Spy(outer, {0, 0, 200, 200}, "inner", {Click});
  // Has no relay of its own. The finger hits this graphic, and each event looks upwards for a
  // listener from there.
  Add<Graphic>(inner, {0, 0, 100, 100});
  Tap({50, 50});
  EXPECT_EQ(Notes(), "outer Enter, outer Down, outer Up, inner Click, outer Exit");
}

TEST_F(PointerTest, HitsDoNotDependOnWhatShows) {
  NotedButton(Root, {0, 0, 600, 800}, "ground");
  Button* button = NotedButton(Root, {100, 100, 100, 100}, "button");
  auto* group = button->Owner()->AddComponent<CanvasGroup>();
  group->Alpha = 0;
  Add<Graphic>(Root, {0, 0, 600, 800})->SetTakesHits(false);
  SetField(button->GetComponent<Graphic>(), "_touchMargin", 20.f);
  // Lies 15 left of the button, within its margin of 20. Neither the alpha of 0 nor the graphic on
  // top that takes no hits may stop it.
  Tap({85, 150});
  // A group that is not interactable still takes the tap, so neither button notes it. Only without
  // hits does the tap reach the ground.
  group->IsInteractable = false;
  Tap({150, 150});
  group->TakesHits = false;
  Tap({150, 150});
  EXPECT_EQ(Notes(), "button, ground");
}

TEST_F(PointerTest, FingersAreFollowedApartAndKnowWhetherTheyAreOverTheInterface) {
  NotedButton(Root, {0, 0, 100, 100}, "left");
  NotedButton(Root, {200, 0, 100, 100}, "right");
  Down({50, 50}, 4);
  Down({250, 50}, 7);
  Down({400, 400}, 9);
  EXPECT_TRUE(Input::IsOverInterface(7));
  EXPECT_FALSE(Input::IsOverInterface(9));
  Up({250, 50}, 7);
  // This finger went down on empty ground, so lifting it over a button is no click there.
  Up({50, 50}, 9);
  Up({50, 50}, 4);
  EXPECT_EQ(Notes(), "right, left");
}

TEST_F(PointerTest, ABlockerThatComesUpDropsTheClickButNotTheToggle) {
  const Button* button = NotedButton(Root, {0, 0, 100, 100}, "button");
  const auto* toggle = Add<Toggle>(Root, {200, 0, 100, 100});
  Down({50, 50}, 0);
  Down({250, 50}, 1);
  EXPECT_TRUE(button->IsPressed());
  // Comes up while both fingers are down. The press on the button is dropped, while the toggle
  // still switches when its finger lifts.
  SceneObject* blocker = SceneObject::Create("Blocker")->AddComponent<Blocker>()->Owner();
  Up({51, 50}, 0);
  Up({251, 50}, 1);
  EXPECT_FALSE(button->IsPressed());
  EXPECT_TRUE(toggle->IsOn());

  Tap({250, 50});
  Down({400, 400});
  // There is nothing at this spot, but while a blocker is up the whole screen counts as interface.
  EXPECT_TRUE(Input::IsOverInterface(0));
  Up({400, 400});
  EXPECT_TRUE(toggle->IsOn());
  EXPECT_EQ(Notes(), "");
  blocker->SetActive(false);
  Tap({50, 50});
  EXPECT_EQ(Notes(), "button");
}

TEST_F(PointerTest, ACancelledTouchActsOnNothing) {
  auto* toggle = Add<Toggle>(Root, {0, 0, 100, 100});
  toggle->OnValueChanged.Add([this] { Note("toggled"); });
  NotedButton(Root, {200, 0, 100, 100}, "button");
  Down({50, 50}, 0);
  Down({250, 50}, 1);
  // Ends the touches without lifting them, so neither the button nor the toggle may act.
  Input::Inject::ReleaseAll();
  Step(2);
  toggle->SetOnSilently(true);
  EXPECT_EQ(Notes(), "");
}

TEST_F(PointerTest, AListenerMayDestroyTheWholeCanvasAtAnyEvent) {
  for (const Kind kind : {Enter, Kind::Down, BeginDrag, Drag, Kind::Up, Click, EndDrag, Exit}) {
    const Handle<SceneObject> canvas = SceneObject::Create("Doomed")->AddComponent<Canvas>()->Owner();
    // Added after the entries of the spy, so the event is noted before the canvas goes. The notes
    // must end with this kind: nothing may arrive once the canvas is destroyed.
    Spy(canvas, {0, 0, 2000, 2000}, "a")->GetComponent<PointerRelay>()->AddEntry(kind).Callback.Add([canvas] {
      Destroy(canvas);
    });
    Down({50, 50});
    Move({90, 50});
    Up({90, 50});
    EXPECT_FALSE(canvas);
    EXPECT_THAT(Notes(), testing::EndsWith(std::string(TypeOf<Kind>().FindMember(static_cast<int>(kind))->Name)));
  }
}

TEST_F(PointerTest, ClickDragAndScrollFindTheirWayThroughNestedWidgets) {
  const ScrollView* shelf = View(Root, {0, 600, 600, 200}, {1600, 200});
  ScrollView* page = View(Root, {0, 0, 600, 600}, {600, 1600});
  // The page shows the top 600 of 1600, so its content begins at -1000 and the card appears at y
  // 200 to 400.
  const Button* button = NotedButton(page->Content()->Owner(), {0, 1200, 500, 200}, "card");
  const auto* slider = Add<Slider>(page->Content()->Owner(), {100, 1100, 400, 50});

  Down({300, 300});
  Up({303, 304});
  EXPECT_EQ(Notes(), "card") << "A shaky tap is a tap.";

  DragSlowly({300, 700}, {-100, 0});
  // The content is 1000 wider than the view, so 100 pixels are a tenth of the way.
  EXPECT_NEAR(shelf->NormalizedPosition().x, 0.1f, 1e-4f);

  Down({300, 300});
  // Twelve pixels are enough to turn the press into a drag of the page, and the button lets go.
  Move({300, 312});
  EXPECT_FALSE(button->IsPressed());
  Move({300, 410});
  Step(30);
  Up({300, 410});
  // The finger went 110, of which the first 10 only begin the drag. The other 100 of 1000 lower
  // the position from 1 to 0.9.
  EXPECT_NEAR(page->VerticalPosition(), 0.9f, 1e-4f);

  // The page has moved up by 100, so the slider now lies at y 200 to 250, with x from 100 to 500:
  // (200 - 100) / 400 = 0.25.
  Down({200, 225});
  EXPECT_FLOAT_EQ(slider->Value(), 0.25f);
  // Far above the slider, but only x counts: 101 / 400 = 0.2525. The page must not scroll with it.
  Up({201, 500});
  EXPECT_FLOAT_EQ(slider->Value(), 0.2525f);

  Input::Inject::Hover({300, 400});
  Input::Inject::Scroll({0, -2});
  Step();
  // The two notches move the content by 320 of 1000, down from 0.9. That also shows that the drag
  // on the slider left the page alone.
  EXPECT_NEAR(page->VerticalPosition(), 0.58f, 1e-4f);
  // The card now reaches from 620 to 820, so it would lie under this point if the page did not
  // clip it at 600.
  Tap({300, 700});
  EXPECT_EQ(Notes(), "") << "Neither the drags nor a tap on the part that is clipped away are clicks.";
}

TEST_F(PointerTest, AListIsLetGoThoughTheRowThatPassedTheDragOnWasSwitchedOff) {
  ScrollView* list = View(Root, {0, 0, 600, 600}, {600, 1600});
  auto* row = Add<PointerRelay>(list->Content()->Owner(), {0, 1200, 600, 200});
  // The row takes the drag events itself and hands only the beginning and the end on to the list.
  row->AddEntry(BeginDrag).Callback.Add([list](const PointerEvent& event) { list->HandleBeginDrag(event); });
  row->AddEntry(EndDrag).Callback.Add([list](const PointerEvent& event) { list->HandleEndDrag(event); });
  Down({300, 300});
  Move({300, 350});
  ASSERT_TRUE(list->IsDragging());
  row->SetEnabled(false);
  // The switched off row no longer passes on the end, so the list has to notice the lift by
  // itself.
  Up({300, 350});
  EXPECT_FALSE(list->IsDragging());
}

TEST_F(PointerTest, AFlungListCoastsUntilItIsCaughtAndSpringsBackFromItsEnd) {
  ScrollView* view = View(Root, {0, 0, 600, 600}, {600, 5600});
  Step();
  int changes = 0;
  view->OnValueChanged.Add([&] { ++changes; });
  Down({300, 100});
  // Moves by 20 in each frame. The expected speed of 1000 a second corresponds to 50 frames a
  // second.
  for (int i = 1; i <= 10; ++i) Move({300, 100 + 20 * i});
  EXPECT_NEAR(view->Velocity().y, 1000, 20);
  Up({300, 320});
  changes = 0;
  Step(10);
  // A coasting list reports one change per frame. The tap that follows catches it, and the count
  // must stand still from then on.
  EXPECT_EQ(changes, 10);
  EXPECT_NEAR(view->Velocity().y, 600, 30);
  Tap({300, 300});
  Step(5);
  EXPECT_EQ(changes, 10);

  view->SetVerticalPosition(0);
  EXPECT_EQ(changes, 11);
  EXPECT_NEAR(InWorld(view->Content()).Y, 0, 0.01f);
  DragSlowly({300, 100}, {0, 400});
  // Pulled 400 past its end, the content follows only part of the way.
  EXPECT_THAT(InWorld(view->Content()).Y, testing::AllOf(testing::Gt(50), testing::Lt(200)));
  Step(50);
  EXPECT_NEAR(InWorld(view->Content()).Y, 0, 0.01f);
  EXPECT_EQ(view->Velocity(), Vector2());

  view->SetVerticalPosition(1);
  // Three inputs without a Step between them, so the whole flick reaches the view in a single
  // frame.
  Input::Inject::TouchDown(0, {300, 100});
  Input::Inject::TouchMove(0, {300, 200});
  Input::Inject::TouchUp(0, {300, 400});
  Step(2);
  // The way is 300 less the 10 that begin the drag, so the top edge goes from 600 to about 890
  // before it coasts on.
  EXPECT_GT(InWorld(view->Content()).YMax(), 890) << "A flick within one frame is lost.";
  EXPECT_GT(view->Velocity().y, 1000);
}

TEST_F(PointerTest, ContentThatFitsStaysAtTheTop) {
  ScrollView* view = View(Root, {0, 0, 600, 600}, {600, 600});
  view->SetIsElastic(false);
  view->SetVerticalPosition(0.3f);
  // There is no way to scroll, so a position has no meaning here, and even one that is not a
  // number must leave the view at the top.
  view->SetVerticalPosition(std::nanf(""));
  DragSlowly({300, 100}, {0, 100});
  EXPECT_EQ(view->NormalizedPosition(), Vector2(0, 1));
  EXPECT_THAT(InWorld(view->Content()), IsNear(Rect{0, 0, 600, 600}));
}

TEST_F(PointerTest, ASliderRoundsClampsAndMovesItsKnob) {
  auto* slider = Add<Slider>(Root, {100, 0, 400, 50});
  // Its middle lies on the left end of the slider, the place for the lowest value.
  Rectangle* knob = Box(slider->Owner(), {-10, 0, 20, 50});
  SetField(slider, "_knob", Handle(knob));
  slider->SetRange(0, 4);
  slider->SetWholeNumbers(true);
  std::vector<float> values;
  slider->OnValueChanged.Add([&](float value) { values.push_back(value); });
  Down({210, 25});
  // The touch gives 110 / 400 * 4 = 1.1, rounded to 1, so the middle of the knob goes to 200.
  EXPECT_THAT(InWorld(knob), IsNear(Rect{190, 0, 20, 50}));
  // Gives 1.3, which rounds to 1 again and is not reported. The lift gives 4.9 and is held at 4,
  // and the tap on the disabled slider would have given 2.
  Move({230, 25});
  Up({590, 300});
  slider->SetInteractable(false);
  Tap({300, 25});
  EXPECT_THAT(values, ElementsAre(1, 4));
}

TEST_F(PointerTest, ADropDownOpensInFrontAndClosesOnAChoiceOrBesideIt) {
  auto* dropDown = Add<DropDown>(Root, {0, 700, 200, 100});
  // Comes later and lies where the list opens, so it would take the taps if the open list did not
  // come in front.
  NotedButton(Root, {0, 0, 600, 700}, "later sibling");
  auto* list = Add<VerticalLayout>(dropDown->Owner(), {0, -300, 200, 300});
  list->SetSizesChildren(false);
  // The one row, from which the entries for the three options have to come.
  Add<Label>(Add<Button>(list->Owner(), {0, 0, 200, 100})->Owner());
  list->Owner()->SetActive(false);
  auto* caption = Add<Label>(dropDown->Owner());
  SetField(dropDown, "_list", Handle(list->Owner()));
  SetField(dropDown, "_label", Handle(caption));
  dropDown->SetOptions({"Low", "Middle", "High"});
  dropDown->OnValueChanged.Add([this](int index) { Note(std::to_string(index)); });

  Tap({100, 750});
  // The list hangs from 700 with rows of 100, so 450 lies in the third, index 2.
  Tap({100, 450});
  EXPECT_EQ(caption->Text(), "High");
  Tap({100, 750});
  EXPECT_TRUE(dropDown->IsOpen());
  // Lies on the other button, which must not note a click: the tap only closes the list.
  Tap({400, 100});
  EXPECT_FALSE(dropDown->IsOpen());
  EXPECT_EQ(Notes(), "2");
}

TEST_F(PointerTest, ATextFieldTakesKeysOnlyBetweenItsClickAndAPressElsewhere) {
  auto* field = Add<TextField>(Root, {0, 0, 400, 100});
  field->SetLimit(4);
  field->OnEndEdit.Add([this](const std::string& text) { Note(text); });
  const auto type = [&](std::string_view text) {
    Input::Inject::Text(text);
    Step();
  };
  type("no");
  Tap({50, 50});
  // The line break is dropped, and the Backspace after it takes the whole ë, though it is two
  // bytes long. That leaves "Zo".
  type("Z\noë");
  Input::Inject::KeyPress(Key::Backspace);
  Step(2);
  Tap({50, 50});
  // The limit counts characters, not bytes, so two of the three still fit. The tap before it was
  // on the field itself and did not end the edit.
  type("яяя");
  Tap({50, 500});
  type("no");
  EXPECT_EQ(Notes(), "Zoяя");
  EXPECT_EQ(field->Text(), "Zoяя");

  Tap({50, 50});
  for (const Key key : {Key('A'), Key::Enter}) Input::Inject::KeyPress(key);
  Step();
  // While the field is being edited the letter is kept from the game, but Enter still gets
  // through.
  EXPECT_THAT(Input::KeysThatWentDown(), ElementsAre(Key::Enter));
}

TEST_F(PointerTest, ATextFieldIsEditedWhereAClickOrTheKeysPutItsCaret) {
  auto* field = Add<TextField>(Root, {0, 0, 400, 100});
  auto* label = Box(field->Owner(), {0, 0, 400, 100})->Owner()->AddComponent<Label>();
  auto* caret = Box(label->Owner())->Owner()->AddComponent<Graphic>();
  label->SetAlignment(Alignment::Left);
  SetField<Handle<Label>>(field, "_label", label);
  SetField<Handle<Graphic>>(field, "_caret", caret);
  field->SetText("wяww");
  // PlaceBefore counts from the middle of the label, which is at x 200.
  const float afterSecond = 200 + label->PlaceBefore(2).x;
  // Slightly right of the gap, so the caret has to snap back to it.
  Tap({afterSecond + 5, 50});
  EXPECT_FLOAT_EQ(caret->Owner()->Position().x, afterSecond);

  // Key and text arrive in the same frame, and the key acts first. Delete with "2" removes the 1
  // behind the caret and then types, so "w1ww" becomes "w2ww". At either end of the text, Left,
  // Right, Backspace and Delete do nothing, but what is typed still goes in.
  const std::tuple<Key, const char*, const char*> strokes[] = {
      {Key::Shift, "1", "wя1ww"}, {Key::Left, "", "wя1ww"},        {Key::Backspace, "", "w1ww"},
      {Key::Delete, "2", "w2ww"}, {Key::Right, "3", "w2w3w"},      {Key::Home, "", "w2w3w"},
      {Key::Left, "", "w2w3w"},   {Key::Backspace, "<", "<w2w3w"}, {Key::End, "", "<w2w3w"},
      {Key::Right, "", "<w2w3w"}, {Key::Delete, ">", "<w2w3w>"}};
  for (const auto& [key, typed, result] : strokes) {
    Input::Inject::KeyPress(key);
    Input::Inject::Text(typed);
    Step();
    EXPECT_EQ(field->Text(), result);
  }
}

TEST_F(PointerTest, AButtonsFaceSinksAndSpringsBackWhileTheGameIsPaused) {
  // With the scale at 0 the game time stands still, so the face has to move by another clock.
  Time::SetTimeScale(0);
  auto* button = Add<Button>(Root, {0, 0, 400, 100});
  Rectangle* face = Box(button->Owner());
  SetField<Handle<Rectangle>>(button, "_face", face);
  SetField(button, "_sinkDepth", 10.f);
  const auto depth = [&] { return -face->AnchoredPosition().y; };

  Down({50, 50});
  // One frame in, the face is on its way but has not reached its depth.
  EXPECT_TRUE(depth() > 0 && depth() < 10) << depth();
  Step(3);
  EXPECT_NEAR(depth(), 10, 0.01);
  Up({50, 50});
  Step(4);
  EXPECT_LT(depth(), -0.5f) << "It swings past its rest.";
  Step(5);
  // Compared exactly: the spring must end at its rest and not merely come near it.
  EXPECT_EQ(depth(), 0);

  Down({50, 50});
  // No frame runs after this, so switching the button off has to put the face back at once.
  button->Owner()->SetActive(false);
  EXPECT_EQ(depth(), 0);
}

}  // namespace
}  // namespace Platform
