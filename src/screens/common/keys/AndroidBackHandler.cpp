/*
 * Answers a press of the back key for whichever view is current. The press is dropped while an ad,
 * the thinking overlay or a blocker is up, or while navigation is not ready. Otherwise the entries
 * listed for the view decide, and a view without entries goes back one step. The quit entry opens
 * a dialog rather than closing the application.
 */
#include "screens/common/keys/AndroidBackHandler.h"

#include "ads/AdManager.h"
#include "core/channels/EventChannel.h"
#include "device/DebugGameSettings.h"
#include "platform/console/Console.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/dialogs/Dialogs.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void AndroidBackHandler::ViewHandling::Describe(TypeBuilder<ViewHandling>& type) {
  RegisterEnum<BackHandling>({{"None", BackHandling::None},
                              {"FirePauseEvent", BackHandling::FirePauseEvent},
                              {"QuitApplication", BackHandling::QuitApplication},
                              {"FireAndroidBackEvent", BackHandling::FireAndroidBackEvent}});
  type.Field("View", &ViewHandling::View, UI::Required());
  type.Field("Handling", &ViewHandling::Handling);
}

void AndroidBackHandler::Describe(TypeBuilder<AndroidBackHandler>& type) {
  type.Base<Component>();
  type.Field("_debugGameSettings", &AndroidBackHandler::_debugGameSettings, UI::Required());
  type.Field("_playerPausedRunEvent", &AndroidBackHandler::_playerPausedRunEvent, UI::Required());
  type.Field("_backHandlingEvent", &AndroidBackHandler::_backHandlingEvent, UI::Required());
  type.Field("_quitAppView", &AndroidBackHandler::_quitAppView, UI::Required());
  // The one field here without the required mark: with an empty list each view simply goes back.
  type.Field("_backHandlingOverrides", &AndroidBackHandler::_backHandlingOverrides);
}

void AndroidBackHandler::HandleFrame() {
  if (!Input::KeyWentDown(Key::Escape) || AdManager::Instance().IsAdActive()) return;
  // Going back would close the panel that waits for an answer, and then nobody would remove the overlay.
  if (ThinkingOverlay::IsShowing() || UI::InteractionBlocker::IsBlocking()) return;
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  if (!navigation->IsReadyForNavigation() || !navigation->HasCurrentView()) return;

  // Held for the whole loop, so later entries are still matched against this view when an earlier
  // one navigates away.
  const Handle<UI::ViewConfig> current = navigation->CurrentView();
  bool isListed = false;
  for (const ViewHandling& entry : _backHandlingOverrides) {
    // Views are compared by name, so a different config object with the same name matches too.
    if (entry.View->Name() != current->Name()) continue;
    // Even an entry of None counts as listed, which is how a view turns the back key off.
    isListed = true;
    Apply(entry.Handling);
  }
  if (isListed) return;
  Trace("GOBACK!");
  navigation->GoBack();
}

void AndroidBackHandler::Apply(BackHandling handling) {
  switch (handling) {
    case BackHandling::None: return Trace("BackHandling override - None: do nothing");
    case BackHandling::FirePauseEvent:
      Trace("BackHandling override - FirePauseEvent");
      return _playerPausedRunEvent->Raise();
    case BackHandling::QuitApplication:
      Trace("BackHandling override - QuitApplication");
      return PrepareandShowQuitView();
    case BackHandling::FireAndroidBackEvent:
      Trace("BackHandling override - FireAndroidBackEvent");
      return _backHandlingEvent->Raise();
  }
  // Reached only by a value outside the four enumerators, since each case returns.
  Trace("BackHandling override - Default: do nothing");
}

void AndroidBackHandler::PrepareandShowQuitView() {
  // Closing sits in a callback, so nothing quits until the dialog runs it.
  const Dialogs::Payload question =
      Dialogs::Leaving("ui.common.quit", "ui.shortTexts.quit", [] { Application::Current().Close(); });
  question->NegativeButtonText = LocalizationHelper::GetCommonText("quit");
  question->ShowCornerCloseButton = true;
  _quitAppView->NavigateToHere(question);
}

void AndroidBackHandler::Trace(const std::string& line) const {
  if (_debugGameSettings->DebugAndroidBackButtonInput) Console::Write(MessageType::Info, line);
}

}  // namespace Tevo::Vaskor
