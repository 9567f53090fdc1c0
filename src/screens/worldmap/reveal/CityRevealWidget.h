#pragma once

#include <string>

#include "platform/events/Action.h"
#include "platform/objects/Component.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Celebrates a city that has just become the player's, on the map or on the reward screen. Its object must be active.
class CityRevealWidget : public Component {
 public:
  static void Describe(TypeBuilder<CityRevealWidget>& type);

  /// The city is owned already; the counter starts one short.
  void Initialize(const std::string& cityID);
  void DoCityUnlockRoutine(Action<> onDone = {});
  /// Also cuts the unlock short.
  void DoDismissRoutine(Action<> onDone = {});

 private:
  Task<> Unlock(Action<> onDone);
  Task<> ControlStars();
  Task<> Dismiss(Action<> onDone);

  Handle<MapConfig> _mapConfig;
  /// May be missing.
  Handle<Image> _backgroundImage;
  Handle<CanvasGroup> _glowCanvasGroup;
  Handle<CanvasGroup> _nameLabelAndMultiplierGroup;
  Handle<CanvasGroup> _foregroundCanvasGroup;
  Handle<StarShower> _starParticles;
  Handle<MapCityMultiplier> _cityMultiplierWidget;
  Handle<Label> _cityNameLabel;
  Handle<MapCityIcon> _cityIconWidget;
  /// Raised as the counter steps up. May be missing.
  Handle<Common::EventChannel> _updateCityMultiplierEvent;
};

}  // namespace Tevo::Vaskor
