/*
 * Checks what the engine decides to draw, mostly without looking at pixels. Many tests set up a
 * Stage, call NextPlan to run one frame and then count the instances, draw calls or triangles in
 * its plan, or read their order through DepthsOf. Others examine what feeds such a plan: camera
 * projections, materials, mesh data, posed skins, particles, trails and sprites. Tests that change
 * a setting ask for a new plan afterwards, since a plan describes the frame that was just run.
 */
#include <gmock/gmock.h>

#include "Stage.h"
#include "harness/AllocationCounter.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/rendering/Sprite.h"
#include "platform/rendering/Trail.h"

namespace Platform {
namespace {

using testing::ElementsAre;

MATCHER_P(IsAt, expected, "") { return glm::distance(arg, expected) < 1e-3f; }

/// How far ahead each drawn thing is, in the order of drawing.
std::vector<float> DepthsOf(const FramePlan& plan) {
  std::vector<float> depths;
  // The last value of the third row is the translation along z. It equals the distance ahead here
  // because Eye stays unturned at the origin in the tests that use this.
  for (const Instance& instance : plan.Instances) depths.push_back(instance.Rows[2].w);
  return depths;
}

TEST_F(Stage, ProjectionsAgreeWithEachOtherAndWithTheMatrices) {
  Screen::SetSize(200, 100);
  // The field of view is vertical: at depth 10 it reaches 10 up and, on a screen twice as wide, 20
  // sideways. So x is 100 + 100 * 10 / 20 = 150 and y is 50 - 50 * 5 / 10 = 25.
  EXPECT_THAT(Eye->WorldToScreenPoint({10, -5, 10}), IsAt(Vector3(150, 25, 10)));
  Eye->Owner()->SetPosition({3, 4, 5});
  Eye->Owner()->SetRotation(FromEuler(20, 30, 10));
  Eye->LensShift = {.1f, -.05f};
  for (const bool orthographic : {false, true}) {
    Eye->Orthographic = orthographic;
    const Vector3 point = Eye->ScreenToWorldPoint({50, 80, 12});
    EXPECT_THAT(Eye->WorldToViewportPoint(point), IsAt(Vector3(.25f, .8f, 12)));
    const Vector4 clip = Eye->ProjectionMatrix() * Eye->ViewMatrix() * Vector4(point, 1);
    // Clip space runs from -1 to 1, so .25 becomes 2 * .25 - 1 = -.5 and .8 becomes .6.
    EXPECT_THAT(Vector2(clip) / clip.w, IsAt(Vector2(-.5f, .6f)));
    const Ray ray = Eye->ScreenPointToRay({50, 80});
    EXPECT_THAT(ray.PointAt(glm::distance(ray.Origin, point)), IsAt(point));
  }
}

TEST_F(Stage, CullingAllowsForWhatShadersMove) {
  Shader::SetGlobalFloat("_BendX", -.01f);
  // A bend shifts a point by the global value times its squared depth, here -.01 * 100 * 100 =
  // -100. So 150 lands at 50, inside a view that reaches 100 to each side there, and -50 lands at
  // -150, outside it. The corner case is centred outside, but its edge reaches in to 99.9.
  const struct {
    const char* Name;
    Vector3 Position;
    float Bend, Displacement;
    bool Seen;
  } rows[] = {
      {"ahead", {0, 0, 100}, 0, 0, true},
      {"behind", {0, 0, -5}, 0, 0, false},
      {"beyond the far plane", {0, 0, 1100}, 0, 0, false},
      {"a corner in view", {100.4f, 0, 100}, 0, 0, true},
      {"beside", {150, 0, 100}, 0, 0, false},
      {"bent into view", {150, 0, 100}, 1, 0, true},
      {"bent out of view", {-50, 0, 100}, 1, 0, false},
      {"displaced into view", {0, 0, -5}, 0, 50, true},
      {"displaced out of view", {0, 0, 5}, 0, -50, false},
  };
  for (const auto& row : rows) {
    const Handle<Material> material = Solid(Colors::Red);
    material->SetFloat("_Bend", row.Bend);
    material->SetVector("_Displacement", {0, 0, row.Displacement, 0});
    MeshRenderer* square = AddSquare(row.Position, material);
    EXPECT_EQ(NextPlan().DrawCallCount(), row.Seen) << row.Name;
    Destroy(square->Owner());
  }
}

TEST_F(Stage, WhatHasSunkBehindTheBentGroundIsNotDrawn) {
  // The eye is 25 above the ground, so the horizon is 500 away; a top at the eye's height shows for another 500.
  Shader::SetGlobalFloat("_BendY", -.0001f);
  const Handle<Material> material = Solid(Colors::Red);
  material->SetFloat("_Bend", 1);
  // The line of sight over the horizon falls by .1 per unit. A top at -16 meets it where 16 +
  // .0001 * z * z = .1 * z, which is at 800, so 790 shows and 810 does not.
  for (const auto& [top, z] : {std::pair(-25.f, 490.f), {-25, 510}, {-16, 790}, {-16, 810}})
    AddSquare({0, top - .5f, z}, material);
  EXPECT_EQ(NextPlan().Instances.size(), 4u);
  // Nothing is dropped until the ground height is set, and materials that do not bend are spared
  // even then.
  RenderSettings::Current().GroundHeight = -25;
  EXPECT_EQ(NextPlan().Instances.size(), 2u);
  material->SetFloat("_Bend", 0);
  EXPECT_EQ(NextPlan().Instances.size(), 4u);
}

TEST_F(Stage, OnlyRunningRenderersOnTheCamerasLayersAreDrawn) {
  const Handle<Material> red = Solid(Colors::Red);
  MeshRenderer* squares[5];
  for (int i = 0; i < 5; ++i) squares[i] = AddSquare({0, 0, i + 1}, red);
  squares[0]->SetEnabled(false);
  squares[4]->Owner()->SetActive(false);
  squares[2]->Owner()->SetLayer(31);
  Eye->CullingMask = MaskOfLayer(0);
  EXPECT_THAT(DepthsOf(NextPlan()), ElementsAre(2, 4));
  Destroy(Square);
  EXPECT_EQ(NextPlan().DrawCallCount(), 0);
}

TEST_F(Stage, SolidsAreBatchedNearestFirstAndTheRestDrawnFromFarToNear) {
  const Handle<Material> red = Solid(Colors::Red), blue = Solid(Colors::Blue);
  const Handle<Material> glass = Material::Create(), smoke = Material::Create();
  for (const float z : {4, 2, 6}) AddSquare({0, 0, z}, red);
  for (const float z : {5, 1}) AddSquare({0, 0, z}, blue);
  for (const float z : {10, 13, 12}) AddSquare({0, 0, z}, glass);
  AddSquare({0, 0, 11}, smoke);
  // Blue goes first because its nearest square, at 1, is nearer than red's at 2. Among the rest
  // depth outranks batching: smoke at 11 parts the glass at 12 from that at 10, which gives 2 + 3
  // calls.
  EXPECT_THAT(DepthsOf(NextPlan()), ElementsAre(1, 5, 2, 4, 6, 13, 12, 11, 10));
  EXPECT_EQ(NextPlan().DrawCallCount(), 5);
}

TEST_F(Stage, DistanceChoosesTheLevelOfDetail) {
  Geometry triangle = Geometry::Quad();
  triangle.Indices.resize(3);
  Square->SetLevels({{Geometry::Quad()}, {triangle, 50}, {Geometry(), 200}});
  const Handle<Material> red = Solid(Colors::Red);
  for (const float z : {49, 50, 199, 200}) AddSquare({0, 0, z}, red);
  // A level begins exactly at its distance: 49 still gets two triangles, 50 and 199 get one, and
  // 200 gets the empty level.
  EXPECT_EQ(NextPlan().TriangleCount(), 2 + 1 + 1);

  Square->SetLevels({{Geometry::Quad()}, {triangle, 280}, {Geometry(), 281}});
  EXPECT_EQ(NextPlan().TriangleCount(), 4 * 2);
  // Without the finest meshes the second level also serves distances below its own 280, with one
  // triangle for each square.
  RenderSettings::Current().Quality.FinestMeshes = false;
  EXPECT_EQ(NextPlan().TriangleCount(), 4);
}

TEST_F(Stage, TheBentWorldEndsAtTheViewDistance) {
  Shader::SetGlobalFloat("_BendY", -1e-6f);
  const Handle<Material> street = Solid(Colors::Red), skyline = Solid(Colors::Red);
  street->SetFloat("_Bend", 1);
  for (const float z : {499, 501}) AddSquare({0, 0, z}, street);
  AddSquare({0, 0, 900}, skyline);
  EXPECT_EQ(NextPlan().Instances.size(), 3u);
  // The limit applies to the bending street; the skyline does not bend and stays, though it is
  // farther away.
  RenderSettings::Current().Quality.ViewDistance = 500;
  EXPECT_THAT(DepthsOf(NextPlan()), ElementsAre(499, 900));
}

TEST_F(Stage, ASteadyFrameAllocatesNothing) {
  const Handle<Material> red = Solid(Colors::Red);
  MeshRenderer* pooled = AddSquare({0, 0, 5}, red);
  auto* sparks = Place<ParticleEffect>({0, 0, 9});
  sparks->SetSharedMaterial(red);
  sparks->Looping = true;
  sparks->Rate = 100;
  // Running first lets buffers reach their steady size, so that the counter sees just the frames
  // that follow.
  Step(120);
  const Harness::AllocationCounter allocations;
  for (const bool active : {false, true, false, true}) {
    pooled->Owner()->SetActive(active);
    Step();
  }
  EXPECT_EQ(allocations.Count(), 0);
}

TEST_F(Stage, OwnMaterialsAreCopiedOnceAndEndWithTheirRenderer) {
  const Handle<Material> shared = Solid(Colors::Red);
  MeshRenderer* square = AddSquare({}, shared);
  const Handle<Material> own = square->OwnMaterial();
  EXPECT_EQ(own->MainColor(), Colors::Red);
  own->SetMainColor(Colors::Blue);
  EXPECT_EQ(shared->MainColor(), Colors::Red);
  EXPECT_THAT(square->OwnMaterials(), ElementsAre(own));
  Destroy(square);
  EXPECT_TRUE(shared && !own);
}

TEST_F(Stage, BrokenMeshDataIsRefused) {
  Geometry broken = Geometry::Quad();
  // A quad's vertices are 0 to 3, so index 4 points past them. The check must come before anything
  // is stored, because the old indices have to remain.
  broken.Indices.back() = 4;
  EXPECT_THROW(Square->SetData(broken), ArgumentError);
  EXPECT_EQ(Square->Data().Indices, Geometry::Quad().Indices);

  Geometry full{.Vertices = std::vector<Vertex>(Geometry::MaxVertices - 3)};
  EXPECT_THROW(full.Merge(Geometry::Quad()), OverflowError);
}

TEST_F(Stage, MergedMeshesKeepTheirPlacesAndTheirFronts) {
  Geometry merged;
  // The second scale mirrors depth. A flat quad keeps its corners under it but its front turns
  // round, so merging must reverse the corner order of its triangles as well as turn the normals.
  for (const Vector3& scale : {Vector3(2, 2, 2), Vector3(1, 1, -1)}) {
    SceneObject* part = SceneObject::Create();
    part->SetPosition({10 * scale.x, 0, 0});
    part->SetLocalScale(scale);
    merged.Merge(Geometry::Quad(), part->LocalToWorld());
  }
  EXPECT_EQ(merged.MeasureBounds().Min(), Vector3(9.5f, -1, 0));
  EXPECT_EQ(merged.MeasureBounds().Max(), Vector3(21, 1, 0));
  ASSERT_EQ(merged.SubMeshAt(0).Count, 12u);
  for (std::size_t first = 0; first < 12; first += 3) {
    const auto corner = [&](int index) { return merged.Vertices[merged.Indices[first + index]]; };
    const Vector3 front = glm::cross(corner(1).Position - corner(0).Position, corner(2).Position - corner(0).Position);
    EXPECT_EQ(glm::normalize(front), Vector3(0, 0, first < 6 ? -1 : 1));
    EXPECT_EQ(corner(0).Normal, glm::normalize(front));
  }
}

TEST_F(Stage, BlendShapesAndThenBonesPoseASkin) {
  Geometry data{.Vertices = {{{0, 2, 0}}, {{0, 2, 0}}, {{0, 2, 0}}},
                .Skin = {{{0}}, {{1}}, {{0, 1}, {.5f, .5f}}},
                .BindPoses = {Matrix4(1), Matrix4(1)},
                .BlendShapes = {{"Stretch", {{}, {0, 4, 0}, {}}}}};
  data.BindPoses[1][3].y = -1;
  Square->SetData(data);
  auto* skin = Place<SkinnedMeshRenderer>({0, 0, 50000});
  skin->SetSharedMesh(Square);
  SceneObject* elbow = SceneObject::Create("Elbow", skin->Owner());
  elbow->SetLocalPosition({0, 1, 0});
  elbow->SetLocalRotation(FromEuler(0, 0, -90));
  skin->Bones = {skin->Owner(), elbow};
  // Half the shape lifts vertex 1 from y 2 to 4. The bind pose takes it to 3, the elbow's turn
  // lays that along x, and the elbow's own place adds 1 to y: (3, 1, 0). Bones before shapes would
  // give (1, 3, 0). Vertex 2 is the mean of (0, 2, 0) and (1, 1, 0).
  skin->SetBlendShapeWeight(0, 50);

  Vertex posed[3];
  skin->Pose(posed);
  EXPECT_THAT(posed[0].Position, IsAt(Vector3(0, 2, 0)));
  EXPECT_THAT(posed[1].Position, IsAt(Vector3(3, 1, 0)));
  EXPECT_THAT(posed[2].Position, IsAt(Vector3(.5f, 1.5f, 0)));
}

TEST_F(Stage, AnEffectStopsWhenItsLastParticleHasGone) {
  auto* effect = Place<ParticleEffect>({0, 0, 10});
  effect->SetSharedMaterial(Solid(Colors::Red));
  effect->Burst = 3;
  effect->Rate = 50;
  effect->Duration = .21f;
  effect->SimulationSpeed = 2;
  int notices = 0;
  effect->Stopped.Add([&] {
    ++notices;
    Destroy(effect->Owner());
  });
  // At double speed this is .8 seconds of the effect's time, well past its duration. 50 * .21 =
  // 10.5 makes 10 whole particles, and the burst adds 3. The effect counts as playing while they
  // live.
  StepSeconds(.4);
  EXPECT_EQ(effect->ParticleCount(), 13);
  EXPECT_EQ(NextPlan().DrawCallCount(), 1);
  EXPECT_TRUE(effect->IsPlaying());
  EXPECT_EQ(notices, 0);
  StepSeconds(.3);
  EXPECT_EQ(notices, 1);
}

TEST_F(Stage, PlayAndStopReachChildrenAndWorldParticlesStayBehind) {
  auto* parent = Place<ParticleEffect>({0, 0, 10});
  auto* child = SceneObject::Create("Child", parent->Owner())->AddComponent<ParticleEffect>([](ParticleEffect& effect) {
    effect.PlayOnEnable = false;
    effect.WorldSpace = effect.Looping = true;
    effect.Burst = 1;
    effect.SetStartSpeed(10);
  });
  Step();
  EXPECT_TRUE(child->IsStopped());
  parent->Play();
  Step();
  parent->Stop();
  parent->Owner()->SetPosition({});
  Step(25);
  // The particle has risen 5 at speed 10, and it keeps its depth of 10 although the parent has
  // moved to the origin.
  EXPECT_THAT(child->WorldBounds().Center, IsAt(Vector3(0, 5, 10)));
  Step(30);
  EXPECT_TRUE(child->IsStopped());
}

TEST_F(Stage, ATrailHasGapsWhereItDidNotEmitAndFades) {
  auto* trail = Place<Trail>();
  trail->SetSharedMaterial(Material::Create());
  for (int x = 0; x < 6; ++x) {
    trail->Emitting = x != 3;
    trail->Owner()->SetPosition({x, 0, 10});
    Step();
  }
  // Points at 0, 1, 2 and then 4, 5 make three stretches of two triangles each, with none across
  // the gap.
  EXPECT_EQ(NextPlan().TriangleCount(), 2 * 3);
  trail->Emitting = false;
  StepSeconds(.6);
  EXPECT_EQ(NextPlan().DrawCallCount(), 0);
}

TEST_F(Stage, ASpriteAsksForItsAtlasOnceAndAgainWhenThatIsGone) {
  std::vector<SpriteAtlas::Delivery> requests;
  SpriteAtlas::Requested().Add(
      [&](const std::string&, const SpriteAtlas::Delivery& deliver) { requests.push_back(deliver); });
  Sprite* late = CreateAsset<Sprite>("Coin");
  late->AtlasTag = "Icons";
  late->Border = {10, 0, 0, 5};
  // The first call yields nothing, so the second is made as well, yet both together may send one
  // request.
  EXPECT_FALSE(late->Texture() || late->Texture());
  ASSERT_EQ(requests.size(), 1u);

  SpriteAtlas* atlas = CreateAsset<SpriteAtlas>();
  atlas->Sprites = {Sprite::Create(Texture::Create(Pixels(80, 40)), {20, 0, 40, 20})};
  atlas->Sprites[0]->SetName("Coin");
  requests[0](atlas);
  // The atlas's Coin gives the rectangle: 20 / 80 = .25 and 40 / 80 = .5. The sprite's own border
  // takes 10 from the left and 5 from the top, so the inner part starts at 30 / 80 and measures 30
  // / 80 by 15 / 40.
  EXPECT_EQ(late->OuterUv(), (Rect{.25f, 0, .5f, .5f}));
  EXPECT_EQ(late->InnerUv(), (Rect{.375f, 0, .375f, .375f}));

  Destroy(atlas);
  EXPECT_FALSE(late->Texture());
  EXPECT_EQ(requests.size(), 2u);
}

}  // namespace
}  // namespace Platform
