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

constexpr int ChosenWeight = 1000;

constexpr const char* DefaultSelector = "spawnIdSet_Selector_Default";
constexpr const char* MysterySelector = "spawnIdSet_Selector_MysteryPowerup";
constexpr const char* CharacterLetters = "spawnIdSet_LetterHuntCharacter";
constexpr const char* SuperBoxes = "spawnIdSet_SuperMysteryBox";
constexpr const char* SeasonTokens = "spawnIdSet_TokenHunt";

constexpr struct {
  const char* Operation;
  const char* PreferenceKey;
  /// The pickup, and the sets that lead to it.
  std::array<std::string_view, 3> Weighted;
} Kinds[] = {
    {"ToggleSneakers", "_sneakers", {"spawnId_SuperSneakers", DefaultSelector}},
    {"ToggleKeys", "_keys", {"spawnId_Key", DefaultSelector}},
    {"ToggleSeasonalTokens", "_seasonalTokens", {"spawnId_TokenHunt", SeasonTokens}},
    {"ToggleMagnet", "_magnet", {"spawnId_Magnet", DefaultSelector}},
    {"ToggleScoreMultiplier", "_scoreMultiplier", {"spawnId_DoubleScore", DefaultSelector}},
    {"ToggleJetpack", "_jetpack", {"spawnId_Jetpack", DefaultSelector}},
    {"ToggleLetterHuntDaily", "_letterHuntDaily", {"spawnId_LetterHuntDaily"}},
    {"ToggleLetterHuntCharacter",
     "_letterHuntCharacter",
     {"spawnId_LetterHuntCharacter", CharacterLetters, "spawnId_LetterHuntDaily"}},
    {"ToggleMysteryPowerup", "_mysteryPowerup", {"spawnId_MysteryPowerup", MysterySelector}},
    {"ToggleMysteryBox", "_mysteryBox", {"spawnId_MysteryBox", DefaultSelector}},
    {"ToggleSuperMysteryBox", "_superMysteryBox", {"spawnId_SuperMysteryBox", SuperBoxes}},
};

bool IsOn(const char* preferenceKey) { return Preferences::GetInt(preferenceKey) == 1; }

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

template <int Kind>
void DebugSpawnSettingsSlice::Toggle(bool isOn) {
  Preferences::SetInt(Kinds[Kind].PreferenceKey, isOn ? 1 : 0);
}

void DebugSpawnSettingsSlice::Describe(TypeBuilder<DebugSpawnSettingsSlice>& type) {
  type.Base<Slice>();
  type.Field("_spawnDataSystem", &DebugSpawnSettingsSlice::_spawnDataSystem, UI::Required());
  type.Field("_toggles", &DebugSpawnSettingsSlice::_toggles);
  type.Operation("ApplySettings", &DebugSpawnSettingsSlice::ApplySettings);
  [&]<int... Kind>(std::integer_sequence<int, Kind...>) {
    (type.Operation(Kinds[Kind].Operation, &DebugSpawnSettingsSlice::Toggle<Kind>), ...);
  }
  (std::make_integer_sequence<int, std::size(Kinds)>());
}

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
  for (std::size_t kind = 0; kind < std::size(Kinds); ++kind)
    _toggles.at(kind)->SilentToggle(IsOn(Kinds[kind].PreferenceKey));
}

void DebugSpawnSettingsSlice::ApplySettings() {
  _spawnDataSystem->OverwriteSpawnChances(ChosenChances().SpawnSets);
  _spawnDataSystem->SetDebugMinimumRepeatDistances();
}

}  // namespace Tevo::Vaskor
