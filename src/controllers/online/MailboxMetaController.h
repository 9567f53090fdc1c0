#pragma once

#include "controllers/online/Turns.h"
#include "controllers/social/BaseMailboxMetaController.h"

namespace Tevo::Vaskor {

/// Fetches the mail once in five minutes at most, or when the language has changed, in which the backend writes it. A
/// fetch that fails counts too.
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
  std::string _fetchedLanguage;
  Turns _claimTurns;
};

}  // namespace Tevo::Vaskor
