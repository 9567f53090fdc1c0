#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/TimeSlotStatus.h"
#include "meta/data/BoardData.h"
#include "meta/data/LiveEventData.h"

namespace Tevo::Vaskor {

/// Turns the live events that run into their effects on loot, shop, spawns and hunts. Unless they say otherwise, its
/// answers are about the events that ran when they were last applied; they are null, 0 or false for any other.
class BaseLiveEventsMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  const Meta::Data::LiveEventDataCollection& LiveEventDataCollection() const { return *DataManager().LiveEvents(); }
  /// Takes back the effects of the last time first.
  void ApplyLiveEvents();

  // These two go by the clock.
  /// The running event that began last; empty when none runs.
  std::string GetLatestEventId() const;
  TimeSlotStatus GetTimeStatusForEvent(std::string_view eventId) const;

  /// 0 until the tutorial is completed.
  int TryGetMultiplierForCharacter(std::string_view characterId) const;
  const Meta::Data::CharacterMultiplierData* GetMultiplierEventCharacter(std::string_view eventId) const;
  bool IsProductEvent(std::string_view eventId) const { return !GetProductsForEvent(eventId).empty(); }
  Meta::Data::ProductList GetProductsForEvent(std::string_view eventId) const;
  /// The id of the event that multiplies, sells or hunts the character.
  std::optional<std::string> IsEventCharacter(const Meta::Data::CharacterData& character) const;
  /// The id of the event that sells the board.
  std::optional<std::string> IsEventBoard(const Meta::Data::BoardData& board) const;

  // The pointers lead into the catalogue.
  const Meta::Data::LootTableOverride* GetMegaJackpotLootTableOverride(std::string_view eventId) const;
  const Meta::Data::LootTableEntryData* GetMegaJackpotRewardEntry(std::string_view eventId) const;
  const Meta::Data::LootTableOverride* GetSuperMegaJackpotLootTableOverride(std::string_view eventId) const;
  const Meta::Data::LootTableEntryData* GetSuperMegaJackpotRewardEntry(std::string_view eventId) const;

  // Raised for each running event when the events are applied.
  Event<std::vector<Meta::Data::SpawnSetData>> OnModifySpawnChances;
  Event<Meta::Data::CharacterMultiplierData> OnCharacterMultiplierApplied;

 protected:
  void HandleOnProfileLoaded() override { ApplyLiveEvents(); }
  void HandleOnNewGameDataLoaded() override { ApplyLiveEvents(); }

 private:
  void ApplyIfActive(const std::string& eventId, const Meta::Data::LiveEventData& event);
  void AddProductToGroup(const Meta::Data::AddProductToGroupData& addition);
  /// What this occurrence of the event brings.
  const Meta::Data::RecurringLiveEventData* VariantOf(std::string_view eventId) const;
  const Meta::Data::LootTableOverride* OverrideAt(std::string_view eventId, std::size_t index) const;

  Dictionary<std::string, TimeSlotStatus> _eventsHappening;
};

class LiveEventsMetaController final : public BaseLiveEventsMetaController {
 public:
  using BaseLiveEventsMetaController::BaseLiveEventsMetaController;
};

}  // namespace Tevo::Vaskor
