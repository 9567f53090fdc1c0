/*
 * Pins the exact numbers that the generators and TevoRandom produce. Drawing wraps a ScriptedGen,
 * whose destructor compares the draws made with the values supplied, so a test fixes both the
 * result and how many raw values it cost; an empty script demands that nothing is drawn.
 */
#include <gmock/gmock.h>

#include "CoreTest.h"
#include "core/random/DiagnosticRandomGens.h"
#include "core/random/MTRandomGen.h"
#include "core/random/TevoRandomContainer.h"
#include "platform/text/Clock.h"

namespace Tevo::Common {
namespace {

/// Delivers the given values, and fails the test when asked for more or when some are left.
class ScriptedGen : public IRandomGen {
 public:
  explicit ScriptedGen(std::vector<std::uint32_t> values) : _values(std::move(values)) {}
  ~ScriptedGen() override { EXPECT_EQ(_drawn, _values.size()); }
  std::uint32_t NextUint() override { return _values.at(_drawn++); }

 private:
  std::vector<std::uint32_t> _values;
  std::size_t _drawn = 0;
};

TevoRandom Drawing(std::vector<std::uint32_t> values) { return TevoRandom(std::make_shared<ScriptedGen>(values)); }

TEST(MTRandomGen, GivesThePublishedSequence) {
  MTRandomGen generator(4357, 0);
  for (const std::uint32_t value : {3510405877u, 4290933890u, 2191955339u, 564929546u})
    EXPECT_EQ(generator.NextUint(), value);
}

TEST(MTRandomGen, SeedZeroStandsFor1337) {
  EXPECT_EQ(MTRandomGen(0, 0).Seed(), 1337u);
  EXPECT_EQ(MTRandomGen(0, 0).NextUint(), MTRandomGen(1337, 0).NextUint());
}

TEST(MTRandomGen, ResumesAnywhereInItsSequence) {
  MTRandomGen original(99, 0);
  std::vector<std::uint32_t> sequence(1300);
  for (std::uint32_t& value : sequence) value = original.NextUint();
  // These positions lie on both sides of the borders between 624-word blocks. The reported count
  // includes the skipped draws: 623 skipped and two drawn make 625.
  for (const int skipped : {1, 623, 624, 1247, 1248}) {
    MTRandomGen resumed(99, skipped);
    int reported = 0;
    resumed.OnRandomIncrementChanged.Add([&](int count) { reported = count; });
    EXPECT_EQ(resumed.NextUint(), sequence[skipped]);
    EXPECT_EQ(resumed.NextUint(), sequence[skipped + 1]);
    EXPECT_EQ(reported, skipped + 2);
  }
  EXPECT_EQ(MTRandomGenTest::TestIncrement(), "MTRandomGenTest.TestIncrement: SUCCESS");
  EXPECT_THROW(MTRandomGen(99, -1).NextUint(), OutOfRangeError);
}

TEST(TevoRandom, FloatsRoundToNearest) {
  // 0xFFFFFF80 lies halfway between two floats and rounds up to 2^32, so Value can be exactly 1.
  // Likewise 0x80000080 rounds down to one half, which Bool still takes as false.
  EXPECT_EQ(Drawing({0xFFFFFF80}).Value(), 1);
  EXPECT_EQ(Drawing({0xFFFFFF7F}).Value(), 0.99999994f);
  EXPECT_FALSE(Drawing({0x80000080}).Bool());
  EXPECT_TRUE(Drawing({0x80000081}).Bool());
  EXPECT_EQ(Drawing({0x40000000}).Range(2.f, 10.f), 4);
  EXPECT_EQ(Drawing({}).Range(2.f, 2.f), 2);
}

TEST(TevoRandom, IntegerRangesDrawExactlyAsStoredSeedsExpect) {
  EXPECT_EQ(Drawing({}).Range(5, 5), 5);
  EXPECT_EQ(Drawing({}).Range(7, 3), 7);
  // For a span of 2 the value 0xFFFFFFFF is discarded, and the second draw, being even, gives 0.
  // It is a multiple of 3, so the span of 3 below keeps it and gives the lower bound.
  EXPECT_EQ(Drawing({0xFFFFFFFF, 0xFFFFFFFE}).Range(0, 2), 0);
  EXPECT_EQ(Drawing({0xFFFFFFFF}).Range(-1, 2), -1);
  EXPECT_EQ(Drawing({12345}).Range(INT32_MIN, INT32_MAX), INT32_MIN);
}

TEST(TevoRandom, ShufflesFromTheEnd) {
  std::vector<int> list{1, 2, 3};
  // 3 % 3 swaps the last element with index 0, giving 3, 2, 1; then 2 % 2 swaps index 1 with index
  // 0.
  Drawing({3, 2}).Shuffle(list);
  EXPECT_THAT(list, ElementsAre(2, 3, 1));
}

TEST(TevoRandom, PicksAvoidTheLastOneWhenTheyCan) {
  using List = std::vector<int>;
  // The first two draws both land on index 0, the last pick, so a third is needed. In {7, 7} no
  // other element exists and drawing until one differs would not end, so nothing is drawn.
  EXPECT_EQ(Drawing({0, 2, 1}).RandomElementNoRepeats(List{7, 8}, 7), 8);
  EXPECT_EQ(Drawing({}).RandomElementNoRepeats(List{7}, 7), 7);
  EXPECT_EQ(Drawing({}).RandomElementNoRepeats(List{7, 7}, 7), 7);
  EXPECT_THROW(Drawing({}).RandomElementNoRepeats(List{}, 7), OutOfRangeError);
  EXPECT_THROW(TevoRandom(nullptr).Value(), MissingObjectError);
}

using SharedRandom = CoreTest;

TEST_F(SharedRandom, TheContainerKeepsOneSequenceSeededFromTheLocalClock) {
  // The ticks modulo 0xFFFFFFFF leave the seed 77; keeping their low 32 bits would not.
  const ManualClock clock(DateTime::FromTicks(0xFFFFFFFFLL * 1000 + 77, DateTimeKind::Utc));
  const auto container = CreateAsset<TevoRandomContainer>();
  MTRandomGen expected(77, 0);
  EXPECT_EQ(container->Random()->NextUint(), expected.NextUint());
  EXPECT_EQ(container->RandomLaneNumber(), int(expected.NextUint() % 3) - 1);
}

TEST_F(SharedRandom, ADrawFromTheUnsyncedGeneratorIsAnError) {
  EXPECT_EQ(UnsyncedMTRandomGen().NextUint(), MTRandomGen(666, 0).NextUint());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Client game state diverged")));
}

}  // namespace
}  // namespace Tevo::Common
