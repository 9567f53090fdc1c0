#pragma once

#include <memory>
#include <vector>

#include "platform/tasks/Task.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The list of all cities that slides in beside the globe. It is sorted once; later changes only restyle its entries.
class CityList : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<CityList>& type);

  void SetShownState(bool isShown, bool immediate);

 private:
  void HandleInitialize() override;
  void HandlePrepareShow() override;
  void HandlePrepareHide() override;
  void HandleFocusAssigned(const std::shared_ptr<Meta::Data::CityData>& data);

  void AddButton(const std::shared_ptr<MapCity>& city);
  void Sort();
  void DownSizeScrollAreaIfNeeded(bool disableScrollingIfDownsized);
  void RefreshButtons();
  void Slide(bool isShown) { SetShownState(isShown, false); }
  Task<> DoAnimateList(bool isShown);
  Vector3 TargetPosition(bool isShown) const;

  Handle<MapConfig> _mapConfig;
  Handle<Common::BoolVariable> _isCityListShown;
  Handle<MapCityDataEventVariable> _mapCityFocused;
  Handle<Rectangle> _panel;
  /// What slides. It is switched off while it is out of sight.
  Handle<Rectangle> _scrollFrame;
  Handle<Rectangle> _scrollViewArea;
  Handle<ScrollView> _scrollRectComponent;
  Handle<Rectangle> _scrollViewContent;
  Handle<SceneObject> _onScreenTargetPosition, _offScreenTargetPosition;
  Handle<UI::ToggleButton> _openCloseToggleButton;
  Handle<CityListButton> _cityListButtonTemplate;

  Handle<CityListButton> _previousFocused;
  std::vector<Handle<CityListButton>> _buttons;
  Routine _doAnimateListRoutine;
};

}  // namespace Tevo::Vaskor
