/*
 * Drives the widgets with touches, frames and setters and checks what they then show or report. A
 * test describes its canvas in JSON, shows it with ShowCanvas and takes components out of it with
 * Part or by name. It then lets frames pass with Step or StepSeconds before looking at results
 * that are worked out in a frame. Listeners gather counts or words, so the number and order of
 * events can be compared in one go. On this canvas one screen pixel makes two units, which several
 * expected numbers rest on.
 */
#include "platform/input/Input.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Sprite.h"
#include "platform/rendering/Texture.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/CanvasTest.h"
#include "ui/effects/MeshEffects.h"
#include "ui/effects/Propagators.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/UIManager.h"
#include "ui/widgets/FilledSlicedImage.h"
#include "ui/widgets/LabelHelpers.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/RadioGroup.h"
#include "ui/widgets/RenderImage.h"
#include "ui/widgets/StateSwitcher.h"
#include "ui/widgets/TapAreas.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/ToggleButton.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Components::UI {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using namespace Input::Inject;

class WidgetTest : public CanvasTest {
 protected:
  // Gives the first component of this type below the canvas, which must exist; with two tabs that
  // is tab A.
  template <class T>
  static T& Part(const SceneObject& canvas) {
    return *canvas.GetComponentInChildren<T>();
  }

  /// Comes down on the object, moves through these offsets in pixels, and lifts.
  void Stroke(const SceneObject& object, std::initializer_list<Vector2> offsets) {
    // Taken once, since the object may move under the finger. Offsets count from here and not from
    // each other: {0, 12}, {0, 20} ends 20 pixels away. At least one offset is needed, as the
    // finger lifts at the last.
    const Vector2 start = MiddleOf(object);
    TouchDown(0, start);
    Step();
    for (const Vector2& offset : offsets) {
      TouchMove(0, start + offset);
      Step();
    }
    TouchUp(0, start + *std::rbegin(offsets));
    Step();
  }
};

TEST_F(WidgetTest, AButtonSinksAndClicksUnlessItIsLeftDisabledOrBlocked) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Go", "use": "SecondaryButton"})");
  TevoButton& button = Part<TevoButton>(canvas);
  const Rectangle& face = *Rectangle::Of(canvas.FindChild("Go/Face"));
  const Image& plate = Part<Image>(canvas);
  int clicks = 0;
  button.OnClick.Add([&] { ++clicks; });

  TouchDown(0, Screen::Size() / 2.f);
  StepSeconds(.1);
  EXPECT_EQ(plate.Sprite()->Name(), "PressedCreamPlate");
  EXPECT_FLOAT_EQ(face.AnchoredPosition().y, -6);
  // The blocker comes up while the finger is down, so this lift must not click. It is taken away
  // again so that the next stroke is judged on its own.
  UIManager::Instance()->InteractionBlocker()->SetActiveState(true);
  TouchUp(0, Screen::Size() / 2.f);
  Step();
  InteractionBlocker::SetIsBlocking(false);
  Stroke(*button.Owner(), {{0, 200}});
  button.SetIsDisabled(true);
  Press("Go");
  EXPECT_EQ(plate.Sprite()->Name(), "OffPlate");
  EXPECT_EQ(clicks, 0);

  button.SetIsDisabled(false);
  Press("Go");
  StepSeconds(.3);
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(plate.Sprite()->Name(), "CreamPlate");
  EXPECT_EQ(face.AnchoredPosition().y, 0);
}

TEST_F(WidgetTest, AFingerOnAButtonScrollsItsListAndClicksOnlyWhenThatHasHardlyMoved) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "List", "use": "ScrollList", "children": [
    {"name": "Above", "into": "Content", "components": [{"type": "Rectangle", "size": [0, 900]}]},
    {"name": "Row", "into": "Content", "use": "SecondaryButton", "set": {"#.size": [0, 400]}},
    {"name": "Below", "into": "Content", "components": [{"type": "Rectangle", "size": [0, 3000]}]}]})");
  int clicks = 0;
  Part<TevoButton>(canvas).OnClick.Add([&] { ++clicks; });
  // Without inertia the list stops with the finger and does not drift into the next stroke.
  Part<ScrollView>(canvas).SetHasInertia(false);
  const SceneObject& row = *Part<TevoButton>(canvas).Owner();

  Stroke(row, {{0, 12}, {0, 20}});  // 40 units.
  EXPECT_EQ(clicks, 1);
  // 60 pixels are 120 units: too far for a click, although the first stroke's 40 units still
  // passed as one.
  Stroke(row, {{0, 12}, {0, 60}});
  EXPECT_EQ(clicks, 1);
  EXPECT_LT(Part<ScrollView>(canvas).VerticalPosition(), .97f);
}

TEST_F(WidgetTest, ARadioGroupSwitchesTheOldButtonOffBeforeItReports) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Panes", "components": ["Rectangle"]},
    {"name": "Tabs", "use": "PageTabs",
     "components": [{"type": "TabController", "initializeOnAwake": true, "silentInitialize": true, "displayRoot": "#Panes",
                     "chacheNonCurrentDisplays": true, "tabDisplayTemplates": ["@Chip", "@Badge"]}],
     "children": [{"name": "A", "use": "PageTab"}, {"name": "B", "use": "PageTab"}]})");
  std::vector<std::string> heard;
  for (const Handle<ToggleButton>& tab : canvas.GetComponentsInChildren<ToggleButton>()) {
    tab->OnToggledOn.Add([&, tab] { heard.push_back(tab->Name() + " on"); });
    tab->OnToggledOff.Add([&, tab] { heard.push_back(tab->Name() + " off"); });
  }
  Part<RadioGroup>(canvas).OnIndexChosen.Add([&](int index) { heard.push_back(std::to_string(index)); });

  // A is on from the start, so pressing it reports nothing, and neither does the second press of
  // B. The one real change gives the old button's off, the index, then the new button's on.
  for (const char* tab : {"A", "B", "B"}) Press(tab);
  EXPECT_THAT(heard, ElementsAre("A off", "1", "B on"));
  StepSeconds(.2);
  EXPECT_TRUE(Shows("B/On") && !Shows("A/On"));
  Press("A");
  const SceneObject& panes = *canvas.FindChild("Panes");
  EXPECT_EQ(panes.ChildCount(), 2) << "The first pane is used again.";
  EXPECT_TRUE(panes.Child(0)->IsActive() && !panes.Child(1)->IsActive());
}

TEST_F(WidgetTest, AGroupThatIsSetUpWronglySaysSoAndDoesWhatItCan) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Tabs", "use": "PageTabs",
    "children": [{"name": "A", "use": "PageTab"}, {"name": "B", "use": "PageTab", "active": false}]})");
  RadioGroup& group = Part<RadioGroup>(canvas);
  group.Initialize(false, 0);
  EXPECT_FALSE(group.IsInitialized());

  canvas.FindChild("Tabs/B")->SetActive(true);
  // Two buttons have the places 0 and 1, so 2 is out of range and the first is switched on.
  group.Initialize(false, 2);
  EXPECT_TRUE(Part<ToggleButton>(canvas).ToggleState());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("at least two"), HasSubstr("Enabling first as fallback")));
}

TEST_F(WidgetTest, ASwitchTellsATapFromCodeAndMayBeSwitchedBackByAListener) {
  auto& toggle = Part<ToggleButton>(ShowCanvas(R"({"name": "Music", "use": "Switch"})"));
  std::string heard;
  toggle.OnToggledOn.Add([&] { heard += "on "; });
  toggle.OnToggledOff.Add([&] { heard += "off "; });
  toggle.OnTapped.Add([&] { heard += "tap "; });
  toggle.SetToggleState(true);
  Press("Music");
  // The switch goes back from inside its own on event. The last press is therefore heard as "on"
  // and "off" before "tap", which comes last.
  toggle.OnToggledOn.Add([&] { toggle.SilentToggle(false); });
  Press("Music");
  EXPECT_EQ(heard, "on off tap on off tap ");
}

TEST_F(WidgetTest, ARenderImageKeepsItsTextureWhileOneSideFitsAndTakesItsDrawingToAnotherCamera) {
  const SceneObject& canvas = ShowCanvas(R"(
    {"name": "First", "components": ["Camera"]}, {"name": "Second", "components": ["Camera"]}, {"name": "Model", "use": "Dais"},
    {"name": "Picture", "components": [{"type": "Rectangle", "anchors": "Centre", "size": [200, 100]},
                                       {"type": "RenderImage", "camera": "#First", "target": "#Model"}]})");
  RenderImage& image = Part<RenderImage>(canvas);
  // The texture starts 200 by 100. At 300 by 100 the height still fits, so it is kept; at 300 by
  // 160 neither side fits and a new one of width 300 is made.
  for (const auto& [size, width] : {std::pair(Vector2(300, 100), 200), {Vector2(300, 160), 300}}) {
    image.Area().SetSizeDelta(size);
    image.SetDirty();
    Step();
    EXPECT_EQ(image.MainTexture()->Width(), width);
  }

  const auto cameras = canvas.GetComponentsInChildren<Camera>();
  // Moving to another camera must take the command list off the old one, or that camera would go
  // on drawing.
  image.SetCamera(cameras[1]);
  EXPECT_TRUE(cameras[0]->CommandLists().empty());
  EXPECT_EQ(cameras[1]->CommandLists().size(), 1u);
  image.SetEnabled(false);
  EXPECT_TRUE(cameras[1]->CommandLists().empty());
  EXPECT_FALSE(image.MainTexture());
}

TEST_F(WidgetTest, ATipClosesOnATapOutsideItOnly) {
  const SceneObject& canvas = ShowCanvas(
      R"(
    {"name": "Tip", "use": "Tip", "set": {"#Label.text": "Words"}, "on": {"onClick": [["#.", "SetActive", false]]}},
    {"name": "Elsewhere", "components": ["Rectangle"]})");
  Press("Tip");
  EXPECT_TRUE(Shows("Tip"));
  Stroke(*canvas.FindChild("Elsewhere"), {{0, 0}});
  EXPECT_FALSE(Shows("Tip"));
}

TEST_F(WidgetTest, RecordedStatesComeBackWithTheirLayoutColourAndOrder) {
  SceneObject& canvas = ShowCanvas(R"({"name": "Sign", "use": "Icon"}, {"name": "Other", "use": "Icon"})");
  SceneObject& sign = *canvas.FindChild("Sign");
  StateSwitcher& switcher = *canvas.AddComponent<StateSwitcher>();
  // The target must be known before a state is added, because AddState records how the targets
  // look at that moment.
  switcher.AddTarget(sign);
  switcher.AddState("Plain");
  sign.GetComponent<Image>()->SetColor(Colors::Black);
  Rectangle::Of(&sign)->SetSizeDelta({10, 20});
  sign.SetSiblingIndex(1);
  const StateSwitcher::State small = switcher.AddState("Small");

  switcher.SwitchState("Plain");
  EXPECT_EQ(sign.SiblingIndex(), 0);
  switcher.SwitchStateUsingID(small.StateID);
  EXPECT_EQ(Rectangle::Of(&sign)->Size(), Vector2(10, 20));
  // Deleting the state that is shown falls back to the remaining one, so the white of "Plain"
  // returns.
  switcher.DeleteState(small);
  EXPECT_EQ(sign.GetComponent<Image>()->Color(), Colors::White);
}

TEST_F(WidgetTest, ABarAnimatesForAShareOfItsFullTime) {
  const SceneObject& canvas =
      ShowCanvas(R"({"name": "Bar", "use": "Bar", "set": {"#.value": 0.2, "#.updateVisualsOnValueChanged": true}})");
  ProgressBar& bar = Part<ProgressBar>(canvas);
  const Image& fill = Part<FilledSlicedImage>(canvas);
  int ends = 0;
  bar.OnDoneAnimating.Add([&] { ++ends; });

  // From 0.2 to 0.7 is half the bar, 0.25 s. Five frames of 0.02 s are 0.4 of that, so the fill
  // stands at 0.2 + 0.4 * 0.5 = 0.4. Twelve frames make 0.24 s, and the thirteenth ends it.
  bar.SetValue(.7f);
  Step(5);
  EXPECT_NEAR(fill.FillAmount(), .4f, .001f);
  Step(7);
  EXPECT_EQ(ends, 0) << "Half the bar takes 0.25 s.";
  Step();
  EXPECT_EQ(ends, 1);
  bar.SetValueNormalized(1.5f);
  bar.UpdateVisuals(true);
  EXPECT_EQ(fill.FillAmount(), 1);
  EXPECT_EQ(ends, 2);
}

TEST_F(WidgetTest, AFilledSlicedImageCutsTheSliceThatHoldsItsEdge) {
  auto& image = Part<FilledSlicedImage>(ShowCanvas(R"({"name": "Fill", "components": [
    {"type": "Rectangle", "anchors": "BottomLeft", "size": [100, 40]}, "FilledSlicedImage"]})"));
  // A border of 10 on 40 pixels puts the cuts at U 0.25 and 0.75, and at x 10 and 90 in an image
  // 100 wide. An amount of 0.95 ends at x 95, halfway through the last slice: U 0.75 + 0.5 * 0.25
  // = 0.875.
  image.SetSprite(Sprite::Create(RenderTexture::Create(40, 40), {}, Vector4(10)));
  const struct {
    float Amount;
    int Origin, Columns;
    float EdgeX, EdgeU;
  } cases[] = {{.05f, 0, 1, 5, .125f},
               {.5f, 0, 2, 50, .5f},
               {.95f, 0, 3, 95, .875f},
               {.05f, 1, 1, 95, .875f},
               {.95f, 1, 3, 5, .125f}};
  for (const auto& [amount, origin, columns, edgeX, edgeU] : cases) {
    image.SetFillAmount(amount);
    image.SetFillOrigin(origin);
    Step();
    const auto& vertices = image.Mesh().Vertices;
    // A column has three rows of four vertices, hence 12. Slices beyond the edge must not be built
    // at all.
    ASSERT_EQ(std::ssize(vertices), columns * 12) << amount;
    const FlatVertex& edge = origin == 0 ? vertices.back() : vertices.front();
    EXPECT_NEAR(edge.Position.x, edgeX, 1e-3) << amount;
    EXPECT_NEAR(edge.Uv.x, edgeU, 1e-4) << amount;
  }
}

TEST_F(WidgetTest, MeshEffectsMirrorAboutTheCentreAndMixTheirGradientWithWhite) {
  const SceneObject& canvas =
      ShowCanvas(R"({"name": "Quad", "components": [{"type": "Rectangle", "anchors": "BottomLeft", "size": [100, 40]},
    "Graphic", {"type": "GradientEffect", "direction": "Vertical"}, {"type": "FlipEffect", "flip": "Both"}]})");
  const auto& vertices = Part<Graphic>(canvas).Mesh().Vertices;
  // The first corner, at (0, 0), lands at (100, 40) once both axes are mirrored. The tints of the
  // first two corners differ: 191 and 128 are about three quarters and half of 255.
  EXPECT_EQ(Vector2(vertices[0].Position), Vector2(100, 40));
  EXPECT_NEAR(vertices[0].Tint.r, 191, 1);
  EXPECT_NEAR(vertices[1].Tint.r, 128, 1);
}

TEST_F(WidgetTest, PropagatorsAndFollowersKeepOtherObjectsInStep) {
  const SceneObject& canvas = ShowCanvas(R"(
    {"name": "Driver", "components": [{"type": "AlphaPropagator", "members": ["#Fill"]}, {"type": "ScaleRotationPropagator", "members": ["#Fill"]}]},
    {"name": "Fill", "use": "Icon", "set": {"#.mode": "Filled", "#.fillAmount": 0.25}, "children": [{"name": "Tip", "components": ["Rectangle"]}],
     "components": ["CanvasGroup", {"type": "FillFollower", "fillImage": "#.", "fillTip": "#./Tip"}]})");
  // A value close to 1 snaps to 1, so an animation that ends a little short still leaves the group
  // opaque: 0.995 does, 0.985 does not.
  for (const auto& [animated, shown] : {std::pair(.985f, .985f), std::pair(.995f, 1.f)}) {
    Part<AlphaPropagator>(canvas).Alpha = animated;
    Step();
    EXPECT_EQ(Part<CanvasGroup>(canvas).Alpha, shown);
  }
  canvas.FindChild("Driver")->SetLocalScale({2, 2, 1});
  Step();
  EXPECT_EQ(canvas.FindChild("Fill")->LocalScale().x, 2);
  // A fill of 0.25 ends a quarter of the width left of the middle; -24 goes with a width of 96.
  // The position is local, so the doubled scale does not change it.
  EXPECT_FLOAT_EQ(canvas.FindChild("Fill/Tip")->LocalPosition().x, -24);
}

TEST_F(WidgetTest, TheSafeAreaIsFollowedAndMirrored) {
  const SceneObject& canvas = ShowCanvas(R"(
    {"name": "Plain", "components": [{"type": "SafeAreaAnchoring", "verticalAnchoring": "Anchor"}]},
    {"name": "Mirrored", "components": [{"type": "SafeAreaAnchoring", "verticalAnchoring": "AnchorMirrored"}]})");
  // The screen is 960 pixels high, so 40 are lost at the top, 80 units: 1920 - 80 = 1840.
  // Mirrored, the same margin is taken at the bottom too, which leaves 1760. The 10 pixels at the
  // side do not count, as just the vertical anchoring is set.
  Screen::SetSafeArea({10, 0, 530, 920});
  Step();
  EXPECT_NEAR(Rectangle::Of(canvas.FindChild("Plain"))->Size().y, 1840, .01);
  EXPECT_NEAR(Rectangle::Of(canvas.FindChild("Mirrored"))->Size().y, 1760, .01);
  EXPECT_NEAR(Rectangle::Of(canvas.FindChild("Mirrored"))->Size().x, 1080, .01);
}

TEST_F(WidgetTest, ACountingNumberKeepsOneSizeForEachLengthAndGrowsBack) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Score", "use": "HeadingLabel",
    "set": {"#.anchors": "Centre", "#.size": [120, 60], "#.wraps": false, "#.smallestSize": 10},
    "components": [{"type": "RichTextAutoSizeHelper", "text": "#.", "updateType": "NumberChange"}]})");
  std::vector<float> sizes;
  for (const char* number : {"9", "11111", "88888", "7"}) {
    Part<RichTextAutoSizeHelper>(canvas).SetText(number);
    sizes.push_back(Part<Label>(canvas).FontSize());
  }
  // Five eights take the size found for five ones, though digits may differ in width, so a running
  // number does not jitter. A shorter number may grow back to 50.
  EXPECT_THAT(sizes, ElementsAre(50, testing::Lt(50), sizes[1], 50));
}

TEST_F(WidgetTest, ACopiedTextFollowsItsOriginalOnlyWhenItIsDynamic) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Original", "use": "BodyLabel", "set": {"#.text": "One"}},
    {"name": "Once", "use": "BodyLabel", "components": [{"type": "CopyTextWidget", "referenceText": "#Original"}]},
    {"name": "Always", "use": "BodyLabel", "components": [{"type": "CopyTextWidget", "referenceText": "#Original", "dynamic": true}]})");
  Step();
  canvas.FindChild("Original")->GetComponent<Label>()->SetText("Two");
  Step();
  EXPECT_EQ(canvas.FindChild("Once")->GetComponent<Label>()->Text(), "One");
  EXPECT_EQ(canvas.FindChild("Always")->GetComponent<Label>()->Text(), "Two");
}

TEST_F(WidgetTest, ACountdownIsTintedInItsLastHourAndReturnsToTheColoursItWasGiven) {
  const SceneObject& canvas = ShowCanvas(R"({"name": "Left", "use": "CountdownChip"})");
  auto& countdown = Part<Vaskor::UITimeIndicator>(canvas);
  const auto textColorAt = [&](double hours) {
    countdown.SetTime(TimeSpan::FromHours(hours));
    return Part<Label>(canvas).Color();
  };
  const Color usual = textColorAt(3), tint = textColorAt(.5);
  EXPECT_NE(tint, usual);
  // The second colour is the text's. Given while the tint is on, it must wait: at 0.4 h the tint
  // stays, and at 2 h the red shows instead of the old usual colour.
  countdown.SetColor(Colors::White, Colors::Red);
  EXPECT_EQ(textColorAt(.4), tint);
  EXPECT_EQ(textColorAt(2), Colors::Red);
}

TEST_F(WidgetTest, ANewFadingTextReplacesTheOldOneAndItsCallback) {
  const SceneObject& canvas =
      ShowCanvas(R"({"name": "Hint", "use": "WorldLabel", "components": [{"type": "FadingText", "label": "#."}]})");
  std::string faded;
  for (const std::string text : {"first", "second"}) {
    Part<FadingText>(canvas).ShowText(text, .5f, .5f, [&faded, text] { faded += text; });
    EXPECT_EQ(Part<Label>(canvas).Color().a, 1);
    // "first" would end after 1 s but is replaced at 0.8 s, so its callback is dropped. "second"
    // has had 1.1 s by the time of the check.
    StepSeconds(.8);
  }
  StepSeconds(.3);
  EXPECT_EQ(faded, "second");
  EXPECT_EQ(Part<Label>(canvas).Color().a, 0);
}

TEST_F(WidgetTest, LinksAndMasksTellWhereTheyWereTapped) {
  const SceneObject& canvas = ShowCanvas(R"(
    {"name": "Mask", "components": ["HitBox", {"type": "UIMask", "mask": "#Hole"}], "children": [{"name": "Hole", "use": "Icon", "set": {"#.offset": [0, 400]}}]},
    {"name": "Terms", "use": "BodyLabel", "components": ["RichTextClickLink"],
     "set": {"#.anchors": "Top", "#.size": [600, 80], "#.takesHits": true, "#.text": "<link=terms>Terms of use</link>"}})");
  std::vector<std::string> heard;
  Part<UIMask>(canvas).OnClickedInsideMask.Add([&] { heard.push_back("inside"); });
  Part<UIMask>(canvas).OnClickedOutsideMask.Add([&] { heard.push_back("outside"); });
  Part<RichTextClickLink>(canvas).OnLinkClicked.Add([&](const std::string& id) { heard.push_back(id); });
  // The hole sits 400 units above the mask's middle, so touching that middle counts as outside.
  // "Terms" takes its hit itself, and the mask reports nothing for it.
  for (const char* name : {"Mask/Hole", "Mask", "Terms"}) Stroke(*canvas.FindChild(name), {{0, 0}});
  EXPECT_THAT(heard, ElementsAre("inside", "outside", "terms"));
}

}  // namespace
}  // namespace Tevo::Components::UI
