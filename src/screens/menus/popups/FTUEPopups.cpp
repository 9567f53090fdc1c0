/*
 * Gives each introductory popup its answer to the button. A press reaches `HandleButton`, which
 * lets it through to the virtual `ButtonAction` only if the popup can be answered; the overrides
 * run the base action first and then open a view or give a present. Popups with a character
 * request it on showing. The hoverboard popup differs: its present is also given when it hides
 * without a press, and a mark in the navigation context keeps the two paths from paying twice.
 */
#include "screens/menus/popups/FTUEPopups.h"

#include "account/auth/AuthenticationHelper.h"
#include "controllers/Hub.h"
#include "meta/profile/ProfileState.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/ShowView.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "screens/menus/popups/PopupCharacter.h"
#include "screens/menus/shop/FreeTokenBox.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// Carries no data: its presence in the navigation context is the record that the boards were
// given.
struct FreeBoardsGiven : UI::StateInfo {};

}  // namespace

void FTUEPopupBase::Describe(TypeBuilder<FTUEPopupBase>& type) {
  type.Base<StepReportingSlice>();
  // The operation is named after the virtual method but bound to `HandleButton`, so that a press
  // cannot bypass the check in `CanAnswer`.
  type.Operation("ButtonAction", &FTUEPopupBase::HandleButton);
}

void FTUEPopupBase::HandleButton() {
  if (CanAnswer()) ButtonAction();
}

void FTUECloudSave::Describe(TypeBuilder<FTUECloudSave>& type) {
  type.Base<FTUEPopupBase>();
  type.Field("_cloudSaveView", &FTUECloudSave::_cloudSaveView);
}

void FTUECloudSave::ButtonAction() {
  FTUEPopupBase::ButtonAction();
  ShowView(_cloudSaveView);
}

void FTUEConnectFBCollectRaptorio::Describe(TypeBuilder<FTUEConnectFBCollectRaptorio>& type) {
  type.Base<FTUEPopupBase>();
  type.Field("_connectView", &FTUEConnectFBCollectRaptorio::_connectView);
}

void FTUEConnectFBCollectRaptorio::ButtonAction() {
  FTUEPopupBase::ButtonAction();
  ShowView(_connectView);
}

void FTUETokenBox::Describe(TypeBuilder<FTUETokenBox>& type) {
  type.Base<FTUEPopupBase>();
  type.Field("_rewardViewSystem", &FTUETokenBox::_rewardViewSystem, UI::Required());
}

void FTUETokenBox::ButtonAction() {
  FTUEPopupBase::ButtonAction();
  GiveFreeTokenBoxOnce(*_rewardViewSystem);
}

void FTUECharacterPopup::Describe(TypeBuilder<FTUECharacterPopup>& type) {
  type.Base<FTUEPopupBase>();
  type.Field("_character", &FTUECharacterPopup::_character, UI::Required());
}

void FTUECharacterPopup::PrepareShow() {
  FTUEPopupBase::PrepareShow();
  // The request is bound to the time the popup is shown. Derived popups that override
  // `PrepareShow` must call this one, or no character is requested.
  _character->Request(CharacterId(), WhileShown());
}

void FTUEFacebook::Describe(TypeBuilder<FTUEFacebook>& type) {
  type.Base<FTUECharacterPopup>();
  type.Field("_facebookView", &FTUEFacebook::_facebookView);
  type.Field("_topRunView", &FTUEFacebook::_topRunView);
}

void FTUEFacebook::ButtonAction() {
  FTUEPopupBase::ButtonAction();
  const bool isLinked = AuthenticationHelper::Instance().IsLinkedToSocialProvider(SocialProviderID::Facebook);
  // A player who is already linked has nothing to connect, and goes to the top run view instead.
  ShowView(isLinked ? _topRunView : _facebookView);
}

void FTUEMissionsSlice::Describe(TypeBuilder<FTUEMissionsSlice>& type) {
  type.Base<FTUECharacterPopup>();
  type.Field("_missionsView", &FTUEMissionsSlice::_missionsView);
}

void FTUEMissionsSlice::ButtonAction() {
  FTUEPopupBase::ButtonAction();
  ShowView(_missionsView);
}

void FTUEHoverboardSlice::Describe(TypeBuilder<FTUEHoverboardSlice>& type) {
  type.Base<FTUECharacterPopup>();
  type.Field("_buttonText", &FTUEHoverboardSlice::_buttonText, UI::Required());
  type.Field("_notEnoughOtherCurrecySystem", &FTUEHoverboardSlice::_notEnoughOtherCurrecySystem, UI::Required());
}

void FTUEHoverboardSlice::PrepareShow() {
  FTUECharacterPopup::PrepareShow();
  // The text takes its number from the same constant that `GiveBoardsOnce` credits, so the promise
  // and the present agree.
  _buttonText->SetText(Format(LocalizationHelper::GetFtueText("ftueHoverboards", "buttonText"), FreeHoverboardCount));
}

void FTUEHoverboardSlice::PrepareHide() {
  FTUECharacterPopup::PrepareHide();
  // Covers a popup that goes away without its button being pressed. After a press this does
  // nothing.
  GiveBoardsOnce();
}

// The boards come before the popup goes, so that the wallet's banner appears over it. The offer of more boards follows.
void FTUEHoverboardSlice::ButtonAction() {
  GiveBoardsOnce();
  FTUEPopupBase::ButtonAction();
  _notEnoughOtherCurrecySystem->Show(CurrencyType::Hoverboards, {}, true);
}

void FTUEHoverboardSlice::GiveBoardsOnce() {
  // The mark is set and tested in one step, so of the calls from the button and from hiding only
  // the first credits the wallet.
  if (!NavigationContext()->SetOnce<FreeBoardsGiven>()) return;
  Hub::Profile()->Wallet.AddCurrency(CurrencyType::Hoverboards, FreeHoverboardCount);
  FTUEPopupItem::MarkAsSeen(ItemId);  // Not before: the popup comes again if the game ends while it shows.
}

}  // namespace Tevo::Vaskor
