/*
 * Builds an entry for each city, sorts them, shrinks the frame when they need less room, and
 * slides the list in and out. The toggle button and a shared variable both lead to SetShownState,
 * which brings the two into line and moves the frame. A pressed entry only assigns the focused
 * city, and the highlight follows from that assignment, so a focus set elsewhere moves it too.
 */
#include "screens/worldmap/cities/CityList.h"

#include <algorithm>
#include <tuple>

#include "platform/objects/Instantiate.h"
#include "platform/text/Culture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/worldmap/cities/CityListButton.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {

void CityList::Describe(TypeBuilder<CityList>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mapConfig", &CityList::_mapConfig, UI::Required());
  type.Field("_isCityListShown", &CityList::_isCityListShown, UI::Required());
  type.Field("_mapCityFocused", &CityList::_mapCityFocused, UI::Required());
  type.Field("_panel", &CityList::_panel, UI::Required());
  type.Field("_scrollFrame", &CityList::_scrollFrame, UI::Required());
  type.Field("_scrollViewArea", &CityList::_scrollViewArea, UI::Required());
  type.Field("_scrollRectComponent", &CityList::_scrollRectComponent, UI::Required());
  type.Field("_scrollViewContent", &CityList::_scrollViewContent, UI::Required());
  type.Field("_onScreenTargetPosition", &CityList::_onScreenTargetPosition, UI::Required());
  type.Field("_offScreenTargetPosition", &CityList::_offScreenTargetPosition, UI::Required());
  type.Field("_openCloseToggleButton", &CityList::_openCloseToggleButton, UI::Required());
  type.Field("_cityListButtonTemplate", &CityList::_cityListButtonTemplate, UI::Required());
}

void CityList::HandleInitialize() {
  _openCloseToggleButton->OnToggle.Add(this, &CityList::Slide);
  _openCloseToggleButton->Initialize();
  _isCityListShown->OnChanged.Add(this, &CityList::Slide);
  for (const std::shared_ptr<MapCity>& city : Hub::Cities().GetCities()) AddButton(city);
  Sort();
  DownSizeScrollAreaIfNeeded(true);
}

void CityList::AddButton(const std::shared_ptr<MapCity>& city) {
  const Handle<CityListButton> button = Instantiate(_cityListButtonTemplate, _scrollViewContent->Owner());
  const bool isSelected = MapCities::IsSelected(*city);
  button->Owner()->SetName(city->ID());
  button->Build(city, MapCities::IsFeatured(*city), isSelected);
  button->SetFocusedState(isSelected);
  if (isSelected) _previousFocused = button;
  // The city is read at the click and not captured, because RefreshButtons replaces the entry's
  // MapCity.
  button->TevoButton()->OnClick.Add(this, [this, button] { _mapCityFocused->SetValue(button->MapCity->MapCityData); });
  _buttons.push_back(button);
}

void CityList::Sort() {
  const auto standing = [](const MapCity& city) {
    // Compared from left to right, larger first: featured (1,0,0), then on trial (0,1,0), then
    // permanently owned (0,0,1), then locked (0,0,0). Equal standings go by localized name.
    return std::tuple(MapCities::IsFeatured(city), city.IsTemporarilyOwned(), city.IsPermanentlyOwned());
  };
  std::ranges::stable_sort(_buttons, [&](const Handle<CityListButton>& first, const Handle<CityListButton>& second) {
    const MapCity &a = *first->MapCity, &b = *second->MapCity;
    if (standing(a) != standing(b)) return standing(a) > standing(b);
    return Culture::Current().Compare(LocalizationHelper::GetCityName(a.ID()),
                                      LocalizationHelper::GetCityName(b.ID())) < 0;
  });
  for (int index = 0; index < std::ssize(_buttons); ++index) _buttons[index]->Owner()->SetSiblingIndex(index);
}

// The frame's height less the view area's is the border around the entries. With frame 1000, area
// 900 and content 500, needed is 600, and a panel of 1100 leaves a slack of 500, so the offsets
// become 250 and -250. Content of 950 would need 1050, and the frame stays as it is. The result
// has the needed height if the frame is anchored to the panel's full height.
void CityList::DownSizeScrollAreaIfNeeded(bool disableScrollingIfDownsized) {
  const float frame = _scrollFrame->Size().y;
  const float needed = frame - _scrollViewArea->Size().y + _scrollViewContent->Size().y;
  if (frame < needed) return;
  const float slack = _panel->Size().y - needed;
  _scrollFrame->SetOffsets({_scrollFrame->OffsetMin().x, slack / 2}, {_scrollFrame->OffsetMax().x, -slack / 2});
  if (disableScrollingIfDownsized) _scrollRectComponent->SetEnabled(false);
}

void CityList::HandlePrepareShow() {
  MapCities::Watch(*_slice, this, &CityList::RefreshButtons);
  RefreshButtons();
  _mapCityFocused->OnAssigned.Add(_slice->WhileShown(), this, &CityList::HandleFocusAssigned);
  // Immediate, so the list stands in its stored state without a slide when the map appears.
  SetShownState(_isCityListShown->Value(), true);
}

void CityList::HandlePrepareHide() {
  // A cached slice keeps the variable, and its next showing restores the list from it.
  if (_slice->Cache() == UI::Slice::CacheType::Uncached) _isCityListShown->SetValue(false);
}

void CityList::RefreshButtons() {
  for (const Handle<CityListButton>& button : _buttons) {
    // Replaced first, since Refresh reads ownership from the entry's MapCity.
    button->MapCity = MapCities::Latest(button->MapCity);
    button->Refresh(MapCities::IsFeatured(*button->MapCity), MapCities::IsSelected(*button->MapCity));
  }
}

void CityList::HandleFocusAssigned(const std::shared_ptr<Meta::Data::CityData>& data) {
  if (_previousFocused) _previousFocused->SetFocusedState(false);
  // Null data or an unlisted city matches nothing, and then no entry is highlighted.
  const auto found =
      std::ranges::find_if(_buttons, [&](const auto& button) { return data && button->MapCity->ID() == data->ID; });
  _previousFocused = found == _buttons.end() ? nullptr : *found;
  if (_previousFocused) _previousFocused->SetFocusedState(true);
}

void CityList::SetShownState(bool isShown, bool immediate) {
  _isCityListShown->SetValue(isShown);
  _openCloseToggleButton->SilentToggle(isShown);  // The list can also be closed without this button, by a purchase.
  // An older slide would go on moving the frame and, at its end, apply its own shown state.
  _doAnimateListRoutine.Cancel();
  if (!immediate && Owner()->IsActive()) {
    _doAnimateListRoutine = StartRoutine(DoAnimateList(isShown));
    return;
  }
  _scrollFrame->Owner()->SetLocalPosition(TargetPosition(isShown));
  _scrollFrame->Owner()->SetActive(isShown);
}

Task<> CityList::DoAnimateList(bool isShown) {
  SceneObject& frame = *_scrollFrame->Owner();
  // Starting from the present position lets a slide reverse midway without a jump. Between x -400
  // and 0, a share of 0.25 gives -300.
  const Vector3 start = frame.LocalPosition(), target = TargetPosition(isShown);
  const std::function<void(float)> move = [&](float share) { frame.SetLocalPosition(glm::mix(start, target, share)); };
  // Switched on for both directions, since a closing frame has to stay visible until it has slid
  // out.
  frame.SetActive(true);
  co_await AnimationCurveTweens::DoBlend(_mapConfig->CityListAndLensShiftAnimation, move);
  frame.SetActive(isShown);
}

// Local positions are handed to the frame as they are, so the markers and the frame need the same
// parent space.
Vector3 CityList::TargetPosition(bool isShown) const {
  return (isShown ? _onScreenTargetPosition : _offScreenTargetPosition)->LocalPosition();
}

}  // namespace Tevo::Vaskor
