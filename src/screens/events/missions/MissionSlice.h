#pragma once

#include "ui/panels/TabbedSlice.h"

namespace Tevo::Vaskor {

class AchievementsStatusOverview;
class MissionStatusOverview;

/// A panel whose tabs are the set of missions and the achievements.
class MissionSlice : public TabbedSlice {
 public:
  static void Describe(TypeBuilder<MissionSlice>& type);

  void PrepareShow() override;
  /// A popup may have connected Facebook.
  void UpdateContext() override;
  void Hide() override;

 protected:
  /// Updates the tabs, as one that was switched off has missed all changes.
  void HandleTabSelected(int index) override;

 private:
  void UpdateTabs();

  Handle<MissionStatusOverview> _missionStatusOverview;
  Handle<AchievementsStatusOverview> _achievementStatusOverview;
};

}  // namespace Tevo::Vaskor
