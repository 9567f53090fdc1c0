/*
 * Registers the types of the screens with the type system through a single call. It starts with
 * the run types and then goes through the screens group by group. Larger groups have a
 * registration function of their own, while small ones are listed here class by class. A group
 * that is missing from this list is not registered by this call, even if its header is included
 * above.
 */
#include "screens/ScreensTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/RunTypes.h"
#include "screens/common/adverts/AdvertControlTypes.h"
#include "screens/common/background/BackgroundTypes.h"
#include "screens/common/badges/BadgeTypes.h"
#include "screens/common/banners/BannerTypes.h"
#include "screens/common/figures/MenuFigureTypes.h"
#include "screens/common/keys/AndroidBackHandler.h"
#include "screens/common/widgets/AddedMultiplierWidget.h"
#include "screens/events/achievements/AchievementTypes.h"
#include "screens/events/contests/ContestTypes.h"
#include "screens/events/daily/DailyEventTypes.h"
#include "screens/events/mail/MailboxSlice.h"
#include "screens/events/mail/MailboxWidget.h"
#include "screens/events/missions/MissionDisplay.h"
#include "screens/events/missions/MissionSlice.h"
#include "screens/events/missions/MissionStatusOverview.h"
#include "screens/events/promotions/PromotionTypes.h"
#include "screens/events/rewards/RewardScreenTypes.h"
#include "screens/events/season/SeasonHuntTypes.h"
#include "screens/events/wordhunt/WordHuntTypes.h"
#include "screens/menus/cloudsave/CloudSaveTypes.h"
#include "screens/menus/crew/CrewTypes.h"
#include "screens/menus/endrun/EndRunTypes.h"
#include "screens/menus/home/HomeTypes.h"
#include "screens/menus/lootboxes/LootboxTypes.h"
#include "screens/menus/pause/PauseSlice.h"
#include "screens/menus/popups/PopupTypes.h"
#include "screens/menus/settings/SettingsTypes.h"
#include "screens/menus/shop/ShopTypes.h"
#include "screens/worldmap/WorldMapTypes.h"

namespace Tevo {

// Each group function takes care of its own classes and enums, as the one for the advert controls
// does. A new class therefore belongs in the function of its group, and a new group needs both its
// include and its call here.
void RegisterScreensTypes() {
  RegisterRunTypes();
  Vaskor::RegisterBackgroundTypes();
  Vaskor::RegisterBadgeTypes();
  Vaskor::RegisterDailyEventTypes();
  Vaskor::RegisterSeasonHuntTypes();
  Vaskor::RegisterWordHuntTypes();
  Vaskor::RegisterBannerTypes();
  Vaskor::RegisterMenuFigureTypes();
  Vaskor::RegisterRewardScreenTypes();
  Vaskor::RegisterLootboxTypes();
  Vaskor::RegisterPopupTypes();
  Vaskor::RegisterAdvertControlTypes();
  Vaskor::RegisterAchievementTypes();
  // The missions have no function of their own, so a new mission class is added to this list.
  RegisterAll<Vaskor::MissionIcon, Vaskor::MissionDisplay, Vaskor::MissionStatusOverview, Vaskor::MissionSlice>();
  Vaskor::RegisterCloudSaveTypes();
  Vaskor::RegisterContestTypes();
  Vaskor::RegisterSettingsTypes();
  // The mailbox is listed directly too, with its slice and its widget.
  RegisterAll<Vaskor::MailboxSlice, Vaskor::MailboxWidget>();
  Vaskor::RegisterCrewTypes();
  Vaskor::RegisterShopTypes();
  Vaskor::RegisterPromotionTypes();
  Vaskor::RegisterEndRunTypes();
  Vaskor::RegisterHomeTypes();
  Vaskor::RegisterWorldMapTypes();
  // Single classes from different folders that belong to none of the groups above.
  RegisterAll<Vaskor::AddedMultiplierWidget, Vaskor::AndroidBackHandler, Vaskor::PauseSlice>();
}

}  // namespace Tevo
