#pragma once

#include "json/storage/LocalStorage.h"
#include "platform/loop/Module.h"
#include "platform/services/SignIn.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

struct LocalAccount {
  static void Describe(TypeBuilder<LocalAccount>& type);

  std::string Id;
  std::string Name;
};

/// Where the player stands with one service, and how that behaves.
struct ServiceSwitches {
  static void Describe(TypeBuilder<ServiceSwitches>& type);

  /// Why a sign-in does not succeed; nothing when it does.
  std::optional<std::string> Obstacle() const;

  bool IsSignedIn = false;
  /// The player says no when asked to sign in.
  bool Refuses = false;
  /// The service is down.
  bool Fails = false;
};

struct AccountsFile {
  static void Describe(TypeBuilder<AccountsFile>& type);

  /// The player or a friend; null for a stranger.
  const LocalAccount* Find(std::string_view id) const;

  /// The same at every service. Without an id it gets a random one. Nobody is asked for his name, so he has none.
  LocalAccount Player;
  std::vector<LocalAccount> Friends;
  int FriendsPerPage = 25;
  bool CancelsGraphRequests = false;

  ServiceSwitches Facebook;
  ServiceSwitches PlayGames;
  ServiceSwitches Google;
  ServiceSwitches GameCenter;
};

/// "services/accounts.json", which all local sign-ins share. It is read when first needed; a test may change it then.
class LocalAccounts : public Module, public AccountsFile {
 public:
  static constexpr const char* FailureText = "The service is not available";

  static LocalAccounts& Current() { return ModuleOf<LocalAccounts>(); }
  LocalAccounts();

  /// Kept for the next run.
  void SetSignedIn(ServiceSwitches& service, bool isSignedIn);

  /// "local.<service>.<player id>.<random>": a test backend can tell whose it is, and no live one accepts it.
  std::string NewCredential(std::string_view service) const;
  /// A face of the account's own.
  static Handle<Texture> PaintPicture(const LocalAccount& account, int width, int height);

 private:
  Components::Json::LocalStorage<AccountsFile> _file;
};

}  // namespace Tevo::Vaskor::StandIns
