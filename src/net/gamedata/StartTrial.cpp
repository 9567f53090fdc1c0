/*
 * Counts in the preferences how many starts have met one set, and reads from that count whether
 * this start may use it. ReadNote comes first, MayUse then decides, Begin raises the count before
 * the set is used, and Pass deletes the note.
 */
#include "net/gamedata/StartTrial.h"

#include "platform/storage/Preferences.h"

namespace Tevo::Components::Quarn {
namespace {

// Preferences.
constexpr const char* SetKey = "gamedata_on_trial";
/// How many starts have met the set since it was noted: 1 ran on it, 2 passed over it, 3 ran on it again.
constexpr const char* StartsKey = "gamedata_on_trial_starts";
constexpr int StartsUntilGivenUp = 4;

}  // namespace

void StartTrial::ReadNote() {
  // An odd count means that a start began and never passed. Begin writes 1; after a crash the next
  // start reads 1, writes 2 and bars the set; the one after reads 2 and Begin writes 3; after
  // another crash 3 becomes 4, and from 4 on the set stays barred.
  const int starts = Preferences::GetInt(StartsKey);
  const bool hasEndedLastStart = starts % 2 == 1;
  if (hasEndedLastStart) {
    Preferences::SetInt(StartsKey, starts + 1);
    Preferences::Save();
  }
  _hasPassedOver = false;
  _barredSet = hasEndedLastStart || starts >= StartsUntilGivenUp ? Preferences::GetString(SetKey) : "";
}

bool StartTrial::MayUse(const std::string& set) {
  if (set != _barredSet) return true;
  _hasPassedOver = true;
  return false;
}

void StartTrial::Begin(const std::string& set) const {
  if (_hasPassedOver) return;
  const int starts = Preferences::GetString(SetKey) == set ? Preferences::GetInt(StartsKey) : 0;
  Preferences::SetString(SetKey, set);
  Preferences::SetInt(StartsKey, starts + 1);
  Preferences::Save();
}

void StartTrial::Pass() const {
  if (_hasPassedOver || !Preferences::HasKey(SetKey)) return;
  Preferences::DeleteKey(SetKey);
  Preferences::DeleteKey(StartsKey);
  Preferences::Save();
}

}  // namespace Tevo::Components::Quarn
