#include "services/signin/LocalAccounts.h"

#include <utility>

#include "platform/crypto/Digest.h"
#include "platform/crypto/Guid.h"
#include "platform/maths/Vector.h"
#include "platform/rendering/Texture.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::StandIns {
namespace {

/// At a point of the unit square.
bool IsOnFigure(Vector2 point) {
  return glm::distance(point, Vector2(0.5f, 0.6f)) < 0.2f || glm::distance(point, Vector2(0.5f, 0)) < 0.36f;
}

}  // namespace

void LocalAccount::Describe(TypeBuilder<LocalAccount>& type) {
  type.Field("Id", &LocalAccount::Id);
  type.Field("Name", &LocalAccount::Name);
}

void ServiceSwitches::Describe(TypeBuilder<ServiceSwitches>& type) {
  type.Field("IsSignedIn", &ServiceSwitches::IsSignedIn);
  type.Field("Refuses", &ServiceSwitches::Refuses);
  type.Field("Fails", &ServiceSwitches::Fails);
}

std::optional<std::string> ServiceSwitches::Obstacle() const {
  if (Fails) return LocalAccounts::FailureText;
  if (Refuses) return "The player did not sign in";
  return std::nullopt;
}

void AccountsFile::Describe(TypeBuilder<AccountsFile>& type) {
  type.Field("Player", &AccountsFile::Player);
  type.Field("Friends", &AccountsFile::Friends);
  type.Field("FriendsPerPage", &AccountsFile::FriendsPerPage);
  type.Field("CancelsGraphRequests", &AccountsFile::CancelsGraphRequests);
  type.Field("Facebook", &AccountsFile::Facebook);
  type.Field("PlayGames", &AccountsFile::PlayGames);
  type.Field("Google", &AccountsFile::Google);
  type.Field("GameCenter", &AccountsFile::GameCenter);
}

const LocalAccount* AccountsFile::Find(std::string_view id) const {
  for (const LocalAccount& account : Friends)
    if (account.Id == id) return &account;
  return Player.Id == id ? &Player : nullptr;
}

LocalAccounts::LocalAccounts() {
  static_cast<AccountsFile&>(*this) = _file.Read<AccountsFile>();
  if (!Player.Id.empty()) return;
  Player.Id = Guid::NewRandom().ToString();
  Save();
}

void LocalAccounts::SetSignedIn(ServiceSwitches& service, bool isSignedIn) {
  if (std::exchange(service.IsSignedIn, isSignedIn) != isSignedIn) Save();
}

std::string LocalAccounts::NewCredential(std::string_view service) const {
  return Format("local.{0}.{1}.{2}", service, Player.Id, Guid::NewRandom().ToString());
}

Handle<Texture> LocalAccounts::PaintPicture(const LocalAccount& account, int width, int height) {
  const std::int32_t hash = Digest::StableHash(account.Id);
  const auto channel = [&](int shift) { return static_cast<std::uint8_t>(80 + (hash >> shift) % 128); };
  const Color32 ground(channel(0), channel(8), channel(16)), figure(255, 255, 255);

  Pixels pixels(width, height);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      pixels.Set(x, y, IsOnFigure((Vector2(x, y) + 0.5f) / Vector2(width, height)) ? figure : ground);
  return Texture::Create(std::move(pixels));
}

void LocalAccounts::Save() { _file.Write<AccountsFile>(*this); }

}  // namespace Tevo::Vaskor::StandIns
