#pragma once

#include "controllers/online/Turns.h"
#include "controllers/social/BaseTopRunMetaController.h"

namespace Tevo::Vaskor {

/// The tournament at the backend. Everybody is in a group, but only a player who has linked Facebook submits scores.
class TopRunMetaController final : public BaseTopRunMetaController {
 public:
  static constexpr const char* FallbackCountry = "cz";

  using BaseTopRunMetaController::BaseTopRunMetaController;

  bool CanBeInTopRun() const override;
  bool HasUnclaimedTopRunReward() const override { return TopRunInfo().HasUnclaimedTopRunReward; }
  void SetHasUnclaimedTopRunReward(bool hasReward) override;
  /// The first call settles it: the device's region if that hosts a tournament, else the fallback.
  std::string CurrentCountry() const override;
  std::string NextCountry() const override { return TopRunInfo().NextCountry.value_or(""); }
  bool ShouldUpdateTopRun() const override;
  void SetWantedCountry(const std::string& country) override;
  /// A finished week flags its reward and moves the player into the next.
  Task<bool> FetchAndSetTournamentAsync(bool forceUpdate) override;
  /// The answer is not awaited: a fetch that finds a lower score submits it again, also after a restart.
  void SubmitHighScore(std::int64_t highScore) override;

  /// Null when the backend refuses.
  Task<std::shared_ptr<TopRunGroup>> CreateTournamentAsync();

 private:
  Task<std::shared_ptr<TopRunGroup>> MoveOnFrom(std::shared_ptr<TopRunGroup> finished);
  Task<> WaitForCatalogue() const;
  bool Activate(std::shared_ptr<TopRunGroup> group);
  bool HostsTournament(const std::string& country) const;

  /// Local time.
  DateTime _nextUpdate;
  Turns _fetchTurns;
};

}  // namespace Tevo::Vaskor
