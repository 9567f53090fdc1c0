/*
 * Checks how vector shapes become pixels and how the interface shows them. The first tests work on
 * parsed contours and painted areas directly. The others open the game's content, put an image on
 * a fresh canvas, step the engine and read single pixels of a screen capture, so their pixel
 * positions hold only for the screen size set in the same test.
 */
#include <gmock/gmock.h>

#include "art/ArtTypes.h"
#include "art/interface/Drawing.h"
#include "art/interface/Painting.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/base/Errors.h"
#include "platform/content/Resources.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Screen.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Image.h"

namespace Tevo::Art {
namespace {

using testing::HasSubstr;

class InterfaceTest : public Harness::EngineTest {
 protected:
  InterfaceTest() { RegisterArtTypes(); }
};

TEST_F(InterfaceTest, PaintedShapesCoverTheirTrueArea) {
  const Brush fill{Colors::White}, line{.Top = Colors::White, .Fills = false, .LineWidth = 10};
  // The areas are worked out by hand in the contour's own units. The first is 40 x 20 = 800; the
  // second is 40 x 10 with the half left of zero lost, so 200; the square ring is 80 x 80 - 40 x
  // 40 = 4800. The stroke is 60 x 10 plus two round ends of radius 5, and a lone point is just
  // that disc.
  const struct {
    const char* Data;
    Brush With;
    float Area;
  } cases[] = {
      {"M10.3 10.6H50.3v20h-40z", fill, 800},
      {"m-20 10 40 0 0 10 -40 0", fill, 200},  // Half outside, and closed for the fill.
      {"M10 50a30 30 0 0 1 60 0Z", fill, Pi * 450},
      {"M50 20A30 30 0 1 0 80 50H50Z", fill, Pi * 675},
      {"M10 10H90V90H10ZM30 30V70H70V30Z", fill, 4800},
      {"M10 50C10 10 50 10 50 50S90 90 90 50Z", fill, 1920},
      {"M20 50H80", line, 600 + Pi * 25},
      {"M50 50", line, Pi * 25},
      {"M10 10H50V50H10Z", {.Top = Colors::White, .Edge = 5}, 200},
  };
  for (const auto& [data, brush, area] : cases) {
    Painting painting({0, 0, 100, 100}, 2);
    painting.Paint(Contour::Parse(data), brush);
    // At two pixels to the unit a pixel is a quarter of a square unit, hence the division by 4.
    // Alpha lets a partly covered pixel count by its share.
    float covered = 0;
    const Pixels pixels = painting.ToPixels();
    for (int y = 0; y < pixels.Height; ++y)
      for (int x = 0; x < pixels.Width; ++x) covered += pixels.At(x, y).a / 255.f / 4;
    EXPECT_NEAR(covered, area, area * 0.015f) << data;
  }
}

TEST_F(InterfaceTest, ASenselessShapeIsAMistakeOfItsFile) {
  for (const char* data : {"L1 1", "5 5", "M1", "M0 0Q1 1 2 2", "M0 0Z 3", "M0 0Linf 0"})
    EXPECT_THROW(Contour::Parse(data), FormatError) << data;
  const AuthoredFiles files = {{"resources/Blot.json", R"({"type": "Drawing", "shapes": [
                                                           {"circle": [1, 2]}]})"}};
  EXPECT_THAT([&] { Harness::TestPackage package(files); },
              testing::ThrowsMessage<std::exception>(HasSubstr("Blot.json:2: A shape is")));
}

TEST_F(InterfaceTest, ASpriteIsPaintedAlsoAfterItsSheetWasDrawn) {
  Harness::OpenGameContent();
  Screen::SetSize(100, 100);
  auto* image = SceneObject::Create()->AddComponent<Canvas>()->Owner()->AddComponent<Image>();
  // The green sprite is made only after the red one has been on the screen, so its pixels must
  // still reach a sheet already in use.
  for (const Color& color : {Colors::Red, Colors::Green}) {
    image->SetSprite(CreateAsset<Drawing>("", [&](Drawing& drawing) {
      drawing.Shapes = {{.Box = {0, 0, 96, 96, 0}, .Fill = color}};
    }));
    Step();
    EXPECT_EQ(Screen::Capture().At(50, 50), Color32(color));
  }
}

TEST_F(InterfaceTest, AnIconThatIsShownLargeKeepsItsEdgeSharp) {
  Harness::OpenGameContent();
  Screen::SetSize(540, 540);
  auto* canvas = SceneObject::Create()->AddComponent<Canvas>();
  canvas->SetReferenceSize({});
  canvas->Owner()->AddComponent<Graphic>()->SetColor(Colors::Black);
  auto* image = SceneObject::Create("Icon", canvas->Owner())->AddComponent<Image>();
  image->SetSprite(Resources::Load<Sprite>("interface/sprites/PlusSign"));
  image->SetKeepsAspect(true);
  Step(2);

  const Pixels picture = Screen::Capture();
  int greys = 0;
  // Values from 21 to 234 count as blurred. Four of them allow two for each side of the white bar
  // that this row crosses at column 270.
  for (int x = 0; x < picture.Width; ++x) greys += picture.At(x, 180).g > 20 && picture.At(x, 180).g < 235;
  EXPECT_EQ(picture.At(270, 180).g, 255);
  EXPECT_LE(greys, 4);
}

TEST_F(InterfaceTest, AnIconIsRevealedAndShinesAcrossItsOwnRectangle) {
  Harness::OpenGameContent();
  Screen::SetSize(100, 100);
  SceneObject* root = SceneObject::Create()->AddComponent<Canvas>()->Owner();
  Pixels sheet(64, 64);
  sheet.Fill(Colors::Red);
  auto* image = SceneObject::Create("Icon", root)->AddComponent<Image>();
  // The sprite is a 16 x 16 part of a larger sheet, so an effect measured across the whole texture
  // would show its edge in the wrong place.
  image->SetSprite(Sprite::Create(Texture::Create(sheet), {40, 40, 16, 16}));

  // Along the diagonal: "r" for the icon's own colour, "*" where it is lighter, "." where darker.
  const std::tuple<const char*, float, const char*> cases[] = {{"IconReveal", 0, "..."}, {"IconReveal", 0.7f, "rr."},
                                                               {"IconReveal", 1, "rrr"}, {"IconShine", 0, "rrr"},
                                                               {"IconShine", 1, "r*r"},  {"IconShine", 2, "rrr"}};
  for (const auto& [name, progress, expected] : cases) {
    // The values below go into a copy, so the loaded material stays as it was for the next case.
    image->SetMaterial(Resources::Load<Material>(std::string("interface/") + name)->Copy());
    image->Material()->SetFloat("_MaskProgress", progress);
    image->Material()->SetTexture("_IconMap", image->MainTexture());
    Step();
    const Pixels picture = Screen::Capture();
    std::string seen;
    // Full red without green is the icon's own colour; some green means it was lightened, less red
    // that it was darkened.
    for (const int xy : {1, 50, 98}) seen += picture.At(xy, xy).r < 255 ? '.' : picture.At(xy, xy).g > 0 ? '*' : 'r';
    EXPECT_EQ(seen, expected) << name << " " << progress;
  }
}

TEST_F(InterfaceTest, APhotoIsCutToADisc) {
  Harness::OpenGameContent();
  Screen::SetSize(100, 100);
  SceneObject* root = SceneObject::Create()->AddComponent<Canvas>()->Owner();
  Pixels photo(8, 8);
  photo.Fill(Colors::Red);
  auto* image = SceneObject::Create("Photo", root)->AddComponent<TextureImage>();
  image->SetTexture(Texture::Create(photo));
  image->SetMaterial(Resources::Load<Material>("interface/RoundPhoto"));
  Step();
  const Pixels picture = Screen::Capture();
  // A disc of radius 50 meets the diagonal at 50 - 50 / 1.414, about 14.6, and again at about
  // 85.4. So 13 and 86 lie just outside, 17 and 82 just inside.
  for (const int xy : {2, 13, 86, 97}) EXPECT_EQ(picture.At(xy, xy).r, 0) << xy;
  for (const int xy : {17, 50, 82}) EXPECT_EQ(picture.At(xy, xy).r, 255) << xy;
}

}  // namespace
}  // namespace Tevo::Art
