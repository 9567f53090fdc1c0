#include "services/signin/LocalPlayGames.h"

#include "platform/services/ServiceCalls.h"
#include "platform/tasks/MainThread.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor::StandIns {

void LocalPlayGames::Initialize() {
  ServiceCalls::Note("PlayGames.Initialize()");
  _isInitialized = true;
}

void LocalPlayGames::Authenticate(Action<bool> receive) {
  ServiceCalls::Note("PlayGames.Authenticate()");
  MainThread::Post([this, receive] {
    LocalAccounts& accounts = LocalAccounts::Current();
    const bool succeeds = _isInitialized && !accounts.PlayGames.Obstacle();
    if (succeeds) accounts.SetSignedIn(accounts.PlayGames, true);
    receive(succeeds);
  });
}

void LocalPlayGames::SignOut() {
  ServiceCalls::Note("PlayGames.SignOut()");
  LocalAccounts& accounts = LocalAccounts::Current();
  accounts.SetSignedIn(accounts.PlayGames, false);
}

std::optional<SignInUser> LocalPlayGames::LocalUser() const {
  if (!_isInitialized || !LocalAccounts::Current().PlayGames.IsSignedIn) return std::nullopt;
  const LocalAccount& player = LocalAccounts::Current().Player;
  return SignInUser{player.Id, player.Name};
}

void LocalPlayGames::RequestServerCode(Action<std::string> receive) {
  ServiceCalls::Note("PlayGames.RequestServerCode()");
  MainThread::Post([this, receive] {
    const LocalAccounts& accounts = LocalAccounts::Current();
    receive(LocalUser() && !accounts.PlayGames.Fails ? accounts.NewCredential("playgames") : "");
  });
}

}  // namespace Tevo::Vaskor::StandIns
