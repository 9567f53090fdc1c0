#pragma once

#include "account/AccountTest.h"
#include "controllers/ControllersTypes.h"
#include "controllers/online/ProfileMetaController.h"
#include "controllers/online/SocialProviderConnectionHelper.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "meta/data/VaskorGameData.h"
#include "meta/reading/CatalogueReader.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {

/// The live controllers against the backend. A new player has 300 coins, and two friends of whom one plays.
class OnlineTest : public AccountTest {
 protected:
  OnlineTest() { RegisterControllersTypes(); }

  /// The steps of the start-up, in its order, on that device.
  void StartGame(const std::string& device = "phone") {
    SwitchOnAndSignIn(device);
    Accounts().Friends = {{"friend-1", "Mika"}, {"stranger", "Sol"}};
    Hub().Initialize(Meta::GameDataManager::Instance(), false);
    Hub().LocalStorage().Region = "dk";
    Profiles().CloudSaveHelper().SetConflictQuestion([this](const std::shared_ptr<ConflictResolveStateInfo>& conflict) {
      Conflicts.push_back(conflict);
      if (Choice) conflict->OnConflictResolved(*Choice);
    });
    const auto isInitialized = std::make_shared<bool>();
    Await(Hub().DoProfileInitialization([isInitialized] { *isInitialized = true; }, false));
    Hub().DataManager().SetDataObject(Catalogue(), "test", false, false);
    Profiles().InitializeFreshProfile();
    Profiles().NotifyProfileLoaded();
    EXPECT_TRUE(StepUntil([&] { return *isInitialized; }));
    Server.ForgetRequests();
  }

  bool Connect(SocialProviderID id = SocialProviderID::Facebook) {
    return AnswerOf([&](auto done) { SocialProviderConnectionHelper::ConnectToSocialProvider(id, done); });
  }

  /// One more run, and the save that follows it. Time passes, so no two saves are alike.
  void PlayRun(int coins) {
    Calendar.Advance(TimeSpan::FromSeconds(1));
    ++Profile().TotalRuns;
    Profile().Wallet.AddCurrency(CurrencyType::Coins, coins);
    Profiles().SaveProfileLocally(false);
  }
  bool SaveOnline() { return Await(Profiles().SaveProfileOnlineAsync()); }
  /// Until nothing is on its way any more.
  void Settle() {
    EXPECT_TRUE(StepUntil([quiet = 0]() mutable { return (quiet = Network::IsBusy() ? 0 : quiet + 1) > 5; }));
  }

  static GameStateManager& Hub() { return GameStateManager::Instance(); }
  static ProfileMetaController& Profiles() { return static_cast<ProfileMetaController&>(Hub().ProfileController()); }
  static ProfileState& Profile() { return *Hub().Profile(); }
  static int Coins() { return Profile().Wallet.GetCurrency(CurrencyType::Coins); }
  Backend::JsonDict UserAtBackend() const { return Server.User(*Auth().UserId()); }
  /// -1 when the backend has no profile.
  int RunsAtBackend() const {
    const std::string text = UserAtBackend().GetDict("profile")->ValueOr("profile").ToText();
    return Backend::JsonDict::Deserialize(text)->GetInt("totalRuns", -1);
  }

  /// What the player was asked, and answers; without a choice the question stays open.
  std::vector<std::shared_ptr<ConflictResolveStateInfo>> Conflicts;
  std::optional<ConflictResolveResult> Choice = ConflictResolveResult::Local;

 private:
  static std::shared_ptr<Meta::Data::VaskorGameData> Catalogue() {
    const auto shipped = [](const std::string& section) {
      const std::string file = Harness::BuildFolder() / "package/gamedata" / (section + ".json");
      return ", \"" + section + "\": " + Files::ReadText(file);
    };
    static const auto catalogue = Meta::Data::ReadCatalogue(
        R"({"general": {"newProfileRewards": [{"type": "Currency", "id": "Coins", "value": 300}]},
            "topRun": {"updateFrequency": 900, "countries": ["dk", "de"]},
            "leaderboards": {"friendRunsNeeded": 25, "defaultLeaderboards": [{"name": "Bram", "score": 1}]})" +
        shipped("achievements") + shipped("missions") + "}");
    return catalogue;
  }
};

}  // namespace Tevo::Vaskor
