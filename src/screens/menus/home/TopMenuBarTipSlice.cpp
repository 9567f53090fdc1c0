/*
 * Writes the three lines of the multiplier tip: the total, the part from missions and the part
 * from cities, the last two each with its maximum. PrepareShow reads the numbers once and puts
 * them, coloured, into localized texts, so a change while the tip is open appears only at the next
 * showing. A tap outside closes it.
 */
#include "screens/menus/home/TopMenuBarTipSlice.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/score/ScoreMultiplier.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void TopMenuBarTipSlice::Describe(TypeBuilder<TopMenuBarTipSlice>& type) {
  type.Base<Slice>();
  type.Field("_headerTargetColor", &TopMenuBarTipSlice::_headerTargetColor);
  type.Field("_missionTargetColor", &TopMenuBarTipSlice::_missionTargetColor);
  type.Field("_cityTargetColor", &TopMenuBarTipSlice::_cityTargetColor);
  type.Field("_greyColor", &TopMenuBarTipSlice::_greyColor);
  type.Field("_scoreMultiplier", &TopMenuBarTipSlice::_scoreMultiplier, UI::Required());
  type.Field("_headerText", &TopMenuBarTipSlice::_headerText, UI::Required());
  type.Field("_missionTipText", &TopMenuBarTipSlice::_missionTipText, UI::Required());
  type.Field("_cityTipText", &TopMenuBarTipSlice::_cityTipText, UI::Required());
  type.Operation("OnClickedOutsideTip", &TopMenuBarTipSlice::OnClickedOutsideTip);
}

void TopMenuBarTipSlice::PrepareShow() {
  Slice::PrepareShow();
  const auto number = [](int value, Color color) { return UIHelper::ColorText(std::to_string(value), color); };
  // Appended to a coloured number, this gives the maximum in grey: a mission multiplier of 7 with
  // a maximum of 30 reads "7/30", with only the 7 in the target colour.
  const auto outOf = [this](int most) { return UIHelper::ColorText(Format("/{0}", most), _greyColor); };
  const auto write = [](Label& label, const char* id, const std::string& numbers) {
    // The localized text needs a {0} where the finished string of numbers goes.
    label.SetText(Format(LocalizationHelper::GetShortText(id), numbers));
  };

  // The length of the city list serves as the maximum, which counts one step of the multiplier for
  // each city.
  const int cityCount = static_cast<int>(Hub::Cities().GetCities().size());
  write(*_headerText, HeaderTextId, number(_scoreMultiplier->ScoreMultiplierValue(), _headerTargetColor));
  write(*_missionTipText, MissionsTextId,
        number(_scoreMultiplier->MissionSetMultiplier(), _missionTargetColor) + outOf(Hub::Missions().MaxMultiplier()));
  write(*_cityTipText, CitiesTextId, number(_scoreMultiplier->CitiesMultiplier(), _cityTargetColor) + outOf(cityCount));
}

void TopMenuBarTipSlice::OnClickedOutsideTip() { UI::CloseIfReady(*this); }

}  // namespace Tevo::Vaskor
