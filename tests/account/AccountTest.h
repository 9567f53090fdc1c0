#pragma once

#include <gmock/gmock.h>

#include <optional>

#include "account/AccountTypes.h"
#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialManager.h"
#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/LocalBackend.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/network/HttpClient.h"
#include "platform/objects/SceneObject.h"
#include "platform/storage/AppFolders.h"
#include "platform/text/Clock.h"
#include "services/ServiceSettings.h"
#include "services/ServicesTypes.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor {

using Harness::Fault;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

/// Wednesday noon, a backend, and devices that all belong to one player. One runs at a time.
class AccountTest : public Harness::EngineTest {
 protected:
  AccountTest() {
    RegisterServicesTypes();
    RegisterAccountTypes();
  }

  /// Starts the program on the files of that device, as far as a backend client that knows the network is up.
  void SwitchOn(const std::string& device = "phone") {
    RestartEngine();
    AppFolders::SetPersistent(Devices.Path() / device);
    InstallServices();
    Accounts().Player = {Player, "Robin"};
    Http = std::make_shared<HttpClient>();
    MetaServiceHelper::CreateInstance(Http);
    Client().SetMetaServiceUrl(Server.Url());
    Online = SceneObject::Create("Online")->AddComponent<Common::OnlineStateHelperAsync>();
    Online->SetPollSite(Server.PollUrl());
    Online->Initialize(Http);
    Poll();
  }

  /// Goes on as the start-up does: with the stored user, or else a new one.
  void SwitchOnAndSignIn(const std::string& device = "phone") {
    SwitchOn(device);
    Await(Auth().InitializeAuthenticationAsync());
    if (!Auth().IsSignedIn()) Await(Auth().SignInAnonymouslyAsync());
    Await(SocialManager::Instance().InitializeProviders());
    Server.ForgetRequests();
  }

  void Poll() { Await(Online->UpdateNetworkReachability()); }
  void Pass(TimeSpan time) {
    Calendar.Advance(time);
    Poll();
  }

  /// Hands an operation its callback, which must come exactly once, and returns what it brought.
  template <class Result = bool, class Operation>
  Result AnswerOf(const Operation& operation) {
    const auto results = std::make_shared<std::vector<Result>>();
    operation([results](const Result& result) { results->push_back(result); });
    EXPECT_TRUE(StepUntil([&] { return !results->empty(); }));
    Step(3);
    EXPECT_EQ(results->size(), 1u);
    return results->empty() ? Result() : results->front();
  }

  static MetaServiceHelper& Client() { return MetaServiceHelper::Instance(); }
  static AuthenticationHelper& Auth() { return AuthenticationHelper::Instance(); }
  static StandIns::LocalAccounts& Accounts() { return StandIns::LocalAccounts::Current(); }
  static std::shared_ptr<SocialProvider> Provider(SocialProviderID id = SocialProviderID::Facebook) {
    return SocialManager::Instance().GetSocialProvider(id);
  }

  ManualClock Calendar{DateTime(2027, 3, 10, 11), "Europe/Copenhagen"};
  /// The id at the social services.
  std::string Player = "robin";
  Harness::TemporaryFolder Devices;
  Harness::LocalBackend Server;
  std::shared_ptr<HttpClient> Http;
  Handle<Common::OnlineStateHelperAsync> Online;
};

}  // namespace Tevo::Vaskor
