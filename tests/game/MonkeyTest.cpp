#include "harness/game/MonkeyTest.h"

#include <cstdlib>

namespace Harness {
namespace {

/// MONKEYS=300 in the environment lets so many loose.
int MonkeyCount() {
  const char* wanted = std::getenv("MONKEYS");
  return wanted ? std::atoi(wanted) : 6;
}

class Monkey : public MonkeyTest, public testing::WithParamInterface<int> {};

TEST_P(Monkey, BreaksNothing) { EXPECT_TRUE(BreaksNothing(GetParam(), 500)); }

INSTANTIATE_TEST_SUITE_P(Seed, Monkey, testing::Range(0, MonkeyCount()));

}  // namespace
}  // namespace Harness
