/*
 * Checks that a start-up item loads the font bundle that belongs to the chosen language, shares it
 * between languages and carries on when a bundle is missing.
 */
#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/HubTest.h"
#include "meta/data/AllSections.h"
#include "meta/data/VaskorGameData.h"
#include "platform/content/Resources.h"
#include "platform/text/Culture.h"
#include "platform/text/DeviceLocale.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "startup/StartupTypes.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;

using LocalizationItem = Harness::HubTest;

TEST_F(LocalizationItem, LoadsABundleOfFontsOnceAndGoesOnWithoutOneThatIsMissing) {
  RegisterStartupTypes();
  Catalogue->Localization()->Languages = {{"en", {{"hi", "Hi"}}}, {"ar", {}}, {"fa", {}}, {"de", {{"hi", "Hallo"}}}};
  // Two languages name the same bundle, and German names one that the package does not contain.
  const Harness::TestPackage package(
      {{"bundles/font/arabic/Arabic.json", R"({"type": "Font", "File": "truetype/noto/NotoSansArabic-Bold.ttf"})"},
       {"resources/Item.json",
        R"({"type": "LocalizationBootstrapItemAsync", "gameSettings": {"type": "DebugGameSettings"},
         "localeFontBundles": [["ar", "arabic"], ["fa", "arabic"], ["de", "lost"]]})"}});
  const auto item = Resources::Load<LocalizationBootstrapItemAsync>("Item");
  const auto faces = [] { return ModuleOf<FontLibrary>().FacesOf(nullptr).size(); };
  const std::size_t standardFaces = faces();
  const auto choose = [&](const char* language) {
    Components::Localization::LocalizationPrefs::SetLanguage(Culture::Get(language));
    Await(item->LoadFontsForSelectedLanguageAsync());
  };

  // No language has been chosen yet, so the first refresh goes by the device, which is set to
  // Arabic.
  const ManualLocale device("ar_EG");
  Await(item->Refresh(true));
  EXPECT_EQ(faces(), standardFaces + 1);
  // Persian uses the bundle that is already loaded, so there must still be a single Font.
  choose("fa");
  EXPECT_THAT(FindAssets<Font>(), SizeIs(1));

  // The missing bundle costs an error line, but the German texts apply all the same.
  choose("de");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Failed to load localized asset bundle. Locale: de bundle lost"));
  EXPECT_EQ(Localization::Instance().GetString("hi"), "Hallo");
}

}  // namespace
