/*
 * Numbers the social providers explicitly, with a gap before 10, and declares how to ask for each
 * one's usage age.
 */
#pragma once

namespace Tevo::Vaskor {

enum class SocialProviderID { None = 0, Facebook = 1, PlayGames = 2, GameCenter = 3, SignInWithApple = 4, Google = 10 };

class ISocialProviderMinimumAgeProvider {
 public:
  virtual ~ISocialProviderMinimumAgeProvider() = default;
  virtual int GetSocialProviderUsageAge(SocialProviderID provider) const = 0;
};

}  // namespace Tevo::Vaskor
