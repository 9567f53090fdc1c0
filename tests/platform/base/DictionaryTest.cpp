/*
 * Replays the same random writes and removals on the dictionary and on a plain vector, comparing
 * them after each step, then checks the errors for a key added twice and a key not found.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "platform/base/Dictionary.h"

namespace Platform {
namespace {

TEST(Dictionary, AgreesWithAPlainListThroughGrowthAndRemoval) {
  Dictionary<std::string, int> dictionary;
  std::vector<std::pair<std::string, int>> expected;
  std::mt19937 random(7);
  for (int step = 0; step < 3000; ++step) {
    const std::string key = std::to_string(random() % 200);
    const auto known = std::find_if(expected.begin(), expected.end(), [&](auto& entry) { return entry.first == key; });
    // Writing and removing take turns of 500 steps: step 499 still writes, step 500 is the first
    // to remove.
    const bool isShrinking = step / 500 % 2 == 1;
    if (isShrinking) {
      ASSERT_EQ(dictionary.Remove(key), known != expected.end());
      if (known != expected.end()) expected.erase(known);
    } else {
      dictionary[key] = step;
      (known == expected.end() ? expected.emplace_back(key, 0) : *known).second = step;
    }
    // Order counts too: a rewritten key keeps its place, and a key that returns after its removal
    // stands last.
    ASSERT_TRUE(std::equal(dictionary.begin(), dictionary.end(), expected.begin(), expected.end()));
  }
}

TEST(Dictionary, RefusesASecondAddAndAMissingKey) {
  Dictionary<int, int> dictionary{{1, 10}};
  EXPECT_THROW(dictionary.Add(1, 11), ArgumentError);
  EXPECT_THROW(dictionary.At(2), KeyNotFoundError);
  EXPECT_EQ(dictionary.At(1), 10);
}

}  // namespace
}  // namespace Platform
