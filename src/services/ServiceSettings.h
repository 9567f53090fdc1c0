#pragma once

#include "services/adverts/AdvertScript.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor {

/// The text "Settings/Services": above all, the name of the provider behind each seam. An empty name leaves the usual
/// one.
struct ServiceSettings {
  static ServiceSettings Read();
  static void Describe(TypeBuilder<ServiceSettings>& type);

  std::string Adverts;
  std::string Analytics;
  std::string Facebook;
  std::string PlayGames;
  std::string Google;
  std::string GameCenter;
  std::string Notifications;
  std::string Browser;
  std::string Clipboard;

  StandIns::AdvertScript AdvertScript;
  /// The player's friends at the social services, as long as "accounts.json" lists none.
  std::vector<StandIns::LocalAccount> Friends;
};

/// Offers every provider that the game has, and chooses among them as the settings say. None of them touches the disk
/// before it is used.
void InstallServices();

}  // namespace Tevo::Vaskor
