/*
 * Applies the live events whose time slot is running now, and answers questions about them
 * afterwards. `ApplyLiveEvents` clears the old effects, then passes each running event's changes
 * to the rewards, shop and hunts controllers and to listeners. It keeps the status of those events
 * in `_eventsHappening`, and most answers use the occurrence stored there rather than the clock.
 * An event that starts or ends therefore changes these answers only when the events are applied
 * again.
 */
#include "controllers/schedule/BaseLiveEventsMetaController.h"

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

// Places among an event's loot table overrides.
constexpr std::size_t MegaJackpointOverrideIndex = 0;
// Both places depend on the order of the overrides in the event data; moving one there changes
// which jackpot the getters report.
constexpr std::size_t SuperMegaJackpointOverrideIndex = 1;

const LootTableEntryData* FirstReplacement(const LootTableOverride* swap) {
  return swap && !swap->ToOverrideWith.empty() ? &swap->ToOverrideWith.front() : nullptr;
}

bool Multiplies(const CharacterMultiplierData* multiplier, std::string_view characterId) {
  return multiplier && multiplier->Character->ID == characterId;
}

}  // namespace

// The clearing must come first: loot table overrides are appended, so a second call would
// otherwise stack them. Events are applied in the collection's order, and a later event's swaps
// work on the entries that earlier ones put in.
void BaseLiveEventsMetaController::ApplyLiveEvents() {
  _eventsHappening.Clear();
  SpawnConditions::Current().OnLiveEventsCleared.Raise();
  Manager.RewardsController().ClearLiveEventOverrides();
  Manager.ShopController().ClearGroupExtraProducts(ProductOrigin::Event);
  Manager.HuntsController().ClearEventData();
  for (const auto& [id, event] : LiveEventDataCollection().Events) ApplyIfActive(id, *event);
  // Also without a new product: what a past event or promotion offered must go, and the season may be another.
  Manager.CharactersController().ForceRefreshAvailableCharacters();
  Manager.BoardsController().ForceRefreshAvailableBoards();
}

void BaseLiveEventsMetaController::ApplyIfActive(const std::string& eventId, const LiveEventData& event) {
  const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(event.TimeSlot);
  if (!status.Happening) return;
  // Must be stored before the multiplier is looked up below, because `VariantOf` finds nothing for
  // an event that is not in this map.
  _eventsHappening[eventId] = status;
  OnModifySpawnChances.Raise(event.SpawnSetOverrides);
  for (const LootTableOverride& swap : event.LootTableOverrides) Manager.RewardsController().AddLootTableOverride(swap);

  // The spawn and loot changes above hold for every occurrence. The rest depends on which one this
  // is, counted from 0, and may be absent.
  const RecurringLiveEventData* variant = event.GetRecurringData(status.Occurrence);
  if (!variant) return;
  for (const AddProductToGroupData& addition : variant->ProductToGroups) AddProductToGroup(addition);
  if (const CharacterMultiplierData* multiplier = GetMultiplierEventCharacter(eventId))
    OnCharacterMultiplierApplied.Raise(*multiplier);
  if (variant->CharacterSetSelection)
    Manager.HuntsController().ApplyEventData(*variant->CharacterSetSelection, status.Occurrence, eventId);
}

void BaseLiveEventsMetaController::AddProductToGroup(const AddProductToGroupData& addition) {
  // The origin lets the next `ApplyLiveEvents` take these products out again without naming them.
  if (addition.Product && addition.Group)
    Manager.ShopController().AddProductToGroup(addition.Product, *addition.Group, ProductOrigin::Event);
  else
    Console::WriteWarning("A live event names a product or group that is not in the game data.");
}

// Compares the starts of the present occurrences: a weekly event that began again today beats a
// single one that began three days ago. When two start together, the one met first stays.
std::string BaseLiveEventsMetaController::GetLatestEventId() const {
  std::string latest;
  DateTime latestStart;
  for (const auto& [id, event] : LiveEventDataCollection().Events) {
    const TimeSlotStatus status = Manager.SchedulerController().GetTimeSlotStatus(event->TimeSlot);
    if (!status.Happening || status.StartTime <= latestStart) continue;
    latest = id;
    latestStart = status.StartTime;
  }
  return latest;
}

TimeSlotStatus BaseLiveEventsMetaController::GetTimeStatusForEvent(std::string_view eventId) const {
  const auto event = LiveEventDataCollection().GetLiveEventData(eventId);
  return event ? Manager.SchedulerController().GetTimeSlotStatus(event->TimeSlot) : TimeSlotStatus::NotHappening;
}

const RecurringLiveEventData* BaseLiveEventsMetaController::VariantOf(std::string_view eventId) const {
  const TimeSlotStatus* status = _eventsHappening.Find(eventId);
  const auto event = LiveEventDataCollection().GetLiveEventData(eventId);
  return status && event ? event->GetRecurringData(status->Occurrence) : nullptr;
}

// A multiplier without a character counts as none, since `Multiplies` reads the character without
// a check.
const CharacterMultiplierData* BaseLiveEventsMetaController::GetMultiplierEventCharacter(
    std::string_view eventId) const {
  const RecurringLiveEventData* variant = VariantOf(eventId);
  const bool hasOne = variant && variant->CharacterMultiplier && variant->CharacterMultiplier->Character;
  return hasOne ? &*variant->CharacterMultiplier : nullptr;
}

// Multipliers do not add up. If two events multiply the same character by 2 and by 3, the answer
// is the value of the one met first.
int BaseLiveEventsMetaController::TryGetMultiplierForCharacter(std::string_view characterId) const {
  if (!CurrentProfile().TutorialState.RunTutorialCompleted) return 0;
  for (const auto& [id, status] : _eventsHappening)
    if (const auto* multiplier = GetMultiplierEventCharacter(id); Multiplies(multiplier, characterId))
      return multiplier->Value;
  return 0;
}

ProductList BaseLiveEventsMetaController::GetProductsForEvent(std::string_view eventId) const {
  ProductList products;
  if (const RecurringLiveEventData* variant = VariantOf(eventId))
    for (const AddProductToGroupData& addition : variant->ProductToGroups)
      if (addition.Product) products.push_back(addition.Product);
  return products;
}

// Returns the first event that matches in one of three ways. For a sale only the product of outfit
// 0 counts. The hunt check takes no event id, so it is asked only for an event that brings a
// character set itself.
std::optional<std::string> BaseLiveEventsMetaController::IsEventCharacter(const CharacterData& character) const {
  const auto firstOutfit = character.GetOutfit(0);
  for (const auto& [id, status] : _eventsHappening) {
    const RecurringLiveEventData* variant = VariantOf(id);
    if (!variant) continue;
    if (Multiplies(GetMultiplierEventCharacter(id), character.ID) ||
        (firstOutfit && Holds(GetProductsForEvent(id), firstOutfit->UnlockProduct)) ||
        (variant->CharacterSetSelection && Manager.HuntsController().IsCurrentHuntCharacter(character.ID)))
      return id;
  }
  return std::nullopt;
}

// Needs no check for a missing variant, as the product list is empty then.
std::optional<std::string> BaseLiveEventsMetaController::IsEventBoard(const BoardData& board) const {
  for (const auto& [id, status] : _eventsHappening)
    if (Holds(GetProductsForEvent(id), board.UnlockProduct)) return id;
  return std::nullopt;
}

// An event with a single override has one at place 0 and null at place 1. The event must also have
// been running when the events were last applied.
const LootTableOverride* BaseLiveEventsMetaController::OverrideAt(std::string_view eventId, std::size_t index) const {
  const auto event = LiveEventDataCollection().GetLiveEventData(eventId);
  const bool hasOne = event && _eventsHappening.ContainsKey(eventId) && index < event->LootTableOverrides.size();
  return hasOne ? &event->LootTableOverrides[index] : nullptr;
}

const LootTableOverride* BaseLiveEventsMetaController::GetMegaJackpotLootTableOverride(std::string_view eventId) const {
  return OverrideAt(eventId, MegaJackpointOverrideIndex);
}

const LootTableOverride* BaseLiveEventsMetaController::GetSuperMegaJackpotLootTableOverride(
    std::string_view eventId) const {
  return OverrideAt(eventId, SuperMegaJackpointOverrideIndex);
}

// Only the first replacement is reported, even if the override swaps several entries. Null when
// there is no override or it replaces nothing.
const LootTableEntryData* BaseLiveEventsMetaController::GetMegaJackpotRewardEntry(std::string_view eventId) const {
  return FirstReplacement(GetMegaJackpotLootTableOverride(eventId));
}

const LootTableEntryData* BaseLiveEventsMetaController::GetSuperMegaJackpotRewardEntry(std::string_view eventId) const {
  return FirstReplacement(GetSuperMegaJackpotLootTableOverride(eventId));
}

}  // namespace Tevo::Vaskor
