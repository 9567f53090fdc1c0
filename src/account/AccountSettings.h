#pragma once

#include <string>

#include "account/fwd.h"

namespace Tevo::Vaskor {

/// The text "Settings/Account": what differs from one build to the next.
struct AccountSettings {
  static AccountSettings Read();
  static void Describe(TypeBuilder<AccountSettings>& type);

  /// The game's OAuth client at the Google sign-in.
  std::string GoogleWebClientID;
};

}  // namespace Tevo::Vaskor
