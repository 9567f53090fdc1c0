#pragma once

#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows the status of a `ConnectSocialProviderWidget`, and announces connections and disconnections.
class CloudSaveProviderWidget : public Component {
 public:
  static void Describe(TypeBuilder<CloudSaveProviderWidget>& type);

  ConnectSocialProviderWidget& SocialProviderWidget() const { return *_connectSocialProviderWidget; }

  void HandleOnConnectionStatusChanged();
  void ToggleConnection();

 private:
  void HandleWake() override;
  void CheckForConnectionChange();
  void HandleLinkError(SocialProviderID provider);

  Handle<ConnectSocialProviderWidget> _connectSocialProviderWidget;
  Handle<SceneObject> _disconnectedGroup, _processingGroup, _connectedGroup;
  Handle<Label> _processingText;
  /// Shown after a failed connection, until the next try.
  Handle<SceneObject> _failureNote;
  Handle<EventChannelSocialProvider> _socialProviderLinkErrorEvent;
  /// Missing where another screen makes the connection, and announces it.
  Handle<EventChannelSocialProvider> _connectedToSocialProviderEvent;
  Handle<EventChannelSocialProvider> _disconnectedFromSocialProviderEvent;

  /// Never `Processing`.
  SocialConnectionStatus _lastConnectionStatus = SocialConnectionStatus::NotAvailable;
};

}  // namespace Tevo::Vaskor
