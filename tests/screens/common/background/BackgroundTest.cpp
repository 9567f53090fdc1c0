/*
 * Puts the game's own menu background panel on stage and checks what it shows for a given context.
 * The tests hand the panel a context, let it update, step the time and then read its private
 * cylinder and picture through the harness. The ring's geometry and the lightning are tested for
 * themselves on the same fixture.
 */
#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/content/Resources.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/Sprite.h"
#include "platform/ui/graphics/Image.h"
#include "screens/ScreensTypes.h"
#include "screens/common/background/BackgroundCylinderParticles.h"
#include "screens/common/background/MenuLightningEffect.h"
#include "screens/common/background/ModularBackgroundSlice.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

class MenuBackground : public Harness::EngineTest {
 protected:
  MenuBackground() {
    // The types are registered before the content is opened, since templates and resources name
    // them in their text.
    RegisterScreensTypes();
    Harness::OpenGameContent();
    Panel = Instantiate(Resources::LoadTemplate("screens/common/MenuBackgroundPanel"))
                ->GetComponent<ModularBackgroundSlice>();
  }

  void Show(std::shared_ptr<UI::StateInfo> payload) {
    const auto context = std::make_shared<UI::NavigationContext>(nullptr);
    // The payload comes in as its base type but is filed under the class it really has, under
    // which the panel looks for it.
    context->SetByOwnClass(std::move(payload));
    Panel->SetNavigationContext(context);
    Panel->UpdateContext();
  }
  void Show(StaticBackgroundKind kind) {
    const auto payload = std::make_shared<ModularBackgroundStateInfo>();
    payload->StaticBackgroundKind = kind;
    Show(payload);
  }
  void ShowTurning() {
    Show(Resources::Load<ModularBackgroundContext>("screens/common/TurningBackground")->GetStateInfo());
  }

  SceneObject& Cylinder() { return *Harness::Field<Handle<SceneObject>>(*Panel, "_cylinderRoot"); }
  Image& Picture() { return *Harness::Field<Handle<Image>>(*Panel, "_staticBackground"); }
  std::vector<Handle<ParticleEffect>> Ring() { return Cylinder().GetComponentsInChildren<ParticleEffect>(); }

  Handle<ModularBackgroundSlice> Panel;
};

TEST_F(MenuBackground, ItTurnsWithOneRingThatCalmsDownAndGivesWayToAPicture) {
  ShowTurning();
  // Showing the same background again must not add a second ring: there are still six effects, not
  // twelve.
  ShowTurning();
  ASSERT_EQ(Ring().size(), 6u);
  EXPECT_GT(Ring().front()->SimulationSpeed, 3);
  StepSeconds(2);
  EXPECT_NEAR(Ring().back()->SimulationSpeed, 1, .05);
  // 354 is six degrees backwards from zero, turned in two seconds.
  EXPECT_NEAR(ToEuler(Cylinder().Rotation()).z, 354, .2);

  Show(static_cast<StaticBackgroundKind>(9));
  EXPECT_FALSE(Cylinder().IsActive());
  EXPECT_TRUE(Picture().IsEnabled());
  EXPECT_EQ(Picture().Sprite()->Name(), "SeasonGround");

  // No time passes between the picture and its removal, so the same six effects and the same angle
  // mean that the ring was kept, not built anew.
  Show(StaticBackgroundKind::None);
  EXPECT_FALSE(Picture().IsEnabled());
  EXPECT_EQ(Ring().size(), 6u);
  EXPECT_NEAR(ToEuler(Cylinder().Rotation()).z, 354, .2);
}

TEST_F(MenuBackground, APageThatWasOpenedWithoutItsDefaultsStillTurns) {
  Harness::AddResource("990_Page", R"({"type": "ViewConfig", "defaultContexts": ["@TurningBackground"]})");
  // The context knows its page but holds no payload. The panel has to find the turning background
  // among the page's default contexts by itself.
  Panel->SetNavigationContext(std::make_shared<UI::NavigationContext>(Resources::Load<UI::ViewConfig>("990_Page")));
  Panel->PrepareShow();
  EXPECT_EQ(Ring().size(), 6u);
  StepSeconds(2);
  EXPECT_NEAR(ToEuler(Cylinder().Rotation()).z, 354, .2);
}

TEST_F(MenuBackground, TheRingBeginsOnTheXAxisAndGoesAnticlockwise) {
  // Four points on a circle of radius 2 lie a quarter turn apart. They are compared with a
  // tolerance because sines and cosines of such angles are not exact zeros in floating point.
  const std::vector<Vector3> points = BackgroundCylinderParticles::GetPointsAlongCircle(2, 4);
  const Vector3 wanted[] = {{2, 0, 0}, {0, 2, 0}, {-2, 0, 0}, {0, -2, 0}};
  ASSERT_EQ(points.size(), 4u);
  for (int index = 0; index < 4; ++index) EXPECT_LT(glm::distance(points[index], wanted[index]), 1e-5);
  // A negative count gives an empty list.
  EXPECT_TRUE(BackgroundCylinderParticles::GetPointsAlongCircle(2, -1).empty());
}

TEST_F(MenuBackground, LightningFlashesAfterItsDelayForItsDuration) {
  const Handle<MenuLightningEffect> lightning = Panel->Owner()->GetComponentsInChildren<MenuLightningEffect>().front();
  // Equal bounds take the chance out of the delay.
  Harness::SetField(&*lightning, "_minDelay", 2.f);
  Harness::SetField(&*lightning, "_maxDelay", 2.f);
  std::string seen;
  // The looks come at 1.9, 2.1, 2.8, 3.1 and 4.2 seconds. The flash is still on at 2.8 and the
  // next one is there by 4.2, so the delay of 2 is counted from the start of a flash and not from
  // its end.
  for (const double seconds : {1.9, .2, .7, .3, 1.1}) {
    StepSeconds(seconds);
    seen += lightning->Owner()->Child(0)->IsActive() ? '*' : '.';
  }
  EXPECT_EQ(seen, ".**.*");
}

}  // namespace
}  // namespace Tevo::Vaskor
