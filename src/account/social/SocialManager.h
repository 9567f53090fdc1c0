#pragma once

#include <memory>
#include <string>
#include <vector>

#include "account/social/SocialProvider.h"

namespace Tevo::Vaskor {

/// Holds the social services, and answers questions about players without the asker knowing which service is meant.
/// Where several could answer, the first that is connected does. Main thread only.
class SocialManager {
 public:
  static SocialManager& Instance();
  static void Free();
  /// Registers Facebook, then Play Games.
  SocialManager();

  /// All side by side.
  Task<> InitializeProviders(Action<> onDone = nullptr);
  void SetMinimumAgeProvider(std::shared_ptr<const ISocialProviderMinimumAgeProvider> provider);

  /// Null for a service that is not registered.
  std::shared_ptr<SocialProvider> GetSocialProvider(SocialProviderID id) const;
  /// Those with which the player may sign in to the backend.
  std::vector<std::shared_ptr<SocialProvider>> GetAllowedProviders() const;
  bool IsConnectedToAnySocialProviders() const;

  /// Empty when no service knows it.
  std::string GetLocalName() const;
  /// The local player's ids at the connected services.
  std::vector<MetaPlayerSocialID> PackSocialIds() const;

  // Without a service for the player the answer is empty. A request that the service cancels gets no answer.
  void GetName(const SocialIDMap& socialIds, Action<std::string> onNameFetched) const;
  void GetProfileImage(const SocialIDMap& socialIds, ProfileImageSize size,
                       Action<Handle<Texture>> onProfileImageFetched) const;

  std::vector<std::shared_ptr<SocialProvider>> Providers;

 private:
  std::shared_ptr<SocialProvider> FindConnectedProvider(const SocialIDMap& socialIds) const;

  std::shared_ptr<const ISocialProviderMinimumAgeProvider> _minimumAgeProvider;
};

}  // namespace Tevo::Vaskor
