#pragma once

#include <memory>
#include <string>
#include <vector>

#include "account/records/SocialCredentials.h"
#include "account/social/SocialProfile.h"
#include "platform/events/Action.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

struct SocialFriends {
  std::vector<SocialProfile> Profiles;
  /// False when the service failed on the way, and the list may lack some.
  bool IsComplete = true;
};

/// An outside service at which the player can sign in. It gives a credential for the backend, friends, and the names
/// and pictures of players. Main thread only. The defaults are those of a service that knows nothing but the player.
class SocialProvider : public std::enable_shared_from_this<SocialProvider> {
 public:
  /// Pixels along an edge.
  static constexpr int SmallProfilePictureSize = 64;
  static constexpr int BigProfilePictureSize = 256;

  virtual ~SocialProvider() = default;

  virtual Vaskor::SocialProviderID SocialProviderID() const = 0;
  /// The service's name, for people.
  virtual std::string PrettySocialProviderID() const = 0;
  virtual bool IsAvailableOnPlatform() const { return true; }
  /// Whether the player is old enough. Before the hub exists nobody is.
  virtual bool IsAllowed() const;
  virtual bool ProvidesAuthToken() const = 0;
  virtual bool ProvidesFriends() const = 0;

  bool IsConnected() const { return _isConnected; }
  // The signed-in player at the service.
  const std::string& UserID() const { return _userID; }
  const std::string& Name() const { return _name; }

  /// A sign-in from an earlier run may hold again afterwards.
  virtual Task<bool> InitializeProviderAsync() = 0;
  /// Calls back exactly once, with whether the player is connected now.
  void Connect(Action<bool> onConnected);
  virtual void Disconnect(Action<> onDisconnected) = 0;
  virtual Task<AuthSocialRequest> GetTevoAuthRequestAsync() = 0;

  virtual Task<SocialFriends> GetFriendsAsync();
  /// From the friends that are known, else from the service.
  Task<std::string> GetNameAsync(std::string userId);
  /// A picture that was found is kept; a missing one is asked for again.
  Task<Handle<Texture>> GetProfileImageAsync(std::string userId, ProfileImageSize size);
  virtual void ReportAchievementProgress(const std::string& achievementId, double progress, Action<bool> onReported);

 protected:
  /// Signs in unless that has happened, and leaves the outcome in IsConnected.
  virtual Task<> ConnectAsync() = 0;
  virtual Task<std::string> RequestNameAsync(std::string userId);
  virtual Task<Handle<Texture>> RequestProfileImageAsync(std::string userId, int size);

  void SetSignedIn(std::string userId, std::string name);
  void SetSignedOut();

  Dictionary<std::string, SocialProfile> _cachedFriends;
  Dictionary<std::string, CachedProfileImage> _cachedProfileImages;

 private:
  Task<> ConnectAndReport(Action<bool> onConnected);

  bool _isConnected = false;
  std::string _userID;
  std::string _name;
};

}  // namespace Tevo::Vaskor
