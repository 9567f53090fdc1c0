#pragma once

#include "controllers/social/BaseMailboxMetaController.h"

namespace Tevo::Vaskor {

/// Fetches the mail once in five minutes at most; a fetch that fails counts too.
class MailboxMetaController final : public BaseMailboxMetaController {
 public:
  using BaseMailboxMetaController::BaseMailboxMetaController;

  Task<int> FetchMail() override;
  /// Raises MailRead also when it fails, so that the screen moves on.
  Task<> MarkRead(std::shared_ptr<Mail> mail) override;
  /// The mail stays until it is marked read.
  Task<bool> ClaimMail(std::shared_ptr<Mail> mail) override;

 private:
  DateTime _lastFetch;
};

}  // namespace Tevo::Vaskor
