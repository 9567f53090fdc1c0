#include "screens/menus/cloudsave/ConnectFacebookWidget.h"

#include "controllers/GameStateManager.h"
#include "controllers/owned/BaseCharactersMetaController.h"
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
  if (_hideWhenConnected) Owner()->SetActive(status == NotConnected || status == Processing);
  if (_thinkingGroup) _thinkingGroup->SetActive(status == Processing);
  if (_connectToFacebookPrompt) _connectToFacebookPrompt->SetActive(status == NotConnected);
}

void ConnectFacebookWidget::RewardCharacterIfNotAlreadyOwned() {
  GameStateManager& hub = GameStateManager::Instance();
  const CharacterOutfitIdentifier character =
      hub.CharactersController().GetSpecialCharacterIdentifier(SpecialCharacterType::FacebookLogin);
  if (character == CharacterOutfitIdentifier::None || hub.CharactersController().IsOwned(character)) return;

  RewardList rewards;
  if (const auto shop = hub.DataManager().Shop()) rewards = shop->FreeStuff.AdditionalFacebookConnectRewards;
  rewards.push_back({Meta::Data::RewardType::Character, character.ToString()});
  hub.RewardsController().AddRewardsToWallet(rewards, Meta::Data::RewardOrigin::FacebookConnect);
  hub.SaveProfileLocally(true);
  _rewardViewSystem->ShowMultipleRewardViews(rewards, RewardPlacement::Default);
}

}  // namespace Tevo::Vaskor
