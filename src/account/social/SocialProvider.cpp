/*
 * Carries the behaviour that social services share: connecting, caching and the signed-in state.
 * Connect starts a coroutine around the derived ConnectAsync, which is expected to record its
 * outcome through SetSignedIn or SetSignedOut. Names and pictures are looked up in the caches
 * first, and the Request methods are asked only on a miss.
 */
#include "account/social/SocialProvider.h"

#include "meta/IGameState.h"
#include "platform/console/Console.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Vaskor {

bool SocialProvider::IsAllowed() const {
  const std::shared_ptr<IGameState> hub = IGameState::Current();
  return hub && hub->AreSocialProvidersAllowed();
}

void SocialProvider::Connect(Action<bool> onConnected) { Start(ConnectAndReport(std::move(onConnected))); }

Task<> SocialProvider::ConnectAndReport(Action<bool> onConnected) {
  // Keeps the provider alive until the callback has run, even if its other owners let go during
  // the wait.
  const auto self = shared_from_this();
  try {
    co_await ConnectAsync();
  } catch (const Error& error) {
    Console::WriteWarning("Connecting to {0} was cut short. {1}", PrettySocialProviderID(), error);
  }
  // Reports the state and not the attempt: a player who was connected before a failed attempt, and
  // still is, gets true.
  onConnected(_isConnected);
}

Task<SocialFriends> SocialProvider::GetFriendsAsync() { co_return SocialFriends(); }

Task<std::string> SocialProvider::GetNameAsync(std::string userId) {
  if (const SocialProfile* known = _cachedFriends.Find(userId)) co_return known->Name;
  co_return co_await RequestNameAsync(userId);
}

Task<Handle<Texture>> SocialProvider::GetProfileImageAsync(std::string userId, ProfileImageSize size) {
  if (const Handle<Texture> known = _cachedProfileImages[userId].GetProfileImage(size)) co_return known;
  // Big asks for 256 pixels, any other size for 64.
  const int edge = size == ProfileImageSize::Big ? BigProfilePictureSize : SmallProfilePictureSize;
  const Handle<Texture> image = co_await RequestProfileImageAsync(userId, edge);
  // The entry is looked up afresh, because the cache may have changed during the wait.
  if (image) _cachedProfileImages[userId].SetProfileImage(size, image);
  co_return image;
}

// By default nothing is sent, and success is reported before the call returns.
void SocialProvider::ReportAchievementProgress(const std::string&, double, Action<bool> onReported) {
  onReported(true);
}

Task<std::string> SocialProvider::RequestNameAsync(std::string) { co_return ""; }

Task<Handle<Texture>> SocialProvider::RequestProfileImageAsync(std::string, int) { co_return Handle<Texture>(); }

void SocialProvider::SetSignedIn(std::string userId, std::string name) {
  // The id alone decides: an empty one means signed out, whatever the name.
  _isConnected = !userId.empty();
  _userID = std::move(userId);
  _name = std::move(name);
}

void SocialProvider::SetSignedOut() {
  SetSignedIn("", "");
  _cachedProfileImages.Clear();  // "me" may be somebody else the next time.
}

}  // namespace Tevo::Vaskor
