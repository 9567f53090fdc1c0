#pragma once

#include "platform/services/SignIn.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

/// Signs the player of the LocalAccounts in. It must last as long as the engine.
class LocalFacebook final : public IFacebookSignIn {
 public:
  void Initialize(Action<> done) override;
  bool IsInitialized() const override { return _isInitialized; }
  void LogIn(const std::vector<std::string>& readPermissions, Action<> done) override;
  void LogOut() override;
  bool IsLoggedIn() const override { return _token.has_value(); }
  std::optional<AccessToken> CurrentToken() const override { return _token; }
  void GetFromGraph(const std::string& query, Action<GraphResult> receive) override;

 private:
  void BeginSession();

  bool _isInitialized = false;
  std::optional<AccessToken> _token;
};

}  // namespace Tevo::Vaskor::StandIns
