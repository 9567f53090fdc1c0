#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/data/HuntData.h"
#include "meta/data/LiveEventData.h"

namespace Tevo::Vaskor {

/// The three collecting games: the word of the day, the characters' names of an event, and the season's tokens.
class BaseHuntsMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  Vaskor::WordHuntState& WordHuntState() const { return CurrentProfile().WordHuntInfo; }
  /// By the length of the streak.
  const std::vector<Meta::Data::RewardItemData>& GetWordHuntRewards() const { return WordHuntData().RewardProgression; }
  virtual void RefreshWordHunt() = 0;
  virtual void WordHuntLetterPickedUp() = 0;

  Vaskor::CharacterHuntState& CharacterHuntState() const { return CurrentProfile().CharacterHuntInfo; }
  /// The ids of the characters whose names are collected, in order.
  virtual std::vector<std::string> GetCharacterSet() const = 0;
  bool IsCurrentHuntCharacter(std::string_view characterId) const;
  const std::string& LastCharacterCompleted() const { return _lastCharacterCompleted; }
  Currency GetCharacterHuntSkipCost() const { return CharacterHuntData().SkipCost; }
  virtual void RefreshCharacterHunt() = 0;
  /// A live event names the characters. A new occurrence starts the hunt anew.
  virtual void ApplyEventData(const Meta::Data::CharacterSetSelectionData& selection, int occurrence,
                              const std::string& eventId) = 0;
  /// The event may be over: until one names characters again, none is hunted.
  virtual void ClearEventData() {}
  virtual void CharacterHuntLetterPickedUp() = 0;
  /// The caller has taken the price. It gives no reward.
  virtual void CharacterHuntCharacterSkipped() = 0;

  Vaskor::SeasonHuntState& SeasonHuntState() const { return CurrentProfile().SeasonHuntState; }
  /// The season as of the last refresh, or null.
  const std::shared_ptr<Meta::Data::SeasonHuntData>& ActiveSeasonHunt() const { return _activeSeasonHunt; }
  /// The season by the clock; null, with a warning, when there is none.
  std::shared_ptr<Meta::Data::SeasonHuntData> CurrentSeasonHuntData() const;
  /// Null without a season.
  std::shared_ptr<Meta::Data::SeasonPartData> CurrentSeasonPart() const;
  /// A season has ended or begun since the last refresh.
  bool HasSeasonChanged() const;
  /// Grants what was reached in a season that is over, and starts the count of a new one.
  void RefreshSeasonHunt();
  virtual int TokensLeftInPool() const = 0;
  bool HasTokensLeftInPool() const { return TokensLeftInPool() > 0; }
  /// Announces a reward that is reached, and does not grant it yet.
  virtual void SeasonTokenPickedUp();

  /// The reward that the player works towards; null when the rest is locked until later days.
  std::shared_ptr<Meta::Data::SeasonHuntRewardData> GetNextAllowedRewardData() const;
  std::shared_ptr<Meta::Data::SeasonHuntRewardData> GetNextAllowedRewardData(double currentDay) const;
  /// The reward, or its fallback, if any, when the player has it already.
  std::optional<Meta::Data::RewardItemData> GetActualSeasonHuntReward(const Meta::Data::SeasonHuntRewardData& reward,
                                                                      bool& isFallback) const;
  /// What the last token has reached.
  const std::optional<Meta::Data::RewardItemData>& NewSeasonHuntReward() const { return _newSeasonHuntReward; }
  /// Whether the active season gives this character or board.
  bool IsSeasonHuntReward(Meta::Data::RewardType type, std::string_view id) const;
  /// Grants the first reward that is reached and not yet granted.
  std::optional<Meta::Data::RewardItemData> RedeemNextSeasonHuntReward();
  virtual std::vector<Meta::Data::RewardItemData> RedeemAllSeasonHuntRewards();

  Event<> WordLetterUpdated;
  Event<> WordHuntCompleted;
  Event<> CharacterLetterUpdated;
  Event<> CharacterHuntCompleted;
  Event<> SeasonHuntRewardGiven;
  Event<> SeasonHuntOutOfTokens;
  /// With the tokens that the reward asks for, and its place among all of the season's, from 1.
  Event<int, int> SeasonHuntPartCompleted;

 protected:
  void HandleOnProfileLoaded() override { RefreshHunts(); }
  void HandleOnNewGameDataLoaded() override { RefreshHunts(); }

  const Meta::Data::WordHuntData& WordHuntData() const { return DataManager().Hunts()->WordHunt; }
  const Meta::Data::CharacterHuntData& CharacterHuntData() const { return DataManager().Hunts()->CharacterHunt; }

  std::string _lastCharacterCompleted;

 private:
  void RefreshHunts();
  std::shared_ptr<Meta::Data::SeasonHuntData> FindSeasonByClock() const;
  std::shared_ptr<Meta::Data::SeasonHuntData> FindSeasonOfProfile() const;
  bool IsOver(const Meta::Data::SeasonHuntData& season) const;
  /// With its fraction, counted from the start of the active season's occurrence.
  double SeasonDay() const;

  std::shared_ptr<Meta::Data::SeasonHuntData> _activeSeasonHunt;
  DateTime _seasonStart;
  std::optional<Meta::Data::RewardItemData> _newSeasonHuntReward;
};

}  // namespace Tevo::Vaskor
