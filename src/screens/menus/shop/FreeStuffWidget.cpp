/*
 * Decides which free offers the shop tab shows: two video adverts, a group of booster adverts and
 * a list of social media links. Each refresh sets up the controls first and then derives the
 * visibility of groups and of the empty message from what is active. It runs when the tab is
 * enabled and again at each update from the free stuff controller, until the tab is disabled.
 */
#include "screens/menus/shop/FreeStuffWidget.h"

#include <algorithm>
#include <array>

#include "ads/YelkoAdPlacements.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "meta/Lookup.h"
#include "meta/profile/ProfileState.h"
#include "net/Site.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/adverts/RewardedAdWatchingControl.h"
#include "screens/menus/shop/FreeStuffEntry.h"
#include "screens/menus/shop/ShopCatalogue.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

// Asks for the control's own flag, not that of its parents. A control inside a hidden group can
// therefore still count, which lets RefreshMiniOffers bring the group back.
bool IsOnOffer(const Handle<RewardedAdWatchingControl>& control) { return control->Owner()->IsActiveSelf(); }

}  // namespace

void FreeStuffWidget::Describe(TypeBuilder<FreeStuffWidget>& type) {
  type.Base<StorePanel>();
  type.Field("_dailyVideoAdWatchingControl", &FreeStuffWidget::_dailyVideoAdWatchingControl, UI::Required());
  type.Field("_freeCoinsVideoAdWatchingControl", &FreeStuffWidget::_freeCoinsVideoAdWatchingControl, UI::Required());
  type.Field("_socialProviderEntry", &FreeStuffWidget::_socialProviderEntry);
  type.Field("_miniOffersGroup", &FreeStuffWidget::_miniOffersGroup, UI::Required());
  type.Field("_miniOfferAdWatchingControls", &FreeStuffWidget::_miniOfferAdWatchingControls);
  type.Field("_socialMediaHeader", &FreeStuffWidget::_socialMediaHeader, UI::Required());
  type.Field("_socialMediaOffersGroup", &FreeStuffWidget::_socialMediaOffersGroup, UI::Required());
  type.Field("_socialMediaOffers", &FreeStuffWidget::_socialMediaOffers);
  type.Field("_emptyState", &FreeStuffWidget::_emptyState, UI::Required());
}

void FreeStuffWidget::HandleEnable() {
  StorePanel::HandleEnable();
  Refresh();
  // The subscription lives in `_whileEnabled`; emplacing it starts a fresh set, and HandleDisable
  // ends it by resetting the optional.
  Hub::FreeStuff().FreeStuffUpdated.Add(&_whileEnabled.emplace(), this, &FreeStuffWidget::Refresh);
}

void FreeStuffWidget::HandleDisable() {
  StorePanel::HandleDisable();
  _whileEnabled.reset();
}

// HandleDisable doesn't call this, so whoever wants pending adverts dropped has to ask for it.
void FreeStuffWidget::DismissAllAdRequests() {
  _dailyVideoAdWatchingControl->Dismiss();
  _freeCoinsVideoAdWatchingControl->Dismiss();
  for (const auto& control : _miniOfferAdWatchingControls) control->Dismiss();
}

void FreeStuffWidget::Refresh() {
  _dailyVideoAdWatchingControl->Initialize(YelkoAdPlacements::DailyVideoFirst);
  _freeCoinsVideoAdWatchingControl->Initialize(YelkoAdPlacements::FreeCoins);
  if (_socialProviderEntry) _socialProviderEntry->Owner()->SetActive(false);
  RefreshMiniOffers();
  RefreshSocialMediaOffers();
  // Has to come last, because it reads the active flags that the steps above have just set. One
  // visible offer is enough to hide the message.
  _emptyState->SetActive(!IsOnOffer(_dailyVideoAdWatchingControl) && !IsOnOffer(_freeCoinsVideoAdWatchingControl) &&
                         !_miniOffersGroup->IsActiveSelf() && !_socialMediaOffersGroup->IsActiveSelf());
}

void FreeStuffWidget::RefreshMiniOffers() {
  if (ShopCatalogue().FreeStuff.MiniOffers.empty()) return _miniOffersGroup->SetActive(false);
  constexpr std::array placements{YelkoAdPlacements::NeedScoreBooster, YelkoAdPlacements::NeedHeadStart,
                                  YelkoAdPlacements::NeedHoverBoards};
  // The shorter list sets the limit: with two controls in the scene, the first two placements are
  // used and the third is left out. The order of placements must match that of the controls.
  for (std::size_t index = 0; index < std::min(placements.size(), _miniOfferAdWatchingControls.size()); ++index)
    _miniOfferAdWatchingControls[index]->Initialize(placements[index]);
  _miniOffersGroup->SetActive(std::ranges::any_of(_miniOfferAdWatchingControls, IsOnOffer));
}

void FreeStuffWidget::RefreshSocialMediaOffers() {
  const Meta::Data::FreeStuffData& offers = ShopCatalogue().FreeStuff;
  const auto profile = Hub::Profile();
  bool isAnyShown = false;
  for (std::size_t index = 0; index < _socialMediaOffers.size(); ++index) {
    FreeStuffSocialMediaEntry& entry = *_socialMediaOffers[index];
    // The range check comes first because the other two conditions index the links. With three
    // entries and two links of which the first was clicked, only the second entry can show: the
    // first is used up and the third has no link.
    const bool isShown = index < offers.SocialMediaLinks.size() &&
                         !Site::AddressOf(offers.SocialMediaLinks[index]).empty() &&
                         !Holds(profile->FreeStuffInfo.SocialMediaLinksClicked, offers.SocialMediaLinks[index]);
    entry.Owner()->SetActive(isShown);
    if (!isShown) continue;
    isAnyShown = true;
    // The link is copied into the action, which runs at a later tap, long after this loop has
    // ended.
    entry.Initialize([link = offers.SocialMediaLinks[index]] { Hub::FreeStuff().HandleSocialMediaLinkClicked(link); },
                     offers.SocialMediaReward);
  }
  _socialMediaHeader->SetActive(isAnyShown);
  _socialMediaOffersGroup->SetActive(isAnyShown);
}

}  // namespace Tevo::Vaskor
