/*
 * Opens the bundle of each board in the packaged catalogue and checks that its variations have
 * run, menu and thumbnail looks whose powers agree with the catalogue's upgrades. The thumbnails
 * are then set up in a grid, one column for a board and one row for a variation, and the whole
 * grid is compared with a stored picture. Adding or reordering boards or variations therefore
 * changes the picture as well.
 */
#include <gmock/gmock.h>

#include "app/GameTypes.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Pictures.h"
#include "harness/Street.h"
#include "meta/data/AllSections.h"
#include "meta/reading/CatalogueReader.h"
#include "platform/content/PackagedFiles.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Path.h"
#include "platform/text/Text.h"
#include "run/boards/HoverboardVariationConfigs.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

using BoardBundlesTest = Harness::EngineTest;

TEST_F(BoardBundlesTest, EveryBoardOfTheCatalogueHasAllItsLooksAndThePowersOfItsUpgrades) {
  RegisterGameTypes();
  Harness::OpenGameContent();
  // The size is fixed because the capture at the end is compared with a stored picture.
  Screen::SetSize(1100, 620);
  Harness::Street street;
  street.Eye->FieldOfView = 24;
  street.Eye->Owner()->SetPosition({0, 3000, -80});
  street.Eye->Owner()->SetRotation({});

  // The two packaged files become the members "boards" and "products" of one JSON object, which
  // the reader takes as a single text.
  const auto catalogue =
      Meta::Data::ReadCatalogue(R"({"boards": )" + PackagedFiles::Read("gamedata/boards.json").Content +
                                R"(, "products": )" + PackagedFiles::Read("gamedata/products.json").Content + "}");
  ASSERT_THAT(catalogue->Boards()->Boards, Not(IsEmpty()));
  // Columns are 10.5 apart, so thirteen of them reach from -63 to 63, evenly about the camera's x
  // of 0.
  float x = -63;
  for (const auto& board : catalogue->Boards()->Boards) {
    const Handle bundle = AssetBundle::Open(Path::Join(BundleFile::BundlesFolder, "board/" + board->BundleID));
    const Handle set = dynamic_cast<HoverboardSet*>(bundle->LoadAsset(board->BundleID));
    // Rows start above the camera's height of 3000 and go down by 17.5: 3027, 3009.5, 2992,
    // 2974.5.
    float y = 3027;
    for (const std::string& variation : board->GetAllVariationIDs()) {
      const std::string name = board->BundleID + "_" + variation;
      SCOPED_TRACE(name);
      const Handle run = dynamic_cast<HoverboardRunVariationConfig*>(bundle->LoadAsset(name + "_Run"));
      const Handle menu = dynamic_cast<HoverboardMenuVariationConfig*>(bundle->LoadAsset(name + "_Menu"));
      const Handle thumbnail =
          dynamic_cast<HoverboardThumbnailVariationConfig*>(bundle->LoadAsset(name + "_Thumbnail"));
      // This has to stop the test, since the lines below dereference these looks.
      ASSERT_TRUE(run && menu && thumbnail && run->BoardTemplate() && menu->BoardTemplate());
      EXPECT_EQ(set->BuildHoverboardForRun(variation).AttachableTemplate, run->BoardTemplate());

      std::vector<std::string> powers, upgrades;
      for (const HoverboardPowerType power : run->PowerTypes()) powers.push_back(ToLower(Format("{0}", power)));
      // The variation "all" collects each upgrade of the board, any other only the upgrade with
      // its own ID. If none matches, the list stays empty and the look must have no powers. The
      // order counts too, as whole vectors are compared.
      for (const auto& upgrade : board->Upgrades)
        if (variation == "all" || variation == upgrade->ID) upgrades.push_back(ToLower(upgrade->ID));
      EXPECT_EQ(powers, upgrades);

      SceneObject* model = Instantiate(thumbnail->BoardTemplate());
      thumbnail->ConfigureGridTransform(model);
      model->SetPosition({x, y, 100});
      y -= 17.5f;
    }
    x += 10.5f;
  }
  EXPECT_TRUE(Harness::MatchesStoredPicture(Screen::Capture(), "tests/run/pictures/Boards.png"));
}

}  // namespace
}  // namespace Tevo::Vaskor
