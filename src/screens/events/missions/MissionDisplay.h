#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "core/fwd.h"
#include "meta/ActiveMission.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

class AdsButtonWidget;
class NotEnoughCoinsOrKeysSystem;
class PriceDisplay;

/// The picture for the missions that count any of these targets.
struct MissionIcon {
  static void Describe(TypeBuilder<MissionIcon>& type);

  Handle<Sprite> Icon;
  std::vector<MissionTarget> Targets;
};

/// One mission as a ticket. While it is open it can be skipped: for coins, or once in a set for an advert.
class MissionDisplay : public Component {
 public:
  static void Describe(TypeBuilder<MissionDisplay>& type);

  void InitializeDisplay(std::shared_ptr<ActiveMission> mission);
  void PurchaseMissionComplete();
  void DismissAdRequests();

 private:
  void ShowIcon();
  void RefreshMissionProgress();
  void OfferAdvert();
  void OfferPurchase();
  void WatchAdMissionComplete();

  Handle<Image> _missionIcon;
  /// The last one also serves for any other target.
  std::vector<MissionIcon> _icons;
  Handle<Label> _missionDescription;
  Color _missionTargetColor{1, .92f, .016f, 1};
  Handle<UI::ProgressBar> _missionProgressBar;
  Handle<Label> _missionProgressText;
  Handle<SceneObject> _inProgressGroup;
  Handle<SceneObject> _completedGroup;
  Handle<AdsButtonWidget> _watchAdsButton;
  Handle<UI::TevoButton> _purchaseMissionCompleteButton;
  Handle<PriceDisplay> _missionCompletePriceDisplay;
  Handle<Common::EventChannel> _skipMissionEvent;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;

  /// A new set puts its buttons where the old ones were, so the second of two quick taps must buy nothing.
  double _ignoresTapsUntil = 0;
  std::shared_ptr<ActiveMission> _activeMission;
  std::optional<Common::Subscriptions> _whileSameMission;
  /// Until the advert has been watched, or its request is dismissed.
  std::optional<Common::Subscriptions> _whileRequesting;
};

}  // namespace Tevo::Vaskor
