#pragma once

#include "platform/base/Dictionary.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor::StandIns {

/// Signs the player of the LocalAccounts in, for this run. It must last as long as the engine.
class LocalGameCenter final : public IGameCenterSignIn {
 public:
  void Authenticate(Action<bool, std::string> receive) override;
  std::optional<SignInUser> LocalUser() const override;
  std::vector<SignInUser> Friends() const override;
  void LoadUsers(const std::vector<std::string>& ids, Action<std::vector<SignInUser>> receive) override;
  void ReportProgress(const std::string& achievementId, double progress, Action<bool> receive) override;
  /// No key signs it: it is the SHA-256 of the player's id, the time stamp's digits and the salt.
  void RequestIdentitySignature(Action<IdentitySignature> receive) override;

 private:
  bool IsServing() const;
  SignInUser UserOf(const LocalAccount& account) const;

  bool _isAuthenticated = false;
  mutable Dictionary<std::string, Handle<Texture>> _pictures;
};

}  // namespace Tevo::Vaskor::StandIns
