/*
 * Builds a tournament out of random numbers and passes it to ProcessTopRun. Each fetch replaces
 * the group and makes the reward unclaimed again.
 */
#include "controllers/offline/DummyTopRunMetaController.h"

#include "platform/maths/Random.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

namespace {

TopRunBracketThresholds GenerateDummyBracket() {
  std::int64_t score = 0;
  // Adds to a running total, and a braced list is evaluated from left to right, so the thresholds
  // rise: steps of 2000, 5000 and 1000 give 2000, 7000 and 8000.
  const auto higher = [&] { return score += Random::Range(1000, 20'000); };
  return {higher(), higher(), higher(), higher(), higher()};
}

std::shared_ptr<TournamentMetaPlayer> AddFakePlayer(TopRunGroup& group) {
  const auto player = std::make_shared<TournamentMetaPlayer>();
  // The diamond threshold is the upper bound, so the brackets must be filled before any player is
  // added.
  player->scores.current = Random::Range(10, static_cast<int>(group.brackets.current.diamond));
  player->scores.past = Random::Range(10, static_cast<int>(group.brackets.past.diamond));
  return group.players.emplace_back(player);
}

}  // namespace

Task<bool> DummyTopRunMetaController::FetchAndSetTournamentAsync(bool) {
  ActiveTopRun = CreateDummyData();
  _hasUnclaimedReward = true;
  ProcessTopRun(ActiveTopRun);
  co_return true;
}

std::shared_ptr<TopRunGroup> DummyTopRunMetaController::CreateDummyData() const {
  auto group = std::make_shared<TopRunGroup>();
  group->tournamentId = _currentCountry;
  group->week = Random::Range(0, 52);
  group->end = Clock::Today().AddDays(Random::Range(2, 7));
  group->brackets = {GenerateDummyBracket(), GenerateDummyBracket()};
  for (int number = 1; number <= FakePlayers; ++number)
    AddFakePlayer(*group)->name = Format("Fake Player {0:00}", number);
  // Me is the same object as the last entry in players, which then has 16.
  group->Me = AddFakePlayer(*group);
  group->Me->IsMe = true;
  return group;
}

}  // namespace Tevo::Vaskor
