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

 private:
  template <int Kind>
  void Toggle(bool isOn);

  Handle<SpawnDataSystem> _spawnDataSystem;
  /// One for each kind of pickup, in the order of their table.
  std::vector<Handle<UI::ToggleButton>> _toggles;
};

}  // namespace Tevo::Vaskor
