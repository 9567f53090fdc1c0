/*
 * Renders small scenes and checks the colours of chosen pixels, so that the way from scene objects
 * to the finished picture is tested as a whole. The tests build on Stage, add squares or Overlay
 * patches, capture the screen and compare single points through Shows. Stage's view puts a point
 * at x and depth z on pixel 20 + 20 * x / z, and likewise upwards, which is where the expected
 * positions come from. Patches are placed in screen pixels, which a capture's scale multiplies.
 */
#include <gmock/gmock.h>

#include "Stage.h"
#include "harness/Folders.h"
#include "harness/Pictures.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/BatchSource.h"
#include "platform/rendering/CommandList.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/rendering/Texture.h"
#include "platform/storage/Files.h"

namespace Platform {
namespace {

using namespace Colors;
using testing::ElementsAre;
using testing::HasSubstr;

// The differences of the three channels are summed, so rounding may cost 4 steps in all, not 4 in
// each. Alpha is ignored.
testing::AssertionResult Shows(const Pixels& picture, int x, int y, Color32 expected) {
  const Color32 seen = picture.At(x, y);
  const int off = std::abs(seen.r - expected.r) + std::abs(seen.g - expected.g) + std::abs(seen.b - expected.b);
  return testing::AssertionResult(off <= 4) << "it is " << ToHexRgb(seen);
}

/// Draws rectangles over everything, as the interface does.
class Overlay : public BatchSource {
 public:
  struct Patch {
    Rect Area;
    Color Tint = White;
    Handle<Texture> Picture;
    std::optional<Rect> Clip;
  };

  Overlay() { ModuleOf<Graphics>().AddBatchSource(*this); }
  ~Overlay() { ModuleOf<Graphics>().RemoveBatchSource(*this); }

  void CollectBatches(const Camera* camera, BatchSink& sink) override {
    // Answering just the call without a camera keeps the patches in screen coordinates and out of
    // the cameras' views.
    if (camera) return;
    for (const auto& [area, tint, picture, clip] : Patches) {
      std::vector<FlatVertex> corners;
      // A corner's Uv runs from 0 to 1 and doubles as its place in the area: {5, 20, 1, 1} gives
      // corners from (5, 20) to (6, 21).
      for (const Vertex& corner : Geometry::Quad().Vertices)
        corners.push_back({{area.Min() + area.Size() * corner.Uv, 0}, tint, corner.Uv});
      const std::uint32_t indices[] = {0, 1, 2, 0, 2, 3};
      sink.Add({.Vertices = corners, .Indices = indices, .Texture = picture, .Clip = clip});
    }
  }

  std::vector<Patch> Patches;
};

TEST_F(Stage, NearThingsHideFarOnesAndBacksAreNotDrawn) {
  Eye->Background = Grey;
  // Red covers pixels 10 to 30 and blue 20 to 30. The negative scale mirrors blue, whose front
  // must still count as a front. Green at depth 2 would fill the screen, but its back is turned to
  // the camera.
  AddSquare({0, 0, 10}, Solid(Red), 10);
  AddSquare({2, 2, 8}, Solid(Blue), 4)->Owner()->SetLocalScale({-4, 4, 4});
  AddSquare({0, 0, 2}, Solid(Green), 9)->Owner()->SetRotation(FromEuler(0, 180, 0));
  const Pixels picture = Screen::Capture();
  EXPECT_TRUE(Shows(picture, 25, 25, Blue));
  EXPECT_TRUE(Shows(picture, 25, 15, Red));
  EXPECT_TRUE(Shows(picture, 5, 5, Grey));
}

TEST_F(Stage, CamerasOfHigherDepthDrawOver) {
  auto* front = Place<Camera>({5000, 0, 0});
  // Clearing depth alone keeps the colours below but forgets their distances; otherwise the red
  // square at 1 would hide the blue one at 50.
  front->Clear = CameraClear::Depth;
  Eye->Depth = -1;
  // This makes Eye the camera enabled last, so the order of enabling cannot pass for the order of
  // Depth.
  Eye->SetEnabled(false);
  Eye->SetEnabled(true);
  AddSquare({0, 0, 1}, Solid(Red), 9);
  AddSquare({5000, 0, 50}, Solid(Blue), 10);
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Blue));
  EXPECT_TRUE(Shows(Screen::Capture(), 5, 5, Red));
}

TEST_F(Stage, AUniformComesFromTheMaterialThenTheGlobalsTheSkyAndTheShader) {
  // Black adds nothing to the colour, so the pixel shows _Added alone. The sources are filled from
  // the weakest to the strongest, and each new value must win over those already set.
  const Handle<Material> material = Solid(Black);
  AddSquare({0, 0, 1}, material);
  Flat->Defaults.Colors["_Added"] = Red;
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Red));
  Eye->Clear = CameraClear::Color;
  RenderSettings::Current().Skybox = Material::Create();
  RenderSettings::Current().Skybox->SetColor("_Added", Green);
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Green));
  Shader::SetGlobalVector("_Added", {0, 0, 1, 0});
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Blue));
  material->SetColor("_Added", Yellow);
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Yellow));
}

TEST_F(Stage, ASmallerWorldFillsTheScreenUnderACrispInterface) {
  Eye->Clear = CameraClear::Sky;
  RenderSettings::Current().Quality.WorldScale = .5f;
  // The square spans pixels 10 to 30. Stretching a world of half the resolution blurs its edge at
  // 10, while 12 and 27 lie far enough inside. The patch, one pixel wide, must stay sharp between
  // black neighbours at 4 and 6.
  AddSquare({0, 0, 1}, Solid(Red));
  Overlay overlay;
  overlay.Patches = {{{5, 20, 1, 1}, Blue}};
  for (const int scale : {1, 2}) {
    const Pixels picture = Screen::Capture(scale);
    for (const int x : {12, 27}) EXPECT_TRUE(Shows(picture, x * scale, 20 * scale, Red));
    for (const int x : {4, 6, 8, 31}) EXPECT_TRUE(Shows(picture, x * scale, 20 * scale, Black));
    EXPECT_TRUE(Shows(picture, 5 * scale, 20 * scale, Blue));
    EXPECT_FALSE(Shows(picture, 10 * scale, 20 * scale, Red)) << "Its edge is as soft as the few pixels make it.";
  }
}

TEST_F(Stage, AShaderKnowsWhetherItsShadingIsSimple) {
  Flat->Code = R"(
    #ifdef VERTEX
    void main() { gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0); }
    #elif defined(SIMPLE)
    void main() { Result = vec4(0.0, 1.0, 0.0, 1.0); }
    #else
    void main() { Result = vec4(1.0, 0.0, 0.0, 1.0); }
    #endif)";
  AddSquare({0, 0, 1}, Solid(White));
  for (const bool isSimple : {false, true, false}) {
    RenderSettings::Current().Quality.SimpleShading = isSimple;
    EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, isSimple ? Green : Red));
  }
}

TEST_F(Stage, ChangedMeshesAndPosedSkinsShow) {
  auto* skin = Place<SkinnedMeshRenderer>({0, 0, 1});
  skin->SetSharedMesh(Square);
  skin->SetSharedMaterial(Solid(Red));
  EXPECT_TRUE(Shows(Screen::Capture(), 25, 15, Red));

  Geometry half = Geometry::Quad();
  // Three indices leave the upper left triangle, so the point at 25, 15 turns black. The mesh has
  // been drawn before, so the new data must replace data in use.
  half.Indices.resize(3);
  half.BlendShapes = {{"Right", std::vector<Vector3>(4, Axis::Right)}};
  Square->SetData(half);
  EXPECT_TRUE(Shows(Screen::Capture(), 25, 15, Black));
  // Weight 100 applies the whole offset of 1, which is 20 pixels at this depth, so pixel 33 shows
  // what was at 13.
  skin->SetBlendShapeWeight(0, 100);
  EXPECT_TRUE(Shows(Screen::Capture(), 33, 25, Red));
}

TEST_F(Stage, BatchesKeepTheirOrderAndClipAtAnyScale) {
  const Handle<Texture> mask = Texture::Create(Pixels(1, 2, PixelFormat::Alpha8));
  mask->Filter = TextureFilter::Sharp;
  Overlay overlay;
  overlay.Patches = {{{0, 0, 40, 20}, Red},
                     {{0, 0, 10, 10}, Blue.WithAlpha(.5f)},
                     {{0, 0, 40, 40}, Green, {}, Rect{30, 10, 10, 20}},
                     {{0, 20, 20, 20}, Yellow, mask}};
  // Red and blue share picture and clip and fit in one call; green's clip and yellow's picture
  // take one each.
  EXPECT_EQ(NextPlan().DrawCallCount(), 3);
  EXPECT_TRUE(Shows(Screen::Capture(), 10, 35, Black));

  // The mask has already been drawn empty, so the edit must reach a texture in use. Row 1 is the
  // upper half, y 30 to 40.
  mask->EditPixels().Set(0, 1, White);
  const Pixels picture = Screen::Capture(2);
  EXPECT_TRUE(Shows(picture, 10, 10, Color(.5f, 0, .5f)));
  EXPECT_TRUE(Shows(picture, 59, 30, Red));
  EXPECT_TRUE(Shows(picture, 60, 30, Green));
  EXPECT_TRUE(Shows(picture, 70, 60, Black));
  EXPECT_TRUE(Shows(picture, 20, 70, Yellow));
  EXPECT_TRUE(Shows(picture, 20, 50, Black));
}

TEST_F(Stage, AShrunkMipmappedPictureShowsTheMeanOfItsPixels) {
  for (const glm::ivec2& size : {glm::ivec2(16, 16), glm::ivec2(16, 1), glm::ivec2(1, 16)}) {
    Pixels checkered(size.x, size.y);
    checkered.Fill(White);
    for (int i = 0; i < size.x * size.y; ++i)
      if ((i % size.x + i / size.x) % 2) checkered.Set(i % size.x, i / size.x, Black);
    const Handle<Texture> texture = Texture::Create(checkered);
    texture->Filter = TextureFilter::Mipmapped;
    Overlay overlay;
    overlay.Patches = {{{0, 0, 4, 4}, White, texture}};
    EXPECT_TRUE(Shows(Screen::Capture(), 1, 1, Grey)) << size.x << " by " << size.y;
  }
}

TEST_F(Stage, ACommandListRedrawsItsOwnRenderersIntoATexture) {
  RenderSettings::Current().Quality.SmoothsEdges = true;
  Eye->Background = Blue;
  Eye->CullingMask = 0;
  MeshRenderer* model = AddSquare({-.5f, .5f, 1}, Solid(Red));
  AddSquare({.5f, -.5f, 1}, Solid(Green));
  const Handle<RenderTexture> texture = RenderTexture::Create(20, 20);
  const auto commands = std::make_shared<CommandList>();
  commands->SetTarget(texture);
  commands->Clear(true, Colors::Clear);
  commands->DrawRenderer(model, model->SharedMaterial());
  Overlay overlay;
  overlay.Patches = {{{0, 0, 20, 20}, White, texture}};
  EXPECT_TRUE(Shows(Screen::Capture(), 5, 15, Blue));

  Eye->AddCommandList(commands);
  EXPECT_TRUE(Shows(Screen::Capture(), 5, 15, Red));
  EXPECT_TRUE(Shows(Screen::Capture(), 15, 5, Blue));

  // The list is not recorded again: replaying it must use the renderer's present position and
  // clear the old picture.
  model->Owner()->SetPosition({.5f, .5f, 1});
  EXPECT_TRUE(Shows(Screen::Capture(), 5, 15, Blue));
  EXPECT_TRUE(Shows(Screen::Capture(), 15, 15, Red));

  // If the list fell back to the screen for want of a target, red would cover 30, 30. Black also
  // shows that no earlier frame is left when the camera clears nothing.
  Destroy(texture);
  Eye->Clear = CameraClear::Nothing;
  EXPECT_TRUE(Shows(Screen::Capture(), 30, 30, Black));
}

TEST_F(Stage, ABrokenShaderIsReportedOnceAndDrawingGoesOn) {
  Flat->Code = "nonsense";
  AddSquare({0, 0, 1}, Solid(Red));
  ModuleOf<Graphics>().DrawOffscreen();
  Step(3);
  EXPECT_TRUE(Shows(Screen::Capture(), 20, 20, Red));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("The shader Flat does not compile")));
}

TEST_F(Stage, ASavedCaptureIsThePictureOfItsFrame) {
  const Harness::TemporaryFolder folder;
  const std::string path = folder.Path() / "shots/frame.png";
  // The next frame answers a request, so the square added afterwards is in the picture. The second
  // request is too large and must fail without spoiling the first, though both name the same file.
  Screen::SaveCapture(path, 3);
  Screen::SaveCapture(path, 100000);
  MeshRenderer* square = AddSquare({.5f, .5f, 1}, Solid(Red));
  Step();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("cannot be captured")));

  const std::string file = Files::ReadBytes(path);
  const std::optional<Pixels> saved = Pixels::Decode(file);
  ASSERT_TRUE(saved);
  EXPECT_TRUE(Harness::LookAlike(*saved, Screen::Capture(3), {0, 0}));
  square->Owner()->SetPosition({.4f, .5f, 1});
  EXPECT_FALSE(Harness::LookAlike(*saved, Screen::Capture(3)));
  // The picture is 40 * 3 = 120 pixels wide, one more than the limit given here.
  EXPECT_FALSE(Pixels::Decode(file, 119));
  EXPECT_FALSE(Pixels::Decode(file.substr(0, file.size() / 2)));
}

}  // namespace
}  // namespace Platform
