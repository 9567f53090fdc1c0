/*
 * Checks how full a season tier's bar stands at a token count, and whether the tier holds that
 * count.
 */
#include <gtest/gtest.h>

#include "screens/events/season/SeasonTier.h"

namespace Tevo::Vaskor {
namespace {

TEST(SeasonTier, FillsFromMidpointToMidpointWithTheRewardInTheMiddle) {
  // The middle tier spans 20 to 50, so 25 fills .25 and 40 fills .75. At 20 two neighbours have a
  // fill, but the later one holds it.
  const SeasonTier first({}, 10, 30), middle(10, 30, 70), last(30, 70, {}), only({}, 10, {});
  const struct {
    const SeasonTier& Tier;
    int Tokens;
    std::optional<float> Fill;
    bool Holds;
  } cases[] = {{first, 0, 0, true},     {first, 20, 1, false},  {middle, 19, {}, false}, {middle, 20, 0, true},
               {middle, 25, .25, true}, {middle, 30, .5, true}, {middle, 40, .75, true}, {middle, 51, {}, false},
               {last, 90, 1, true},     {last, 91, {}, false},  {only, 15, .75, true}};
  for (const auto& row : cases) {
    EXPECT_EQ(row.Tier.Fill(row.Tokens), row.Fill) << row.Tokens;
    EXPECT_EQ(row.Tier.Holds(row.Tokens), row.Holds) << row.Tokens;
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
