/*
 * Turns game events into banners and shows them one at a time. A handler picks a template and its
 * values, which wait in the queue as a request until no banner is active and the end screen is not
 * counting. The banner is then spawned from the pool, shown and filled. When its hide clip has
 * ended, the hidden event returns it to the pool and brings on the next. `_activeDropdown`
 * therefore stays set while the clip runs, and the queue moves on only through that event or the
 * end of a wait.
 */
#include "screens/common/banners/DropdownPanel.h"

#include <utility>

#include "account/social/EventChannelSocialProvider.h"
#include "account/social/SocialManager.h"
#include "account/social/SocialProvider.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/ActiveMission.h"
#include "meta/profile/ProfileState.h"
#include "platform/loop/Time.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

/// The seconds that a banner gets while others wait.
constexpr float BriefTime = 1.1f;
/// The seconds in which the end screen counts the earnings.
constexpr float CountingTime = 2;

}  // namespace

void DropdownPanel::Describe(TypeBuilder<DropdownPanel>& type) {
  using Panel = DropdownPanel;
  type.Base<Component>();
  type.Field("_dropdownRoot", &Panel::_dropdownRoot, UI::Required());
  type.Field("_dropdownRootInRun", &Panel::_dropdownRootInRun, UI::Required());
  type.Field("_runView", &Panel::_runView, UI::Required());
  type.Field("_countingView", &Panel::_countingView, UI::Required());
  type.Field("_pool", &Panel::_pool, UI::Required());
  type.Field("_wordHuntProgressTemplate", &Panel::_wordHuntProgressTemplate, UI::Required());
  type.Field("_wordHuntCompleteTemplate", &Panel::_wordHuntCompleteTemplate, UI::Required());
  type.Field("_missionCompleteTemplate", &Panel::_missionCompleteTemplate, UI::Required());
  type.Field("_missionSetCompleteTemplate", &Panel::_missionSetCompleteTemplate, UI::Required());
  type.Field("_currencyTemplate", &Panel::_currencyTemplate, UI::Required());
  type.Field("_userWarningTemplate", &Panel::_userWarningTemplate, UI::Required());
  type.Field("_achievementCompleteTemplate", &Panel::_achievementCompleteTemplate, UI::Required());
  type.Field("_seasonHuntRewardTemplate", &Panel::_seasonHuntRewardTemplate, UI::Required());
  type.Field("_genericTemplate", &Panel::_genericTemplate, UI::Required());
  type.Field("_dropdownsAllowedEvent", &Panel::_dropdownsAllowedEvent, UI::Required());
  type.Field("_dropdownHiddenEvent", &Panel::_dropdownHiddenEvent, UI::Required());
  type.Field("_showGenericDropdownEvent", &Panel::_showGenericDropdownEvent, UI::Required());
  type.Field("_userWarningEvent", &Panel::_userWarningEvent, UI::Required());
  type.Field("_achievementCompletedEvent", &Panel::_achievementCompletedEvent, UI::Required());
  type.Field("_connectedToSocialProviderEvent", &Panel::_connectedToSocialProviderEvent, UI::Required());
  type.Field("_disconnectedFromSocialProviderEvent", &Panel::_disconnectedFromSocialProviderEvent, UI::Required());
  // The two sounds may be missing, so they are tested before they are raised.
  type.Field("_normalSoundEvent", &Panel::_normalSoundEvent);
  type.Field("_specialSoundEvent", &Panel::_specialSoundEvent);
}

// It listens for the end of a banner also while no new ones are allowed. Otherwise a banner that ends then would block
// the queue.
void DropdownPanel::HandleWake() {
  _dropdownsAllowedEvent->AddListener(this, &DropdownPanel::HandleDropdownsAllowed);
  _dropdownHiddenEvent->AddListener(this, &DropdownPanel::HandleDropdownHidden);
}

void DropdownPanel::HandleDropdownsAllowed(bool isAllowed) {
  if (!isAllowed) {
    // This ends the subscriptions only. Banners that are already up or queued still run their
    // course.
    _whileAllowed.reset();
    _whileSameWallet.reset();
  } else if (!_whileAllowed) {
    Listen();
  }
}

void DropdownPanel::Listen() {
  // All subscriptions below are tied to this one object, so that resetting it ends them together.
  // It is made only when there is none, and being allowed twice does not double the banners.
  Common::Subscriptions* const my = &_whileAllowed.emplace();
  const auto event = [&](auto& source, auto handler) { source.Add(my, this, handler); };
  event(Hub::Hunts().WordLetterUpdated, &DropdownPanel::HandleWordLetter);
  event(Hub::Hunts().WordHuntCompleted, &DropdownPanel::HandleWordHuntCompleted);
  event(Hub::Hunts().CharacterLetterUpdated, &DropdownPanel::HandleCharacterLetter);
  event(Hub::Hunts().CharacterHuntCompleted, &DropdownPanel::HandleCharacterHuntCompleted);
  event(Hub::Hunts().SeasonHuntRewardGiven, &DropdownPanel::HandleSeasonHuntReward);
  event(Hub::Missions().MissionCompleted, &DropdownPanel::HandleMissionCompleted);
  event(Hub::Missions().MissionSetCompleted, &DropdownPanel::HandleMissionSetCompleted);
  event(GameStateManager::Instance().OnProfileLoaded, &DropdownPanel::ListenToWallet);
  my->Add(_userWarningEvent, this, &DropdownPanel::HandleUserWarning);
  my->Add(_achievementCompletedEvent, this, &DropdownPanel::HandleAchievementCompleted);
  my->Add(_showGenericDropdownEvent, this, &DropdownPanel::HandleText);
  my->Add(_connectedToSocialProviderEvent, this, &DropdownPanel::HandleConnected);
  my->Add(_disconnectedFromSocialProviderEvent, this, &DropdownPanel::HandleDisconnected);
  // A profile may have been loaded before banners were allowed, and its event would not come again
  // for it.
  ListenToWallet();
}

void DropdownPanel::ListenToWallet() {
  // The wallet belongs to the profile, so each loaded profile needs a new subscription. `emplace`
  // drops the former one first, and no wallet is heard twice. Without a profile this waits for the
  // next load.
  if (const auto profile = Hub::Profile())
    profile->Wallet.CurrencyUpdated.Add(&_whileSameWallet.emplace(), this, &DropdownPanel::HandleCurrencyUpdated);
}

// The queue

template <class Banner, class... Values>
void DropdownPanel::ShowOrQueue(const Handle<Banner>& original, const Values&... values) {
  // The view is tested when the event comes, not when the banner's turn does. A banner that does
  // not fit now is dropped, not kept for later.
  if (!original->ShouldShow()) return;
  // The values are copied into the request, because the references may be gone by the time it is
  // filled. The cast holds because the filled banner is spawned from this same template.
  _queue.push_back({original, [values...](Dropdown& banner) { static_cast<Banner&>(banner).Initialize(values...); }});
  ShowNext();
}

void DropdownPanel::ShowNext() {
  // The banner on screen makes room for those that wait. Calling this for every new request does
  // no harm, as the time can only shrink.
  if (_activeDropdown && !_queue.empty()) _activeDropdown->HideWithin(BriefTime);
  if (_activeDropdown || _queue.empty() || _mustWait) return;
  // The request is kept beside its banner, so that it can go back into the queue if the end screen
  // interrupts it.
  _activeRequest = std::move(_queue.front());
  _queue.pop_front();
  const bool isInRun = UI::UIManager::Instance()->NavigationManager()->ShowsOrWillShow(*_runView);
  _activeDropdown = _pool->Spawn(_activeRequest.Template, isInRun ? _dropdownRootInRun : _dropdownRoot);
  Rectangle::Of(_activeDropdown->Owner())->FillParent();
  _activeDropdown->Show();  // Before `Fill`, so that the banner also hides itself when filling it throws.
  // `Show` has just set the full time, so the cut must come after it. Of three waiting banners
  // with 2.5 seconds each, the first two get 1.1 and the last keeps 2.5, unless more arrive.
  if (!_queue.empty()) _activeDropdown->HideWithin(BriefTime);
  _activeRequest.Fill(*_activeDropdown);
  const bool isSpecial = _activeRequest.Template->Sound() == Dropdown::SoundType::Special;
  if (const auto& sound = isSpecial ? _specialSoundEvent : _normalSoundEvent) sound->Raise();
}

void DropdownPanel::HandleDropdownHidden() {
  // The active banner is cleared before the next is asked for, since `ShowNext` does nothing while
  // one is set.
  if (const Handle<Dropdown> hidden = std::exchange(_activeDropdown, nullptr)) _pool->Despawn(hidden->Owner());
  ShowNext();
}

void DropdownPanel::HandleFrame() {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  const bool isAtCount = navigation && navigation->HasCurrentView() && navigation->CurrentView() == _countingView;
  // The time starts anew at each visit to the counting view. It runs in real time, so a changed
  // game speed does not stretch the wait.
  _timeAtCount = isAtCount ? _timeAtCount + Time::UnscaledDeltaTime() : 0;
  const bool mustWait = isAtCount && _timeAtCount < CountingTime;
  // Only a change of the waiting state goes on from here. The new state is stored first, because
  // `ShowNext` reads it.
  if (std::exchange(_mustWait, mustWait) == mustWait) return;
  if (!mustWait) return ShowNext();
  // A banner whose hide clip already runs has had its time, and is not shown again.
  if (!_activeDropdown || _activeDropdown->IsLeaving()) return;
  // The interrupted banner goes to the front and so keeps its place. Its hidden event then finds
  // the panel waiting and starts nothing; after the count it is shown from the beginning, not with
  // the time it had left.
  _queue.push_front(_activeRequest);
  _activeDropdown->Hide();
}

// The sources

void DropdownPanel::HandleWordLetter() { ShowOrQueue(_wordHuntProgressTemplate, Hub::Hunts().WordHuntState()); }

void DropdownPanel::HandleWordHuntCompleted() {
  // The reward is read now and copied, so the banner keeps it even if the hunt has moved on before
  // its turn.
  ShowOrQueue(_wordHuntCompleteTemplate, Hub::Hunts().WordHuntState().CurrentReward,
              Localization::Instance().GetString("ui.run.wordHuntCompleted"));
}

void DropdownPanel::HandleCharacterLetter() {
  ShowOrQueue(_wordHuntProgressTemplate, Hub::Hunts().CharacterHuntState());
}

void DropdownPanel::HandleCharacterHuntCompleted() {
  ShowOrQueue(_wordHuntCompleteTemplate, Hub::Hunts().CharacterHuntState().CurrentReward,
              Localization::Instance().FormatString("ui.run.charHuntCompleted",
                                                    ToUpper(Hub::Hunts().LastCharacterCompleted())));
}

void DropdownPanel::HandleSeasonHuntReward() {
  ShowOrQueue(_seasonHuntRewardTemplate, Hub::Hunts().NewSeasonHuntReward(), std::string());
}

void DropdownPanel::HandleMissionCompleted(const std::shared_ptr<ActiveMission>& mission) {
  // The mission itself is copied, not the pointer, so the banner shows it as it was on completion.
  // The pointer must not be null.
  ShowOrQueue(_missionCompleteTemplate, *mission);
}

void DropdownPanel::HandleMissionSetCompleted(const Meta::Data::MissionSetData& set) {
  ShowOrQueue(_missionSetCompleteTemplate, set.Reward);
}

void DropdownPanel::HandleCurrencyUpdated(const Currency& currency, int change) {
  // Only gains are announced: a change of 50 gets a banner, one of -20 or 0 does not.
  if (change > 0) ShowOrQueue(_currencyTemplate, currency, change);
}

void DropdownPanel::HandleUserWarning(const UserWarning& warning) { ShowOrQueue(_userWarningTemplate, warning); }

void DropdownPanel::HandleAchievementCompleted(const std::shared_ptr<Achievement>& achievement) {
  ShowOrQueue(_achievementCompleteTemplate, *achievement);
}

void DropdownPanel::HandleText(const std::string& text) { ShowOrQueue(_genericTemplate, text); }

void DropdownPanel::AnnounceProvider(std::string_view textId, SocialProviderID id) {
  // The provider's name is put into the localized text, which then goes the way of any plain text
  // banner. An id without a provider gives no banner.
  if (const auto provider = SocialManager::Instance().GetSocialProvider(id))
    HandleText(Format(LocalizationHelper::GetUIDropdownText(textId), provider->PrettySocialProviderID()));
}

}  // namespace Tevo::Vaskor
