#pragma once

#include <string>

#include "net/fwd.h"

namespace Tevo::Components::Quarn {

/// Keeps a set of game data that ends the game while it starts from doing so at every start. The set is noted on the
/// device before a start runs on it, and crossed out when that start has succeeded. A start that finds its set noted
/// passes over it. The one after that tries it once more, because the player may have ended the game himself.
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
