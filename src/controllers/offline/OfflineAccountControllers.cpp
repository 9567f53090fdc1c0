/*
 * Answers for the account without waiting on anything: a local profile, random friends, and
 * refusals for mail and promo codes.
 */
#include "controllers/offline/OfflineAccountControllers.h"

#include "platform/maths/Random.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

Task<bool> DummyProfileMetaController::LoadOrCreateProfileAsync(bool notify, bool) {
  // A profile that is already there is kept, so a repeated load loses no progress.
  if (!Profile()) {
    CreateNewProfile();
    Profile()->ProfileID = "dummy-profile";
  }
  if (notify) NotifyProfileLoaded();
  co_return true;
}

Task<bool> DummyFriendsMetaController::FetchAndCacheFriendsAsync() {
  constexpr int FakeFriends = 50;
  // Without this, a second fetch would add another fifty.
  Friends.clear();
  for (int number = 1; number <= FakeFriends; ++number) {
    FriendMetaPlayer& player = *Friends.emplace_back(new FriendMetaPlayer);
    player.SetDummyName(Format("Fake Friend {0:00}", number));
    player.Highscore = Random::Range(10'000, 100'000);
    // Reaches up to about twice the needed runs, so friends can fall on both sides of that number.
    player.Runs = Random::Range(0, 2 * Manager.LeaderboardsController().FriendRunsNeeded());
  }
  co_return true;
}

Task<bool> DummyMailboxMetaController::ClaimMail(std::shared_ptr<Mail>) {
  MailClaimed.Raise(std::nullopt);
  co_return false;
}

Task<> DummyPromoCodesMetaController::Redeem(std::string) {
  constexpr int BadGateway = 502;
  CodeDeclined.Raise(BadGateway);
  co_return;
}

}  // namespace Tevo::Vaskor
