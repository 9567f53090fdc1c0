#pragma once

#include "account/records/MailRecords.h"
#include "ui/navigation/Slice.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {

class RewardItemWidget;
class RewardViewSystem;

/// Shows the unread mails one after another, hands over what is attached, and closes after the last.
class MailboxSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<MailboxSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;
  void PrepareHide() override;

  /// For a mail without attachments.
  void HandleAcceptClick();
  void HandleClaimClick();

 private:
  using Rewards = std::vector<Meta::Data::RewardItemData>;

  /// False when none is unread.
  bool OpenMail();
  void PrepareAttachments(const Rewards& rewards);
  void HandleMailClaimed(const std::optional<Rewards>& rewards);
  void HandleMailRead();

  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<SceneObject> _letterGroup, _noMailGroup;
  Handle<Label> _headerText, _bodyText;
  Handle<SceneObject> _attachmentGroup;
  Handle<RewardItemWidget> _attachment;
  Handle<SceneObject> _acceptButton, _claimButton;
  /// Says that the backend did not answer, and that the mail is kept.
  Handle<SceneObject> _failureNote;
  Handle<Common::EventChannelBool> _updateThinkingOverlay;

  std::shared_ptr<Mail> _currentMail;
  bool _autoClose = false;
  /// The backend hands out attachments once, so the player must not leave before its answer.
  ThinkingOverlay::Hold _busy;
};

}  // namespace Tevo::Vaskor
