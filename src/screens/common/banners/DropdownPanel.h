#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "account/fwd.h"
#include "assets/pooling/SpawnPool.h"
#include "core/channels/Subscriptions.h"
#include "meta/Achievement.h"
#include "meta/SocialProviderID.h"
#include "screens/common/banners/GoalDropdowns.h"
#include "screens/common/banners/MessageDropdowns.h"

namespace Tevo::Vaskor {

namespace Meta::Data {
struct MissionSetData;
}

/// Turns what happens in the game into banners, and shows them one after another. It is driven only by events: to
/// show a text, raise "@GenericDropdownShow" or "@UserWarning".
///
/// Over a run's display they come up where nothing else is. While the end screen counts the earnings, they wait.
class DropdownPanel : public Component {
 public:
  static void Describe(TypeBuilder<DropdownPanel>& type);

 private:
  struct Request {
    Handle<Dropdown> Template;
    std::function<void(Dropdown&)> Fill;
  };

  void HandleWake() override;
  void HandleFrame() override;
  void HandleDropdownsAllowed(bool isAllowed);
  /// Subscribes to everything that a banner can report.
  void Listen();
  /// Subscribes to the wallet of the hub's profile.
  void ListenToWallet();

  /// When its turn comes, the banner's `Initialize` gets copies of these values.
  template <class Banner, class... Values>
  void ShowOrQueue(const Handle<Banner>& original, const Values&... values);
  void ShowNext();
  void HandleDropdownHidden();

  void HandleWordLetter();
  void HandleWordHuntCompleted();
  void HandleCharacterLetter();
  void HandleCharacterHuntCompleted();
  void HandleSeasonHuntReward();
  void HandleMissionCompleted(const std::shared_ptr<ActiveMission>& mission);
  void HandleMissionSetCompleted(const Meta::Data::MissionSetData& set);
  void HandleCurrencyUpdated(const Currency& currency, int change);
  void HandleUserWarning(const UserWarning& warning);
  void HandleAchievementCompleted(const std::shared_ptr<Achievement>& achievement);
  void HandleText(const std::string& text);
  void HandleConnected(SocialProviderID id) { AnnounceProvider("connectedTo", id); }
  void HandleDisconnected(SocialProviderID id) { AnnounceProvider("disconnectedFrom", id); }
  void AnnounceProvider(std::string_view textId, SocialProviderID id);

  Handle<SceneObject> _dropdownRoot, _dropdownRootInRun;
  Handle<UI::ViewConfig> _runView, _countingView;
  Handle<Components::Pooling::SpawnPool> _pool;

  Handle<WordHuntProgressDropdown> _wordHuntProgressTemplate;
  Handle<RewardDropdown> _wordHuntCompleteTemplate, _seasonHuntRewardTemplate;
  Handle<MissionCompleteDropdown> _missionCompleteTemplate;
  Handle<MissionSetCompleteDropdown> _missionSetCompleteTemplate;
  Handle<CurrencyDropdown> _currencyTemplate;
  Handle<UserWarningDropdown> _userWarningTemplate;
  Handle<AchievementCompleteDropdown> _achievementCompleteTemplate;
  Handle<GenericDropdown> _genericTemplate;

  Handle<Common::EventChannelBool> _dropdownsAllowedEvent;
  Handle<Common::EventChannel> _dropdownHiddenEvent;
  Handle<Common::EventChannelString> _showGenericDropdownEvent;
  Handle<EventChannelUserWarning> _userWarningEvent;
  Handle<EventChannelAchievement> _achievementCompletedEvent;
  Handle<EventChannelSocialProvider> _connectedToSocialProviderEvent, _disconnectedFromSocialProviderEvent;
  // These two may be missing.
  Handle<Common::EventChannel> _normalSoundEvent, _specialSoundEvent;

  std::deque<Request> _queue;
  Handle<Dropdown> _activeDropdown;
  /// What the active banner was made for.
  Request _activeRequest;
  float _timeAtCount = 0;
  bool _mustWait = false;
  std::optional<Common::Subscriptions> _whileAllowed, _whileSameWallet;
};

}  // namespace Tevo::Vaskor
