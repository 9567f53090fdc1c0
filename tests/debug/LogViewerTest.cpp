/*
 * Operates the in-game log viewer by injected touches, keys and text, and checks which entries it
 * lists and which settings it keeps. One case opens it within the running game. The others set it
 * up alone, so that the list holds just what the case writes. Positions are pixels of a fixed
 * screen, so a change to the layout or the screen size moves the targets. Input takes effect in a
 * frame, which is why the helpers step after it.
 */
#include "app/GameTypes.h"
#include "harness/Content.h"
#include "harness/game/GameTest.h"
#include "json/settings/SettingsRecords.h"
#include "log/Log.h"
#include "log/LogCategory.h"
#include "logging/LogManager.h"
#include "logging/viewer/LogGUI.h"
#include "logging/viewer/ScreenshotTaker.h"
#include "platform/content/Resources.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Folders.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Logging {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// The viewer of the real game, on a screen so wide that its whole toolbar shows. Points count from the top left.
class LogViewerTest : public Harness::GameTest {
 protected:
  // The toolbar's buttons by their place. Each takes 64 pixels and a margin.
  static Vector2 Tool(int place) { return {33 + 65.5f * static_cast<float>(place), 32}; }
  // Places in the toolbar, counted from zero. Place 9 has its centre at 33 + 65.5 * 9 = 622.5
  // pixels from the left.
  static constexpr int Clear = 0, Collapse = 1, Category = 6, Search = 8, Info = 9;
  static constexpr Vector2 Close{1170, 32};

  /// The viewer alone, so that nothing else writes to the log.
  void Open() {
    // Starts from a new engine, so a case may call this twice. The types are registered before a
    // template that uses them is loaded, and the data folder stays the same, so what the first
    // viewer stored reaches the second.
    RestartEngine();
    RegisterGameTypes();
    AppFolders::SetPersistent(DataFolder.Path());
    Harness::OpenGameContent();
    Screen::SetSize(1200, 800);
    Instantiate(Resources::LoadTemplate("debug/LogViewer"));
    // Stands in for the drawn gesture, after which three fingers are enough to open the viewer.
    Viewer().Unlock();
    PutDown(3);
    // Empties the list of whatever the start-up itself has logged.
    Tap(Tool(Clear));
  }
  static LogGUI& Viewer() { return *FindFirstComponent<LogGUI>(); }
  // Reads the list after filtering and collapsing, so it tells what a user would see and not what
  // has been logged.
  static std::vector<std::string> Messages() {
    std::vector<std::string> messages;
    for (const auto& entry : Viewer().CurrentLog()) messages.push_back(*entry->Condition);
    return messages;
  }
  void Write(MessageType type, const std::string& text, int times = 1) {
    for (int count = 0; count < times; ++count)
      Console::Write(type, Format(text, count), nullptr, StackTraceMode::None);
    Step(2);
  }

  // Moves one finger through the points, one frame for each, and lifts it at the last. Input
  // counts y from the bottom, so a point 110 below the top of an 800 pixel screen is sent as 690.
  // The list must not be empty.
  void Draw(std::initializer_list<Vector2> points) {
    const auto flipped = [](Vector2 point) { return Vector2(point.x, Screen::Size().y - point.y); };
    Input::Inject::TouchDown(0, flipped(*points.begin()));
    for (const Vector2& point : points) {
      Input::Inject::TouchMove(0, flipped(point));
      Step();
    }
    Input::Inject::TouchUp(0, flipped(*std::prev(points.end())));
    Step(2);
  }
  void Tap(Vector2 point) { Draw({point}); }
  // The fingers touch outside the screen, so they count as a gesture without pressing anything.
  void PutDown(int fingers) {
    for (int finger = 0; finger < fingers; ++finger) Input::Inject::TouchDown(finger, {-1, -1});
    Step(2);
    Input::Inject::ReleaseAll();
    Step(2);
  }
};

TEST_F(LogViewerTest, ThreeFingersOpenItOnlyAfterTheGestureAndItCoversTheGame) {
  ASSERT_TRUE(StartsAtHome());
  const Vector2 a{81, 288}, b{459, 288}, c{81, 672}, d{459, 672};
  // Three wrong drawings: the last stroke is missing, the last stroke stands alone, or the path
  // runs down the right side before it crosses. None of them may unlock the viewer.
  Draw({a, b, c});
  Draw({c, d});
  Draw({a, b, {459, 600}, c, d});
  PutDown(3);
  EXPECT_FALSE(Viewer().IsShown());

  // The right figure is a Z. Its point at 300 lies 12 pixels off the top stroke, so small
  // deviations are allowed.
  Draw({a, {270, 300}, b, {270, 480}, c, d});
  PutDown(2);
  EXPECT_FALSE(Viewer().IsShown());
  PutDown(3);
  EXPECT_TRUE(Viewer().IsShown());
  EXPECT_FALSE(Harness::Player(Engine(), 5).Presses("Play"));

  Tap({510, 32});
  EXPECT_FALSE(Viewer().IsShown());
  EXPECT_TRUE(Player().Sees("Play"));
  // The gesture is needed once: after closing, three fingers open the viewer again.
  PutDown(3);
  EXPECT_TRUE(Viewer().IsShown());
}

TEST_F(LogViewerTest, FiltersByLevelTextAndCategoryAndRemembersThem) {
  Open();
  Write(MessageType::Info, "a terror", 2);
  Write(MessageType::Warning, "careful");
  Write(MessageType::Error, "an Error");
  Lines.TakeErrors();
  EXPECT_THAT(Messages(), ElementsAre("a terror", "a terror", "careful", "an Error"));
  Tap(Tool(Collapse));
  // With collapsing on, a repeated message joins its row, so the list does not grow.
  Write(MessageType::Warning, "careful");
  EXPECT_THAT(Messages(), ElementsAre("a terror", "careful", "an Error"));
  Tap(Tool(Category));
  Tap({200, 110});
  EXPECT_EQ(Screen::Capture().At(600, 800 - 110), (Color32{0x2F, 0x6B, 0xD8, 255})) << "The tapped row is selected.";

  Tap(Tool(Search));
  EXPECT_THAT(Messages(), IsEmpty()) << "The first category has said nothing.";
  // The first tap chose the first category. As many taps as there are categories pass through the
  // others and return to showing all of them.
  for (int step = 0; step < LogManager::Instance().GetCategoriesCount(); ++step) Tap(Tool(Search));
  // The search ignores case and matches within words, so it finds "terror" as well as "Error".
  Input::Inject::Text("ERR");
  Step();
  EXPECT_THAT(Messages(), ElementsAre("a terror", "an Error"));
  // Hides the error level. The remaining entry mentions an error but was written as information,
  // so the level decides and not the text.
  Tap({1080, 32});
  EXPECT_THAT(Messages(), ElementsAre("a terror"));

  // The first application is closed before the second opens, so that the preferences are stored by
  // then.
  Application::Current().Close();
  Open();
  EXPECT_EQ(Viewer().Preferences().FilterText, "ERR");
  EXPECT_TRUE(Viewer().Preferences().Collapse);
  EXPECT_FALSE(Viewer().Preferences().ShowError);
}

TEST_F(LogViewerTest, FollowsNewEntriesOnlyFromTheEndAndCutsLongOnes) {
  Open();
  Write(MessageType::Info, "line {0}", 500);
  // The list follows the newest of the 500 entries, so its first visible row is close to the end.
  EXPECT_GT(Viewer().StartIndex(), 480);
  // Pulling the content down by 320 pixels brings up older entries. From then on a new entry must
  // not move the list.
  Draw({{300, 100}, {300, 260}, {300, 420}});
  const int scrolledUp = Viewer().StartIndex();
  EXPECT_LT(scrolledUp, 476);
  Write(MessageType::Info, std::string(12'000, 'x'));
  EXPECT_EQ(Viewer().StartIndex(), scrolledUp);
  // The text of 12,000 characters is cut to 10,000 for display.
  EXPECT_EQ(Viewer().GetUIString(Viewer().CurrentLog().back()->Condition).size(), 10'000u);

  // Selects an entry first, so that the tiny memory budget below drops old entries while one of
  // them is selected.
  Tap({200, 110});
  LogManager::Instance().Settings().MemoryBudget = 0.01f;
  Write(MessageType::Info, "the last straw");
  EXPECT_LT(Messages().size(), 3u);
}

TEST_F(LogViewerTest, TheInfoPageSetsACategorysLevelWithoutStoringIt) {
  Open();
  Tap(Tool(Info));
  const LogCategory& first = LogManager::Instance().Categories().front();
  Tap({440, 594});
  EXPECT_EQ(first.Level(), 3);
  // The tap changed the live category but not the stored setting, so the new level lasts for this
  // session only.
  EXPECT_EQ(LogManager::Instance().Settings().GetLogLevel(first.CategoryText), 0);
  Tap({64, 32});
  EXPECT_EQ(Viewer().Preferences().CurrentView, ReportView::Logs);
}

TEST_F(LogViewerTest, ScreenshotsAreTakenAtTheKeyAndAtTheInterval) {
  // The file name carries the time, so the clock has to be fixed before the viewer starts.
  ManualClock now(DateTime(2026, 1, 1, 14, 5, 9), "UTC");
  Open();
  const std::string folder = DataFolder.Path() / "Screenshots";
  Input::Inject::KeyPress(Key::F12);
  Step(2);
  EXPECT_THAT(Folders::ListFiles(folder), ElementsAre(folder + "/Screenshot - @2x - 14.05.09.png"));

  Common::ScreenshotTaker& taker = *FindFirstComponent<Common::ScreenshotTaker>();
  taker.supersizeFactor = 1;
  taker.captureInterval = 0.25f;
  for (int frame = 0; frame < 7; ++frame) {
    // A second passes on the clock for each frame, because two pictures in the same second would
    // have the same name. The seven frames last 0.7 seconds, enough for two intervals of 0.25 and
    // not for a third, so with the earlier picture there are three files.
    now.Advance(TimeSpan::FromSeconds(1));
    Step(1, 0.1);
  }
  EXPECT_EQ(Folders::ListFiles(folder).size(), 3u);
}

}  // namespace
}  // namespace Tevo::Components::Logging
