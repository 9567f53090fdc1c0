/*
 * Declares a reward screen in which `SetData` writes the labels and requests the outfit,
 * `HandleOutfitLoaded` then shows the figure, and `PrepareShow` switches the season hunt objects.
 */
#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "screens/events/rewards/FigureRewardSlice.h"

namespace Tevo::Vaskor {

/// Presents a new character or outfit.
class GetCharactersSlice : public FigureRewardSlice {
 public:
  static void Describe(TypeBuilder<GetCharactersSlice>& type);

  void PrepareShow() override;

 private:
  void SetData(const RewardSliceStateInfo& stateInfo) override;
  void HandleOutfitLoaded(const Handle<ICharacterOutfitConfig>& outfit);

  Handle<Label> _titleLabel, _outfitNameLabel;
  Handle<SceneObject> _seasonHuntTitle, _seasonHuntTokenRoot;
};

}  // namespace Tevo::Vaskor
