/*
 * Points a game setup at a local backend through two of its settings, and fills in the sign-in
 * accounts later, in a callback before the first frame.
 */
#include "harness/game/OnlinePlay.h"

#include "backend/People.h"
#include "services/signin/LocalAccounts.h"

namespace Harness {

void PlayOnline(GameSetup& setup, const LocalBackend& backend, const std::string& socialId) {
  setup.Settings["Servers"] =
      Backend::JsonDict{{"PollSite", backend.PollUrl()}, {"ProductionUrl", backend.Url()}}.Serialize();
  setup.Settings["Site"] = Backend::JsonDict{{"Url", backend.Site()}}.Serialize();
  // Captured by copy, as the callback runs after this function has returned.
  setup.BeforeFirstFrame = [socialId] {
    auto& accounts = Tevo::Vaskor::StandIns::LocalAccounts::Current();
    accounts.Player = {socialId, "Robin"};
    accounts.Friends.clear();
    for (const auto& person : Backend::People::Friends) accounts.Friends.push_back({person.Id, person.Name});
  };
}

}  // namespace Harness
