/*
 * Starts the Google sign-in and brings its answer to the main thread, where the handlers store the
 * result and then call the waiting callback.
 */
#include "account/providers/GoogleSignInWrapper.h"

#include "platform/services/Services.h"
#include "platform/services/SignIn.h"
#include "platform/tasks/MainThread.h"

namespace Tevo::Vaskor {
namespace {

template <class... A>
auto PostedToMainThread(Action<A...> action) {
  // The arguments are copied into the posted closure, because the references may be dead by the
  // time it runs.
  return [action](const A&... arguments) { MainThread::Post([action, arguments...] { action(arguments...); }); };
}

}  // namespace

void GoogleSignInWrapper::SignIn(const std::string& webClientId, Action<bool> onDoneSigningIn) {
  // Stored before the service is called, so that even an immediate answer finds it.
  _onDoneSigningIn = std::move(onDoneSigningIn);
  const Action<std::string, std::string> onSuccess(this, &GoogleSignInWrapper::HandleOnSuccess);
  const Action<std::string> onError(this, &GoogleSignInWrapper::HandleOnError);
  Services::Get<IGoogleSignIn>().SignIn(webClientId, {PostedToMainThread(onSuccess), PostedToMainThread(onError)});
}

void GoogleSignInWrapper::Disconnect() { Services::Get<IGoogleSignIn>().Disconnect(); }

void GoogleSignInWrapper::HandleOnSuccess(const std::string& userId, const std::string& authToken) {
  UserID = userId;
  AuthToken = authToken;
  // All three results are set before the callback, whose receiver may read them at once.
  ErrorMessage.clear();
  _onDoneSigningIn(true);
}

void GoogleSignInWrapper::HandleOnError(const std::string& errorMessage) {
  UserID.clear();
  AuthToken.clear();
  ErrorMessage = errorMessage;
  _onDoneSigningIn(false);
}

}  // namespace Tevo::Vaskor
