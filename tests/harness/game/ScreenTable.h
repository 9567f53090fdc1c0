#pragma once

#include <functional>
#include <string>
#include <vector>

#include "harness/game/RunTest.h"
#include "ui/fwd.h"

namespace Harness {

class ScreenVisit;

/// What the back key does on a screen.
enum class BackKey {
  Leaves,   ///< Another view is the current one afterwards: the one before, or a question.
  Pauses,   ///< The run is asked to pause.
  Ignored,  ///< The player has to answer or to wait.
};

using ScreenWay = std::function<void(ScreenVisit& game, Tevo::UI::ViewConfig& view)>;

/// From home. What a press loads is there before the next.
ScreenWay PressInTurn(std::vector<std::string> buttons);

/// One screen, and the way there from home.
struct ScreenRow {
  /// "200_Shop"
  std::string View;
  /// Without it, the view is opened with its default payloads.
  ScreenWay Open;
  BackKey Back = BackKey::Leaves;
  /// Tells several rows of one view apart: "SoldOut".
  std::string State;
  /// For a screen that needs another save or date, or that comes before home. The way then begins at the first frame.
  std::function<void(GameSetup& setup)> ChangeStart;
  /// Before each of its pictures: lists fill, models load and numbers count up.
  double SecondsToSettle = 1;

  std::string Name() const { return State.empty() ? View : View + "_" + State; }
  friend void PrintTo(const ScreenRow& row, std::ostream* out) { *out << row.Name(); }
};

/// The rows of ScreenTable.cpp, and a plain one for each view of the content that has none there.
std::vector<ScreenRow> AllScreens();

/// The game, for those who go through the table.
class ScreenVisit : public RunTest {
 public:
  using RunTest::Crashes;
  using RunTest::Hub;
  using RunTest::Named;
  using RunTest::Opens;
  using RunTest::Player;
  using RunTest::Profile;
  using RunTest::Raise;
  using RunTest::ReachesHome;
  using RunTest::RunsAgain;
  using RunTest::Shows;
  using RunTest::StepSeconds;

 protected:
  /// Starts the game anew, and steps to where the way to the screen begins.
  [[nodiscard]] testing::AssertionResult StartsFor(const ScreenRow& row, GameSetup setup);
  /// The navigation may still be under way afterwards.
  void SetOutFor(const ScreenRow& row);
  /// By the back key, once a second.
  [[nodiscard]] bool GoesHome();
};

}  // namespace Harness
