/*
 * Tracks the connection to one social provider and runs the flows that change it. RefreshState
 * derives the status from the provider, the online state and the account link, and
 * SetConnectionStatus stores it, adjusts the input blocker and tells the listeners. Connecting and
 * disconnecting enter Processing through BeginProcessing, and their done handlers leave it by
 * refreshing. Loss of focus and destruction also release the blocker, in case no answer comes.
 */
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"

#include <algorithm>
#include <utility>

#include "account/auth/AuthenticationHelper.h"
#include "account/social/EventChannelSocialProvider.h"
#include "account/social/SocialManager.h"
#include "controllers/Hub.h"
#include "controllers/online/SocialProviderConnectionHelper.h"
#include "device/DebugGameSettings.h"
#include "meta/profile/ProfileState.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/console/Console.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/InteractionBlocker.h"

namespace Tevo::Vaskor {

void ConnectSocialProviderWidget::Describe(TypeBuilder<ConnectSocialProviderWidget>& type) {
  type.Base<Component>();
  type.Field("_socialProviderID", &ConnectSocialProviderWidget::_socialProviderID);
  type.Field("_debugGameSettings", &ConnectSocialProviderWidget::_debugGameSettings);
  type.Field("_socialProviderLinkErrorEvent", &ConnectSocialProviderWidget::_socialProviderLinkErrorEvent,
             UI::Required());
  type.Field("_onConnectionStatusChanged", &ConnectSocialProviderWidget::_onConnectionStatusChanged);
  type.Field("_onConnectedToProvider", &ConnectSocialProviderWidget::_onConnectedToProvider);
  type.Operation("ConnectToProvider", &ConnectSocialProviderWidget::ConnectToProvider);
  type.Operation("DisconnectFromProvider", &ConnectSocialProviderWidget::DisconnectFromProvider);
}

void ConnectSocialProviderWidget::RefreshState() {
  using enum SocialConnectionStatus;
  const auto provider = SocialManager::Instance().GetSocialProvider(_socialProviderID);
  // One failed condition is enough for NotAvailable, whether or not the account is linked.
  if (!provider || !provider->IsAllowed() || !provider->ProvidesAuthToken() || !Common::OnlineState::IsAvailable())
    return SetConnectionStatus(NotAvailable);
  // With the dummy meta an available provider counts as Connected, and the account link is not
  // looked up.
  const bool isPretended = _debugGameSettings && _debugGameSettings->UseDummyMeta();
  SetConnectionStatus(isPretended || CheckIfConnectedToProvider(*provider) ? Connected : NotConnected);
}

void ConnectSocialProviderWidget::RefreshAsInvitation() {
  RefreshState();
  // RefreshState never yields Processing, so this hides the object when the provider is
  // unavailable or already connected.
  Owner()->SetActive(_connectionStatus == SocialConnectionStatus::NotConnected);
}

bool ConnectSocialProviderWidget::CheckIfConnectedToProvider(const SocialProvider& provider) const {
  if (!AuthenticationHelper::Instance().IsLinkedToSocialProvider(_socialProviderID)) return false;
  // For a provider without friends the account link is enough. One with friends must also be
  // connected itself and be listed in the profile, so a link alone still gives NotConnected.
  if (!provider.ProvidesFriends()) return true;
  return provider.IsConnected() && std::ranges::count(Hub::Profile()->LinkedSocialProviders, _socialProviderID) > 0;
}

// The blocker is shared with the navigation, so it changes only when processing begins or ends, not with every refresh.
void ConnectSocialProviderWidget::SetConnectionStatus(SocialConnectionStatus status) {
  // The new status is stored before the event is raised, so listeners that ask for
  // ConnectionStatus already read it. Going from NotConnected to Connected leaves the blocker
  // alone, while leaving Processing for any other status lifts it.
  const bool wasProcessing = std::exchange(_connectionStatus, status) == SocialConnectionStatus::Processing;
  const bool isProcessing = status == SocialConnectionStatus::Processing;
  if (isProcessing || wasProcessing) UI::InteractionBlocker::SetIsBlocking(isProcessing);
  _onConnectionStatusChanged.Raise();
}

void ConnectSocialProviderWidget::BeginProcessing() {
  // The fallback has to be taken before the next line overwrites the status, or HandleFocus would
  // restore Processing itself.
  _processingFallback = _connectionStatus;
  SetConnectionStatus(SocialConnectionStatus::Processing);
}

void ConnectSocialProviderWidget::ConnectToProvider() {
  // The stored status may be out of date, so it is renewed before the check. If the provider turns
  // out to be connected or unavailable, no flow starts.
  RefreshState();
  if (_connectionStatus != SocialConnectionStatus::NotConnected) return;
  BeginProcessing();
  SocialProviderConnectionHelper::ConnectToSocialProvider(_socialProviderID,
                                                          {this, &ConnectSocialProviderWidget::HandleOnConnectDone},
                                                          {this, &ConnectSocialProviderWidget::HandleOnStep});
}

void ConnectSocialProviderWidget::HandleOnStep() {
  // A step can arrive after HandleFocus has put the old status back. It then blocks input again,
  // and the fallback still holds the status from before the flow.
  if (_connectionStatus != SocialConnectionStatus::Processing) SetConnectionStatus(SocialConnectionStatus::Processing);
}

void ConnectSocialProviderWidget::HandleOnConnectDone(bool succeeded) {
  // Refreshing first ends Processing and lifts the blocker before anyone hears the outcome.
  // CloudSaveProviderWidget also relies on this order, as its status handler hides the failure
  // note that the link error then shows.
  RefreshState();
  if (succeeded)
    _onConnectedToProvider.Raise();
  else
    _socialProviderLinkErrorEvent->Raise(_socialProviderID);
}

void ConnectSocialProviderWidget::DisconnectFromProvider() {
  if (_connectionStatus != SocialConnectionStatus::Connected) return;
  BeginProcessing();
  SocialProviderConnectionHelper::DisconnectFromSocialProvider(
      _socialProviderID, {this, &ConnectSocialProviderWidget::HandleOnDisconnectDone});
}

void ConnectSocialProviderWidget::HandleOnDisconnectDone(bool succeeded) {
  Console::Write(MessageType::Info, Format("[ConnectSocialProviderWidget] Disconnect done with result: {0}",
                                           succeeded ? "True" : "False"));
  // The result is only logged. The status is read afresh, so a failed attempt shows Connected
  // again if the link still stands.
  RefreshState();
}

void ConnectSocialProviderWidget::HandleFocus(bool hasFocus) {
  // Without this, input would stay blocked if the service never answered. The flow itself is not
  // cancelled, and a late answer still refreshes the status.
  if (!hasFocus && _connectionStatus == SocialConnectionStatus::Processing) SetConnectionStatus(_processingFallback);
}

void ConnectSocialProviderWidget::ReleaseOnDestroy() {
  // Once this object is gone, its handlers can no longer lift the block it set. Outside Processing
  // the blocker is left as it is, since the navigation may be using it.
  if (_connectionStatus == SocialConnectionStatus::Processing && UI::InteractionBlocker::IsBlocking())
    UI::InteractionBlocker::SetIsBlocking(false);
}

}  // namespace Tevo::Vaskor
