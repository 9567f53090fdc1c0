/*
 * Shows the player's current country and a scrolling list of all the countries in the tournament.
 * The slice is the list's own provider: the list asks for a count, a template and a parent, and
 * has BuildElement fill each row from the controller's data. A pick goes to the controller as the
 * wanted country, and the rows are then refreshed to show it.
 */
#include "screens/menus/settings/ChangeTopRunCountrySlice.h"

#include "controllers/Hub.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "meta/data/ServiceData.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/contests/UIFlagMapping.h"
#include "screens/menus/settings/TopRunCountryButtonWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void ChangeTopRunCountrySlice::Describe(TypeBuilder<ChangeTopRunCountrySlice>& type) {
  type.Base<Slice>();
  type.Field("_flagMapping", &ChangeTopRunCountrySlice::_flagMapping, UI::Required());
  type.Field("_currentCountryLabel", &ChangeTopRunCountrySlice::_currentCountryLabel, UI::Required());
  type.Field("_currentCountryFlag", &ChangeTopRunCountrySlice::_currentCountryFlag, UI::Required());
  type.Field("_recycleScrolling", &ChangeTopRunCountrySlice::_recycleScrolling, UI::Required());
  type.Field("_topRunCountryButtonWidget", &ChangeTopRunCountrySlice::_topRunCountryButtonWidget, UI::Required());
  type.Field("_widgetRoot", &ChangeTopRunCountrySlice::_widgetRoot, UI::Required());
}

void ChangeTopRunCountrySlice::PrepareShow() {
  Slice::PrepareShow();
  _currentCountryLabel->SetText(LocalizationHelper::GetCountryName(Hub::TopRun().CurrentCountry()));
  _currentCountryFlag->SetSprite(_flagMapping->GetFlag(Hub::TopRun().CurrentCountry()));
  // The provider has to be in place before the list is told of new data, since the rows come from
  // it.
  _recycleScrolling->SetProvider(this);
  _recycleScrolling->NotifyNewData(true);
}

int ChangeTopRunCountrySlice::GetNumberOfChildren(UI::UIRecycleScrolling&) {
  return static_cast<int>(Hub::TopRun().TopRunData().Countries.size());
}

UI::UIRecycleScrollingElement* ChangeTopRunCountrySlice::GetElementTemplate(UI::UIRecycleScrolling&, int) {
  // There is one kind of row, so the index does not matter.
  return _topRunCountryButtonWidget.Get();
}

void ChangeTopRunCountrySlice::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  // The index is a position in Countries, the same list that GetNumberOfChildren counts; at()
  // throws if it is out of range.
  const std::string& country = Hub::TopRun().TopRunData().Countries.at(index);
  // The cast holds because GetElementTemplate hands out only this type of widget.
  auto& row = static_cast<TopRunCountryButtonWidget&>(element);
  row.InitializeButton(LocalizationHelper::GetCountryName(country), country);
  row.SetCountrySprite(_flagMapping->GetFlag(country));
  // Both marks are set on every build, also to false, since a recycled row may carry those of
  // another country. The current and the next country may be two different rows.
  row.SetSelected(country == Hub::TopRun().CurrentCountry());
  row.SetPending(country == Hub::TopRun().NextCountry());
  row.OnClicked = {this, &ChangeTopRunCountrySlice::HandleOnSelectCountry};
}

void ChangeTopRunCountrySlice::HandleOnSelectCountry(const std::string& country) {
  Hub::TopRun().SetWantedCountry(country);
  // Redraws the pending mark. The label and flag at the top are left alone, as they show the
  // current country.
  _recycleScrolling->RefreshElements();
}

}  // namespace Tevo::Vaskor
