#pragma once

#include <memory>
#include <optional>
#include <string>

#include "account/auth/IAuthenticationService.h"
#include "account/client/ITokenMaintainer.h"
#include "core/singletons/Singleton.h"
#include "platform/events/Action.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

/// The game's way to the player's account. It also keeps the backend client's token valid. Main thread only.
/// Every callback comes exactly once; before InitializeAuthenticationAsync every sign-in fails.
class AuthenticationHelper final : public Components::Singletons::Singleton<AuthenticationHelper>,
                                   public ITokenMaintainer {
 public:
  bool IsInitialized() const { return _authService != nullptr; }
  std::optional<std::string> UserId() const { return _authService ? _authService->UserId() : std::nullopt; }
  bool IsSignedIn() const { return UserId().has_value(); }
  bool IsUserAnonymous() const { return !_authService || _authService->IsUserAnonymous(); }
  bool IsLinkedToSocialProvider(SocialProviderID provider) const;

  /// Takes up the stored sign-in, and refreshes its token if that has run out.
  Task<> InitializeAuthenticationAsync();

  /// Gives the identity token of the new account; empty when there is none.
  Task<std::string> SignInAnonymouslyAsync();
  void SignInAnonymously(Action<bool> onDone);
  /// Links the provider to the user, or changes to the account that has it.
  void SignInUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider, Action<bool> onDone);
  void SignOutUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider, Action<bool> onDone);
  // Both delete the stored sign-in; the second also works before initialisation.
  void SignOutCurrentUser();
  void ClearAllUserData();

  bool IsRefreshingToken() const { return _refresh.IsRunning(); }
  /// Also true without a user, so that a sign-in can go out, and during a refresh.
  bool IsTokenValid() const override;
  /// All who ask while a refresh runs share it.
  Task<bool> RefreshAuthenticationTokenAsync(bool forceRefresh) override;
  /// Waits for a change to the account, and then gets a token that knows of it.
  Task<bool> PerformUserTaskAsync(Task<bool> userTask);

 private:
  friend Singleton;
  AuthenticationHelper() = default;

  Task<bool> SignInUsing(std::shared_ptr<SocialProvider> provider);
  Task<bool> SignOutUsing(std::shared_ptr<SocialProvider> provider);

  std::shared_ptr<IAuthenticationService> _authService;
  Future<bool> _refresh;
};

}  // namespace Tevo::Vaskor
