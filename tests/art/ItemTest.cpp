/*
 * Checks item pictures that are painted on demand: asking for a texture returns a blank one at
 * once, and the next engine step replaces it. One test follows a single picture through this, the
 * other lays out many on one sheet.
 */
#include "art/ArtTypes.h"
#include "art/assets/ModelKind.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Pictures.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Art {
namespace {

class ItemTest : public Harness::EngineTest {
 protected:
  ItemTest() {
    RegisterArtTypes();
    Harness::OpenGameContent();
  }

  static Handle<Sprite> PictureOf(std::string_view item) {
    return Resources::Load<Sprite>("art/items/" + std::string(item) + "Picture");
  }
};

TEST_F(ItemTest, APictureKeepsItsSizeWhileItIsPaintedAndGetsSharperWhenShownLarge) {
  const Handle<Sprite> hat = PictureOf("Hat");
  const Handle<Texture> blank = hat->Texture();
  ASSERT_TRUE(blank);
  const Vector2 size = hat->Size();
  Step();
  EXPECT_NE(hat->Texture(), blank);
  EXPECT_EQ(hat->Size(), size);

  // The first request for twice the size still answers with the present texture; the larger
  // picture is measured after the next step.
  EXPECT_EQ(hat->Magnified(2)->Texture(), hat->Texture());
  Step();
  EXPECT_EQ(hat->Magnified(2)->Size(), size * 2.f);
}

TEST_F(ItemTest, EveryPictureLooksRight) {
  constexpr int Columns = 9, Side = 96;
  std::vector<Handle<Sprite>> pictures;
  // Calling Texture() is what requests each picture, so that the single step below can paint them
  // together.
  for (const ModelKind& kind : ModelKind::All())
    if (kind.Pose) pictures.emplace_back(PictureOf(kind.Name))->Texture();
  Step();

  // Rounds up: 10 pictures need (10 + 8) / 9 = 2 rows.
  const int rows = (int(pictures.size()) + Columns - 1) / Columns;
  Pixels sheet(Columns * Side, rows * Side);
  for (int index = 0; const Handle<Sprite>& picture : pictures) {
    // Every second pixel is taken each way, so a picture must be at least 191 pixels wide and
    // high.
    const Pixels& pixels = picture->Texture()->EditPixels();
    for (int y = 0; y < Side; ++y)
      for (int x = 0; x < Side; ++x)
        sheet.Set(index % Columns * Side + x, (rows - 1 - index / Columns) * Side + y, pixels.At(2 * x, 2 * y));
    ++index;
  }
  EXPECT_TRUE(Harness::MatchesStoredPicture(sheet, "tests/art/pictures/Items.png"));
}

}  // namespace
}  // namespace Tevo::Art
