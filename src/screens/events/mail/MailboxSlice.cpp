#include "screens/events/mail/MailboxSlice.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "core/channels/EventChannel.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void MailboxSlice::Describe(TypeBuilder<MailboxSlice>& type) {
  type.Base<Slice>();
  type.Field("_rewardViewSystem", &MailboxSlice::_rewardViewSystem, UI::Required());
  type.Field("_letterGroup", &MailboxSlice::_letterGroup, UI::Required());
  type.Field("_noMailGroup", &MailboxSlice::_noMailGroup, UI::Required());
  type.Field("_headerText", &MailboxSlice::_headerText, UI::Required());
  type.Field("_bodyText", &MailboxSlice::_bodyText, UI::Required());
  type.Field("_attachmentGroup", &MailboxSlice::_attachmentGroup, UI::Required());
  type.Field("_attachment", &MailboxSlice::_attachment, UI::Required());
  type.Field("_acceptButton", &MailboxSlice::_acceptButton, UI::Required());
  type.Field("_claimButton", &MailboxSlice::_claimButton, UI::Required());
  type.Field("_failureNote", &MailboxSlice::_failureNote, UI::Required());
  type.Field("_updateThinkingOverlay", &MailboxSlice::_updateThinkingOverlay, UI::Required());
  type.Operation("HandleAcceptClick", &MailboxSlice::HandleAcceptClick);
  type.Operation("HandleClaimClick", &MailboxSlice::HandleClaimClick);
}

void MailboxSlice::PrepareShow() {
  Slice::PrepareShow();
  Hub::Mailbox().MailClaimed.Add(WhileShown(), this, &MailboxSlice::HandleMailClaimed);
  Hub::Mailbox().MailRead.Add(WhileShown(), this, &MailboxSlice::HandleMailRead);
  _autoClose = !OpenMail();
}

// It waits until no reward screen is opening or queued, because GoBack would close that one instead.
void MailboxSlice::UpdateSlice() {
  Slice::UpdateSlice();
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  if (_autoClose && UI::MayNavigateFrom(*this) && !navigation->HasNavigationQueued()) navigation->GoBack();
}

void MailboxSlice::PrepareHide() {
  Slice::PrepareHide();
  _busy.reset();
}

bool MailboxSlice::OpenMail() {
  const std::shared_ptr<Mail> mail = Hub::Mailbox().TryGetUnreadMail();
  _letterGroup->SetActive(mail != nullptr);
  _noMailGroup->SetActive(!mail);
  if (!mail) {
    _claimButton->SetActive(false);
    _acceptButton->SetActive(false);
    return false;
  }
  _currentMail = mail;
  _headerText->SetText(mail->Header);
  _bodyText->SetText(mail->Body);
  _failureNote->SetActive(false);
  PrepareAttachments(mail->Attachments);
  return true;
}

void MailboxSlice::PrepareAttachments(const Rewards& rewards) {
  _attachmentGroup->SetActive(!rewards.empty());
  _claimButton->SetActive(!rewards.empty());
  _acceptButton->SetActive(rewards.empty());
  while (!_attachmentGroup->Children().empty()) {
    SceneObject* previous = _attachmentGroup->Children().back();
    previous->SetParent(nullptr);
    Destroy(previous);
  }
  for (const Meta::Data::RewardItemData& reward : rewards)
    if (Hub::Rewards().CanGrant(reward)) Instantiate(_attachment, _attachmentGroup)->SetData(reward, false, true);
}

void MailboxSlice::HandleAcceptClick() {
  if (!_currentMail || _busy || _autoClose) return;
  _busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay);
  Start(Hub::Mailbox().MarkRead(_currentMail));
}

void MailboxSlice::HandleClaimClick() {
  if (!_currentMail || _busy || _autoClose) return;
  _busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay);
  Start(Hub::Mailbox().ClaimMail(_currentMail));
}

void MailboxSlice::HandleMailClaimed(const std::optional<Rewards>& rewards) {
  _busy.reset();
  _failureNote->SetActive(!rewards);
  if (!rewards) return;

  Rewards granted = *rewards;
  std::erase_if(granted, [](const auto& reward) { return !Hub::Rewards().CanGrant(reward); });
  Hub::Rewards().AddRewardsToWallet(granted, Meta::Data::RewardOrigin::Mailbox);
  Hub::ProfileController().SaveProfileOnline();
  _rewardViewSystem->ShowMultipleRewardViews(granted, RewardPlacement::Default);

  // The mail shows again if it cannot be marked as read, and must not offer its attachments then.
  const auto claimed = std::make_shared<Mail>(*_currentMail);
  _currentMail->Attachments.clear();
  PrepareAttachments({});
  Start(Hub::Mailbox().MarkRead(claimed));
}

void MailboxSlice::HandleMailRead() {
  const bool wasAccepted = std::exchange(_busy, nullptr) != nullptr;
  const std::string readId = _currentMail ? _currentMail->ID : "";
  _autoClose = !OpenMail();
  if (wasAccepted && !_autoClose && _currentMail->ID == readId) _failureNote->SetActive(true);
}

}  // namespace Tevo::Vaskor
