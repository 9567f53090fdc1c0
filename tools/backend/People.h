#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "backend/Endpoints.h"

/// The made-up people. What they do follows from the date alone, so a test can know it.
namespace Backend::People {

struct Friend {
  /// At Facebook. The user id is the same.
  const char* Id;
  const char* Name;
  int RunsPerDay;
  /// The high score grows by about so much every week.
  std::int64_t WeeklyGain;
};

inline constexpr std::array<Friend, 4> Friends{{{"friend-1", "Mika", 6, 3100},
                                                {"friend-2", "Noor", 4, 1300},
                                                {"friend-3", "Tomás", 2, 420},
                                                {"friend-4", "Yuna", 1, 110}}};

/// Null for anybody else.
const Friend* Find(std::string_view id);
std::int64_t RunsOf(const Friend& person, DateTime now);
std::int64_t HighscoreOf(const Friend& person, DateTime now);

/// Those who run for a country in the week that ends then, as the wire has the players of a tournament.
JsonList RivalsIn(const std::string& country, DateTime weekEnd, DateTime now);

/// From 0 up to 1, and always the same for the same words.
double Luck(const std::string& words);

}  // namespace Backend::People
