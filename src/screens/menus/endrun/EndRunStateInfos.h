#pragma once

#include <string>

#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

struct NewHighScoreStateInfo : UI::StateInfo {
  /// Runs when the player leaves the screen.
  Action<> CloseCallback;
  /// Set before the run is saved: when the screen opens, the profile already holds the new score.
  bool IsFirstHighScore = false;
};

/// Left in the end screen's context, so that coming back from the shop shows the advert's coins, not its offer.
struct CoinsDoubledStateInfo : UI::StateInfo {
  int ExtraCoins = 0;
};

/// For the popup which says that the city of the last run is no longer the player's.
struct CityExpirationContext : UI::StateInfo {
  /// In the player's language.
  std::string CityName;
};

}  // namespace Tevo::Vaskor
