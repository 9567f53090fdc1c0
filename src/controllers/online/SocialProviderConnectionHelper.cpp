/*
 * Chains the callback calls of the account classes into coroutines, in which each step waits for
 * the answer to the one before. The coroutines do the work and return whether it succeeded; the
 * functions that take `onDone` only start them and pass the result on. Disconnecting all services
 * goes through the disconnecting of one, which unlinks first and then shares SignOut with the
 * plain sign-out.
 */
#include "controllers/online/SocialProviderConnectionHelper.h"

#include "account/Completion.h"
#include "account/auth/AuthenticationHelper.h"
#include "account/social/SocialManager.h"
#include "controllers/GameStateManager.h"
#include "controllers/social/BaseMailboxMetaController.h"

namespace Tevo::Vaskor::SocialProviderConnectionHelper {
namespace {

Task<bool> Connect(SocialProviderID id, Action<SocialProviderConnectStep> onStep) {
  const auto provider = SocialManager::Instance().GetSocialProvider(id);
  // An unknown service fails before any step is reported.
  if (!provider) co_return false;

  onStep(SocialProviderConnectStep::SocialProvider);
  const Completion<bool> connecting;
  provider->Connect(connecting.Callback());
  const bool isConnected = co_await connecting;
  if (!isConnected) co_return false;

  onStep(SocialProviderConnectStep::Authentication);
  const Completion<bool> signingIn;
  AuthenticationHelper::Instance().SignInUsingSocialProviderAsync(provider, signingIn.Callback());
  const bool isSignedIn = co_await signingIn;
  if (!isSignedIn) co_return false;

  onStep(SocialProviderConnectStep::Linking);
  GameStateManager::Instance().MailboxController().NeedsRefresh = true;
  const Completion<> linking;
  GameStateManager::Instance().LinkToSocialProvider(provider, linking.Callback());
  // Linking answers without a result, so from here on the outcome can only be true.
  co_await linking;
  co_return true;
}

Task<bool> SignOut(std::shared_ptr<SocialProvider> provider) {
  const Completion<bool> signingOut;
  AuthenticationHelper::Instance().SignOutUsingSocialProviderAsync(provider, signingOut.Callback());
  const bool isSignedOut = co_await signingOut;
  if (!isSignedOut) co_return false;

  const Completion<> disconnecting;
  provider->Disconnect(disconnecting.Callback());
  co_await disconnecting;
  co_return true;
}

Task<bool> DisconnectAll() {
  bool success = true;
  // A copy, because the loop waits between services and the manager's list may change meanwhile.
  const std::vector<std::shared_ptr<SocialProvider>> providers = SocialManager::Instance().Providers;
  for (const auto& provider : providers) {
    if (!provider->IsConnected()) continue;
    const SocialProviderID id = provider->SocialProviderID();
    const bool isDisconnected = co_await DisconnectSocialProviderAsync(id);
    // One failure settles the result but does not end the loop: true, false, true gives false.
    // With no service connected it stays true.
    success &= isDisconnected;
  }
  co_return success;
}

}  // namespace

void ConnectToSocialProvider(SocialProviderID id, Action<bool> onDone, Action<SocialProviderConnectStep> onStep) {
  StartAndReport(Connect(id, std::move(onStep)), std::move(onDone));
}

void DisconnectFromSocialProvider(SocialProviderID id, Action<bool> onDone) {
  StartAndReport(DisconnectSocialProviderAsync(id), std::move(onDone));
}

Task<bool> DisconnectSocialProviderAsync(SocialProviderID id) {
  const auto provider = SocialManager::Instance().GetSocialProvider(id);
  if (!provider) co_return false;
  const Completion<> unlinking;
  GameStateManager::Instance().UnlinkFromSocialProvider(provider, unlinking.Callback());
  // No result comes back here either, so the sign-out alone decides what is returned.
  co_await unlinking;
  co_return co_await SignOut(provider);
}

void SignOutFromSocialProvider(std::shared_ptr<SocialProvider> provider, Action<bool> onDone) {
  StartAndReport(SignOut(std::move(provider)), std::move(onDone));
}

void SignOutFromAllProvidersAsync(Action<bool> onDone) { StartAndReport(DisconnectAll(), std::move(onDone)); }

}  // namespace Tevo::Vaskor::SocialProviderConnectionHelper
