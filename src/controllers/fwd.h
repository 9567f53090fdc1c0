/*
 * Declares names without their definitions, so a header that merely holds pointers or references
 * to these types need not include their headers. Code that calls a method, derives from a class or
 * reads a struct's fields still needs the full definition.
 */
#pragma once

#include "account/fwd.h"
#include "meta/fwd.h"

namespace Tevo::Vaskor {

class BaseAchievementsMetaController;
class BaseBoardsMetaController;
class BaseBreadcrumbNotificationsMetaController;
class BaseCharactersMetaController;
class BaseCityMetaController;
class BaseDataProtectionMetaController;
class BaseFreeStuffMetaController;
class BaseFriendsMetaController;
class BaseHuntsMetaController;
class BaseLeaderboardsMetaController;
class BaseLiveEventsMetaController;
class BaseMailboxMetaController;
class BaseMetaController;
class BaseMissionMetaController;
class BaseProfileMetaController;
class BasePromoCodesMetaController;
class BasePushNotificationsMetaController;
class BaseRewardsMetaController;
class BaseSchedulerMetaController;
class BaseShopMetaController;
class BaseTopRunMetaController;
class GameStateManager;
class IGameNotification;
struct ProductAcquiredEventData;
struct PurchaseEventData;

}  // namespace Tevo::Vaskor
