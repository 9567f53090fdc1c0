// Opens every screen on two saves, in every language, tall and wide. The pictures are left in the build folder, under
// screens/<view>/<save>/, each folder with its contact sheet.
#include <gmock/gmock.h>

#include "core/channels/EventChannel.h"
#include "harness/game/ScreenTable.h"
#include "platform/headless/ScreenshotAlbum.h"
#include "platform/rendering/Screen.h"
#include "ui/checks/ScreenAudit.h"

namespace Harness {
namespace {

using namespace Platform;

constexpr const char* Locales[] = {"en_US", "de_DE", "pt_BR", "ar_EG"};
// Both have the same height, so only the width differs between the two pictures of a language.
constexpr struct {
  const char* Name;
  int Width, Height;
} Shapes[] = {{"tall", 432, 960}, {"wide", 720, 960}};

// Any save but the veteran's is called New, in the folders as in the test names.
const char* NameOf(Save save) { return save == Save::Veteran ? "Veteran" : "New"; }

class EveryScreen : public ScreenVisit, public testing::WithParamInterface<std::tuple<ScreenRow, Save>> {
 protected:
  // Presses Escape and compares the outcome with what the row declares: the view changes, the run
  // pauses exactly once, or the view stays. The counter is shared with the listener, which is not
  // removed here and so may outlive this call.
  void PressBack(const ScreenRow& row) {
    const auto pauses = std::make_shared<int>(0);
    if (row.Back == BackKey::Pauses)
      Named<Tevo::Common::EventChannel>("PlayerPausedRun")->AddListener([pauses] { ++*pauses; });
    Player().Types(Key::Escape);
    if (row.Back == BackKey::Leaves) {
      EXPECT_TRUE(StepUntil([&] { return CurrentView() != row.View; }, 100)) << "The back key does not lead out.";
    } else if (row.Back == BackKey::Pauses) {
      EXPECT_EQ(*pauses, 1) << "The back key does not pause.";
    } else {
      EXPECT_EQ(CurrentView(), row.View) << "The back key leads out.";
    }
  }
};

TEST_P(EveryScreen, PassesTheAudit) {
  const auto& [row, save] = GetParam();
  // One album serves all languages of this screen and save: four languages in two shapes give
  // eight pictures.
  ScreenshotAlbum album(BuildFolder() / "screens" / row.Name() / NameOf(save));
  for (const char* locale : Locales) {
    SCOPED_TRACE(locale);
    // The game starts anew for each language, as the back key at the end of the last round may
    // have left the screen.
    ASSERT_TRUE(StartsFor(row, {.Save = save, .Locale = locale}));
    SetOutFor(row);
    ASSERT_TRUE(Shows(row.View));
    for (const auto& shape : Shapes) {
      // The size changes while the screen is open, so the layout gets time to settle before it is
      // audited.
      Screen::SetSize(shape.Width, shape.Height);
      StepSeconds(row.SecondsToSettle);
      EXPECT_THAT(Tevo::UI::AuditScreen(), testing::IsEmpty()) << shape.Name;
      album.Take(Format("{0}-{1}", locale, shape.Name));
    }
    PressBack(row);
  }
  album.StoreContactSheet();
}

INSTANTIATE_TEST_SUITE_P(, EveryScreen,
                         testing::Combine(testing::ValuesIn(AllScreens()),
                                          testing::Values(Save::PastTutorial, Save::Veteran)),
                         [](const auto& info) {
                           // The save is part of the name because each row is run with two saves,
                           // and test names must differ.
                           return std::get<0>(info.param).Name() + "_" + NameOf(std::get<1>(info.param));
                         });

}  // namespace

}  // namespace Harness
