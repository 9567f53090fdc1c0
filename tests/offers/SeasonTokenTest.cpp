#include <gmock/gmock.h>

#include "art/ArtTypes.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "offers/OffersTypes.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/content/Resources.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

using SeasonTokenTest = Harness::EngineTest;

TEST_F(SeasonTokenTest, TheFirstTokenAnswersEveryIdUntilItIsForgottenAndTheDefaultStandsIn) {
  RegisterArtTypes();
  RegisterOffersTypes();
  Harness::OpenGameContent();
  AssetBundleSystem::Instance()->Initialize();
  const Handle tokens = Resources::Load<SeasonTokenAssetSystem>("pickups/SeasonTokenAssetSystem");
  std::vector<std::string> answers;
  const auto request = [&](const char* id) {
    tokens->RequestSeasonTokenOrDefault(id, [&](const auto& token) { answers.push_back(token->MenuToken->Name()); });
  };

  request("Kite");
  request("Kite");
  ASSERT_TRUE(StepUntil([&] { return answers.size() == 2; }));
  request("Lantern");
  EXPECT_THAT(answers, ElementsAre("KiteMenuToken", "KiteMenuToken", "KiteMenuToken"));

  tokens->ClearCache();
  request("Umbrella");
  ASSERT_TRUE(StepUntil([&] { return answers.size() == 4; }));
  EXPECT_EQ(answers.back(), "DefaultMenuToken");
  Lines.TakeErrors();  // Of the missing token.
}

}  // namespace
}  // namespace Tevo::Vaskor
