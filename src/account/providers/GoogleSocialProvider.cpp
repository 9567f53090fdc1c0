/*
 * Connects through the sign-in wrapper and keeps only the user id as the signed-in state; the auth
 * request it gives is an empty one.
 */
#include "account/providers/GoogleSocialProvider.h"

#include "account/AccountSettings.h"
#include "account/Completion.h"

namespace Tevo::Vaskor {

Task<bool> GoogleSocialProvider::InitializeProviderAsync() { co_return true; }

Task<> GoogleSocialProvider::ConnectAsync() {
  if (IsConnected()) co_return;
  const Completion<bool> answer;
  _signInWrapper.SignIn(AccountSettings::Read().GoogleWebClientID, answer.Callback());
  const bool succeeded = co_await answer;
  // The display name is left empty, as the wrapper delivers none. A failed sign-in changes no
  // state here.
  if (succeeded) SetSignedIn(_signInWrapper.UserID, "");
}

void GoogleSocialProvider::Disconnect(Action<> onDisconnected) {
  _signInWrapper.Disconnect();
  SetSignedOut();
  onDisconnected();
}

Task<AuthSocialRequest> GoogleSocialProvider::GetTevoAuthRequestAsync() { co_return AuthSocialRequest(); }

}  // namespace Tevo::Vaskor
