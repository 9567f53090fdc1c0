#pragma once

#include "platform/services/SignIn.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

/// Signs the player of the LocalAccounts in. It must last as long as the engine.
class LocalPlayGames final : public IPlayGamesSignIn {
 public:
  void Initialize() override;
  void Authenticate(Action<bool> receive) override;
  void SignOut() override;
  std::optional<SignInUser> LocalUser() const override;
  void RequestServerCode(Action<std::string> receive) override;

 private:
  bool _isInitialized = false;
};

}  // namespace Tevo::Vaskor::StandIns
