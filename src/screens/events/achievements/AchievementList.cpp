/*
 * Derives from the controller's achievements which ones are offered, ready or locked, and builds a
 * sorted list of copies. Sorted filters with IsOffered, then sends trophy achievements through
 * CountTrophies, which asks TrophiesOf what has been earned. Building the list is not a pure read:
 * the count also writes the progress of the controller's own model.
 */
#include "screens/events/achievements/AchievementList.h"

#include <algorithm>

#include "account/social/SocialManager.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "meta/Lookup.h"
#include "platform/console/Console.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::AchievementList {
namespace {

std::shared_ptr<SocialProvider> Facebook() {
  return SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook);
}

Achievement CountTrophies(Achievement& model) {
  const std::vector<Trophy> trophies = TrophiesOf(model.Type);
  if (trophies.empty())
    Console::WriteWarning(
        "trophy achievement doesnt match any trophy set. This shouldnt happen, game data needs a fix somewhere.");
  Achievement counted = model;
  // With two of five trophies earned, the copy reads 2 of 5 and the model's progress becomes 0.
  // With all five, the model's progress becomes its own goal.
  counted.Progress = static_cast<int>(std::ranges::count_if(trophies, &Trophy::IsEarned));
  counted.Goal = std::max(static_cast<int>(trophies.size()), 1);  // A goal of 0 would be reached.
  // The number of trophies decides. The model may be out of date, for example after the import of an old save.
  model.Progress = counted.Progress == counted.Goal ? model.Goal : 0;
  return counted;
}

}  // namespace

bool IsOffered(const Achievement& achievement) {
  // A missing provider counts as not allowed.
  return !RequiresFacebook(achievement.Type) || (Facebook() && Facebook()->IsAllowed());
}

bool IsReadyToCollect(const Achievement& achievement) {
  // An achievement that is complete as a whole is not ready, even if its tier counts as completed
  // too.
  return achievement.IsTierCompleted() && !achievement.IsAchievementCompleted();
}

bool IsLocked(const Achievement& achievement) {
  return RequiresFacebook(achievement.Type) && !achievement.IsTierCompleted() &&
         !(Facebook() && Facebook()->IsConnected());
}

std::vector<Trophy> TrophiesOf(AchievementType set) {
  std::vector<Trophy> trophies;
  // The set's type, formatted as text, is the key to the catalogue. The trophies keep the order of
  // its targets.
  if (const auto* data = Hub::Achievements().GetTrophySet(Format("{0}", set)))
    for (const std::string& id : data->Targets)
      trophies.push_back({id, Holds(Hub::Achievements().AchievementsState().TrophyCase.TrophiesEarned, id)});
  return trophies;
}

std::vector<Achievement> Sorted() {
  std::vector<Achievement> list;
  for (const std::shared_ptr<Achievement>& model : Hub::Achievements().AllAchievements())
    if (IsOffered(*model)) list.push_back(IsTrophy(model->Type) ? CountTrophies(*model) : *model);
  // Stable, so achievements that compare as equal keep the controller's order.
  std::stable_sort(list.begin(), list.end(),
                   [](const Achievement& a, const Achievement& b) { return a.CompareTo(b) < 0; });
  return list;
}

}  // namespace Tevo::Vaskor::AchievementList
