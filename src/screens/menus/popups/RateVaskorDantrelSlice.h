#pragma once

#include "screens/menus/popups/StepReportingSlice.h"

namespace Tevo::Vaskor {

/// Asks for a rating in the store, or for a letter while the game has none. The back key means "later", and so does a
/// page that does not open.
class RateVaskorDantrelSlice : public StepReportingSlice {
 public:
  static constexpr int RunsDelayWhenPostponing = 10;
  static void Describe(TypeBuilder<RateVaskorDantrelSlice>& type);

  void PrepareShow() override;

  void ToggleDontShowAgain(bool isOn) { _dontShowAgain = isOn; }
  void RateButtonClicked();
  void LaterButtonClicked();

 private:
  void SendToShop();
  static void DontShowAgain();
  static void Postpone();
  static void SaveAndGoBack();

  Handle<Common::EventChannel> _backButtonEvent;
  Handle<Common::EventChannelString> _genericDropdownShow;
  Handle<Label> _requestText, _buttonText;

  bool _dontShowAgain = false;
};

}  // namespace Tevo::Vaskor
