/*
 * Follows the connection status of a ConnectSocialProviderWidget and grants the reward for
 * connecting to Facebook. The status handler only switches objects on and off. The connected
 * handler leads to RewardCharacterIfNotAlreadyOwned, where owning the special character serves as
 * the record that the reward was given.
 */
#include "screens/menus/cloudsave/ConnectFacebookWidget.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "meta/GameDataManager.h"
#include "meta/data/ShopData.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void ConnectFacebookWidget::Describe(TypeBuilder<ConnectFacebookWidget>& type) {
  type.Base<Component>();
  type.Field("_socialProviderWidget", &ConnectFacebookWidget::_socialProviderWidget, UI::Required());
  type.Field("_rewardViewSystem", &ConnectFacebookWidget::_rewardViewSystem, UI::Required());
  type.Field("_connectToFacebookPrompt", &ConnectFacebookWidget::_connectToFacebookPrompt);
  type.Field("_thinkingGroup", &ConnectFacebookWidget::_thinkingGroup);
  type.Field("_hideWhenConnected", &ConnectFacebookWidget::_hideWhenConnected);
  type.Operation("HandleOnConnectionStatusChanged", &ConnectFacebookWidget::HandleOnConnectionStatusChanged);
  type.Operation("HandleOnConnectedToProvider", &ConnectFacebookWidget::HandleOnConnectedToProvider);
}

void ConnectFacebookWidget::HandleOnConnectionStatusChanged() {
  using enum SocialConnectionStatus;
  const SocialConnectionStatus status = _socialProviderWidget->ConnectionStatus();
  // With the option set, the object is hidden when Facebook is not available as well as when it is
  // connected. Without it, its active state is left alone.
  if (_hideWhenConnected) Owner()->SetActive(status == NotConnected || status == Processing);
  if (_thinkingGroup) _thinkingGroup->SetActive(status == Processing);
  if (_connectToFacebookPrompt) _connectToFacebookPrompt->SetActive(status == NotConnected);
}

void ConnectFacebookWidget::RewardCharacterIfNotAlreadyOwned() {
  const CharacterOutfitIdentifier character =
      Hub::Characters().GetSpecialCharacterIdentifier(SpecialCharacterType::FacebookLogin);
  // This check also guards the additional rewards: connecting again while the character is owned
  // grants nothing at all.
  if (character == CharacterOutfitIdentifier::None || Hub::Characters().IsOwned(character)) return;

  RewardList rewards = Hub::Catalogue().Shop()->FreeStuff.AdditionalFacebookConnectRewards;
  // The character joins the additional rewards in one local list, so the wallet and the reward
  // views get the same entries.
  rewards.push_back({Meta::Data::RewardType::Character, character.ToString()});
  Hub::Rewards().AddRewardsToWallet(rewards, Meta::Data::RewardOrigin::FacebookConnect);
  // The save is requested after the wallet has changed, so that it includes the rewards, and does
  // not wait for the reward views.
  Hub::ProfileController().SaveProfileOnline();
  _rewardViewSystem->ShowMultipleRewardViews(rewards, RewardPlacement::Default);
}

}  // namespace Tevo::Vaskor
