/*
 * Declares the overrides that put the hunts into play: refreshes, letter pickups, skips, event
 * data and season tokens. The list of characters and an event id are kept as members here, while
 * the current word sits in the hunt state that CharacterHuntState returns.
 */
#pragma once

#include "controllers/goals/BaseHuntsMetaController.h"

namespace Tevo::Vaskor {

/// The hunts as they are played. Each change is saved; rewards for letters go to the run's wallet.
class HuntsMetaController final : public BaseHuntsMetaController {
 public:
  using BaseHuntsMetaController::BaseHuntsMetaController;

  void RefreshWordHunt() override;
  void WordHuntLetterPickedUp() override;

  std::vector<std::string> GetCharacterSet() const override { return _characterHuntSet; }
  void RefreshCharacterHunt() override;
  void ApplyEventData(const Meta::Data::CharacterSetSelectionData& selection, int occurrence,
                      const std::string& eventId) override;
  // Only the word is reset. The character list and the event id keep their values, so
  // GetCharacterSet still answers with the last list.
  void ClearEventData() override { CharacterHuntState().CurrentWord.reset(); }
  void CharacterHuntLetterPickedUp() override;
  void CharacterHuntCharacterSkipped() override;

  int TokensLeftInPool() const override;
  void SeasonTokenPickedUp() override;
  std::vector<Meta::Data::RewardItemData> RedeemAllSeasonHuntRewards() override;

 private:
  void BuildCharacterSet(const Meta::Data::CharacterSetSelectionData& selection);
  void MoveOnToNextCharacter();
  void PayIntoRun(const LetterHuntState& hunt, Meta::Data::RewardOrigin origin);

  std::vector<std::string> _characterHuntSet;
  std::string _characterHuntEventId;
};

}  // namespace Tevo::Vaskor
