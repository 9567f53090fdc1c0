#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "account/records/TopRunGroup.h"
#include "controllers/BaseMetaController.h"

namespace Tevo::Vaskor {

/// The weekly tournament among the players of one country.
class BaseTopRunMetaController : public BaseMetaController {
 public:
  /// The time that the backend gets to close a week before the next is asked for.
  static constexpr int ExpirationBufferSeconds = 30;

  using BaseMetaController::BaseMetaController;

  TopRunState& TopRunInfo() const { return CurrentProfile().TopRunState; }
  /// The defaults while there is no catalogue.
  const Meta::Data::TopRunData& TopRunData() const;

  virtual bool CanBeInTopRun() const = 0;
  virtual bool HasUnclaimedTopRunReward() const = 0;
  virtual void SetHasUnclaimedTopRunReward(bool hasReward) = 0;
  virtual std::string CurrentCountry() const = 0;
  /// Empty unless the player has chosen another for the next week.
  virtual std::string NextCountry() const = 0;
  virtual bool ShouldUpdateTopRun() const = 0;
  virtual void SetWantedCountry(const std::string& country) = 0;
  /// Gives whether a group is active afterwards.
  virtual Task<bool> FetchAndSetTournamentAsync(bool forceUpdate) = 0;
  virtual void SubmitHighScore(std::int64_t highScore) = 0;

  void FetchAndSetTournament(bool forceUpdate, Action<bool> onDone = nullptr);
  /// With the score of every run; one that is not the week's best changes nothing.
  void UpdateHighScore(std::int64_t highScore);
  /// Makes a group as it came ready for use: finds the local player, gives out the brackets, sorts, and pads its end.
  void ProcessTopRun(const std::shared_ptr<TopRunGroup>& group) const;
  /// Counts the medal of the past week for the achievements, once.
  void CollectTopRunReward(TopRunBracket bracket);

  /// Null while the player is in no group.
  std::shared_ptr<TopRunGroup> ActiveTopRun;

 protected:
  static void SetOwnScore(TopRunGroup& group, std::int64_t score);
};

}  // namespace Tevo::Vaskor
