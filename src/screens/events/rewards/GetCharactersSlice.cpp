/*
 * Fills the reward screen for a character or an outfit. The wording is settled at once from the
 * reward's id, while the figure follows when its outfit has been loaded, so the texts don't wait
 * for the model. Whether the season hunt objects show is decided apart from this, by what the
 * navigation context holds.
 */
#include "screens/events/rewards/GetCharactersSlice.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "meta/GameDataManager.h"
#include "meta/data/CharacterData.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/console/Console.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void GetCharactersSlice::Describe(TypeBuilder<GetCharactersSlice>& type) {
  type.Base<FigureRewardSlice>();
  type.Field("_titleLabel", &GetCharactersSlice::_titleLabel, UI::Required());
  type.Field("_outfitNameLabel", &GetCharactersSlice::_outfitNameLabel, UI::Required());
  type.Field("_seasonHuntTitle", &GetCharactersSlice::_seasonHuntTitle, UI::Required());
  type.Field("_seasonHuntTokenRoot", &GetCharactersSlice::_seasonHuntTokenRoot, UI::Required());
}

void GetCharactersSlice::PrepareShow() {
  FigureRewardSlice::PrepareShow();
  // The mere presence of the state decides. Both objects are set either way, so nothing stays on
  // from an earlier show.
  const bool isFromSeasonHunt = NavigationContext()->TryGet<SeasonHuntRewardStateInfo>() != nullptr;
  _seasonHuntTitle->SetActive(isFromSeasonHunt);
  _seasonHuntTokenRoot->SetActive(isFromSeasonHunt);
}

void GetCharactersSlice::SetData(const RewardSliceStateInfo& stateInfo) {
  const CharacterOutfitIdentifier id = stateInfo.RewardData.GetCharacterOutfitId();
  const auto character = Meta::GameDataManager::Instance().Characters()->GetCharacter(id.Character.value_or(""));
  // `front()` below needs at least one outfit. On this path neither the texts nor the figure are
  // touched.
  if (!character || character->Outfits.empty())
    return Console::WriteError("The reward {0} names no character.", stateInfo.RewardData.ID);

  const std::string& firstOutfit = character->Outfits.front()->ID;
  const std::string outfit = IsNullOrEmpty(id.Outfit) ? firstOutfit : *id.Outfit;
  // The first outfit in the list stands for the character itself. With outfits "a" and "b", a
  // reward that names "a" or no outfit announces a new character, and one that names "b" a new
  // outfit.
  const bool isDefaultOutfit = outfit == firstOutfit;
  _titleLabel->SetText(
      Localization::Instance().GetString(isDefaultOutfit ? "ui.rewards.newCharacter" : "ui.rewards.newOutfit"));
  _outfitNameLabel->SetText(isDefaultOutfit ? LocalizationHelper::GetCharacterName(character->ID)
                                            : LocalizationHelper::GetOutfitName(character->ID, outfit));
  _charactersSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(character->BundleID, outfit, OutfitVisualMode::Idle,
                                                                    {this, &GetCharactersSlice::HandleOutfitLoaded});
}

// Answers the request made at the end of `SetData`; the model's owner is switched on only here.
void GetCharactersSlice::HandleOutfitLoaded(const Handle<ICharacterOutfitConfig>& outfit) {
  _characterModel->Owner()->SetActive(true);
  _characterModel->ShowOutfitIdles(outfit);
  _characterModel->UnlockOutfitCelebration();
  _characterModel->SetStarParticlesActive(true);
}

}  // namespace Tevo::Vaskor
