/*
 * Checks what Escape does in each kind of view: it asks to quit, does nothing, raises events or
 * goes back. The fixture builds four small views and a handler with its list of exceptions from
 * JSON, then opens Start as the bottom of the history. Open adds views to that history,
 * ViewAfterBack presses the key and names the view that is then current, and `_raised` gathers the
 * signals in the order they come.
 */
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "debug/DebugTypes.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Player.h"
#include "platform/content/Resources.h"
#include "platform/loop/Application.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Format.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

class BackKeyHandling : public Harness::EngineTest {
 protected:
  BackKeyHandling() {
    RegisterDebugTypes();  // Its views lead to all others.
    Harness::OpenGameContent();
    Components::Localization::LatestTranslationLoader(Localization::Instance()).LoadIetfLanguage("en");
    // The four views differ in name alone, so a difference in what the key does comes from the
    // handler's list.
    for (const char* name : {"Start", "Locked", "Running", "Plain"}) {
      Harness::AddResource(name, R"({"type": "ViewConfig", "showTransitionConfig": "@InstantTransition",
        "sliceConfigList": [{"slice": {"type": "Template", "root": {"components": ["Slice"]}}}]})");
    }
    // Running is listed twice and gets both actions; Plain is left out to show the default.
    Harness::AddResource(
        "Handler", R"({"type": "Template", "extends": "BackKeyHandler", "root": {"set": {"#.backHandlingOverrides":
      [["@Start", "QuitApplication"], ["@Locked", "None"], ["@Running", "FirePauseEvent"], ["@Running", "FireAndroidBackEvent"]]}}})");
    Instantiate(Resources::LoadTemplate("Handler"));
    // The name is captured by value, as the loop's own string is gone when a signal is raised.
    for (const std::string name : {"PlayerPausedRun", "BackKey"})
      Resources::Load<Common::EventChannel>("signals/" + name)->AddListener([this, name] { _raised.push_back(name); });
    Open("Start");
  }

  static UI::NavigationManager& Navigation() { return *UI::UIManager::Instance()->NavigationManager(); }
  void Open(const char* view) {
    Navigation().NavigateTo(Resources::Load<UI::ViewConfig>(view));
    Step();
  }
  std::string ViewAfterBack() {
    _player.Types(Key::Escape);
    return Navigation().CurrentView()->Name();
  }

  Harness::Player _player{Engine(), 100};
  std::vector<std::string> _raised;
};

TEST_F(BackKeyHandling, ItGoesBackUnlessTheViewIsListed) {
  Open("Locked");
  Open("Plain");
  EXPECT_EQ(ViewAfterBack(), "Locked");
  EXPECT_EQ(ViewAfterBack(), "Locked");
  Open("Running");
  EXPECT_EQ(ViewAfterBack(), "Running");
  // The list is not cleared in between, so this also shows that the presses on Plain and Locked
  // raised nothing.
  EXPECT_THAT(_raised, testing::ElementsAre("PlayerPausedRun", "BackKey"));
}

TEST_F(BackKeyHandling, OnlyTheQuestionsQuitButtonEndsTheGame) {
  // Negative has to be last: nothing here takes a quit request back, and the two buttons before it
  // expect none.
  for (const std::string button : {"Close", "Positive", "Negative"}) {
    EXPECT_EQ(ViewAfterBack(), "090_Dialog");
    EXPECT_EQ(ViewAfterBack(), "090_Dialog") << "The key is ignored while the question comes in.";
    ASSERT_TRUE(_player.Presses(button));
    EXPECT_EQ(Application::Current().IsQuitRequested(), button == "Negative");
    StepSeconds(0.5);
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
