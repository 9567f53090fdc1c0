#pragma once

#include <string>

#include "account/fwd.h"
#include "platform/events/Action.h"

namespace Tevo::Vaskor {

/// The Google sign-in, which calls back on any thread, as the main thread needs it.
class GoogleSignInWrapper : public Listener {
 public:
  /// The callback takes the place of one that is still waiting.
  void SignIn(const std::string& webClientId, Action<bool> onDoneSigningIn);
  void Disconnect();

  // How the last sign-in went.
  std::string UserID;
  std::string AuthToken;
  std::string ErrorMessage;

 private:
  void HandleOnSuccess(const std::string& userId, const std::string& authToken);
  void HandleOnError(const std::string& errorMessage);

  Action<bool> _onDoneSigningIn;
};

}  // namespace Tevo::Vaskor
