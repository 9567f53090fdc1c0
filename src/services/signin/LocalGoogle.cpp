#include "services/signin/LocalGoogle.h"

#include "platform/services/ServiceCalls.h"
#include "platform/tasks/Workers.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor::StandIns {

void LocalGoogle::SignIn(const std::string& webClientId, Callbacks callbacks) {
  ServiceCalls::Note("Google.SignIn({0})", webClientId);
  const LocalAccounts& accounts = LocalAccounts::Current();
  RunOnWorker([callbacks = std::move(callbacks), obstacle = accounts.Google.Obstacle(), userId = accounts.Player.Id,
               code = accounts.NewCredential("google")] {
    if (obstacle && callbacks.OnError) callbacks.OnError(*obstacle);
    if (!obstacle && callbacks.OnSuccess) callbacks.OnSuccess(userId, code);
  });
}

void LocalGoogle::Disconnect() { ServiceCalls::Note("Google.Disconnect()"); }

}  // namespace Tevo::Vaskor::StandIns
