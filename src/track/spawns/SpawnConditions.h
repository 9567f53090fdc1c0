#pragma once

#include <functional>

#include "meta/data/SpawnChanceData.h"
#include "platform/events/Event.h"
#include "platform/loop/Module.h"

namespace Tevo::Vaskor {

/// What hunts and live events mean for what is spawned; their controllers fill it in. Until then no hunt is running.
struct SpawnConditions : Module {
  static SpawnConditions& Current() { return ModuleOf<SpawnConditions>(); }

  /// A season hunt is running and its pool still holds tokens.
  std::function<bool()> HasSeasonTokensToFind = [] { return false; };
  std::function<bool()> HasWordHuntLetterToFind = [] { return false; };
  /// The selected character is the hunt's, and a letter is left.
  std::function<bool()> HasCharacterHuntLetterToFind = [] { return false; };

  /// To be raised before the live events are applied anew.
  Event<> OnLiveEventsCleared;
  /// To be raised with the spawn sets of a live event that has begun.
  Event<std::vector<Meta::Data::SpawnSetData>> OnModifySpawnChances;
};

}  // namespace Tevo::Vaskor
