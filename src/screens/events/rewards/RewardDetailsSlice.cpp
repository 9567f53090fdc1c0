/*
 * Names a reward in one of two layouts: the plain one, and the multiplied one that replaces it
 * once an advert has been watched. `PrepareShow` settles the multiplier, writes the plain texts
 * and then decides on the offer; the advert control's events lead on from there. A successful
 * advert pays the extra amount, marks the navigation context as paid and counts up to the new
 * total. The season hunt objects are handled independently of both layouts.
 */
#include "screens/events/rewards/RewardDetailsSlice.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/channels/EventChannel.h"
#include "offers/products/PriceDisplay.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "offers/tokens/SeasonTokenAssetSystem.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Format.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/adverts/RewardMultiplierAdWatchingControl.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// Carries no data. Its presence in the navigation context says that the extra has been paid, which
// keeps `OfferMultiplier` from offering it again there.
struct MultiplierPaid : UI::StateInfo {};

/// An empty text hides the label.
void ShowLine(Label& label, const std::string& text) {
  label.Owner()->SetActive(!text.empty());
  label.SetText(text);
}

// The empty text for coins and keys makes `ShowLine` hide the subtitle.
std::string SubtitleOf(CurrencyType type) {
  const bool explainsItself = type == CurrencyType::Coins || type == CurrencyType::Keys;
  return explainsItself ? "" : LocalizationHelper::GetCurrencyRewardSubtitle(type);
}

}  // namespace

using Meta::Data::RewardType;

void RewardDetailsSlice::Describe(TypeBuilder<RewardDetailsSlice>& type) {
  type.Base<Slice>();
  type.Field("_detailsInfoRoot", &RewardDetailsSlice::_detailsInfoRoot, UI::Required());
  type.Field("_multiplierInfoRoot", &RewardDetailsSlice::_multiplierInfoRoot, UI::Required());
  type.Field("_rewardHeaderText", &RewardDetailsSlice::_rewardHeaderText, UI::Required());
  type.Field("_rewardText", &RewardDetailsSlice::_rewardText, UI::Required());
  type.Field("_rewardSubtitleText", &RewardDetailsSlice::_rewardSubtitleText, UI::Required());
  type.Field("_trophySubtitle", &RewardDetailsSlice::_trophySubtitle, UI::TextKey());
  type.Field("_tokenProgressDisplay", &RewardDetailsSlice::_tokenProgressDisplay, UI::Required());
  type.Field("_seasonTokenAssetSystem", &RewardDetailsSlice::_seasonTokenAssetSystem, UI::Required());
  type.Field("_seasonHuntTokenParent", &RewardDetailsSlice::_seasonHuntTokenParent, UI::Required());
  type.Field("_seasonHuntTitle", &RewardDetailsSlice::_seasonHuntTitle, UI::Required());
  type.Field("_seasonHuntImage", &RewardDetailsSlice::_seasonHuntImage, UI::Required());
  type.Field("_multipliedRewardHeaderText", &RewardDetailsSlice::_multipliedRewardHeaderText, UI::Required());
  type.Field("_multipliedRewardDescriptionText", &RewardDetailsSlice::_multipliedRewardDescriptionText, UI::Required());
  type.Field("_multipliedRewardSubtitleText", &RewardDetailsSlice::_multipliedRewardSubtitleText, UI::Required());
  type.Field("_adWatchingControl", &RewardDetailsSlice::_adWatchingControl, UI::Required());
  type.Field("_playRewardAudioEvent", &RewardDetailsSlice::_playRewardAudioEvent);
  type.Field("_stopAllGameAudio", &RewardDetailsSlice::_stopAllGameAudio);
  type.Field("_startCoinCountup", &RewardDetailsSlice::_startCoinCountup);
}

void RewardDetailsSlice::PrepareShow() {
  Slice::PrepareShow();
  if (_stopAllGameAudio) _stopAllGameAudio->Raise();  // Before this reward's own count-up.
  if (const auto details = NavigationContext()->TryGet<RewardDetailsStateInfo>()) {
    // A multiplier in the state info takes precedence over the reward's own. It must be set before
    // `OfferMultiplier`, which chooses the advert by it.
    _currentMultiplier = details->Multiplier.value_or(details->Reward.Multiplier);
    ShowRewardDetails(details->Reward);
    OfferMultiplier(details->Reward);
  }
  ShowSeasonHunt();
  if (_playRewardAudioEvent) _playRewardAudioEvent->Raise();
}

void RewardDetailsSlice::PrepareHide() {
  Slice::PrepareHide();
  _adWatchingControl->Dismiss();
}

// The words

void RewardDetailsSlice::ShowLayout(bool isMultiplied) {
  _detailsInfoRoot->SetActive(!isMultiplied);
  _multiplierInfoRoot->SetActive(isMultiplied);
}

// Subtitle and token progress are switched off first, and each branch brings back what it needs,
// so nothing is left over from an earlier reward. The types without a branch of their own show no
// text.
void RewardDetailsSlice::ShowRewardDetails(const Reward& reward) {
  ShowLayout(false);
  _rewardHeaderText->Owner()->SetActive(reward.Type == RewardType::Trophy);
  _rewardSubtitleText->Owner()->SetActive(false);
  _tokenProgressDisplay->Owner()->SetActive(false);
  if (reward.Type == RewardType::Currency) {
    const CurrencyType type = reward.GetCurrencyType();
    CountUp(_rewardText, type, 0, reward.Value);
    // For tokens the subtitle tells of progress towards an outfit, so `ShowTokenDetails` writes it
    // in place of the usual one.
    if (Currency::IsTokenType(type)) return ShowTokenDetails(type, *_rewardSubtitleText);
    ShowLine(*_rewardSubtitleText, SubtitleOf(type));
  } else if (reward.Type == RewardType::Trophy) {
    ShowLine(*_rewardText, LocalizationHelper::GetTrophyName(reward.ID));
    ShowLine(*_rewardSubtitleText, Localization::Instance().GetString(_trophySubtitle));
  } else if (reward.Type == RewardType::Hoverboard) {
    const std::string name = LocalizationHelper::GetBoardName(reward.GetBoardUpgradeId().Board.value_or(""));
    ShowLine(*_rewardText, Format("{0}\n{1}", Localization::Instance().GetString(YouUnlockedKey), name));
  } else {
    ShowLine(*_rewardText, "");
  }
}

void RewardDetailsSlice::ShowMultiplierRewardInfo(const Reward& reward) {
  ShowLayout(true);
  const CurrencyType type = reward.GetCurrencyType();
  _multipliedRewardHeaderText->Owner()->SetActive(reward.Multiplier == 2);
  // The count starts from the plain amount, which the first layout has already shown: a reward of
  // 100 with a multiplier of 3 runs from 100 to 300.
  CountUp(_multipliedRewardDescriptionText, type, reward.Value, reward.Value * _currentMultiplier);
  if (Currency::IsTokenType(type)) return ShowTokenDetails(type, *_multipliedRewardSubtitleText);
  // Score boosters keep their subtitle in the plain layout but go without it here.
  ShowLine(*_multipliedRewardSubtitleText, type == CurrencyType::ScoreBoosters ? "" : SubtitleOf(type));
}

void RewardDetailsSlice::CountUp(const Handle<Label>& label, CurrencyType type, int from, int to) {
  constexpr int FewestCounted = 20;
  constexpr float Seconds = .7f;
  // The tween calls this after `CountUp` has returned, so the label's handle and the type are
  // captured by copy.
  const auto show = [label, type](int amount) {
    ShowLine(*label, LocalizationHelper::GetCurrencyRewardText(type, amount));
  };
  // Comes before the early return too, since a count still running would write its own amounts
  // over the new text.
  _counting.Kill();
  // From 0 to 5 the text stands at once; a difference of 20 or more is counted.
  if (to - from < FewestCounted) return show(to);
  show(from);
  _counting = Tweens::FromTo(this, from, to, Seconds, show);
  if (_startCoinCountup) _startCoinCountup->Raise(Seconds);
}

void RewardDetailsSlice::ShowTokenDetails(CurrencyType type, Label& subtitle) {
  int cost = 0;
  // The call also fills in `cost`, the price of the outfit it returns. Where no outfit is left to
  // unlock, both the progress and the subtitle are hidden.
  const CharacterOutfitIdentifier next = Hub::Characters().GetNextTokenUnlockableOutfit(type, cost);
  const bool hasGoal = next != CharacterOutfitIdentifier::None;
  _tokenProgressDisplay->Owner()->SetActive(hasGoal);
  if (!hasGoal) return ShowLine(subtitle, "");

  // Capped at the cost, so that 70 tokens towards a price of 50 read "50/50" and count as
  // unlocked. With 30 the display reads "30/50" and the subtitle asks for 20 more.
  const int owned = std::min(Hub::Profile()->Wallet.GetCurrency(type), cost);
  const std::string character = next.Character.value_or(""), outfit = next.Outfit.value_or("");
  ShowLine(subtitle, owned < cost
                         ? LocalizationHelper::GetTokenCollectToUnlockText(type, cost - owned, character, outfit)
                         : LocalizationHelper::GetCharacterOutfitUnlockedText(character, outfit));
  _tokenProgressDisplay->SetTokenPrice({type, cost}, owned, "{0}/{1}");
}

// The advert

void RewardDetailsSlice::OfferMultiplier(const Reward& reward) {
  constexpr auto& Placements = RewardMultiplierAdWatchingControl::MultiplierVideoPlacements;
  // A multiplier of 2 takes the first placement and 3 the second. Anything below 2 gives a
  // negative index and so no offer, as does a multiplier beyond the end of the list.
  const int index = _currentMultiplier - MinimumMultiplier;
  const bool isOffered = reward.Type == RewardType::Currency && index >= 0 && index < std::ssize(Placements) &&
                         !NavigationContext()->TryGet<MultiplierPaid>();
  _adWatchingControl->SetVisualsActive(isOffered);
  if (!isOffered) return;
  _adWatchingControl->Initialize(Placements[static_cast<std::size_t>(index)]);
  // Bound to the time the screen is shown, so a later show can add its listeners anew.
  _adWatchingControl->OnAdWatchedSuccess.Add(WhileShown(), this, &RewardDetailsSlice::HandleRewardedAdSuccess);
  _adWatchingControl->OnAdWatchedFailed.Add(WhileShown(), this, &RewardDetailsSlice::HandleRewardedAdFailure);
  _adWatchingControl->OnAdRequestFailed.Add(WhileShown(), this, &RewardDetailsSlice::HandleRewardedAdFailure);
}

void RewardDetailsSlice::HandleRewardedAdSuccess(const Reward& reward) {
  GameStateManager& hub = GameStateManager::Instance();
  // Pays only what goes beyond the plain amount: 100 with a multiplier of 3 adds 200. The factor
  // is already in the value, so the extra's own multiplier is 1.
  const Reward extra{reward.Type, reward.ID, std::max(_currentMultiplier - 1, 1) * reward.Value, 1};
  hub.RewardsController().AddRewardToWallet(extra, Meta::Data::RewardOrigin::Default);
  hub.SaveProfileLocally(false);
  NavigationContext()->SetOnce<MultiplierPaid>();
  // Comes after the payment because, for tokens, this reads the wallet to show the progress.
  ShowMultiplierRewardInfo(reward);
}

// Serves both an advert that failed and a request that brought none. The plain layout stays,
// without its subtitle.
void RewardDetailsSlice::HandleRewardedAdFailure() {
  ShowLayout(false);
  _rewardSubtitleText->Owner()->SetActive(false);
}

// The season hunt

void RewardDetailsSlice::ShowSeasonHunt() {
  // The title depends only on where the reward came from. The image also needs an active hunt and
  // a loaded token, so it stays off until `HandleSeasonTokenLoaded` turns it on.
  const bool isFromSeasonHunt = NavigationContext()->TryGet<SeasonHuntRewardStateInfo>() != nullptr;
  _seasonHuntTitle->SetActive(isFromSeasonHunt);
  _seasonHuntImage->SetActive(false);
  const auto& hunt = Hub::Hunts().ActiveSeasonHunt();
  if (isFromSeasonHunt && hunt)
    _seasonTokenAssetSystem->RequestSeasonTokenOrDefault(hunt->SeasonTokenId,
                                                         {this, &RewardDetailsSlice::HandleSeasonTokenLoaded});
}

void RewardDetailsSlice::HandleSeasonTokenLoaded(const Handle<SeasonTokenConfiguration>& token) {
  // Without a model to place, the image stays hidden.
  if (!token || !token->MenuToken) return;
  _seasonHuntImage->SetActive(true);
  Instantiate(token->MenuToken, _seasonHuntTokenParent);
}

}  // namespace Tevo::Vaskor
