/*
 * Brings the markers in the profile into step with what the other controllers offer.
 * GatherNotifications drops the expired ones, goes through characters, boards, free loot box, word
 * hunt, shop and tournament, and saves once at the end. These steps all add markers through
 * AddOrUpdateNotification, which reuses a standing marker of the same type, so gathering again
 * does not pile up duplicates.
 */
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "meta/Lookup.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;
namespace Paths = BreadcrumbNotificationsHelper;

namespace {

// MarkShop asks this of each display; one with a widget type is enough to make the promotion a
// sale.
bool ShowsCoinsOrKeys(const std::shared_ptr<PromotionDisplayData>& display) {
  return display->PromotionShopWidgetType != PromotionShopWidgetType::None;
}

}  // namespace

void BaseBreadcrumbNotificationsMetaController::AddOrUpdateNotification(const std::string& path,
                                                                        UINotificationType type,
                                                                        DateTime expirationDate,
                                                                        bool canBePartiallySeen) {
  // Seen markers are searched too, or one that the player has already looked at would be added a
  // second time.
  auto marker = FindBy(GetNotifications(path, true), &BreadcrumbNotification::Type, type);
  if (!marker) {
    marker = CurrentNotifications().emplace_back(
        new BreadcrumbNotification{.Path = path, .Type = type, .CanBePartiallySeen = canBePartiallySeen});
  } else if (marker->IsExpired(Manager.SchedulerController().CurrentTime())) {
    // Without this, a returning offer would stay hidden behind the seen state of its last run.
    marker->Unsee();
  }
  // Both cases arrive here, so a new marker gets its date from this line as well.
  marker->Expiration = expirationDate;
}

void BaseBreadcrumbNotificationsMetaController::RemoveNotification(std::string_view path, UINotificationType type) {
  // Compares the whole path, unlike GetNotifications, so removing a node leaves the markers below
  // it.
  std::erase_if(CurrentNotifications(),
                [&](const auto& marker) { return marker->Path == path && marker->Type == type; });
}

std::vector<std::shared_ptr<BreadcrumbNotification>> BaseBreadcrumbNotificationsMetaController::GetNotifications(
    std::string_view filter, bool includeSeen) const {
  std::vector<std::shared_ptr<BreadcrumbNotification>> found;
  // A marker without a path is not found by any filter, while an empty filter matches each one
  // that has a path. What counts as seen depends on the filter, as the marker is asked about that
  // node.
  for (const auto& marker : CurrentNotifications())
    if (marker->Path && marker->Path->starts_with(filter) && (includeSeen || !marker->IsPartiallySeen(filter)))
      found.push_back(marker);
  return found;
}

void BaseBreadcrumbNotificationsMetaController::GatherNotifications() {
  const DateTime now = Manager.SchedulerController().CurrentTime();
  // This comes before the adding, so an offer that returns after its end gets a new marker instead
  // of the old one.
  std::erase_if(CurrentNotifications(), [now](const auto& marker) { return marker->IsExpired(now); });

  for (const auto& character : Manager.CharactersController().GetAvailableCharacters())
    RefreshNotifications(*character);
  for (const auto& board : Manager.BoardsController().GetAvailableBoards()) RefreshNotifications(*board);

  if (Manager.FreeStuffController().GetTimeToNextFreeLootBox() <= 0)
    AddOrUpdateNotification(Paths::FreeLootboxNotification(), UINotificationType::Generic, {}, true);
  // Stands for a word that has not been started, and lasts until the next word is due.
  if (const WordHuntState& word = CurrentProfile().WordHuntInfo; word.CurrentLetterIndex == 0)
    AddOrUpdateNotification(Paths::NewWordHuntNotification(), UINotificationType::Event, word.NextWordTime, true);
  MarkShop();

  MarkTournament();
  SaveLocally();
}

void BaseBreadcrumbNotificationsMetaController::MarkTournament() {
  const BaseTopRunMetaController& topRun = Manager.TopRunController();
  if (!topRun.ActiveTopRun) return;  // Offline the markers would lead to an empty page.
  // An active table is enough for this marker; the one for the reward below has two further
  // conditions.
  AddOrUpdateNotification(Paths::EndRunLeaderboardsNotification(), UINotificationType::Generic, {}, true);
  if (topRun.CanBeInTopRun() && topRun.HasUnclaimedTopRunReward())
    AddOrUpdateNotification(Paths::TopRunUnclaimedReward(), UINotificationType::Generic, {}, true);
}

void BaseBreadcrumbNotificationsMetaController::MarkShop() {
  const BaseLiveEventsMetaController& events = Manager.LiveEventsController();
  const TimeSlotStatus latest = events.GetTimeStatusForEvent(events.GetLatestEventId());
  // The start decides, not today's date: an event that began on Monday gives no marker, even while
  // it runs on Tuesday.
  if (latest.Happening && latest.StartTime.DayOfWeek() == DayOfWeek::Tuesday)
    AddOrUpdateNotification(Paths::TerrificTuesdayNotification(), UINotificationType::Event, latest.EndTime, true);

  // All matching promotions use one path and type, so they share a single marker, and the last
  // match in the list sets its date.
  for (const auto& promotion : DataManager().Promotions()->Promotions)
    if (Manager.ShopController().IsValidPromotion(promotion, DisplayInfoType::ShopWidget) &&
        std::ranges::any_of(promotion->PromotionDisplays, ShowsCoinsOrKeys))
      AddOrUpdateNotification(Paths::CoinOrKeySaleNotification(), UINotificationType::Sale, EndOf(promotion->TimeSlot),
                              true);
}

void BaseBreadcrumbNotificationsMetaController::RefreshNotifications(const AvailableCharacter& character) {
  for (const auto& outfit : character.Data->Outfits)
    MarkProduct(Paths::OutfitNotification(character.ID(), outfit->ID), outfit->UnlockProduct,
                character.IsOutfitOwned(outfit->ID));
  // The outfits above use the Gift and LimitedTimeOffer types and this call uses Event. That keeps
  // the search by path beginning from taking an outfit's marker for the character's own.
  MarkEvent(Paths::CharacterNotification(character.ID()),
            Manager.CharactersController().IsSeasonHuntRewardCharacter(character.ID()),
            Manager.LiveEventsController().IsEventCharacter(*character.Data), character.IsOwned());
}

void BaseBreadcrumbNotificationsMetaController::RefreshNotifications(const AvailableBoard& board) {
  for (const auto& upgrade : board.Data->Upgrades)
    MarkProduct(Paths::BoardUpgradeNotification(board.ID(), upgrade->ID), upgrade->UnlockProduct,
                board.IsUpgradeOwned(upgrade->ID));
  // A free board is marked at its plain variation, one level below the board, where the markers of
  // its upgrades stand too.
  if (board.Data->IsFree() && !board.IsOwned())
    AddOrUpdateNotification(Paths::BoardUpgradeNotification(board.ID(), BoardData::PlainVariation),
                            UINotificationType::Gift, {}, false);
  MarkEvent(Paths::BoardNotification(board.ID()), Manager.BoardsController().IsSeasonHuntRewardBoard(board.ID()),
            Manager.LiveEventsController().IsEventBoard(*board.Data), board.IsOwned());
}

void BaseBreadcrumbNotificationsMetaController::MarkProduct(const std::string& path,
                                                            const std::shared_ptr<ProductData>& product, bool isOwned) {
  if (!product) return;
  // The two tests are independent, so a free product in a promotion can have both markers, kept
  // apart by type. Ownership stops only the gift.
  if (product->IsFree() && !isOwned) AddOrUpdateNotification(path, UINotificationType::Gift, {}, false);
  if (const auto promotion = Manager.ShopController().IsPromotionProduct(product->Id))
    AddOrUpdateNotification(path, UINotificationType::LimitedTimeOffer, EndOf(promotion->TimeSlot), true);
}

void BaseBreadcrumbNotificationsMetaController::MarkEvent(const std::string& path, bool isSeasonReward,
                                                          const std::optional<std::string>& eventId, bool isOwned) {
  const BaseLiveEventsMetaController& events = Manager.LiveEventsController();
  // The season reward goes before the event, so a path gets one Event marker with one date. A true
  // isSeasonReward requires an active season hunt, which is used here without a null test.
  if (isSeasonReward) {
    const DateTime end = EndOf(Manager.HuntsController().ActiveSeasonHunt()->TimeSlot);
    AddOrUpdateNotification(path, UINotificationType::Event, end, true);
  } else if (eventId && !(isOwned && events.IsProductEvent(*eventId))) {
    // Owning the item ends the marker for a product event only; for other events an owned item is
    // marked as well.
    AddOrUpdateNotification(path, UINotificationType::Event, events.GetTimeStatusForEvent(*eventId).EndTime, false);
  }
}

// Promotions and season hunts have a time slot, and the scheduler turns it into the end date.
DateTime BaseBreadcrumbNotificationsMetaController::EndOf(const std::shared_ptr<TimeSlotData>& slot) const {
  return Manager.SchedulerController().GetTimeSlotStatus(slot).EndTime;
}

}  // namespace Tevo::Vaskor
