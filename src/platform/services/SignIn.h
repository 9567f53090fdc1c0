#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "platform/events/Action.h"
#include "platform/rendering/fwd.h"

// The services at which a player can sign in. Tokens, codes and signatures are never logged.
namespace Platform {

struct SignInUser {
  std::string Id;
  std::string Name;
  /// Null where the service has none.
  Handle<Texture> Picture;
};

struct AccessToken {
  std::string UserId;
  std::string Text;
};

struct GraphResult {
  /// Empty on success.
  std::string Error;
  /// JSON.
  std::string RawText;
  bool IsCancelled = false;
  /// The answer to a picture query.
  Handle<Texture> Picture;
};

class IFacebookSignIn {
 public:
  virtual ~IFacebookSignIn() = default;

  /// Afterwards IsInitialized tells how it went, and a log-in from an earlier run holds again.
  virtual void Initialize(Action<> done) = 0;
  virtual bool IsInitialized() const = 0;

  /// Afterwards IsLoggedIn tells how it went.
  virtual void LogIn(const std::vector<std::string>& readPermissions, Action<> done) = 0;
  virtual void LogOut() = 0;
  virtual bool IsLoggedIn() const = 0;
  virtual std::optional<AccessToken> CurrentToken() const = 0;

  /// A path with its query text, such as "/me/friends?fields=first_name", or the "paging.next" of an answer.
  virtual void GetFromGraph(const std::string& query, Action<GraphResult> receive) = 0;
};

class IPlayGamesSignIn {
 public:
  virtual ~IPlayGamesSignIn() = default;

  /// Asks for server codes, without forcing a refresh. A sign-in from an earlier run holds again at once.
  virtual void Initialize() = 0;
  virtual void Authenticate(Action<bool> receive) = 0;
  virtual void SignOut() = 0;
  /// `nullopt` unless authenticated.
  virtual std::optional<SignInUser> LocalUser() const = 0;
  /// A new code for each request; empty when there is none to be had.
  virtual void RequestServerCode(Action<std::string> receive) = 0;
};

class IGoogleSignIn {
 public:
  struct Callbacks {
    std::function<void(const std::string& userId, const std::string& serverCode)> OnSuccess;
    std::function<void(const std::string& error)> OnError;
  };

  virtual ~IGoogleSignIn() = default;

  /// Exactly one of the callbacks runs, on any thread. No sign-in outlasts the run.
  virtual void SignIn(const std::string& webClientId, Callbacks callbacks) = 0;
  virtual void Disconnect() = 0;
};

/// Proves the local user's id to a server.
struct IdentitySignature {
  /// When it is set, nothing else is.
  std::optional<std::string> Error;
  std::string PublicKeyUrl;
  std::string Signature;  ///< Bytes.
  std::string Salt;       ///< Bytes.
  std::uint64_t UnixMilliseconds = 0;
};

/// There is no signing out.
class IGameCenterSignIn {
 public:
  virtual ~IGameCenterSignIn() = default;

  /// Success, and the text of the error.
  virtual void Authenticate(Action<bool, std::string> receive) = 0;
  /// Nothing, and nobody, unless authenticated.
  virtual std::optional<SignInUser> LocalUser() const = 0;
  virtual std::vector<SignInUser> Friends() const = 0;

  /// Ids that nobody has are left out.
  virtual void LoadUsers(const std::vector<std::string>& ids, Action<std::vector<SignInUser>> receive) = 0;
  virtual void ReportProgress(const std::string& achievementId, double progress, Action<bool> receive) = 0;
  virtual void RequestIdentitySignature(Action<IdentitySignature> receive) = 0;
};

}  // namespace Platform
