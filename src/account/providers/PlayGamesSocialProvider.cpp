/*
 * Connects to Play Games, either by adopting a user whom the service already knows or by asking
 * for authentication, and fetches a server code for each backend request. Both routes to a sign-in
 * end in TakeOverLocalUser.
 */
#include "account/providers/PlayGamesSocialProvider.h"

#include "account/Completion.h"
#include "platform/rendering/Texture.h"
#include "platform/services/Services.h"
#include "platform/services/SignIn.h"

namespace Tevo::Vaskor {

Task<bool> PlayGamesSocialProvider::InitializeProviderAsync() {
  Services::Get<IPlayGamesSignIn>().Initialize();
  // A user who is present right after Initialize counts as connected, so ConnectAsync then returns
  // without asking again.
  TakeOverLocalUser();
  co_return true;
}

Task<> PlayGamesSocialProvider::ConnectAsync() {
  if (IsConnected()) co_return;
  const Completion<bool> answer;
  Services::Get<IPlayGamesSignIn>().Authenticate(answer.Callback());
  const bool succeeded = co_await answer;
  if (succeeded) TakeOverLocalUser();
}

void PlayGamesSocialProvider::Disconnect(Action<> onDisconnected) {
  Services::Get<IPlayGamesSignIn>().SignOut();
  SetSignedOut();
  onDisconnected();
}

Task<AuthSocialRequest> PlayGamesSocialProvider::GetTevoAuthRequestAsync() {
  const std::string code = co_await GetServerAuthCode();
  co_return PlayGamesSocialCredential::GetRequest(code);
}

Task<std::string> PlayGamesSocialProvider::GetServerAuthCode() {
  const Completion<std::string> code;
  Services::Get<IPlayGamesSignIn>().RequestServerCode(code.Callback());
  co_return co_await code;
}

void PlayGamesSocialProvider::TakeOverLocalUser() {
  // Without a local user the state stays as it was, even after a successful authentication.
  if (const auto user = Services::Get<IPlayGamesSignIn>().LocalUser()) SetSignedIn(user->Id, user->Name);
}

}  // namespace Tevo::Vaskor
