/*
 * Turns the status of a ConnectSocialProviderWidget into visible groups, and settled changes of it
 * into events. HandleOnConnectionStatusChanged redraws from the current status and then lets
 * CheckForConnectionChange compare it with the last settled one. ToggleConnection goes the other
 * way and asks that widget to connect or disconnect. A failed attempt arrives separately, through
 * the link error event subscribed to in HandleWake.
 */
#include "screens/menus/cloudsave/CloudSaveProviderWidget.h"

#include <utility>

#include "account/social/EventChannelSocialProvider.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CloudSaveProviderWidget::Describe(TypeBuilder<CloudSaveProviderWidget>& type) {
  type.Base<Component>();
  type.Field("_connectSocialProviderWidget", &CloudSaveProviderWidget::_connectSocialProviderWidget, UI::Required());
  type.Field("_disconnectedGroup", &CloudSaveProviderWidget::_disconnectedGroup, UI::Required());
  type.Field("_processingGroup", &CloudSaveProviderWidget::_processingGroup, UI::Required());
  type.Field("_connectedGroup", &CloudSaveProviderWidget::_connectedGroup, UI::Required());
  type.Field("_processingText", &CloudSaveProviderWidget::_processingText, UI::Required());
  type.Field("_failureNote", &CloudSaveProviderWidget::_failureNote, UI::Required());
  type.Field("_socialProviderLinkErrorEvent", &CloudSaveProviderWidget::_socialProviderLinkErrorEvent, UI::Required());
  type.Field("_connectedToSocialProviderEvent", &CloudSaveProviderWidget::_connectedToSocialProviderEvent);
  type.Field("_disconnectedFromSocialProviderEvent", &CloudSaveProviderWidget::_disconnectedFromSocialProviderEvent,
             UI::Required());
  type.Operation("HandleOnConnectionStatusChanged", &CloudSaveProviderWidget::HandleOnConnectionStatusChanged);
  type.Operation("ToggleConnection", &CloudSaveProviderWidget::ToggleConnection);
}

void CloudSaveProviderWidget::HandleWake() {
  _socialProviderLinkErrorEvent->AddListener(this, &CloudSaveProviderWidget::HandleLinkError);
}

void CloudSaveProviderWidget::HandleOnConnectionStatusChanged() {
  using enum SocialConnectionStatus;
  const SocialConnectionStatus status = SocialProviderWidget().ConnectionStatus();
  // While the provider is not available the whole object is hidden, so the groups below matter
  // only for the other three statuses.
  Owner()->SetActive(status != NotAvailable);
  _disconnectedGroup->SetActive(status == NotConnected);
  _processingGroup->SetActive(status == Processing);
  _connectedGroup->SetActive(status == Connected);
  // Plain refreshes clear the note too. After a failed attempt the status change comes first and
  // the link error second, so HandleLinkError can still show it.
  _failureNote->SetActive(false);
  CheckForConnectionChange();
}

void CloudSaveProviderWidget::CheckForConnectionChange() {
  using enum SocialConnectionStatus;
  const SocialConnectionStatus status = SocialProviderWidget().ConnectionStatus();
  // Processing is not remembered, so NotConnected, Processing, Connected counts as one step from
  // NotConnected to Connected, and an attempt that ends where it began raises nothing.
  if (status == Processing) return;
  const SocialConnectionStatus last = std::exchange(_lastConnectionStatus, status);
  const SocialProviderID provider = SocialProviderWidget().SocialProviderID();
  // Going from NotAvailable to Connected, as when an already linked profile is first refreshed, is
  // no new connection and raises nothing.
  if (last == NotConnected && status == Connected && _connectedToSocialProviderEvent)
    _connectedToSocialProviderEvent->Raise(provider);
  if (last == Connected && status == NotConnected) _disconnectedFromSocialProviderEvent->Raise(provider);
}

void CloudSaveProviderWidget::HandleLinkError(SocialProviderID provider) {
  // The event carries its provider, so errors of other providers are ignored.
  if (provider == SocialProviderWidget().SocialProviderID()) _failureNote->SetActive(true);
}

void CloudSaveProviderWidget::ToggleConnection() {
  const SocialConnectionStatus status = SocialProviderWidget().ConnectionStatus();
  if (status == SocialConnectionStatus::NotConnected) {
    // The text is set first, because ConnectToProvider can switch to Processing before it returns.
    _processingText->SetText(LocalizationHelper::GetUIFlowText("connecting"));
    SocialProviderWidget().ConnectToProvider();
  } else if (status == SocialConnectionStatus::Connected) {
    _processingText->SetText(LocalizationHelper::GetUIFlowText("disconnecting"));
    SocialProviderWidget().DisconnectFromProvider();
  }
}

}  // namespace Tevo::Vaskor
