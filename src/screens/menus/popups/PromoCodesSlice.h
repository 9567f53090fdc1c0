#pragma once

#include <vector>

#include "core/channels/EventChannel.h"
#include "meta/data/RewardItemData.h"
#include "offers/fwd.h"
#include "platform/ui/widgets/TextField.h"
#include "ui/navigation/Slice.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {

/// Sends a code to the backend, and grants and shows what it is worth. The busy overlay keeps the player here until the
/// answer has come, as the code is used up by then.
class PromoCodesSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<PromoCodesSlice>& type);

  void PrepareShow() override;
  void PrepareHide() override;

  void HandleEnterCode();

 private:
  void HandleCodeAccepted(const std::vector<Meta::Data::RewardItemData>& rewards);
  void HandleCodeDeclined(int status);
  void AllowSending(bool isAllowed);

  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<TextField> _inputField;
  Handle<SceneObject> _buttonEnabled, _buttonDisabled, _errorGroup;
  Handle<Label> _errorText;
  Handle<Common::EventChannelBool> _busyOverlayEvent;

  ThinkingOverlay::Hold _busy;
};

}  // namespace Tevo::Vaskor
