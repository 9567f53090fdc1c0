#pragma once

#include <string>

#include "screens/fwd.h"

namespace Tevo::Vaskor {

/// Where the game is sold: the text "Settings/Store". Each may be empty: the update prompt then has no button, and the
/// rating asks for a letter.
struct StoreSettings {
  static void Describe(TypeBuilder<StoreSettings>& type);
  static StoreSettings Read();

  /// The game's page in this device's store.
  const std::string& PageUrl() const;
  /// Empty without a package.
  std::string RatingUrl() const { return PackageId.empty() ? "" : "market://details?id=" + PackageId; }

  std::string PackageId;
  std::string AndroidUrl, IosUrl;
};

/// False when nothing can show the address. A banner then tells the player.
bool OpenPage(const std::string& address, Common::EventChannelString& banner);

}  // namespace Tevo::Vaskor
