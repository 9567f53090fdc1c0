#pragma once

#include "controllers/BaseMetaController.h"
#include "meta/Achievement.h"
#include "meta/data/AchievementData.h"

namespace Tevo::Vaskor {

/// One model for each achievement of the catalogue. Whoever advances one calls SaveState afterwards.
class BaseAchievementsMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  /// They are made anew for each profile and catalogue.
  const std::vector<std::shared_ptr<Achievement>>& AllAchievements() const { return _achievements; }
  /// Null for a type that the catalogue lacks.
  std::shared_ptr<Achievement> GetAchievement(AchievementType type) const;
  /// Pays the tier and moves on to the next. Does nothing unless the tier is earned and not yet paid.
  void CollectAchievement(const Achievement& achievement);
  /// Notes the models in the profile.
  virtual void SaveState(bool triggerLocalSave) = 0;

  Vaskor::AchievementsState& AchievementsState() const { return CurrentProfile().AchievementInfo; }
  const Meta::Data::AchievementDataCollection& AchievementsData() const { return *DataManager().Achievements(); }
  const std::vector<Meta::Data::TrophyData>& GetTrophySets() const { return DataManager().TrophySets()->Sets; }
  const Meta::Data::TrophyData* GetTrophySet(std::string_view setId) const;

  /// The models were made anew.
  Event<> AchievementsUpdated;
  /// Before it moves on to its next tier.
  Event<std::shared_ptr<Achievement>> AchievementCollected;

 protected:
  void HandleOnProfileLoaded() override { PrepareAchievements(); }
  void HandleOnNewGameDataLoaded() override { PrepareAchievements(); }

 private:
  void PrepareAchievements();

  std::vector<std::shared_ptr<Achievement>> _achievements;
};

class AchievementsMetaController final : public BaseAchievementsMetaController {
 public:
  using BaseAchievementsMetaController::BaseAchievementsMetaController;

  void SaveState(bool triggerLocalSave) override;
};

}  // namespace Tevo::Vaskor
