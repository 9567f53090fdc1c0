#pragma once

#include <string>

#include "meta/data/ProductData.h"
#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class DailyEventNameWidget;
class MenuCharacter;

/// Base of the large view of a character or board: the figure, and the banner and timers of events and offers.
class CrewDetailsWidget : public Component {
 public:
  static void Describe(TypeBuilder<CrewDetailsWidget>& type);

  /// With its figure. The banner comes back with the next details.
  void SetVisible(bool isVisible);

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

  void HideBanners();
  /// False, with nothing shown, when the event does not run now. An event that sells what is owned has no timer.
  bool ShowEventBanner(const std::string& eventId, DayOfWeek day, bool isOwned);
  /// For the first of these products that a promotion offers.
  void ShowOfferTimer(const Meta::Data::ProductList& products);

  Handle<MenuCharacter> _characterModel;

 private:
  Handle<UITimeIndicator> _eventTimer;
  Handle<SceneObject> _eventBanner;
  Handle<DailyEventNameWidget> _dailyEventName;
  Handle<UITimeIndicator> _offerTimer;
};

}  // namespace Tevo::Vaskor
