/*
 * Draws small scenes and checks the captured pixels, the generated meshes and the counts of the
 * last frame. Patch and Panel build the scenes, Step runs the frames in which graphics are rebuilt
 * and drawn, and Seen and AreaOf reduce the outcome to a short string or a number. Pixel checks
 * need a Step between a change and the capture. The hit checks use the same panels, so that what
 * lies in front to the eye is also what a finger meets.
 */
#include "InterfaceTest.h"
#include "harness/AllocationCounter.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/ui/graphics/Canvases.h"
#include "platform/ui/graphics/HoleMask.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/graphics/Outline.h"
#include "platform/ui/graphics/ScreenPoints.h"

namespace Platform {
namespace {

class DrawingTest : public InterfaceTest {
 protected:
  static Graphic* Patch(SceneObject* parent, Rect place, Color color) {
    auto* patch = Add<Graphic>(parent, place);
    patch->SetColor(color);
    return patch;
  }

  /// A panel far from the others, with a camera of its own.
  static Canvas* Panel(float x, float depth, bool isOrthographic) {
    // Camera and canvas are both children of the panel, so moving the panel takes them along
    // together. Clearing only depth leaves the colours of cameras drawn earlier in place. On the
    // 600 by 800 screen the reference size gives a canvas of 1200 by 1600, so one pixel is two
    // units.
    SceneObject* panel = SceneObject::Create("Panel");
    auto* camera = SceneObject::Create("Camera", panel)->AddComponent<Camera>();
    camera->Depth = depth;
    camera->Clear = CameraClear::Depth;
    camera->Orthographic = isOrthographic;
    camera->OrthographicSize = 960;
    auto* canvas = SceneObject::Create("Canvas", panel)->AddComponent<Canvas>();
    canvas->SetWorldCamera(camera);
    canvas->SetReferenceSize({1200, 1200});
    panel->SetPosition({x, 0, 0});
    return canvas;
  }

  static float AreaOf(const GraphicMesh& mesh) {
    float area = 0;
    for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
      const auto corner = [&](size_t k) { return mesh.Vertices[mesh.Indices[i + k]].Position; };
      // The cross product of two sides is twice the area of the triangle. A square of 100 by 100
      // gives two triangles of 5000 each.
      area += glm::length(glm::cross(corner(1) - corner(0), corner(2) - corner(0))) / 2;
    }
    return area;
  }

  /// "r", "g" or "b" for a pixel that is wholly so, "." for any other.
  static std::string Seen(const Pixels& picture, std::initializer_list<glm::ivec2> points) {
    std::string seen;
    for (const glm::ivec2& point : points) {
      // Alpha is left out of the comparison, while the colours must match exactly, so a blended
      // pixel becomes a dot.
      const Color color = Color(picture.At(point.x, point.y)).WithAlpha(1);
      seen += color == Colors::Red ? 'r' : color == Colors::Green ? 'g' : color == Colors::Blue ? 'b' : '.';
    }
    return seen;
  }
};

TEST_F(DrawingTest, LaterSiblingsCoverClipsCutAndGroupsFade) {
  Patch(Root, {0, 0, 600, 800}, Colors::Blue);
  Graphic* window = Patch(Root, {100, 100, 100, 100}, Colors::Green);
  window->Owner()->AddComponent<RectangleClip>();
  // Spans x from 150 to 650, but the clip on its parent ends it at 200.
  Patch(window->Owner(), {50, 0, 500, 100}, Colors::Red);
  Graphic* hidden = Patch(Root, {300, 300, 100, 100}, Colors::Green);
  hidden->SetEnabled(false);
  // The graphic is switched off, but its group still fades the child. The two halves multiply to
  // 0.25, and 0.25 * 255 is about 64.
  hidden->Owner()->AddComponent<CanvasGroup>()->Alpha = 0.5f;
  Patch(hidden->Owner(), {0, 0, 10, 10}, Colors::Red)->Owner()->AddComponent<CanvasGroup>()->Alpha = 0.5f;
  Graphic* hole = Add<HoleMask>(Root, {0, 500, 600, 300});
  hole->SetColor(Colors::Red);
  static_cast<HoleMask*>(hole)->SetHole(Box(Root, {100, 600, 100, 100}));
  Step();

  const Pixels picture = Screen::Capture();
  EXPECT_EQ(Seen(picture, {{99, 150}, {100, 150}, {150, 150}, {199, 150}, {200, 150}, {350, 350}}), "bgrrbb");
  EXPECT_NEAR(picture.At(305, 305).r, 64, 2);
  // The point (102, 602) lies within the rectangle of the hole but close to its corner, and is
  // expected to stay covered.
  EXPECT_EQ(Seen(picture, {{99, 650}, {100, 650}, {150, 650}, {102, 602}}), "rbbr");
}

TEST_F(DrawingTest, AFullScreenReachesEveryEdgeAlsoWhenItsSidesAreOdd) {
  Screen::SetSize(601, 801);
  SceneObject::Create("Screen", Root)->AddComponent<Graphic>()->SetColor(Colors::Red);
  Step();
  EXPECT_EQ(Seen(Screen::Capture(), {{0, 0}, {600, 0}, {0, 800}, {600, 800}}), "rrrr");
}

TEST_F(DrawingTest, PanelsAreDrawnAndHitInTheOrderOfTheirCameras) {
  // The front panel is made first, so the order of creation cannot explain the result; the greater
  // depth does. In pixels, the overlay covers 100, the front patch 400 / 2 = 200 and the back
  // patch 800 / 2 = 400.
  Canvas* front = Panel(10000, 12, true);
  Canvas* back = Panel(5000, 11, false);
  const Graphic* onFront = Patch(front->Owner(), {0, 0, 400, 400}, Colors::Red);
  const Graphic* onBack = Patch(back->Owner(), {0, 0, 800, 800}, Colors::Green);
  const Graphic* overlay = Patch(Root, {0, 0, 100, 100}, Colors::Blue);
  Step();
  EXPECT_EQ(front->Size(), Vector2(1200, 1600));
  EXPECT_EQ(Seen(Screen::Capture(), {{99, 99}, {100, 100}, {199, 199}, {200, 200}, {399, 399}, {400, 400}}), "brrgg.");

  const auto hitAt = [](float xy) { return ModuleOf<Canvases>().HitAt({xy, xy}).Graphic.Get(); };
  EXPECT_THAT((std::vector{hitAt(98), hitAt(198), hitAt(202), hitAt(402)}),
              testing::ElementsAre(overlay, onFront, onBack, nullptr));
  // No frame runs in between: the hit test itself has to leave out a panel whose camera is off.
  front->WorldCamera()->SetEnabled(false);
  EXPECT_EQ(hitAt(198), onBack);
}

TEST_F(DrawingTest, AViewportPointScaledByTheCanvasLiesOverItsWorldPointWhereverThePanelGoes) {
  Canvas* panel = Panel(0, 11, false);
  Graphic* popup = Patch(panel->Owner(), {0, 0, 20, 20}, Colors::Red);
  const Handle<Camera> camera = panel->WorldCamera();
  for (const float x : {0.f, 45000.f}) {
    panel->Owner()->Parent()->SetLocalPosition({x, 0, 0});
    camera->FieldOfView -= 10;
    camera->LensShift.x += 0.047f;
    const Vector2 viewport = camera->WorldToViewportPoint(camera->ScreenToWorldPoint({150, 700, 300}));
    // The viewport point is (150 / 600, 700 / 800) = (0.25, 0.875). Less a half and times 1200 by
    // 1600 that is (-300, 600), counted from the middle of the canvas. The popup is 20 units or 10
    // pixels wide, so it covers x from 145 to 155 and y from 695 to 705.
    popup->Owner()->SetLocalPosition({(viewport - 0.5f) * panel->Area().Size(), 0});
    Step();
    EXPECT_EQ(Seen(Screen::Capture(), {{143, 700}, {146, 696}, {153, 703}, {156, 700}}), ".rr.") << x;
  }
}

TEST_F(DrawingTest, SlicedBordersKeepTheirSizeUntilSpaceLacks) {
  const Handle<Sprite> sprite = Sprite::Create(Texture::Create(Pixels(100, 100)), {}, {20, 0, 60, 0});
  sprite->PixelsPerUnit = 200;
  auto* image = Add<Image>(Root);
  image->Area().SetPivot({0, 0});
  image->SetSprite(sprite);
  const auto columnsAt = [&](float width) {
    image->Area().SetSizeDelta({width, 10});
    Step();
    const std::vector<FlatVertex>& grid = image->Mesh().Vertices;
    // The vertices come column by column, four to a column, so these are the x positions of the
    // four columns.
    return Vector4(grid.at(0).Position.x, grid.at(4).Position.x, grid.at(8).Position.x, grid.at(12).Position.x);
  };
  // The borders of 20 and 60 are drawn at half size, as 10 and 30. A width of 20 cannot hold these
  // 40, so both are halved again, to 5 and 15.
  EXPECT_EQ(columnsAt(200), Vector4(0, 10, 170, 200));
  EXPECT_EQ(columnsAt(20), Vector4(0, 5, 5, 20));
  sprite->Overhang = {8, 0, 40, 0};
  // The overhang is halved too, so the outer columns move out by 4 and 20, and the borders keep
  // their 10 and 30 from there.
  EXPECT_EQ(columnsAt(200), Vector4(-4, 6, 190, 220));
  EXPECT_FLOAT_EQ(image->Mesh().Vertices[8].Uv.x, 0.4f);
}

TEST_F(DrawingTest, AFilledImageShowsItsShareFromItsOrigin) {
  auto* image = Add<Image>(Root, {0, 0, 100, 100});
  image->SetMode(ImageMode::Filled);
  // Bounds count from the middle of the image, so they run from -50 to 50. The radial case of
  // 0.375 is 135 degrees from the right, counterclockwise: the upper right quarter and half of the
  // upper left one, 2500 + 1250 = 3750 in area.
  const struct {
    FillMethod Method;
    int Origin;
    bool Clockwise;
    float Amount;
    Rect Bounds;
  } cases[] = {{FillMethod::Horizontal, 0, true, 0.3f, {-50, -50, 30, 100}},
               {FillMethod::Horizontal, 1, true, 0.3f, {20, -50, 30, 100}},
               {FillMethod::Vertical, 1, true, 0.1f, {-50, 40, 100, 10}},
               {FillMethod::Radial, 0, true, 0.25f, {0, 0, 50, 50}},
               {FillMethod::Radial, 1, false, 0.375f, {-50, 0, 100, 50}},
               {FillMethod::Radial, 2, true, 1, {-50, -50, 100, 100}},
               {FillMethod::Radial, 0, true, 0, {}}};
  for (const auto& [method, origin, clockwise, amount, bounds] : cases) {
    image->SetFillMethod(method);
    image->SetFillOrigin(origin);
    image->SetFillsClockwise(clockwise);
    image->SetFillAmount(amount);
    Step();
    EXPECT_THAT(image->MeshBounds(), IsNear(bounds)) << amount;
    EXPECT_NEAR(AreaOf(image->Mesh()), amount * 10000, 1);
  }
}

TEST_F(DrawingTest, AGraphicIsRebuiltOnceAndThenItsEffectsRunInOrder) {
  struct Counting : MeshEffect {
    void ModifyMesh(GraphicMesh& mesh) override { Seen.push_back(mesh.Vertices.size()); }
    std::vector<size_t> Seen;
  };
  Graphic* patch = Patch(Root, {0, 0, 10, 10}, Colors::Red);
  // Effects run in the order in which they were added, so one counter sees the mesh before the
  // outline and the other sees it after.
  const auto* before = patch->Owner()->AddComponent<Counting>();
  auto* outline = patch->Owner()->AddComponent<Outline>();
  const auto* after = patch->Owner()->AddComponent<Counting>();
  patch->SetColor(Colors::Blue);
  Step(2);
  // Setting the same colour again and moving the patch must not cause a rebuild. The two entries
  // per counter come from the first build and from switching the outline off. The outline turns 4
  // vertices into 20.
  patch->SetColor(Colors::Blue);
  patch->Area().SetAnchoredPosition({50, 50});
  Step();
  outline->SetEnabled(false);
  Step();
  EXPECT_THAT(before->Seen, testing::ElementsAre(4, 4));
  EXPECT_THAT(after->Seen, testing::ElementsAre(20, 4));
}

TEST_F(DrawingTest, ScrollingDrawsOnlyWhatShowsInOneCallAndAllocatesNothing) {
  Rectangle* content = Box(Root);
  for (int i = 0; i < 100; ++i) Add<Label>(content->Owner(), {0, i * 100.f, 600, 100})->SetText("A");
  // These frames run before the counter exists, so what the first drawing allocates is not
  // counted.
  Step(3);
  const Harness::AllocationCounter allocations;
  // Rows 10 to 17 now fill the 800 pixels. That makes 8 labels, each with one letter of two
  // triangles.
  content->SetAnchoredPosition({0, -1000});
  Step();
  EXPECT_EQ(allocations.Count(), 0);
  EXPECT_EQ(ModuleOf<Graphics>().LastFrame().DrawCallCount(), 1);
  EXPECT_EQ(ModuleOf<Graphics>().LastFrame().TriangleCount(), 8 * 2);
}

}  // namespace
}  // namespace Platform
