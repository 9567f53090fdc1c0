#pragma once

#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "screens/menus/shop/StorePanel.h"

namespace Tevo::Vaskor {

class FreeStuffEntry;
class FreeStuffSocialMediaEntry;
class RewardedAdWatchingControl;

/// The tab of free things: adverts to watch, and links that pay once.
class FreeStuffWidget : public StorePanel {
 public:
  static void Describe(TypeBuilder<FreeStuffWidget>& type);

  void DismissAllAdRequests();

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  void Refresh();
  void RefreshMiniOffers();
  void RefreshSocialMediaOffers();

  Handle<RewardedAdWatchingControl> _dailyVideoAdWatchingControl;
  Handle<RewardedAdWatchingControl> _freeCoinsVideoAdWatchingControl;
  /// It stays hidden; may be missing.
  Handle<FreeStuffEntry> _socialProviderEntry;
  Handle<SceneObject> _miniOffersGroup;
  /// Score booster, headstart, boards.
  std::vector<Handle<RewardedAdWatchingControl>> _miniOfferAdWatchingControls;
  Handle<SceneObject> _socialMediaHeader;
  Handle<SceneObject> _socialMediaOffersGroup;
  /// One for each link, in their order. Those left over stay hidden.
  std::vector<Handle<FreeStuffSocialMediaEntry>> _socialMediaOffers;
  /// Shown when nothing is left for today.
  Handle<SceneObject> _emptyState;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
