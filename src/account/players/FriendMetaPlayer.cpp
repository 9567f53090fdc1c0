/*
 * Gives a friend's row its name, asked of the social services and then kept, and its figures,
 * taken from the friend's metrics.
 */
#include "account/players/FriendMetaPlayer.h"

#include "account/records/MetricRecords.h"
#include "account/social/SocialManager.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void FriendMetaPlayer::Describe(TypeBuilder<FriendMetaPlayer>& type) { type.Base<MetaPlayer>(); }

void FriendMetaPlayer::FetchName(Action<std::string> onNameFetched) {
  if (!_name.empty()) return onNameFetched(_name);
  // The answer may come after the row is gone. `this` is therefore touched only while `lifetime`
  // holds, but the caller gets the name either way.
  const auto keepAndPassOn = [this, lifetime = weak_from_this(), onNameFetched](const std::string& found) {
    const std::string name = AsPlainText(found);
    if (!lifetime.expired()) _name = name;
    onNameFetched(name);
  };
  SocialManager::Instance().GetName(MappedSocialIDs(), keepAndPassOn);
}

void FriendMetaPlayer::SetMetrics(const FriendMetrics& metrics) {
  Highscore = metrics.TryGetMetric(Metric::Highscore);
  Runs = static_cast<int>(metrics.TryGetMetric(Metric::NumOfRuns));
}

}  // namespace Tevo::Vaskor
