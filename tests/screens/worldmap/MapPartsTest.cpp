/*
 * Checks parts of the world map without opening the map screen: curve tweens, the focused city
 * variable, countdown texts and boats. The tween tests build bare objects and choose frame lengths
 * that give values one can work out by hand. The boat test instead loads the game's content and
 * compares each boat's place with a grid made from the same coasts.
 */
#include <gmock/gmock.h>

#include "art/globe/EarthMesh.h"
#include "art/globe/GlobeGrid.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/content/Resources.h"
#include "platform/maths/Random.h"
#include "platform/maths/Scalar.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/LayerTable.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/ScreensTypes.h"
#include "screens/worldmap/cities/TrialTexts.h"
#include "screens/worldmap/config/AnimationCurveTweens.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/globe/BoatMotion.h"

namespace Tevo::Vaskor {
namespace {

class MapParts : public Harness::EngineTest {
 protected:
  MapParts() { RegisterScreensTypes(); }
};

TEST_F(MapParts, AScaleLastsAsLongAsItsLongerCurveAndEndsAtFullSize) {
  SceneObject* target = SceneObject::Create();
  target->SetActive(false);
  const Routine scaling =
      Start(AnimationCurveTweens::DoScale(target, {Curve::Linear(0, 0, .4f, 2), Curve::Linear(0, 0, .6f, 3)}));
  EXPECT_TRUE(target->IsActive());
  // After .5 s the first curve is past its end and holds 2, while the second is at 3 * .5 / .6 =
  // 2.5. The third frame passes .6, which ends the tween and sets the scale to 1.
  Step(2, .25);
  EXPECT_LT(glm::distance(target->LocalScale(), Vector3(2, 2.5f, 1)), 1e-4);
  Step(1, .25);
  EXPECT_TRUE(scaling.IsDone());
  EXPECT_EQ(target->LocalScale(), Vector3(1));
}

TEST_F(MapParts, AFadeKeepsTheValueOfItsLastFrame) {
  SceneObject* object = SceneObject::Create();
  object->AddComponent<Rectangle>();
  CanvasGroup* group = object->AddComponent<CanvasGroup>();
  // A curve with a single key has no length, yet its value must still reach the group.
  Await(AnimationCurveTweens::DoCanvasGroupFade(group, Curve{{{0, .4f}}}));
  EXPECT_EQ(group->Alpha, .4f);

  const Routine fading = Start(AnimationCurveTweens::DoCanvasGroupFade(group, Curve::Linear(0, 0, .4f, 1)));
  Step(2, .25);
  EXPECT_TRUE(fading.IsDone());
  // The first frame gives .25 / .4 = .625. The second, at .5, lies past the end of the curve and
  // writes nothing, so the alpha never gets to 1.
  EXPECT_FLOAT_EQ(group->Alpha, .625f);
}

TEST_F(MapParts, FocusingTheSameCityAgainIsAnAssignmentButNoChange) {
  const auto focus = CreateAsset<MapCityDataEventVariable>();
  std::string heard;
  focus->OnAssigned.Add([&] { heard += 'A'; });
  focus->OnChanged.Add([&] { heard += 'C'; });
  const auto city = std::make_shared<Meta::Data::CityData>();
  focus->SetValue(city);
  focus->SetValue(city);
  // The first SetValue raises assigned, then changed; the second, with the same pointer, raises
  // assigned alone.
  EXPECT_EQ(heard, "ACA");
}

TEST_F(MapParts, ACountdownTakesItsFormFromTheWholeTrial) {
  // One second has passed in each case. The total picks the form, so a trial of 3600 s keeps its
  // hours as "00:59:59", though less than an hour is left.
  const std::pair<int, const char*> cases[] = {
      {86'400, "00.23:59:59"}, {7200, "01:59:59"}, {3600, "00:59:59"}, {1800, "29:59"}};
  for (const auto& [seconds, text] : cases)
    EXPECT_EQ(TrialTexts::Countdown(TimeSpan::FromSeconds(seconds - 1), TimeSpan::FromSeconds(seconds)), text);
}

TEST_F(MapParts, BoatsKeepSailingAndStayAtSea) {
  Harness::OpenGameContent();
  LayerTable::Use(*Resources::Load<PhysicsSettings>("PhysicsSettings"));
  Random::Seed(3);
  const auto boats =
      Instantiate(Resources::LoadTemplate("screens/worldmap/MapGlobe"))->GetComponentsInChildren<BoatMotion>();
  const auto inland = Art::GlobeGrid::DistanceInland(Resources::Load<Art::EarthMesh>("art/globe/Earth")->Chart.Coasts);
  // Each passes on an empty list, so there must be boats before it can prove anything.
  ASSERT_FALSE(boats.empty());

  constexpr int SecondsAtSea = 240;
  std::vector<float> sailed(boats.size());
  float fastestTurn = 0;
  for (int second = 0; second < SecondsAtSea; ++second) {
    // Twenty frames of .05 s make one second, so adding the speed once per round sums up roughly
    // the distance sailed.
    Step(20, .05);
    for (std::size_t index = 0; index < boats.size(); ++index) {
      const Vector3 place = boats[index]->Owner()->Position();
      // Longitude is 0 along +z and grows towards -x, so it turns negative where x is positive.
      // Below, 90 is added to the latitude to make row 0 the south pole; a place below 0 inland is
      // sea.
      const float longitude = std::atan2(-place.x, place.z) * RadiansToDegrees;
      const float latitude = std::asin(place.y / glm::length(place)) * RadiansToDegrees;
      ASSERT_NEAR(glm::length(place), Art::SeaRadius, .01);
      ASSERT_LT(
          inland.At(RoundToInt(longitude / Art::GlobeGrid::Step), RoundToInt((latitude + 90) / Art::GlobeGrid::Step)),
          0)
          << boats[index]->Name() << " is aground at " << longitude << ", " << latitude << " after " << second << " s";
      sailed[index] += boats[index]->Speed();
      fastestTurn = std::max(fastestTurn, std::abs(boats[index]->TurnRate()));
    }
  }
  EXPECT_THAT(sailed, testing::Each(testing::Gt(.05f * SecondsAtSea)));
  // The turn rate is sampled once a second, so some boat must be turning at exactly 90 at a
  // sample, and none faster.
  EXPECT_EQ(fastestTurn, 90);
}

}  // namespace
}  // namespace Tevo::Vaskor
