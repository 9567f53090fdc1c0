/*
 * Requests season tokens from the real game content and records the menu model that each answer
 * carries. Answers come through a callback, at once for a token that is kept and after some frames
 * for one that must be loaded, so the test steps until they are there.
 */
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

TEST_F(SeasonTokenTest, TheKeptTokenAnswersOnlyItsOwnIdAndTheDefaultStandsIn) {
  RegisterArtTypes();
  RegisterOffersTypes();
  Harness::OpenGameContent();
  AssetBundleSystem::Instance()->Initialize();
  const Handle tokens = Resources::Load<SeasonTokenAssetSystem>("pickups/SeasonTokenAssetSystem");
  std::vector<std::string> answers;
  const auto request = [&](const char* id) {
    tokens->RequestSeasonTokenOrDefault(id, [&](const auto& token) { answers.push_back(token->MenuToken->Name()); });
  };

  // The second request comes before the first has been answered; both must get their answer.
  request("Kite");
  request("Kite");
  ASSERT_TRUE(StepUntil([&] { return answers.size() == 2; }));
  // No step follows before the check, so the kept token has to answer within the call itself.
  request("Kite");
  EXPECT_THAT(answers, ElementsAre("KiteMenuToken", "KiteMenuToken", "KiteMenuToken"));

  // The next season, and twice one whose token is missing: a failure must not block its id.
  for (const auto& [id, model] :
       {std::pair{"Lantern", "LanternMenuToken"}, {"Umbrella", "DefaultMenuToken"}, {"Umbrella", "DefaultMenuToken"}}) {
    // Cleared before the request and not after it, since an answer may arrive during the call.
    answers.clear();
    request(id);
    ASSERT_TRUE(StepUntil([&] { return !answers.empty(); }));
    EXPECT_THAT(answers, ElementsAre(model));
  }
  Lines.TakeErrors();  // Of the missing token.
}

}  // namespace
}  // namespace Tevo::Vaskor
