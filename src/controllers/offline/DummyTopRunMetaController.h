/*
 * Answers questions about the tournament from two fields, the country and the reward flag. Taking
 * part is always allowed and submitted scores are dropped. The flag starts as false and turns true
 * with a fetch.
 */
#pragma once

#include "controllers/social/BaseTopRunMetaController.h"

namespace Tevo::Vaskor {

/// Makes up a new tournament at each fetch, with a medal to collect.
class DummyTopRunMetaController final : public BaseTopRunMetaController {
 public:
  static constexpr const char* DummyCountry = "dk";
  static constexpr int FakePlayers = 15;

  using BaseTopRunMetaController::BaseTopRunMetaController;

  bool CanBeInTopRun() const override { return true; }
  bool HasUnclaimedTopRunReward() const override { return _hasUnclaimedReward; }
  void SetHasUnclaimedTopRunReward(bool hasReward) override { _hasUnclaimedReward = hasReward; }
  std::string CurrentCountry() const override { return _currentCountry; }
  std::string NextCountry() const override { return {}; }
  // The fetch looks neither at this nor at its own argument, so a direct call still makes a new
  // group.
  bool ShouldUpdateTopRun() const override { return false; }
  // Changes the answer of CurrentCountry at once; the group takes it as its tournamentId at the
  // next fetch.
  void SetWantedCountry(const std::string& country) override { _currentCountry = country; }
  Task<bool> FetchAndSetTournamentAsync(bool forceUpdate) override;
  void SubmitHighScore(std::int64_t) override {}

 private:
  std::shared_ptr<TopRunGroup> CreateDummyData() const;

  bool _hasUnclaimedReward = false;
  std::string _currentCountry = DummyCountry;
};

}  // namespace Tevo::Vaskor
