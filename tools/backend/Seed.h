#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "backend/Endpoints.h"

namespace Backend::Seed {

// What the backend starts with, so that no screen is empty.

struct Friend {
  /// At Facebook. The user id is the same.
  const char* Id;
  const char* Name;
  std::int64_t Highscore;
  int Runs;
};

inline constexpr std::array<Friend, 4> Friends{{{"friend-1", "Mika", 182'400, 212},
                                                {"friend-2", "Noor", 74'950, 61},
                                                {"friend-3", "Tomás", 23'780, 27},
                                                {"friend-4", "Yuna", 6'120, 9}}};

/// The friends' accounts, and the promo code "WELCOME".
JsonDict State();
/// With two mails, of which the first has attachments.
JsonDict NewUser(const std::string& id);
/// Those who fill every tournament group.
JsonList Rivals();

}  // namespace Backend::Seed
