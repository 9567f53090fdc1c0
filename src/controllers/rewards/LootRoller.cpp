/*
 * Draws one entry from a loot table by weight and turns it into a reward, which the caller grants.
 * `Roll` finds the table that counts for this box, applies the overrides, draws, and checks that
 * the player can still receive the result; if not, the table's fallbacks decide. Only a checked
 * entry reaches `GetRewardFromEntry`, which relies on there being a token or trophy left to give.
 */
#include "controllers/rewards/LootRoller.h"

#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {

using namespace Meta::Data;

namespace {

/// Tables may override each other in a circle.
constexpr int MostTableOverrides = 16;
/// After these, a reroll picks among the valid entries alone, which gives the same odds.
constexpr int MostRerolls = 100;

}  // namespace

Common::TevoRandom& LootRoller::Random() {
  if (!_random) {
    Console::WriteWarning(
        "No random was assigned to RewardsMetaController, using a new one to avoid crashing. Fix this.");
    _random = std::make_shared<Common::TevoRandom>();
  }
  return *_random;
}

std::optional<RewardItemData> LootRoller::Roll(const LootTableData& table, int lootBoxIndex) {
  if (const std::optional<Entry> entry = GetRewardFromLootTable(lootBoxIndex, table)) return GetRewardFromEntry(*entry);
  Console::WriteError("{0}: Invalid loot table entry was selected and no fallback behaviour could fix it.", table.ID);
  return std::nullopt;
}

// The table reached last supplies both the entries and the fallbacks, so those of an overridden
// table no longer count. An empty table goes to the fallbacks too.
std::optional<LootTableEntryData> LootRoller::GetRewardFromLootTable(int lootBoxIndex, const LootTableData& table) {
  const LootTableData* rolled = &table;
  for (int depth = 0; depth < MostTableOverrides; ++depth) {
    const LootTableRewardOverrideData* other = rolled->GetRewardOverrideAt(lootBoxIndex);
    if (!other || !other->LootTable) break;
    rolled = other->LootTable.get();
  }
  const std::vector<Entry> entries = GetEntriesWithOverrides(*rolled);
  const Entry* entry = SelectRandomEntry(entries);
  return entry && IsValid(*entry) ? *entry : GetFallbackRewardFromLootTable(*rolled);
}

// Tries the fallbacks in their order and takes the first that gives a valid entry. A missing
// reward is logged and passed over, but an unknown behaviour ends the search.
std::optional<LootTableEntryData> LootRoller::GetFallbackRewardFromLootTable(const LootTableData& table) {
  for (const RollFallbackData& fallback : table.FallbackBehaviours) {
    if (fallback.Behaviour == RollFallbackBehaviour::Reroll) {
      if (std::optional<Entry> entry = Reroll(GetEntriesWithOverrides(table))) return entry;
    } else if (fallback.Behaviour != RollFallbackBehaviour::Reward) {
      Console::WriteError("{0}: Invalid fallback behaviour for loot table.", table.ID);
      break;
    } else if (!fallback.Reward) {
      Console::WriteError("Null reward for fallback behaviour of type `Reward`. Please fix. Loot table: {0}", table.ID);
    } else if (IsValid(*fallback.Reward)) {
      return fallback.Reward;
    }
  }
  return std::nullopt;
}

// With valid weights 1 and 3 and an invalid 6, both ways of drawing keep the odds at 1 to 3. One
// valid entry means that neither list is empty, so no selected pointer is null.
std::optional<LootTableEntryData> LootRoller::Reroll(const std::vector<Entry>& entries) {
  std::vector<Entry> valid;
  std::ranges::copy_if(entries, std::back_inserter(valid), [this](const Entry& entry) { return IsValid(entry); });
  if (valid.empty()) return std::nullopt;
  for (int roll = 0; roll < MostRerolls; ++roll)
    if (const Entry* entry = SelectRandomEntry(entries); IsValid(*entry)) return *entry;
  return *SelectRandomEntry(valid);
}

// A later pair sees what an earlier one has put in, so replacements can chain.
std::vector<LootTableEntryData> LootRoller::GetEntriesWithOverrides(const LootTableData& table) const {
  std::vector<Entry> entries = table.Entries;
  for (const LootTableOverride& swap : _overrides) {
    if (swap.LootTableId != table.ID) continue;
    // Pairs go by position, and the surplus of the longer list is ignored. With A to B and then B
    // to C, an entry A ends as C.
    for (std::size_t pair = 0; pair < std::min(swap.ToOverride.size(), swap.ToOverrideWith.size()); ++pair)
      for (Entry& entry : entries)
        if (entry.Equals(swap.ToOverride[pair])) entry = swap.ToOverrideWith[pair];
  }
  return entries;
}

// For weights 1, 3 and 6, a draw of 3.5 leaves 2.5 after the first entry and -0.5 after the
// second, which is chosen. The pointer leads into `entries`, so it must not outlive that list.
const LootTableEntryData* LootRoller::SelectRandomEntry(const std::vector<Entry>& entries) {
  float total = 0;
  for (const Entry& entry : entries) total += entry.Weight;
  float rest = Random().Range(0.f, total);

  const Entry* lastWithWeight = nullptr;  // Rounding can leave a little over at the end.
  for (const Entry& entry : entries) {
    rest -= entry.Weight;
    if (rest <= 0) return &entry;
    // The first entry is kept even without weight, so a list with entries never ends in null.
    if (entry.Weight > 0 || !lastWithWeight) lastWithWeight = &entry;
  }
  return lastWithWeight;
}

RewardItemData LootRoller::GetRewardFromEntry(const Entry& entry) {
  RewardItemData reward{.Multiplier = entry.Multiplier};
  switch (entry.Type) {
    case LootTableEntryType::Currency:
    case LootTableEntryType::Token: reward.Type = RewardType::Currency; break;
    case LootTableEntryType::LootBox: reward.Type = RewardType::LootBox; break;
    case LootTableEntryType::Trophy:
      reward.Type = RewardType::Trophy;
      reward.ID = Random().RandomElement(GetMissingTrophies(entry.ID));
      return reward;
    default: return reward;
  }
  reward.ID = entry.ID;
  // A token entry without an id stands for any token still needed. `IsValid` has found at least
  // one, so the selection is not null here.
  if (entry.Type == LootTableEntryType::Token && entry.ID.empty())
    reward.ID = SelectRandomEntry(GetAvailableTokens())->ID;
  // `Max` itself can be drawn: 2 to 5 asks for a range from 2 up to, but without, 6. The cap keeps
  // the addition from overflowing when `Max` is the largest int.
  reward.Value = Random().Range(entry.Min, std::min(entry.Max, std::numeric_limits<int>::max() - 1) + 1);
  return reward;
}

bool LootRoller::IsValid(const Entry& entry) const {
  if (entry.Type == LootTableEntryType::Trophy) return !GetMissingTrophies(entry.ID).empty();
  if (entry.Type != LootTableEntryType::Token) return true;
  return entry.ID.empty() ? !GetAvailableTokens().empty() : HasTokensToReceive(entry.ID);
}

// When 50 tokens are still required, a wallet with 49 passes and one with 50 does not. An id that
// is no currency never passes.
bool LootRoller::HasTokensToReceive(std::string_view tokenId) const {
  const std::optional<CurrencyType> token = Currency::TryToCurrency(tokenId);
  return token && _manager.Profile()->Wallet.GetCurrency(*token) <
                      _manager.CharactersController().GetRemainingRequiredTokens(*token);
}

std::vector<LootTableEntryData> LootRoller::GetAvailableTokens() const {
  std::vector<Entry> tokens;
  for (const auto& [id, weight] : _manager.DataManager().LootTables()->TokenWeights)
    if (HasTokensToReceive(id)) tokens.push_back({LootTableEntryType::Token, id, weight});
  return tokens;
}

std::vector<std::string> LootRoller::GetMissingTrophies(std::string_view setId) const {
  const BaseAchievementsMetaController& achievements = _manager.AchievementsController();
  const TrophyData* set = achievements.GetTrophySet(setId);
  return set ? achievements.AchievementsState().TrophyCase.GetMissingTrophies(set->Targets) : TrophyCase::Trophies();
}

}  // namespace Tevo::Vaskor
