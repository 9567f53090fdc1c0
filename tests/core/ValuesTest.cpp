/*
 * Checks small value types, scene helpers, text conversions and process helpers against fixed
 * expected results. The four suite names are aliases of one fixture, so the cases share its set-up
 * and differ only in how a test run names them. Cases about time call Step before or between
 * updates, since the values and components under test take their frame time from the engine and
 * not from an argument. Scene cases fill a component's private fields by their serialized names
 * inside the Spawn callback.
 */
#include "CoreTest.h"
#include "core/environment/EditorUtilities.h"
#include "core/environment/EnvironmentUtility.h"
#include "core/environment/MemoryUsageHelper.h"
#include "core/scene/CameraFovScreenAspectAdjuster.h"
#include "core/scene/CameraUtils.h"
#include "core/scene/ColorHelper.h"
#include "core/scene/Layers.h"
#include "core/scene/SceneObjectUtil.h"
#include "core/scene/SetActiveComponent.h"
#include "core/scene/SmoothFollow.h"
#include "core/text/Checksum.h"
#include "core/text/GameVersion.h"
#include "core/text/StringUtility.h"
#include "core/text/UriExtensions.h"
#include "core/values/ClassWrapper.h"
#include "core/values/NumericToggle.h"
#include "core/values/SmoothValues.h"
#include "core/values/Vector3i.h"
#include "harness/GameLayers.h"
#include "platform/device/Device.h"
#include "platform/tasks/Workers.h"

namespace Tevo {
namespace {

using namespace Common;
using namespace Components::Utilities;

using Values = CoreTest;

TEST_F(Values, AGridVectorWrapsAroundAndHashes) {
  // Each component is computed by itself: x overflows from INT32_MAX to INT32_MIN, y is 0 + 1 - 3
  // = -2 and z is 1 + 1 - 0 = 2.
  EXPECT_EQ(Vector3i(INT32_MAX, 0, 1) + Vector3i::one - Vector3i::up * 3, Vector3i(INT32_MIN, -2, 2));
  // The number equals a start of 17 that is multiplied by 23 before each component is added: 392,
  // then 9018, then 207417. Changing the order of the components changes the hash.
  EXPECT_EQ(Vector3i(1, 2, 3).GetHashCode(), 207417);
  EXPECT_EQ(Vector3i(1, 2, 3).ToString(), "[Vector3i] (1,2,3)");
  // The distance sums the absolute differences: 1 + 4 + 3 = 8.
  EXPECT_EQ(Vector3i::Manhatten({1, -2, 3}, {2, 2, 0}), 8);
}

TEST_F(Values, AWrappedValueIsComparedAndHashedByItself) {
  const ClassWrapper<std::string> wrapped{"a"};
  EXPECT_TRUE(wrapped.Equals({"a"}));
  EXPECT_FALSE(wrapped.Equals({"b"}));
  // Two wrappers built apart must hash alike because they compare equal, which hashed containers
  // rely on.
  EXPECT_EQ(wrapped.GetHashCode(), ClassWrapper<std::string>{"a"}.GetHashCode());
}

TEST_F(Values, ANumericToggleReturnsToItsOriginalButKeepsItsHint) {
  NumericIntToggle loops(0, true, "(Once)");
  loops.SetValue(0);
  EXPECT_TRUE(loops.ShowInspectorMessage);
  loops.SetValue(3);
  loops.IsEnabled = false;
  // Reset brings back both the value 0 and the enabled state, but it does not switch the message
  // on again as SetValue(0) did above. The two ways back to the original value therefore differ.
  loops.Reset();
  EXPECT_TRUE(loops.IsOriginalValue() && loops.IsEnabled);
  EXPECT_FALSE(loops.ShowInspectorMessage);
  EXPECT_EQ(NumericFloatToggle().Value(), -1);
}

TEST_F(Values, ACountArrivesFromEitherSideWithoutPassingItsTarget) {
  // This one frame sets the frame time. No Step runs inside the loop below, so its 60 updates
  // stand for one second, well beyond the duration of 0.3 seconds.
  Step(1, 1 / 60.0);
  // The last pair guards precision: near two billion, neighbouring single-precision floats lie 128
  // apart, so a distance of 37 would be lost if the count were held in one.
  for (const auto& [start, target] : {std::pair{0, 100}, {100, 0}, {2'000'000'000, 2'000'000'037}}) {
    SmoothInt count = start;
    count.Target = target;
    count.Duration = 0.3f;
    int travelled = 0;
    // Update returns the change it made. Summing absolute changes exposes an overshoot: going from
    // 0 to 103 and back to 100 would end on the target but travel 106.
    for (int frame = 0; frame < 60; ++frame) travelled += std::abs(count.Update());
    EXPECT_EQ(count.Value, target);
    EXPECT_EQ(travelled, std::abs(target - start));
  }
}

TEST_F(Values, ATargetThatIsNoNumberDoesNoLastingHarm) {
  Step();
  SmoothVector3 place = Vector3(5);
  place.Duration = Vector3(0.1f);
  // Only x has a target that is not a number. It must stay at 5 while y moves on towards 6 in the
  // same update.
  place.Target = {NAN, 6, 5};
  place.Update();
  EXPECT_EQ(place.Value.x, 5);
  EXPECT_GT(place.Value.y, 5);
  // Once x has a real target it must move again, which it could not do if the earlier update had
  // left NaN in its stored speed or value.
  place.Target.x = 6;
  place.Update();
  EXPECT_GT(place.Value.x, 5);
}

using Scene = CoreTest;

TEST_F(Scene, AFollowerEasesOnlyItsToggledAxes) {
  SceneObject* target = SceneObject::Create("Target");
  target->SetPosition({1, 10, 3});
  const auto follower = Spawn<SmoothFollow>([&](SmoothFollow& follow) {
    Field<Handle<SceneObject>>(follow, "_defaultTarget") = target;
    Field<ToggleFloat>(follow, "_smoothPosY") = {true, 1};
    Field<Vector3>(follow, "_positionOffset") = {2, 2, 2};
  });
  Step();
  const Vector3 place = follower->Owner()->Position();
  // Without smoothing, x and z take the target's 1 and 3 within one frame, with no offset added.
  // The smoothed y has barely left 2 on its way to 10.
  EXPECT_EQ(Vector2(place.x, place.z), Vector2(1, 3));
  EXPECT_NEAR(place.y, 2.008f, 0.002f);
  // FastForward ends the easing at once, and the follower then stands exactly on the target, again
  // without the offset.
  follower->FastForward();
  EXPECT_EQ(follower->Owner()->Position(), target->Position());
}

TEST_F(Scene, NarrowScreensWidenTheFieldOfView) {
  // From 9:16 upwards the angle stays at 70 degrees. Below that it grows linearly through 90 at
  // 6:13 and goes on past it: 0.4 lies a further 0.61 of that span down, which gives 90 + 12.19 =
  // 102.19.
  for (const auto& [aspect, fieldOfView] : {std::pair{0.75f, 70.f}, {9 / 16.f, 70}, {6 / 13.f, 90}, {0.4f, 102.19f}}) {
    const Handle<Camera> camera = Spawn<Camera>();
    camera->SetAspect(aspect);
    Spawn<CameraFovScreenAspectAdjuster>([&](auto& adjuster) { Field<Handle<Camera>>(adjuster, "_camera") = camera; });
    EXPECT_NEAR(camera->FieldOfView, fieldOfView, 0.01f);
  }
}

TEST_F(Scene, APointKeepsItsPlaceOnTheScreenBetweenCameras) {
  const Handle<Camera> source = Spawn<Camera>(), target = Spawn<Camera>();
  target->Owner()->SetPosition({100, 0, 0});
  // The point lies 5 units from the source camera, and that distance becomes its depth before the
  // target camera. Scaling by 5 / 4 turns y from 3 into 3.75, so y / z stays 0.75 and the point
  // keeps its place on the screen.
  const Vector3 point = CameraUtils::ConvertPositionBetweenCameraSpaces(*source, *target, {0, 3, 4});
  EXPECT_LT(glm::distance(point, Vector3(100, 3.75f, 5)), 1e-3f);
}

TEST_F(Scene, AnUnknownLayerIsLookedUpAgain) {
  const Layers::Layer ground("Ground");
  // The mask is asked for before the game's layers are named, which is the failed lookup this case
  // needs. The same object must find its layer afterwards, so a failure may not be remembered.
  EXPECT_EQ(ground.Mask(), 1u << 31);
  Harness::UseGameLayers();
  EXPECT_EQ(LayerTable::NameOf(ground.Value()), "Ground");
  EXPECT_EQ(LayerTable::NameOf(Layers::UI3D.Value()), "3DUI");
}

TEST_F(Scene, AnObjectCanSwitchItselfOffOnceAsItWakes) {
  using SetActive = Tevo::Components::Utilities::Components::SetActiveComponent;
  // The field has to be set in the callback, before the component wakes, because waking is when it
  // is read.
  SceneObject* object =
      Spawn<SetActive>([](SetActive& made) { Field<bool>(made, "_isActiveOnAwake") = false; })->Owner();
  EXPECT_FALSE(object->IsActive());
  // Switching the object on by hand must last: the component acts on its first waking and does not
  // turn the object off again.
  object->SetActive(true);
  EXPECT_TRUE(object->IsActive());
}

TEST_F(Scene, AComponentIsAddedOnceAndACachedOneIsNotLookedUpAgain) {
  SceneObject* object = SceneObject::Create();
  SmoothFollow* follow = SceneObjectExtensions::GetOrAddComponent<SmoothFollow>(object);
  // The lookup by runtime type must return the component that the template version added, not a
  // second one.
  EXPECT_EQ(SceneObjectUtil::GetOrAddComponent(&TypeOf<SmoothFollow>(), object), follow);
  Handle<Camera> cache;
  // There is no camera on the object yet, so the lookup comes back empty and leaves the cache free
  // for a later attempt.
  EXPECT_FALSE(SceneObjectExtensions::CacheComponent(follow, cache));
  SceneObjectUtil::GetOrAddComponent<Camera>(object);
  // This call fills the cache with the camera just added and then destroys that camera. With a
  // second camera on the object, getting the destroyed one back proves that a filled cache is
  // returned without a new lookup.
  Destroy(SceneObjectExtensions::CacheComponent(follow, cache));
  object->AddComponent<Camera>();
  EXPECT_TRUE(SceneObjectExtensions::CacheComponent(follow, cache).WasDestroyed());
}

using Texts = CoreTest;

TEST_F(Texts, VersionsAreReadFromLabels) {
  // The expected text lists major, minor, patch, build and tag, then the printed form. A tag ends
  // at its second hyphen although the printed form keeps the rest, and an unreadable build counts
  // as 0. Without the space before the bracket the patch is lost and the version is invalid, yet
  // the parts that could be read keep their values.
  const std::pair<const char*, const char*> cases[] = {{"1.2.3-beta (45)", "1 2 3 45 beta|1.2.3-beta"},
                                                       {"1.2.3-rc-1", "1 2 3 0 rc|1.2.3-rc-1"},
                                                       {"1.2.3 (x)", "1 2 3 0 |1.2.3"},
                                                       {"1.2.3(45)", "1 2 0 45 |0.0.0-invalid (0)"},
                                                       {"a.2.3.4", "0 2 3 0 4|0.0.0-invalid (0)"},
                                                       {"1.2", "0 0 0 0 |0.0.0-invalid (0)"}};
  for (const auto& [label, expected] : cases) {
    const Version read(label);
    EXPECT_EQ(Format("{0} {1} {2} {3} {4}|{5}", read.Major, read.Minor, read.Patch, read.Build, read.Tag, read),
              expected);
    // A valid version prints no build number, so the ending "(0)" marks the invalid text and must
    // agree with the flag.
    EXPECT_EQ(read.Valid, !read.ToString().ends_with("(0)"));
  }
  EXPECT_THROW(Version("(4)"), OutOfRangeError);
}

TEST_F(Texts, TheGamesVersionLabel) {
  GameVersion* version = CreateAsset<GameVersion>();
  // The minor version is left unset and shows as 0. A development build puts "dev" in place of the
  // tag in the label, while GetVersion keeps the tag and drops the build number.
  std::tie(version->MajorVersion, version->PatchVersion, version->BuildNumber) = std::tuple(2, 1, 77);
  version->VersionTag = "beta";
  EXPECT_EQ(version->GetGameVersion(), Application::IsDevelopmentBuild() ? "2.0.1-dev (77)" : "2.0.1-beta (77)");
  EXPECT_EQ(version->GetVersion().ToString(), "2.0.1-beta");
}

TEST_F(Texts, SmallConversions) {
  // A carriage return followed by a line feed is one break, the lone line feed after it leaves an
  // empty line, and a break at the very end yields a last empty entry.
  EXPECT_THAT(StringUtility::SplitStringOnNewlines("a\r\n\nb\r"), ElementsAre("a", "", "b", ""));
  EXPECT_EQ(MenuItemUtility::ConvertToMenuPathWithArrows("Tools/Bundles/Pack"), "Tools->Bundles->Pack");
  // The first letter takes two bytes in UTF-8, so changing the case of a single byte would not do.
  EXPECT_EQ(StringExtensions::ToPascalCase("éclairBox"), "ÉclairBox");
  EXPECT_THROW(StringExtensions::ToCamelCase(""), OutOfRangeError);
  // In UTF-16 the letter is followed by a zero byte. The explicit length of 2 keeps that byte,
  // which a plain C string would drop.
  EXPECT_EQ(Checksum::ComputeMD5("a", TextEncoding::Utf16), Digest::Md5(std::string("a\0", 2)));
  // 0.5 becomes 128, or 80 in hexadecimal, 2 is capped at FF, and the alpha that was not given
  // counts as full.
  EXPECT_EQ(ColorHelper::ConvertToHTMLColor({1, 0.5f, 2}), "FF80FFFF");
  EXPECT_EQ(ColorHelper::ParseHTMLColor("#12"), Colors::White);
  EXPECT_EQ(UriExtensions::Append("https://example.org/", {"/v1/", "user"}), "https://example.org/v1/user");
  EXPECT_THROW(UriExtensions::Append("example.org", {"v1"}), FormatError);
}

using Process = CoreTest;

TEST_F(Process, AWorkerIsNotTheMainThread) {
  EXPECT_TRUE(EnvironmentUtility::IsMainThread());
  EXPECT_FALSE(Platform::Join(RunOnWorker(EnvironmentUtility::IsMainThread)));
}

TEST_F(Process, AnEmptyVariableCountsAsNone) {
  EnvironmentUtility::SetEnvironmentVariable("SUNDASH_TEST_EMPTY", "");
  EXPECT_EQ(EnvironmentUtility::GetEnvironmentVariable("SUNDASH_TEST_EMPTY"), "");
  EXPECT_FALSE(EnvironmentUtility::HasEnvironmentVariable("SUNDASH_TEST_EMPTY"));
}

TEST_F(Process, GarbageStaysWithinItsLimitsAlsoWithManyGigabytesFree) {
  for (const auto& [free, taken] : {std::pair<std::int64_t, std::int64_t>{0, 8}, {260, 30}, {4096, 100}}) {
    // The table is in mebibytes, and shifting by 20 turns them into bytes. 4096 of them are 2^32
    // bytes, which is why the pairs hold 64-bit numbers. With nothing free 8 are still taken, and
    // with 4096 free no more than 100.
    Device::SetFacts({.FreeMemoryBytes = free << 20});
    EXPECT_EQ(MemoryUsageHelper::AllocateGarbage().Size, taken << 20);
  }
}

}  // namespace
}  // namespace Tevo
