#pragma once

#include "account/fwd.h"
#include "device/fwd.h"
#include "meta/SocialProviderID.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class EventChannelSocialProvider;

enum class SocialConnectionStatus { NotAvailable, NotConnected, Processing, Connected };

/// Knows where the player stands with one social service, and connects or disconnects it. It shows nothing by itself.
/// Its screen refreshes it whenever it is shown.
class ConnectSocialProviderWidget : public Component {
 public:
  static void Describe(TypeBuilder<ConnectSocialProviderWidget>& type);

  SocialConnectionStatus ConnectionStatus() const { return _connectionStatus; }
  Vaskor::SocialProviderID SocialProviderID() const { return _socialProviderID; }

  void RefreshState();
  /// Refreshes it, and shows its object only while the player could connect.
  void RefreshAsInvitation();

  // Each is ignored in the wrong state. All input is blocked until it has ended.
  void ConnectToProvider();
  void DisconnectFromProvider();

 private:
  void HandleFocus(bool hasFocus) override;
  void ReleaseOnDestroy() override;

  void SetConnectionStatus(SocialConnectionStatus status);
  void BeginProcessing();
  bool CheckIfConnectedToProvider(const SocialProvider& provider) const;
  void HandleOnStep();
  void HandleOnConnectDone(bool succeeded);
  void HandleOnDisconnectDone(bool succeeded);

  Vaskor::SocialProviderID _socialProviderID = SocialProviderID::None;
  /// May be missing.
  Handle<DebugGameSettings> _debugGameSettings;
  Handle<EventChannelSocialProvider> _socialProviderLinkErrorEvent;
  /// At every refresh too, changed or not.
  DesignerEvent<> _onConnectionStatusChanged;
  DesignerEvent<> _onConnectedToProvider;

  SocialConnectionStatus _connectionStatus = SocialConnectionStatus::NotAvailable;
  /// The status before the running flow. A service's own window takes the focus, and may never answer.
  SocialConnectionStatus _processingFallback = SocialConnectionStatus::NotAvailable;
};

}  // namespace Tevo::Vaskor
