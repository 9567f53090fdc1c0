/*
 * Declares a list entry that keeps a city's record beside the handles to the scene parts it is
 * made of. Build takes the record and both flags, while Refresh takes the flags alone.
 */
#pragma once

#include <memory>
#include <vector>

#include "platform/objects/Component.h"
#include "screens/worldmap/config/MapCityStateHelper.h"

namespace Tevo::Vaskor {

/// One entry of the city list.
class CityListButton : public Component {
 public:
  static void Describe(TypeBuilder<CityListButton>& type);

  void Build(std::shared_ptr<Vaskor::MapCity> mapCity, bool isFeatured, bool isCurrentSelected);
  void Refresh(bool isFeatured, bool isCurrentSelected);
  void SetFocusedState(bool state);
  Handle<UI::TevoButton> TevoButton() const { return _tevoButton; }

  // Inside the class this field hides the type of the same name, which is why the type is written
  // with its namespace here and in Build.
  std::shared_ptr<Vaskor::MapCity> MapCity;

 private:
  Handle<CityButtonColorConfig> _colorConfig;
  std::vector<Handle<SceneObject>> _focusedElements;
  std::vector<MapCityStateHelper> _stateElements;
  Handle<Label> _nameLabel;
  Handle<UI::TevoButton> _tevoButton;
};

}  // namespace Tevo::Vaskor
