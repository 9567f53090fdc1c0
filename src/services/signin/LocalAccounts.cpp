#include "services/signin/LocalAccounts.h"

#include <utility>

#include "platform/crypto/Digest.h"
#include "platform/crypto/Guid.h"
#include "platform/maths/Vector.h"
#include "platform/rendering/Texture.h"
#include "platform/storage/AppFolders.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "services/ServiceSettings.h"

namespace Tevo::Vaskor::StandIns {
namespace {

struct Face {
  Color32 Ground, Shirt, Skin, Hair;
};

Face FaceOf(const std::string& id) {
  constexpr Color32 Grounds[] = {{255, 201, 60}, {61, 214, 176}, {255, 107, 87}, {124, 203, 240}, {160, 148, 240}};
  constexpr Color32 Shirts[] = {{23, 50, 77}, {255, 244, 224}, {108, 92, 231}};
  constexpr Color32 Skins[] = {{246, 206, 170}, {226, 168, 122}, {172, 112, 78}, {120, 74, 56}};
  constexpr Color32 Hairs[] = {{48, 36, 52}, {122, 70, 44}, {214, 122, 54}, {240, 206, 120}};
  auto dice = static_cast<std::uint32_t>(Digest::StableHash(id));
  const auto pick = [&](const auto& colors) {
    const Color32 color = colors[dice % std::size(colors)];
    dice /= std::size(colors);
    return color;
  };
  return {pick(Grounds), pick(Shirts), pick(Skins), pick(Hairs)};
}

/// At a point of the unit square.
Color32 ColorAt(const Face& face, Vector2 point) {
  constexpr Color32 Ink(23, 50, 77);
  const auto isWithin = [&](float x, float y, float radius) { return glm::distance(point, Vector2(x, y)) < radius; };
  const bool isSmile = isWithin(0.5f, 0.42f, 0.11f) && !isWithin(0.5f, 0.46f, 0.12f);
  if (isSmile || isWithin(0.4f, 0.52f, 0.04f) || isWithin(0.6f, 0.52f, 0.04f)) return Ink;
  if (isWithin(0.5f, 0.46f, 0.24f)) return face.Skin;
  if (isWithin(0.5f, 0.55f, 0.3f)) return face.Hair;
  return isWithin(0.5f, -0.08f, 0.36f) ? face.Shirt : face.Ground;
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

LocalAccounts::LocalAccounts() : _file(*this, AppFolders::Persistent("services/accounts.json")) {
  _file.TryReadOnto(*this);
  if (Friends.empty()) Friends = ServiceSettings::Read().Friends;
  if (!Player.Id.empty()) return;
  Player.Id = Guid::NewRandom().ToString();
  _file.TryWrite();
}

void LocalAccounts::SetSignedIn(ServiceSwitches& service, bool isSignedIn) {
  if (std::exchange(service.IsSignedIn, isSignedIn) != isSignedIn) _file.TryWrite();
}

std::string LocalAccounts::NewCredential(std::string_view service) const {
  return Format("local.{0}.{1}.{2}", service, Player.Id, Guid::NewRandom().ToString());
}

Handle<Texture> LocalAccounts::PaintPicture(const LocalAccount& account, int width, int height) {
  const Face face = FaceOf(account.Id);
  Pixels pixels(width, height);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) pixels.Set(x, y, ColorAt(face, (Vector2(x, y) + 0.5f) / Vector2(width, height)));
  return Texture::Create(std::move(pixels));
}

}  // namespace Tevo::Vaskor::StandIns
