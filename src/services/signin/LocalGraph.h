#pragma once

#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor::StandIns {

/// Knows "/<id>", "/<id>/picture?width=W&height=H" and "/me/friends", which comes in pages. "me" is the player's id
/// too.
GraphResult AnswerGraphQuery(const AccountsFile& accounts, std::string_view query);

}  // namespace Tevo::Vaskor::StandIns
