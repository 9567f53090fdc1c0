/*
 * Drives the whole showcase scene on a screen of 540 by 960. The fixture registers the types, adds
 * the scene files as resources and loads the scene. One test then compares a capture with a stored
 * picture, and the other sends touches and reads labels, particles and the list's position.
 */
#include "app/GameTypes.h"
#include "app/showcase/Purse.h"
#include "app/showcase/Ranking.h"
#include "app/showcase/Stage.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Pictures.h"
#include "platform/content/Scenes.h"
#include "platform/input/Input.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Files.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/ScrollView.h"

namespace Tevo {
namespace {

class ShowcaseTest : public Harness::EngineTest {
 protected:
  ShowcaseTest() {
    RegisterGameTypes();
    RegisterAll<Showcase::Stage, Showcase::Ranking, Showcase::Purse>();
    Harness::OpenGameContent();
    for (const std::string name : {"Greeting", "Quay", "Showcase"})
      Harness::AddResource(name, Files::ReadText(Harness::SourceFolder() / "tests/app/showcase" / (name + ".json")));
    Screen::SetSize(540, 960);
    // Comes last, since the scene relies on the types and resources registered above.
    Scenes::Load("Showcase");
  }

  static SceneObject* OnPage(const std::string& path) { return FindObject("Canvas/Page/" + path); }

  void Tap(const std::string& path) {
    const auto corners = Rectangle::Of(OnPage(path))->WorldCorners();
    // Corners 0 and 2 lie diagonally opposite, so their mean is the centre.
    const Vector2 centre = (corners[0] + corners[2]) / 2.f;
    Input::Inject::TouchDown(0, centre);
    Input::Inject::TouchUp(0, centre);
    Step(2);
  }
};

TEST_F(ShowcaseTest, LooksAsItShould) {
  RenderSettings::Current().Quality.SmoothsEdges = true;
  Step(32, 0.04);
  EXPECT_TRUE(Harness::MatchesStoredPicture(Screen::Capture(), "tests/app/pictures/Showcase.png"));
}

TEST_F(ShowcaseTest, EveryControlDoesSomething) {
  Tap("Previous");
  EXPECT_EQ(OnPage("Name/Caption")->GetComponent<Label>()->Text(), "Tink");
  Tap("Sparkles");
  EXPECT_FALSE(FindObject("Stage/Sparkles")->IsActive());
  Tap("Coins");
  Tap("Celebrate");
  EXPECT_GT(FindObject("Stage/Confetti")->GetComponent<ParticleEffect>()->ParticleCount(), 0);

  Input::Inject::TouchDown(0, {270, 150});
  // One move a frame, from 150 in steps of 50 to 350, gives the finger a speed before it lets go
  // at 400.
  for (float y = 150; y <= 350; y += 50) {
    Input::Inject::TouchMove(0, {270, y});
    Step();
  }
  Input::Inject::TouchUp(0, {270, 400});
  Step();
  // Ten steps of 0.1 s make up the one second a purse counts, so the label has reached its total.
  Step(10, 0.1);
  EXPECT_GT(OnPage("List")->GetComponent<ScrollView>()->Content()->AnchoredPosition().y, 1000);
  EXPECT_EQ(OnPage("Coins/Face/Plate/Label")->GetComponent<Label>()->Text(), "49500");
}

}  // namespace
}  // namespace Tevo
