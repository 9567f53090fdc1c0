#include "services/signin/LocalFacebook.h"

#include "platform/services/ServiceCalls.h"
#include "platform/tasks/MainThread.h"
#include "platform/text/Text.h"
#include "services/signin/LocalAccounts.h"
#include "services/signin/LocalGraph.h"

namespace Tevo::Vaskor::StandIns {

void LocalFacebook::Initialize(Action<> done) {
  ServiceCalls::Note("Facebook.Initialize()");
  MainThread::Post([this, done] {
    const ServiceSwitches& service = LocalAccounts::Current().Facebook;
    _isInitialized = _isInitialized || !service.Fails;
    if (_isInitialized && service.IsSignedIn) BeginSession();
    done();
  });
}

void LocalFacebook::LogIn(const std::vector<std::string>& readPermissions, Action<> done) {
  ServiceCalls::Note("Facebook.LogIn({0})", Join(", ", readPermissions));
  MainThread::Post([this, done] {
    if (_isInitialized && !LocalAccounts::Current().Facebook.Obstacle()) BeginSession();
    done();
  });
}

void LocalFacebook::LogOut() {
  ServiceCalls::Note("Facebook.LogOut()");
  _token.reset();
  LocalAccounts& accounts = LocalAccounts::Current();
  accounts.SetSignedIn(accounts.Facebook, false);
}

void LocalFacebook::GetFromGraph(const std::string& query, Action<GraphResult> receive) {
  ServiceCalls::Note("Facebook.GetFromGraph({0})", query);
  MainThread::Post([this, query, receive] {
    receive(IsLoggedIn() ? AnswerGraphQuery(LocalAccounts::Current(), query) : GraphResult{"Nobody is logged in"});
  });
}

void LocalFacebook::BeginSession() {
  LocalAccounts& accounts = LocalAccounts::Current();
  _token = AccessToken{accounts.Player.Id, accounts.NewCredential("facebook")};
  accounts.SetSignedIn(accounts.Facebook, true);
}

}  // namespace Tevo::Vaskor::StandIns
