// Plays every simulated advert in every language. The pictures are left in the build folder, under adverts/.
#include "ads/AdManager.h"
#include "harness/game/ShopTest.h"
#include "platform/headless/ScreenshotAlbum.h"
#include "platform/storage/Folders.h"
#include "ui/checks/ScreenAudit.h"

namespace Tevo::Vaskor {
namespace {

/// As many as there are free coins on one day.
constexpr int Films = 5;

using AdvertFilms = Harness::ShopTest;

TEST_F(AdvertFilms, ReadWellInEveryLanguageAndCloseOnlyOnceTheyPay) {
  ScreenshotAlbum album(Harness::BuildFolder() / "adverts");
  for (const char* locale : {"en_US", "de_DE", "pt_BR", "ar_EG"}) {
    SCOPED_TRACE(locale);
    RestartEngine();
    Folders::DeleteRecursively(DataFolder.Path());
    Folders::Create(DataFolder.Path());
    ASSERT_TRUE(StartsAtHome({.Locale = locale}) && EntersShop() && Player().Presses("FreeTab"));
    for (int film = 0; film < Films; ++film) {
      const int coins = Balance(Coins);
      ASSERT_TRUE(Player().Presses("FreeCoins/Watch"));
      StepSeconds(1);
      for (const Key key : {Key::Escape, Key::Control, Key::Enter}) Player().Types(key);
      StepSeconds(2.5);
      EXPECT_TRUE(AdManager::Instance().IsAdActive() && Player().SeesNo("CloseAdvert"));
      EXPECT_THAT(UI::AuditScreen(), testing::IsEmpty()) << film;
      album.Take(Format("{0}-{1}", locale, film));
      ASSERT_TRUE(Player().Presses("CloseAdvert") && TakesRewardsUntil("200_Shop"));
      EXPECT_GT(Balance(Coins), coins);
    }
  }
  album.StoreContactSheet();
}

}  // namespace
}  // namespace Tevo::Vaskor
