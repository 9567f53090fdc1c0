/*
 * Plays through the game's own dialog as a player would: it opens the dialog over an empty page,
 * presses its buttons, and checks the reported results and the return to the page. Ask fills in
 * the payload and navigates, the dialog's callback appends to a list in the fixture, and
 * IsBackOnThePage waits for the closing. Further tests cover a popup that comes between, a missing
 * payload, and the overlay that counts its waits.
 */
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Player.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Screen.h"
#include "ui/UITypes.h"
#include "ui/checks/ScreenAudit.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/panels/UIDialogWindow.h"

namespace Tevo::Common {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Result = UIDialogWindowResult;

/// The game's own interface root and dialog, over an empty page.
class Dialogs : public Harness::EngineTest {
 protected:
  Dialogs() {
    RegisterUITypes();
    // The dialog view and the signal channel are loaded from here, while the page under them is
    // made up below. Types are registered first, since the content names them.
    Harness::OpenGameContent();
    Screen::SetSize(540, 960);
    Harness::AddResource("EmptyPage",
                         R"({"type": "ViewConfig", "showTransitionConfig": {"type": "InstantTransitionConfig"},
      "sliceConfigList": [{"slice": {"type": "Template", "root": {"components": ["Slice"]}}}]})");
    UI::UIManager::Instance()->StartUISystemsWithView(Resources::Load<UI::ViewConfig>("EmptyPage"));
    Step();
  }

  static Handle<UI::ViewConfig> View() { return Resources::Load<UI::ViewConfig>("views/090_Dialog"); }

  // With no corner result the corner button is not shown. Its result must still hold some value,
  // and Positive fills the gap.
  void Ask(UIDialogWindowType type, std::optional<Result> corner = {}) {
    const auto info = std::make_shared<UIDialogWindowStateInfo>();
    info->DialogWindowType = type;
    info->ShowCornerCloseButton = corner.has_value();
    info->CornerCloseButtonResult = corner.value_or(Result::Positive);
    info->HeaderText = "Leave the run?";
    info->ContentText = "The coins that you have collected in this run will be lost.";
    info->PositiveButtonText = "Stay";
    info->NegativeButtonText = "Leave";
    // Collects every report instead of the last one, so that a second report from the same dialog
    // would be noticed.
    info->OnResultCallback = [this](Result result) { _results.push_back(result); };
    View()->NavigateToHere(info);
  }

  bool IsBackOnThePage() {
    const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
    // Both conditions are needed: navigation is also ready while a dialog simply stands open, and
    // the name alone does not show that the closing has finished.
    return StepUntil(
        [&] { return navigation->IsReadyForNavigation() && navigation->CurrentView()->Name() == "EmptyPage"; });
  }

  Harness::Player _player{Engine(), 100};
  std::vector<Result> _results;
};

TEST_F(Dialogs, EachButtonReportsItsResultAndCloses) {
  // Button pressed, result set for the corner, result expected. In the first two rows the corner
  // is given the opposite result, so a mix-up would show; the last two prove that the corner
  // reports whatever it was given.
  const std::tuple<const char*, Result, Result> rows[] = {{"Positive", Result::Negative, Result::Positive},
                                                          {"Negative", Result::Positive, Result::Negative},
                                                          {"Close", Result::Positive, Result::Positive},
                                                          {"Close", Result::Negative, Result::Negative}};
  for (const auto& [button, corner, reported] : rows) {
    Ask(UIDialogWindowType::Choice, corner);
    ASSERT_TRUE(_player.Reads("Negative", "Leave"));
    EXPECT_THAT(UI::AuditScreen(), IsEmpty());
    ASSERT_TRUE(_player.Presses(button));
    ASSERT_TRUE(IsBackOnThePage());
    // Empties the list too, so that the next row sees only its own report.
    EXPECT_THAT(std::exchange(_results, {}), ElementsAre(reported)) << button;
  }
}

TEST_F(Dialogs, AMessageHasOneButtonAndReportsOnce) {
  Ask(UIDialogWindowType::Message);
  ASSERT_TRUE(_player.Sees("Positive"));
  EXPECT_TRUE(_player.SeesNo("Negative"));
  EXPECT_TRUE(_player.SeesNo("Close"));
  const Handle<UIDialogWindow> dialog = FindFirstComponent<UIDialogWindow>();
  // Called on the component directly, because a player could not answer twice. The first answer
  // counts and the second is dropped.
  dialog->ReportPositiveResult();
  dialog->ReportNegativeResult();
  ASSERT_TRUE(IsBackOnThePage());
  EXPECT_THAT(_results, ElementsAre(Result::Positive));
}

TEST_F(Dialogs, AnAnsweredDialogClosesWhenThePopupThatCameBetweenHasGone) {
  Harness::AddResource("Popup", R"({"type": "ViewConfig", "hidePrevious": false,
      "showTransitionConfig": "@InstantTransition", "hideTransitionConfig": "@InstantTransition",
      "sliceConfigList": [{"slice": {"type": "Template", "root": {"components": [{"type": "Slice", "sliceName": "Popup"}]}}}]})");
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  Ask(UIDialogWindowType::Message);
  // Queued rather than opened, since the dialog's own navigation has only just begun. The popup
  // does not hide the dialog, which stays beneath it and can still be answered.
  navigation->QueueNavigation(Resources::Load<UI::ViewConfig>("Popup"));
  ASSERT_TRUE(StepUntil([&] { return navigation->CurrentView()->Name() == "Popup"; }));
  FindFirstComponent<UIDialogWindow>()->ReportPositiveResult();
  // Gives the answered dialog time to do something wrong: it must not close the popup that is now
  // the current view.
  Step(20);
  ASSERT_EQ(navigation->CurrentView()->Name(), "Popup");

  // One step back removes only the popup. That the page is reached shows that the dialog, answered
  // earlier, then closes by itself.
  navigation->GoBack();
  EXPECT_TRUE(IsBackOnThePage());
  EXPECT_THAT(_results, ElementsAre(Result::Positive));
}

TEST_F(Dialogs, WithoutItsPayloadADialogClosesItself) {
  // Without a payload the dialog has no text to show and nobody to report to, so it warns and goes
  // back to the page.
  View()->NavigateToHere();
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains(HasSubstr("No state info given to DialogWindow")));
  EXPECT_TRUE(IsBackOnThePage());
}

TEST_F(Dialogs, TheBusyOverlayCoversEverythingUntilTheLastWaitEnds) {
  const Handle<EventChannelBool> busy = Resources::Load<EventChannelBool>("signals/BusyOverlay");
  Ask(UIDialogWindowType::Message);
  // The waits are counted: two begin and one ends, which leaves one, and the overlay stays. The
  // press is then refused with a message saying that the button is covered.
  for (const bool holds : {true, true, false}) busy->Raise(holds);
  EXPECT_TRUE(Vaskor::ThinkingOverlay::IsShowing());
  EXPECT_THAT(_player.Presses("Positive").message(), HasSubstr("is covered by"));

  busy->Raise(false);
  EXPECT_THAT(Lines.TakeErrors(), IsEmpty());
  // The count is already zero, so this release is one too many: it logs an error and must not take
  // the count to -1. Otherwise the next wait would only bring it back to zero and the overlay
  // would stay hidden.
  busy->Raise(false);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("already hidden")));
  EXPECT_FALSE(Vaskor::ThinkingOverlay::IsShowing());
  EXPECT_TRUE(_player.Presses("Positive"));
  busy->Raise(true);
  EXPECT_TRUE(Vaskor::ThinkingOverlay::IsShowing()) << "The release too many has not been counted.";
}

}  // namespace
}  // namespace Tevo::Common
