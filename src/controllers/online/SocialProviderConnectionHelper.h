#pragma once

#include <memory>

#include "controllers/fwd.h"
#include "meta/SocialProviderID.h"
#include "platform/events/Action.h"

namespace Tevo::Vaskor {

enum class SocialProviderConnectStep { SocialProvider = 0, Authentication = 1, Linking = 2 };

/// Connecting a social service takes three steps: signing in there, linking it to the account at the backend, and
/// bringing profile and friends up to date. Disconnecting takes them backwards.
/// Each operation calls `onDone` exactly once; a service that is not registered fails.
namespace SocialProviderConnectionHelper {

/// The connection counts as made once the backend has accepted the credential.
void ConnectToSocialProvider(SocialProviderID id, Action<bool> onDone = nullptr,
                             Action<SocialProviderConnectStep> onStep = nullptr);
void DisconnectFromSocialProvider(SocialProviderID id, Action<bool> onDone = nullptr);
Task<bool> DisconnectSocialProviderAsync(SocialProviderID id);
/// Leaves the friends alone. When the backend does not unlink the service, the player stays signed in there.
void SignOutFromSocialProvider(std::shared_ptr<SocialProvider> provider, Action<bool> onDone = nullptr);
/// One after the other, also after a failure. True when all have succeeded.
void SignOutFromAllProvidersAsync(Action<bool> onDone = nullptr);

}  // namespace SocialProviderConnectionHelper

}  // namespace Tevo::Vaskor
