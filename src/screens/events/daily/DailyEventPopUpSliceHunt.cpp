// The weekend: a row of characters whose names are collected, and the two ways to skip one.
#include <algorithm>

#include "ads/AdManager.h"
#include "ads/AdsButtonWidget.h"
#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "core/channels/EventChannel.h"
#include "offers/products/PriceDisplay.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/loop/Time.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/events/daily/DailyEventPopUpSlice.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"
#include "screens/menus/crew/characters/CharacterActionButtonWidget.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Vaskor {

using Place = HuntCharacterPosition;

namespace {

/// Null for nobody, and for one whom the characters controller does not list.
std::shared_ptr<AvailableCharacter> ListedCharacterOf(const HuntCharacterInfo* info) {
  return info ? Hub::Characters().GetCharacter(info->CharacterId) : nullptr;
}

template <class T>
T TakeFirst(std::deque<T>& queue) {
  T first = queue.front();
  queue.pop_front();
  return first;
}

}  // namespace

void DailyEventPopUpSlice::ShowCharacterHunt() {
  _characterHuntGroup->SetActive(true);
  Hub::Hunts().RefreshCharacterHunt();
  const std::vector<std::string> set = Hub::Hunts().GetCharacterSet();
  const int index = Hub::Hunts().CharacterHuntState().CurrentWordIndex;
  if (index < 0 || index >= std::ssize(set)) return _characterHuntGroup->SetActive(false);

  _characterHiddenEvent->AddListener(WhileShown(), this, &DailyEventPopUpSlice::PrepareFutureCharacter);
  _freeRenderImages.assign(_huntRenderImages.begin(), _huntRenderImages.end());
  _freeMenuCharacters.assign(_huntCharacters.begin(), _huntCharacters.end());
  for (const Handle<MenuCharacter>& character : _huntCharacters) character->Owner()->SetActive(true);
  _huntInfos.clear();
  if (index > 0) PlaceCharacter(set[index - 1], Place::Previous);
  if (index + 1 < std::ssize(set)) PlaceCharacter(set[index + 1], Place::Next);
  PlaceCharacter(set[index], Place::Active);
  PrepareFutureCharacter();

  _skipAdButton->OnWatchedAdSuccess.Add(WhileShown(), this, &DailyEventPopUpSlice::SkipCharacterHuntAds);
  _skipAdButton->OnWatchedAdFailure.Add(WhileShown(), this, &DailyEventPopUpSlice::HandleSkipAdFailed);
  _skipAdButton->OnAdRequestFailure.Add(WhileShown(), this, &DailyEventPopUpSlice::HandleSkipAdFailed);
  _skipAdButton->Initialize(YelkoAdPlacements::SkipCharacter, RewardedAdRequest::RequestType::UntilCapped);
  RefreshSkipGroup();
  RefreshHuntButton();
}

// The row

void DailyEventPopUpSlice::PlaceCharacter(const std::string& characterId, HuntCharacterPosition position) {
  if (_freeMenuCharacters.empty() || _freeRenderImages.empty()) return;
  const auto info =
      std::make_shared<HuntCharacterInfo>(characterId, TakeFirst(_freeMenuCharacters), TakeFirst(_freeRenderImages));
  info->RenderImage->SetTarget(nullptr);
  info->SetPosition(position);
  _huntInfos.push_back(info);

  // The row may have been rebuilt by the time the outfit has loaded.
  const std::weak_ptr<HuntCharacterInfo> placed = info;
  const auto show = [placed](const Handle<ICharacterOutfitConfig>& outfit) {
    const auto character = placed.lock();
    if (!character) return;
    character->MenuCharacter->ShowOutfitDefault(outfit, true);
    character->RenderImage->SetTarget(character->MenuCharacter->Owner());
    character->Initialize();
  };
  const auto drop = [placed] {
    if (const auto character = placed.lock()) character->SetPosition(Place::Past);
  };
  RequestOutfit(characterId, {WhileShown(), show}, {WhileShown(), drop});
}

void DailyEventPopUpSlice::PrepareFutureCharacter() {
  const CharacterHuntState& state = Hub::Hunts().CharacterHuntState();
  _huntStateWidget->SetData(state);

  std::erase_if(_huntInfos, [this](const std::shared_ptr<HuntCharacterInfo>& info) {
    if (info->Position() != Place::Past) return false;
    _freeMenuCharacters.push_back(info->MenuCharacter);
    _freeRenderImages.push_back(info->RenderImage);
    return true;
  });
  const std::vector<std::string> set = Hub::Hunts().GetCharacterSet();
  if (state.CurrentWordIndex + 2 < std::ssize(set) && !CharacterAt(Place::Future))
    PlaceCharacter(set[state.CurrentWordIndex + 2], Place::Future);
}

const HuntCharacterInfo* DailyEventPopUpSlice::CharacterAt(HuntCharacterPosition position) const {
  const auto found = std::ranges::find(_huntInfos, position, &HuntCharacterInfo::Position);
  return found == _huntInfos.end() ? nullptr : found->get();
}

// The buttons

void DailyEventPopUpSlice::RefreshHuntButton() {
  const auto character = ListedCharacterOf(CharacterAt(Place::Active));
  _huntButton->Owner()->SetActive(character != nullptr);
  if (!character) return;
  _huntButton->Initialize(character);
  _huntButton->SetSelectedOutfit(character->Data->Outfits.front()->ID);
}

void DailyEventPopUpSlice::SelectCharacter() {
  const auto character = ListedCharacterOf(CharacterAt(Place::Active));
  if (!character) return;
  Hub::Characters().SelectCharacter(character->ID(), character->Data->Outfits.front()->ID);
  RefreshHuntButton();
}

bool DailyEventPopUpSlice::OwnsLaterGuest() const {
  const std::vector<std::string> set = Hub::Hunts().GetCharacterSet();
  const auto isOwned = [](const std::string& id) { return Hub::Characters().IsOwned(CharacterOutfitIdentifier(id)); };
  const std::ptrdiff_t next =
      std::min<std::ptrdiff_t>(Hub::Hunts().CharacterHuntState().CurrentWordIndex + 1, set.size());
  return std::any_of(set.begin() + next, set.end(), isOwned);
}

void DailyEventPopUpSlice::RefreshSkipGroup() {
  const bool hasNext = CharacterAt(Place::Next) != nullptr, leadsToPrize = OwnsLaterGuest();
  _skipGroup->SetActive(hasNext && leadsToPrize);
  _nobodyAheadHint->SetActive(hasNext && !leadsToPrize);
  _skipPrice->SetPrice(Hub::Hunts().GetCharacterHuntSkipCost(), "{0}");
  const bool offersAd = _isAdAvailable && ListedCharacterOf(CharacterAt(Place::Active)) &&
                        !AdManager::Instance().IsRewardedAdCapped(YelkoAdPlacements::SkipCharacter);
  _skipAdGroup->SetActive(offersAd);
  _skipKeysGroup->SetActive(!offersAd);
}

void DailyEventPopUpSlice::HandleSkipAdFailed() {
  _isAdAvailable = false;
  RefreshSkipGroup();
}

void DailyEventPopUpSlice::SkipCharacterHuntAds() {
  Skip();
  _isAdAvailable = true;
}

void DailyEventPopUpSlice::SkipCharacterHuntKeys() {
  if (IsEventOver() || !CharacterAt(Place::Next) || Time::UnscaledNow() < _noSkipBefore) return;
  const Currency cost = Hub::Hunts().GetCharacterHuntSkipCost();
  auto& wallet = Hub::Profile()->Wallet;
  if (wallet.CanAfford(cost)) {
    wallet.RemoveCurrency(cost);
    return Skip();
  }
  const auto handleOffer = [this](bool isCovered) {
    _notEnoughCoinsOrKeysSystem->Dismiss();
    if (isCovered) SkipCharacterHuntKeys();
  };
  _notEnoughCoinsOrKeysSystem->Show(cost.CurrencyType, wallet.GetMissingCurrency(cost).Value, {this, handleOffer});
}

void DailyEventPopUpSlice::Skip() {
  constexpr double DoubleTapSeconds = .6;
  _noSkipBefore = Time::UnscaledNow() + DoubleTapSeconds;
  _skipGroup->SetActive(false);
  Hub::Hunts().CharacterHuntCharacterSkipped();
  for (const std::shared_ptr<HuntCharacterInfo>& info : _huntInfos)
    if (info->Position() != Place::Past)
      info->SetPosition(static_cast<HuntCharacterPosition>(static_cast<int>(info->Position()) - 1));
  PrepareFutureCharacter();
  RefreshSkipGroup();
  RefreshHuntButton();
}

}  // namespace Tevo::Vaskor
