#pragma once

#include "meta/storage/DataConsentState.h"
#include "startup/fwd.h"
#include "ui/navigation/NavigationContext.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class AgeSelectionSlider;

struct AgeGateStateInfo : UI::StateInfo {
  /// The gate opens on the question of consent.
  bool SkipAgeQuestion = false;
};

/// Asks for the player's age. One who is old enough is told how data is handled and asked for consent.
class AgeGateSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<AgeGateSlice>& type);

  void PrepareShow() override;

  void HandleAgeConfirmed();
  void HandleDataHandlingDismissed() { ShowOnly(_consentPanel); }
  void HandleConsentChosen(bool consentGiven);
  void Close();

 private:
  void ShowOnly(const Handle<SceneObject>& panel);

  Handle<AgeSelectionSlider> _ageSlider;
  Handle<SceneObject> _dataHandlingPanel, _consentPanel;
  /// May be missing.
  Handle<Label> _regionText;
  /// Gets "NotAsked", "Given" or "Refused", once.
  Handle<Common::EventChannelString> _dataConsentEvent;
};

}  // namespace Tevo::Vaskor
