#pragma once

#include <array>

#include "meta/data/SpawnChanceData.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class SpawnDataSystem;

/// Lets only the chosen pickups spawn, as often as there is room. The choice is kept in the preferences; it counts
/// from when it is applied until the game ends.
class DebugSpawnSettingsSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<DebugSpawnSettingsSlice>& type);

  /// The spawn sets for what is switched on.
  static Meta::Data::SpawnChanceData ChosenChances();

  void PrepareShow() override;
  void ApplySettings();

  void ToggleSneakers(bool isOn) { Store("_sneakers", isOn); }
  void ToggleKeys(bool isOn) { Store("_keys", isOn); }
  void ToggleSeasonalTokens(bool isOn) { Store("_seasonalTokens", isOn); }
  void ToggleMagnet(bool isOn) { Store("_magnet", isOn); }
  void ToggleScoreMultiplier(bool isOn) { Store("_scoreMultiplier", isOn); }
  void ToggleJetpack(bool isOn) { Store("_jetpack", isOn); }
  void ToggleLetterHuntDaily(bool isOn) { Store("_letterHuntDaily", isOn); }
  void ToggleLetterHuntCharacter(bool isOn) { Store("_letterHuntCharacter", isOn); }
  void ToggleMysteryPowerup(bool isOn) { Store("_mysteryPowerup", isOn); }
  void ToggleMysteryBox(bool isOn) { Store("_mysteryBox", isOn); }
  void ToggleSuperMysteryBox(bool isOn) { Store("_superMysteryBox", isOn); }

 private:
  static void Store(const char* preferenceKey, bool isOn);

  Handle<SpawnDataSystem> _spawnDataSystem;
  /// One for each kind of pickup, in the order of their table.
  std::vector<Handle<UI::ToggleButton>> _toggles;
};

}  // namespace Tevo::Vaskor
