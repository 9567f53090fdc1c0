#include "services/signin/LocalGameCenter.h"

#include "platform/crypto/Digest.h"
#include "platform/crypto/Guid.h"
#include "platform/rendering/Texture.h"
#include "platform/services/ServiceCalls.h"
#include "platform/tasks/MainThread.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::StandIns {
namespace {

constexpr int PictureSide = 128;

IdentitySignature Sign(const std::string& playerId) {
  IdentitySignature identity{.PublicKeyUrl = "https://sign-in.invalid/key", .Salt = Guid::NewRandom().ToBytes()};
  identity.UnixMilliseconds = (Clock::UtcNow() - DateTime::UnixEpoch()).Ticks() / TimeSpan::TicksPerMillisecond;
  identity.Signature = Digest::Sha256(playerId + std::to_string(identity.UnixMilliseconds) + identity.Salt);
  return identity;
}

}  // namespace

void LocalGameCenter::Authenticate(Action<bool, std::string> receive) {
  ServiceCalls::Note("GameCenter.Authenticate()");
  MainThread::Post([this, receive] {
    const std::optional<std::string> obstacle = LocalAccounts::Current().GameCenter.Obstacle();
    _isAuthenticated = !obstacle;
    receive(_isAuthenticated, obstacle.value_or(""));
  });
}

std::optional<SignInUser> LocalGameCenter::LocalUser() const {
  return _isAuthenticated ? std::optional(UserOf(LocalAccounts::Current().Player)) : std::nullopt;
}

std::vector<SignInUser> LocalGameCenter::Friends() const {
  std::vector<SignInUser> friends;
  if (_isAuthenticated)
    for (const LocalAccount& account : LocalAccounts::Current().Friends) friends.push_back(UserOf(account));
  return friends;
}

void LocalGameCenter::LoadUsers(const std::vector<std::string>& ids, Action<std::vector<SignInUser>> receive) {
  ServiceCalls::Note("GameCenter.LoadUsers({0})", Join(", ", ids));
  MainThread::Post([this, ids, receive] {
    std::vector<SignInUser> users;
    for (const std::string& id : ids)
      if (const LocalAccount* account = LocalAccounts::Current().Find(id); account && IsServing())
        users.push_back(UserOf(*account));
    receive(users);
  });
}

void LocalGameCenter::ReportProgress(const std::string& achievementId, double progress, Action<bool> receive) {
  ServiceCalls::Note("GameCenter.ReportProgress({0}, {1})", achievementId, progress);
  MainThread::Post([this, receive] { receive(IsServing()); });
}

void LocalGameCenter::RequestIdentitySignature(Action<IdentitySignature> receive) {
  ServiceCalls::Note("GameCenter.RequestIdentitySignature()");
  MainThread::Post([this, receive] {
    receive(IsServing() ? Sign(LocalAccounts::Current().Player.Id) : IdentitySignature{LocalAccounts::FailureText});
  });
}

bool LocalGameCenter::IsServing() const { return _isAuthenticated && !LocalAccounts::Current().GameCenter.Fails; }

SignInUser LocalGameCenter::UserOf(const LocalAccount& account) const {
  Handle<Texture>& picture = _pictures[account.Id];
  if (!picture) picture = LocalAccounts::PaintPicture(account, PictureSide, PictureSide);
  return {account.Id, account.Name, picture};
}

}  // namespace Tevo::Vaskor::StandIns
