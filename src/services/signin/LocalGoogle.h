#pragma once

#include "platform/services/SignIn.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

/// Signs the player of the LocalAccounts in, and answers on a worker, as the live service may.
class LocalGoogle final : public IGoogleSignIn {
 public:
  void SignIn(const std::string& webClientId, Callbacks callbacks) override;
  void Disconnect() override;
};

}  // namespace Tevo::Vaskor::StandIns
