#pragma once

#include <optional>
#include <vector>

#include "meta/Achievement.h"
#include "offers/fwd.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Vaskor {

class AchievementTrophyWidget;
class AchievementWidget;
class ConnectSocialProviderWidget;

/// The tab that lists all achievements, with those first that can be collected.
class AchievementsStatusOverview : public Component, public UI::IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<AchievementsStatusOverview>& type);

  /// Takes them from the controller anew, sorts them and builds the rows in sight again. Refreshes the invitation.
  void UpdateAchievements();
  /// Opens the bag, which pays as it closes.
  void CollectReward(const Achievement& achievement);

  int GetNumberOfChildren(UI::UIRecycleScrolling&) override { return static_cast<int>(_achievements.size()); }
  SceneObject* GetElementParent(UI::UIRecycleScrolling&, int) override { return _content.Get(); }
  UI::UIRecycleScrollingElement* GetElementTemplate(UI::UIRecycleScrolling&, int index) override;
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

 private:
  /// Goes to the top of the list, where what can be collected stands.
  void HandleEnable() override;

  Handle<ConnectSocialProviderWidget> _connectToFacebookWidget;
  /// Given to the list while there is no invitation to connect.
  Handle<SceneObject> _invitationRoom;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<UI::UIRecycleScrolling> _recycleScrolling;
  Handle<ScrollView> _scrollView;
  Handle<SceneObject> _content;
  Handle<AchievementWidget> _achievementWidgetTemplate;
  Handle<AchievementTrophyWidget> _trophyAchievementWidgetTemplate;

  std::vector<Achievement> _achievements;
  /// As it was when its bag was opened, until its row has shown the next tier.
  std::optional<Achievement> _collected;
};

}  // namespace Tevo::Vaskor
