#pragma once

#include <string>

#include "net/fwd.h"

namespace Tevo::Components::Quarn {

/// Protects the player from a set of game data that crashes the game while it starts. The set's name is written to the
/// device before a start runs on it, and deleted when that start has succeeded. A start that finds the name of its set
/// there passes over that set. The next start tries it once more, because the player may have ended the game himself.
class StartTrial {
 public:
  /// Once for each start of the program, before anything else.
  void ReadNote();
  /// False for a set that this start passes over. From then on another set only stands in for it, and is not on trial.
  bool MayUse(const std::string& set);
  bool HasPassedOver() const { return _hasPassedOver; }
  /// Returns when the note is on the disk.
  void Begin(const std::string& set) const;
  void Pass() const;

 private:
  std::string _barredSet;
  bool _hasPassedOver = false;
};

}  // namespace Tevo::Components::Quarn
