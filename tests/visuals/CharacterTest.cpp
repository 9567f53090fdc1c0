/*
 * Checks a dressed character in a running scene: outfit overrides, hung props, board and sneakers,
 * pooled effects, blinking and gazing, and effects that shift with the world. The fixture dresses
 * a figure, and the tests drive it through its model, animator, props and effects, let frames pass
 * with Step, StepSeconds or StepUntil, and then read renderers and scene objects. Props that exist
 * just for a test are first registered as JSON resources and then fetched by name. Where an object
 * is expected to die on the way, a Handle is taken beforehand, because it can still be asked
 * afterwards.
 */
#include <gmock/gmock.h>

#include "assets/pooling/SpawnPool.h"
#include "harness/Fields.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/rendering/Trail.h"
#include "visuals/VisualsTest.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/eyes/CharacterBlinkController.h"
#include "visuals/model/ModelAttachPoints.h"
#include "visuals/props/PropAnimationEventListener.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class CharacterTest : public VisualsTest {
 protected:
  // Looked up afresh on each call and dereferenced unchecked, so the model's owner must have a
  // child "HeadMesh" with a skinned renderer.
  SkinnedMeshRenderer& Face() const {
    return *Figure.Model->Owner()->FindChild("HeadMesh")->GetComponent<SkinnedMeshRenderer>();
  }
  // Shape 0 of the head closes the eyes; past half its weight they count as shut.
  bool AreEyesShut() const { return Face().GetBlendShapeWeight(0) > 50; }
  // The gaze is no bone but an offset of the face's texture, so it belongs to whichever material
  // the face wears at the moment.
  Vector2 Glance() const { return Face().SharedMaterial()->GetTextureOffset("_MainTex"); }
  SceneObject* PointOf(const std::string& type) const {
    return Figure.Model->AttachPoints()->GetAttachPoint(Resources::Load<ModelAttachPointType>("characters/" + type));
  }

  // GoogleTest builds the fixture anew for each test, so a test may destroy Figure.Root and the
  // next still starts with a whole figure.
  const Dressed Figure = Dress("Dexlin", "default", OutfitVisualMode::Menu);
};

TEST_F(CharacterTest, OverridesTakeOnlyWhatTheyHaveAndAMissingHeadIsSwitchedOff) {
  // GetOutfit has to answer an unknown id with some outfit, since the result is dereferenced at
  // once.
  const CharacterOutfitVisuals base = Character("Suri").GetOutfit("no such outfit")->Visuals;
  // The extra mesh carries a flag beside its value. Here the flag is false, so the base's mesh
  // must win although a value is given.
  CharacterOutfitVisuals overrides{.Material = Material::Create(), .ExtraMesh = {false, base.MainMesh}};
  CharacterOutfitVisuals mixed = CharacterOutfitVisuals::GetOverriddenVisuals(base, overrides);
  EXPECT_TRUE(mixed.Material == overrides.Material && mixed.HeadMesh == base.HeadMesh &&
              mixed.ExtraMesh.Value == base.ExtraMesh.Value);
  // With the flag true even null is an override: it takes the extra mesh away, which a plain null
  // could not express.
  overrides.ExtraMesh = {true, nullptr};
  EXPECT_FALSE(CharacterOutfitVisuals::GetOverriddenVisuals(base, overrides).ExtraMesh.Value);

  mixed.HeadMesh = nullptr;
  Figure.Model->ApplyVisuals(mixed);
  EXPECT_FALSE(Face().IsRunning());
  Figure.Model->ApplyVisuals(base);
  EXPECT_TRUE(Face().IsRunning() && Face().SharedMaterial() == base.Material);
}

TEST_F(CharacterTest, AMenuOutfitChoosesItsPoseOnlyWhenAskedTo) {
  CharacterOutfit& outfit = *Character("Dexlin").GetOutfit("nightMail");
  // The flag decides about the pose alone: with false the head changes but OutfitIndex stays 0,
  // with true it becomes 3 for this outfit.
  outfit.ApplyToCharacter(*Figure.Model, false);
  EXPECT_EQ(Face().SharedMesh(), outfit.Visuals.HeadMesh);
  EXPECT_EQ(Figure.Animator->GetInteger("OutfitIndex"), 0);
  outfit.ApplyToCharacter(*Figure.Model, true);
  EXPECT_EQ(Figure.Animator->GetInteger("OutfitIndex"), 3);
}

TEST_F(CharacterTest, AnOutfitsPropsHangOnTheModelUntilTheNextOutfit) {
  Harness::AddResource("Hat",
                       R"({"type": "Template", "root": {"components": ["CharacterAnimationPropSet"], "children": [
    {"name": "Holder", "components": [{"type": "CharacterAnimationProp", "AttachPoint": "@HeadPoint", "Root": "#Brim"}],
     "children": [{"name": "Brim"}]}]}})");
  Figure.Model->AddProps(Template("Hat"));
  // The brim is found under the attach point and no longer under its holder. The handle turns
  // false once the next outfit has destroyed it.
  const Handle brim = PointOf("HeadPoint")->FindChild("Brim");
  ASSERT_TRUE(brim);
  Character("Bram").Outfits[0]->ApplyToCharacter(*Figure.Model, false);
  EXPECT_FALSE(brim);

  Figure.Model->AddProps(Template("characters/MagnetProp"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("MagnetProp")));
}

TEST_F(CharacterTest, APropAnswersItsWearersClipsWithEventsAndWithItsShape) {
  Harness::AddResource("Cape", R"({"type": "Template", "root": {"components": [
      "CharacterAnimationPropSet",
      {"type": "PropAnimationEventListener", "EventHandlers": [["@TeleportStartEvent", [["#Spark", "SetActive", true]]]]}],
    "children": [{"name": "Spark", "active": false}, {"name": "Cloth", "components": [
      "SkinnedMeshRenderer", {"type": "PropBlendShapeListener", "Connections": [{"Source": "Position_X"}]}]}]}})");
  Figure.Model->AddProps(Template("Cape"));
  const SceneObject* cape = FindFirstComponent<PropAnimationEventListener>()->Owner();
  auto* cloth = cape->FindChild("Cloth")->GetComponent<SkinnedMeshRenderer>();
  // The template gives the cloth no mesh, so it borrows the head's, which has the shape 0 that is
  // read below.
  cloth->SetSharedMesh(Face().SharedMesh());

  // The x of the control becomes a weight in hundredths: 0.3 gives 30.
  Figure.Model->BlendShapeControlTransform()->SetLocalPosition({.3f, 0, 0});
  Step(2);
  EXPECT_FLOAT_EQ(cloth->GetBlendShapeWeight(0), 30);

  EXPECT_FALSE(cape->FindChild("Spark")->IsActive());
  // The preview plays on a layer of its own, which needs weight, and its intro is narrowed to the
  // teleport clip, whose start event switches the spark on through the listener's handler.
  Figure.Animator->SetLayerWeight(Figure.Animator->LayerIndex("Hoverboard"), 1);
  for (const auto& selector : Figure.Animator->GetBehaviours<ConstrainedAnimationSelector>())
    if (selector->State() == "Intro") selector->UpdateAnimationConstraints({"BoardShowTeleport"});
  Figure.Animator->SetTrigger("PlayHoverboardPreview");
  StepSeconds(2);
  EXPECT_TRUE(cape->FindChild("Spark")->IsActive());
}

TEST_F(CharacterTest, ABoardIsReplacedOnlyByAnotherAndSneakersCountTheirOwners) {
  Figure.Props->ShowHoverboard(Template("characters/MagnetProp"));
  const Handle first = Figure.Props->Hoverboard;
  Figure.Props->ShowHoverboard(Template("characters/JetpackProp"));
  const Handle second = Figure.Props->Hoverboard;
  Figure.Props->HideHoverboard();
  // Showing null after hiding must neither bring the second board back nor destroy it, so the next
  // call can wake the same object.
  Figure.Props->ShowHoverboard(nullptr);
  EXPECT_TRUE(!first && !second->IsActive());
  Figure.Props->ShowHoverboard(Template("characters/JetpackProp"));
  EXPECT_TRUE(second->IsActive() && second->Parent() == PointOf("BoardPoint"));

  const SceneObject& sneakers = *Figure.Model->Owner()->FindChild("Sneakers");
  // Owners are counted, not merely listed: two adds and one removal leave one. Removing the model,
  // which never was an owner, changes nothing, and the last removal switches the sneakers off.
  Figure.Props->AddSneakerOwner(Figure.Root);
  Figure.Props->AddSneakerOwner(Figure.Root);
  Figure.Props->RemoveSneakerOwner(Figure.Root);
  Figure.Props->RemoveSneakerOwner(Figure.Model);
  EXPECT_TRUE(sneakers.IsActive());
  Figure.Props->RemoveSneakerOwner(Figure.Root);
  EXPECT_FALSE(sneakers.IsActive());
}

TEST_F(CharacterTest, EveryEffectIsTakenOnceAndGoesBackToItsPool) {
  CharacterEffectsController& effects = *Figure.Effects;
  // The second round asks for effects that are already out. Seven calls and the puff make 8, not
  // 15.
  for (int again = 0; again < 2; ++again) {
    effects.ShowShadow();
    effects.ShowDizzyStars();
    effects.ShowBushLeaves();
    effects.ShowGrind();
    effects.ShowRollDirt();
    Figure.Props->ShowJetpack(true);
    Figure.Props->ShowPogostick(true);
  }
  effects.ShowJetpackPuffEffect();
  EXPECT_EQ(effects.Pool().Count(), 8);
  StepSeconds(1.1);
  EXPECT_EQ(effects.Pool().Count(), 6) << "The leaves and the puff return by themselves.";

  effects.HideAll();
  effects.HideRollDirt();
  EXPECT_EQ(effects.Pool().Count(), 2);
  // The pool is reached through the figure's own controller, so its handle must be taken before
  // the figure goes.
  const Handle pool = &effects.Pool();
  Destroy(Figure.Root);
  EXPECT_EQ(pool->Count(), 0) << "No cloud outlives him.";
}

TEST_F(CharacterTest, APooledEffectSurvivesTheLossOfItsLastUser) {
  Figure.Effects->ShowShadow();
  Destroy(Figure.Root);
  Step();
  EXPECT_TRUE(Dress().Effects->ShowShadow()->IsActive());
}

TEST_F(CharacterTest, EyesBlinkBrieflyAndAreOpenAfterAClipHasTakenThemOver) {
  Figure.Animator->SetTrigger("EventBreath");
  ASSERT_TRUE(StepUntil([&] { return AreEyesShut(); }, 300));
  // A blink is still shut 7 frames after it was first seen and open after 9.
  Step(7);
  EXPECT_TRUE(AreEyesShut());
  Step(2);
  EXPECT_FALSE(AreEyesShut());

  ASSERT_TRUE(StepUntil([&] { return AreEyesShut(); }, 300));
  Figure.Animator->Play("Wave");
  // Four frames are fewer than a blink lasts, so it is the clip that opened the eyes. The 12
  // frames after the next clip outlast a blink and show that the old one is not resumed.
  Step(4);
  EXPECT_FALSE(AreEyesShut());
  Figure.Animator->Play("Breathe");
  Step(12);
  EXPECT_FALSE(AreEyesShut());

  Figure.Model->BlinkController()->Blink();
  Step();
  EXPECT_TRUE(AreEyesShut());
  // No frame passes before the check, so this call has to open the eyes itself.
  Figure.Model->DisableEyeAnimations();
  EXPECT_FALSE(AreEyesShut());
}

TEST_F(CharacterTest, EyesFollowTheirPointUntilItIsOutOfSightAndThenBlink) {
  Figure.Animator->SetEnabled(false);
  SceneObject* holder = SceneObject::Create();
  holder->SetPosition({120, 8, 400});
  Figure.Model->AssignEyeFocusPoint(SceneObject::Create("Point", holder));
  Step(2);
  const Vector2 glance = Glance();
  // atan2(120, 400) is about 0.291 radians, which times 0.42 gives an offset of about 0.122.
  EXPECT_NEAR(glance.x, std::atan2(120, 400) * .42, .02);

  const Handle<Material> light = Face().SharedMaterial()->Copy();
  Figure.Model->SetMaterials(light);
  Step(2);
  EXPECT_EQ(Face().SharedMaterial(), light) << "The eyes leave a teleport's light on the face.";
  Figure.Model->ResetMaterials();
  Step(2);
  EXPECT_EQ(Glance(), glance);

  // The point is now 45 degrees to the other side. The glance stays where it last was, and the
  // shut lids cover the loss.
  holder->SetPosition({-400, 8, 400});
  Step(2);
  EXPECT_TRUE(AreEyesShut());
  EXPECT_EQ(Glance(), glance);
}

TEST_F(CharacterTest, TrailsAndParticlesInTheWorldFollowItsShift) {
  SceneObject* sparkler =
      Make(R"({"components": ["Trail", {"type": "ParticleEffect", "WorldSpace": true, "Burst": 1}]})");
  Step();
  // The object itself is not moved, so bounds centred on z = -500 can come only from the shift.
  ModuleOf<Graphics>().ShiftEffects({0, 0, -500});
  for (Renderer* renderer : sparkler->GetComponents<Renderer>())
    EXPECT_FLOAT_EQ(renderer->WorldBounds().Center.z, -500);
}

}  // namespace

}  // namespace Tevo::Vaskor
