#pragma once

#include <cstdint>
#include <string>

#include "meta/fwd.h"
#include "platform/base/Dictionary.h"

namespace Harness {

/// What a player has won and bought, each by a name of its own: "Coins" 300, "character dexlin" 1, "level magnet" 4.
class Belongings {
 public:
  explicit Belongings(const Tevo::Vaskor::ProfileState& profile);

  /// Names a balance below zero, or something that lasts and has gone since then; else nothing.
  std::string LossSince(const Belongings& before) const;
  /// Names coins or keys that went though nothing came; else nothing.
  std::string PaidForNothingSince(const Belongings& before) const;

 private:
  Platform::Dictionary<std::string, std::int64_t> _lasting, _currencies;
  /// What may come and go, and yet be worth coins: boxes that wait, missions that are done.
  std::int64_t _passing = 0;
};

}  // namespace Harness
