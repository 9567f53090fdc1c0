#include "harness/game/MonkeyTest.h"

namespace Harness {
namespace {

/// Two short outings under the sanitizers; the long ones are in tests/game.
using Monkey = MonkeyTest;

TEST_F(Monkey, BreaksNothingOffline) { EXPECT_TRUE(BreaksNothing(10, 150)); }
TEST_F(Monkey, BreaksNothingOnline) { EXPECT_TRUE(BreaksNothing(11, 150)); }

}  // namespace
}  // namespace Harness
