/*
 * Declares the tip that splits the score multiplier into its mission and city parts, with the text
 * ids and colours that PrepareShow combines.
 */
#pragma once

#include "platform/maths/Color.h"
#include "run/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// Explains what the score multiplier is made of.
class TopMenuBarTipSlice : public UI::Slice {
 public:
  // These ids are looked up as they are written, so they must match the localization keys letter
  // for letter.
  static constexpr const char* HeaderTextId = "increaseMultiplierTip";
  static constexpr const char* MissionsTextId = "completeMissionsTip";
  static constexpr const char* CitiesTextId = "purchaseCitesTip";

  static void Describe(TypeBuilder<TopMenuBarTipSlice>& type);

  void PrepareShow() override;
  void OnClickedOutsideTip();

 private:
  // Used unless the described field of the same name supplies another colour.
  Color _headerTargetColor{0, 0, 1, 1};
  Color _missionTargetColor{0, 0, 1, 1};
  Color _cityTargetColor{0, 0, 1, 1};
  Color _greyColor{.5f, .5f, .5f, 1};
  Handle<ScoreMultiplier> _scoreMultiplier;
  Handle<Label> _headerText;
  Handle<Label> _missionTipText;
  Handle<Label> _cityTipText;
};

}  // namespace Tevo::Vaskor
