/*
 * Turns a stored on/off choice of pickups into spawn weights and hands them to the spawn system. A
 * switch on the screen writes 1 or 0 to the preferences at once, and PrepareShow reads those
 * values back into the switches. Nothing reaches the spawn system until ApplySettings, which
 * builds the sets from the preferences as they then stand. The preference keys are written out
 * both in the header's toggle methods and in the table below, so the two must stay the same.
 */
#include "debug/settings/DebugSpawnSettingsSlice.h"

#include <algorithm>
#include <utility>

#include "platform/storage/Preferences.h"
#include "platform/types/TypeBuilder.h"
#include "track/spawns/SpawnDataSystem.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {
namespace {

// Given to each chosen member alike: with keys and magnets on, both weigh 1000 in the default set
// and neither is favoured.
constexpr int ChosenWeight = 1000;

constexpr const char* DefaultSelector = "spawnIdSet_Selector_Default";
constexpr const char* MysterySelector = "spawnIdSet_Selector_MysteryPowerup";
constexpr const char* CharacterLetters = "spawnIdSet_LetterHuntCharacter";
constexpr const char* SuperBoxes = "spawnIdSet_SuperMysteryBox";
constexpr const char* SeasonTokens = "spawnIdSet_TokenHunt";

// The order matters, since PrepareShow pairs entry and switch by position. An entry has to name
// the sets on the way to its pickup too: a pickup with weight in its own set stays out of reach
// while the set above gives that set 0.
constexpr struct {
  /// Under which its switch is stored.
  const char* PreferenceKey;
  /// The pickup, and the sets that lead to it. A character's letters bring the daily ones along.
  std::array<std::string_view, 3> Weighted;
} Kinds[] = {
    {"_sneakers", {"spawnId_SuperSneakers", DefaultSelector}},
    {"_keys", {"spawnId_Key", DefaultSelector}},
    {"_seasonalTokens", {"spawnId_TokenHunt", SeasonTokens}},
    {"_magnet", {"spawnId_Magnet", DefaultSelector}},
    {"_scoreMultiplier", {"spawnId_DoubleScore", DefaultSelector}},
    {"_jetpack", {"spawnId_Jetpack", DefaultSelector}},
    {"_letterHuntDaily", {"spawnId_LetterHuntDaily"}},
    {"_letterHuntCharacter", {"spawnId_LetterHuntCharacter", CharacterLetters, "spawnId_LetterHuntDaily"}},
    {"_mysteryPowerup", {"spawnId_MysteryPowerup", MysterySelector}},
    {"_mysteryBox", {"spawnId_MysteryBox", DefaultSelector}},
    {"_superMysteryBox", {"spawnId_SuperMysteryBox", SuperBoxes}},
};

// Only a stored 1 counts as on, which is what Store writes for it.
bool IsOn(const char* preferenceKey) { return Preferences::GetInt(preferenceKey) == 1; }

// Gives a member 1000 if at least one switched-on kind lists it, otherwise 0. With only `_keys`
// on, the default set gets 1000 for spawnId_Key and 0 for its six other members.
Meta::Data::SpawnSetData SpawnSet(const char* id, std::initializer_list<const char*> members) {
  Dictionary<std::string, int> weights;
  for (const char* member : members) {
    const auto asksForIt = [&](const auto& kind) {
      return IsOn(kind.PreferenceKey) && std::ranges::count(kind.Weighted, member) > 0;
    };
    weights[member] = std::ranges::any_of(Kinds, asksForIt) ? ChosenWeight : 0;
  }
  return {id, 0, weights};
}

}  // namespace

void DebugSpawnSettingsSlice::Describe(TypeBuilder<DebugSpawnSettingsSlice>& type) {
  type.Base<Slice>();
  type.Field("_spawnDataSystem", &DebugSpawnSettingsSlice::_spawnDataSystem, UI::Required());
  type.Field("_toggles", &DebugSpawnSettingsSlice::_toggles);
  type.Operation("ApplySettings", &DebugSpawnSettingsSlice::ApplySettings);
  type.Operation("ToggleSneakers", &DebugSpawnSettingsSlice::ToggleSneakers);
  type.Operation("ToggleKeys", &DebugSpawnSettingsSlice::ToggleKeys);
  type.Operation("ToggleSeasonalTokens", &DebugSpawnSettingsSlice::ToggleSeasonalTokens);
  type.Operation("ToggleMagnet", &DebugSpawnSettingsSlice::ToggleMagnet);
  type.Operation("ToggleScoreMultiplier", &DebugSpawnSettingsSlice::ToggleScoreMultiplier);
  type.Operation("ToggleJetpack", &DebugSpawnSettingsSlice::ToggleJetpack);
  type.Operation("ToggleLetterHuntDaily", &DebugSpawnSettingsSlice::ToggleLetterHuntDaily);
  type.Operation("ToggleLetterHuntCharacter", &DebugSpawnSettingsSlice::ToggleLetterHuntCharacter);
  type.Operation("ToggleMysteryPowerup", &DebugSpawnSettingsSlice::ToggleMysteryPowerup);
  type.Operation("ToggleMysteryBox", &DebugSpawnSettingsSlice::ToggleMysteryBox);
  type.Operation("ToggleSuperMysteryBox", &DebugSpawnSettingsSlice::ToggleSuperMysteryBox);
}

void DebugSpawnSettingsSlice::Store(const char* preferenceKey, bool isOn) {
  Preferences::SetInt(preferenceKey, isOn ? 1 : 0);
}

// The two root sets lead to different pickups: super boxes and season tokens hang under the medium
// one alone, the default and mystery selectors under the easy one, the character letters under
// both. spawnId_None is in no kind's list and so gets 0 whatever is switched on.
Meta::Data::SpawnChanceData DebugSpawnSettingsSlice::ChosenChances() {
  return {{
      SpawnSet(CharacterLetters, {"spawnId_LetterHuntCharacter", "spawnId_None"}),
      SpawnSet("spawnIdSet_Root_EasySpawnIdSet",
               {DefaultSelector, CharacterLetters, "spawnId_LetterHuntDaily", MysterySelector}),
      SpawnSet("spawnIdSet_Root_MediumSpawnIdSet", {CharacterLetters, SuperBoxes, SeasonTokens}),
      SpawnSet(DefaultSelector, {"spawnId_Key", "spawnId_Magnet", "spawnId_SuperSneakers", "spawnId_Jetpack",
                                 "spawnId_MysteryBox", "spawnId_DoubleScore", MysterySelector}),
      SpawnSet(MysterySelector, {"spawnId_MysteryPowerup", "spawnId_None"}),
      SpawnSet(SuperBoxes, {"spawnId_SuperMysteryBox", "spawnId_None"}),
      SpawnSet(SeasonTokens, {"spawnId_TokenHunt", "spawnId_None"}),
  }};
}

void DebugSpawnSettingsSlice::PrepareShow() {
  Slice::PrepareShow();
  // `at` throws if fewer switches are wired up than the table has kinds, rather than reading past
  // the end.
  for (std::size_t kind = 0; kind < std::size(Kinds); ++kind)
    _toggles.at(kind)->SilentToggle(IsOn(Kinds[kind].PreferenceKey));
}

void DebugSpawnSettingsSlice::ApplySettings() {
  _spawnDataSystem->OverwriteSpawnChances(ChosenChances().SpawnSets);
  _spawnDataSystem->SetDebugMinimumRepeatDistances();
}

}  // namespace Tevo::Vaskor
