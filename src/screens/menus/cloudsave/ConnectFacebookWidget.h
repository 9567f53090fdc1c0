#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class ConnectSocialProviderWidget;
class RewardViewSystem;

/// Follows a `ConnectSocialProviderWidget` for Facebook, and hands over the reward for the first connection.
class ConnectFacebookWidget : public Component {
 public:
  static void Describe(TypeBuilder<ConnectFacebookWidget>& type);

  void HandleOnConnectionStatusChanged();
  void HandleOnConnectedToProvider() { RewardCharacterIfNotAlreadyOwned(); }

 private:
  void RewardCharacterIfNotAlreadyOwned();

  Handle<ConnectSocialProviderWidget> _socialProviderWidget;
  Handle<RewardViewSystem> _rewardViewSystem;
  // These two may be missing.
  Handle<SceneObject> _connectToFacebookPrompt, _thinkingGroup;
  bool _hideWhenConnected = true;
};

}  // namespace Tevo::Vaskor
