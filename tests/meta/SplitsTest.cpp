/*
 * Tests how split data is chosen by a player's segments, with the default as fallback, and how
 * published sets are sorted. It also checks that the example component empties the splits held by
 * the MetaClient singleton.
 */
#include "meta/MetaTest.h"
#include "meta/data/GamedataReferenceComparers.h"
#include "meta/splits/MetaClient.h"
#include "meta/splits/SplitData.h"
#include "platform/objects/SceneObject.h"

namespace Tevo::Vaskor {
namespace {

using SplitsTest = MetaTest;

TEST_F(SplitsTest, APlayerGetsTheSplitOfHisFirstSegmentOrElseTheDefault) {
  Register<SplitData<Currency>>();
  auto prices = JsonApi::ReflectionDeserializeDom<SplitData<Currency>>(JsonApi::DeserializeDom(
      R"({"defaultSplit": "b", "splits": {"a": {"value": 1}, "b": {"value": 2}, "c": {"value": 3}, "x": null}})"));
  std::vector<UserSegmentData> segments{{"a", 5}, {"c", 1}, {"unknown", 0}};
  // The segments are tried by rising number: 'unknown' (0) has no split, so 'c' (1) wins over 'a'
  // (5).
  EXPECT_EQ(prices.GetData(segments)->Value, 3);
  // The call sorts the caller's own vector, which puts the highest number last.
  EXPECT_EQ(segments.back().Segment, "a");
  EXPECT_EQ(prices.GetData("unknown")->Value, 2);
  // A split that is null does not lead to the default 'b', which would give 2.
  EXPECT_EQ(prices.GetData("x")->Value, 1);
  prices.DefaultSplit = "gone";
  EXPECT_EQ(prices.GetData(segments.front())->Value, 1);
}

TEST_F(SplitsTest, TheExampleInstallsAnEmptyModel) {
  auto& splits = Components::Meta::MetaClient::Instance().MetaClientModel.GameDataSplits;
  // An entry is put in first, as an empty model would prove nothing.
  splits["shop"] = "b";
  SceneObject::Create()->AddComponent<Components::Meta::MetaClientExample>();
  Step();
  EXPECT_TRUE(splits.empty());
  EXPECT_THAT(Lines.TakeInfos(), ElementsAre("Meta - MetaClientExample"));
}

TEST_F(SplitsTest, PublishedSetsSortByNameOrByDate) {
  std::vector<GamedataReference> sets{{"Zeta", "", "", {2025, 1, 1}}, {"beta", "", "", {2026, 1, 1}}};
  std::ranges::sort(sets, GamedataReferenceComparer());
  // Plain byte order would put 'Zeta' first, because capitals come before small letters.
  EXPECT_EQ(sets.front().Reference, "beta");
  std::ranges::sort(sets, GamedataReferenceDateComparer());
  EXPECT_EQ(sets.front().Reference, "Zeta");
}

}  // namespace
}  // namespace Tevo::Vaskor
