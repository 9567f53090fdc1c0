/*
 * Checks what is to be seen of the runner: animation states and layers, props, effects, materials
 * and the turn of his body. No scene or track is loaded. The fixture instantiates the runner
 * alone, and the tests raise the motor, stumble and signal events that a run would send, then step
 * and look. Animations blend over several steps, so the step counts belong to the checks: some
 * catch a movement halfway, others wait until it has settled.
 */
#include "assets/bundles/AssetBundleSystem.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "harness/HubTest.h"
#include "platform/animation/Animator.h"
#include "platform/content/Resources.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "run/RunTypes.h"
#include "run/boards/Hoverboard.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/figure/TeleportEffectController.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {
namespace {

using RunnerCore::Character::CharacterMotorEvents;
using RunnerCore::Entities::EntityType;

/// The game's runner at the start of a run. The tests raise his events themselves.
class RunnerLooks : public Harness::HubTest {
 protected:
  // The order matters: the outfit loads over several steps, the character is built from it, and
  // only then is there a model to keep. The board is handed over before the run starts, and the
  // last steps let the opening animation settle.
  RunnerLooks() {
    RegisterRunTypes();
    Harness::OpenGameContent();
    AssetBundleSystem::Instance()->Initialize();
    Runner = Instantiate(Resources::LoadTemplate("run/MainRunner"))->GetComponent<CharacterInfo>();
    Looks = Runner->Graphics();
    const auto characters = Resources::Load<CharacterSelectionSystem>("characters/CharacterSelectionSystem");
    // Loading the character needs the selected outfit, so this wait has to come first.
    EXPECT_TRUE(StepUntil([&] { return static_cast<bool>(characters->SelectedRunOutfit()); }));
    Looks->LoadSelectedCharacter();
    Model = Looks->ModelGraphics();
    Looks->PrepareForRun(Board("Own"));
    Looks->OnStartRun();
    Resources::Load<Common::BoolVariable>("signals/IsInPlayState")->SetValue(true);
    StepSeconds(.5);
  }

  // Makes a board with its own name and material, so that tests can tell which board is shown.
  // "Own" is the one prepared for the run.
  static std::shared_ptr<Hoverboard> Board(const std::string& name) {
    SceneObject* model = SceneObject::CreateTemplate(name);
    model->AddComponent<MeshRenderer>()->SetSharedMaterial(Material::Create());
    return std::make_shared<Hoverboard>(Hoverboard{.AttachableTemplate = model});
  }

  static void Raise(const std::string& channel) {
    Resources::Load<Common::EventChannel>("signals/" + channel)->Raise();
  }
  static Handle<EntityType> Entity(const std::string& name) { return Resources::Load<EntityType>("runner/" + name); }

  CharacterMotorEvents& Events() const { return *Runner->Motor()->Events(); }
  Animator& Moves() const { return *Model->Animator(); }
  bool Plays(std::string_view state) const { return Moves().CurrentState().IsName(state); }

  /// Whether a prop or an effect made from that template is to be seen on him.
  bool Shows(const std::string& name) const { return Holds(*Looks->Owner(), name); }
  // Searches the children at any depth. An inactive child ends the search below it, so a prop
  // under a hidden parent counts as hidden. The bracket after the name matches instances such as
  // "Own(Clone)" and keeps "Own" from matching a longer name.
  static bool Holds(const SceneObject& object, const std::string& name) {
    const auto holds = [&](const SceneObject* child) {
      return child->IsActive() && (child->Name().starts_with(name + "(") || Holds(*child, name));
    };
    return std::any_of(object.Children().begin(), object.Children().end(), holds);
  }

  /// The layers of powers and of the catch that have weight once all have settled.
  std::string CoveringLayers() {
    // Each call moves the game on by .7 seconds, so it is no mere reading: whatever was in
    // progress goes on or ends. The names are joined in the order of the list, and an empty text
    // means that no layer covers him.
    StepSeconds(.7);
    std::string layers;
    for (const char* layer : {"GuardCatch", "Hoverboard", "Pogostick", "Jetpack"})
      if (Moves().LayerWeight(Moves().LayerIndex(layer)) > 0) layers += layer;
    return layers;
  }

  TeleportEffectController& Teleport(SceneObject* effectTemplate) {
    // The board has to be up before the effect is initialized, as the tests need its renderer for
    // Deck.
    Raise("HoverboardActivated");
    auto* effect = Instantiate(effectTemplate)->GetComponent<TeleportEffectController>();
    effect->Initialize(Runner);
    return *effect;
  }
  // Needs a board on show: with no renderers, at throws.
  Renderer& Deck() const { return *Looks->PropsController()->GetCurrentHoverboardRenderers().at(0); }
  Renderer& Body() const { return *Model->GetComponent<SkinnedMeshRenderer>(); }

  Handle<CharacterInfo> Runner;
  Handle<CharacterGraphicsController> Looks;
  Handle<CharacterGraphics> Model;
};

TEST_F(RunnerLooks, AFlightPutsTheBoardAwayAndBringsTheSameOneBack) {
  Raise("SneakersActivated");
  EXPECT_EQ(Moves().CurrentClips().front().Clip->Name(), "RunnerBound");
  Raise("HoverboardActivated");
  // Takes the place of the prepared "Own", so the end of the flight can show which of the two
  // comes back.
  Looks->ShowSpecificHoverboard(Board("Free"));
  EXPECT_EQ(CoveringLayers(), "Hoverboard");

  Events().OnFlightStarted.Raise();
  EXPECT_EQ(CoveringLayers(), "Jetpack");
  EXPECT_TRUE(Shows("JetpackProp") && !Shows("Free") && !Shows("CharacterShadow"));
  Events().OnFlightFinished.Raise();
  EXPECT_EQ(CoveringLayers(), "Hoverboard");
  EXPECT_TRUE(Shows("Free") && !Shows("JetpackProp"));

  Raise("HoverboardDeactivated");
  EXPECT_EQ(CoveringLayers(), "");
  // The sneakers were never switched off, so their run shows again once the board has gone.
  EXPECT_EQ(Moves().CurrentClips().front().Clip->Name(), "RunnerBound");
  Raise("HoverboardActivated");
  Raise("PogostickPickedUp");
  EXPECT_EQ(CoveringLayers(), "Pogostick");
  Raise("PogostickFinished");
  // The new activation brings the prepared board again. The free one belonged only to the ride
  // before.
  EXPECT_TRUE(Shows("Own") && !Shows("PogostickProp"));
}

TEST_F(RunnerLooks, ARunThatIsQuitInTheAirLeavesNothingForTheNext) {
  Events().OnFlightStarted.Raise();
  Events().OnJumpStarted.Raise();
  Events().OnDiveStarted.Raise();
  Step(10);
  // The reset comes without any finish event for the flight, the jump or the dive, so it has to
  // clear them itself.
  Looks->OnReset();
  EXPECT_EQ(CoveringLayers(), "");
  EXPECT_TRUE(Plays("Idle") && Shows("SprayCanProp") && Shows("CharacterShadow") && !Shows("JetpackProp"));

  Looks->OnStartRun();
  Step();
  Events().OnRollStarted.Raise();
  Step(10);
  // A roll that plays shows that nothing of the broken-off jump or dive still holds the animator.
  EXPECT_TRUE(Plays("Roll"));
}

TEST_F(RunnerLooks, AStumbleShowsWhatSuitsItsCause) {
  using enum HorizontalImpactType;
  // Fields left out of a cause keep their defaults. Rows two and three differ only in the height
  // of the impact: legs bring stars, the centre does not. In row four he was already stumbling,
  // and he simply runs on.
  const struct {
    DeathCause Cause;
    const char* State;
    bool Stars, Leaves;
  } rows[] = {
      {{.HorizontalImpact = Left}, "BumpLeft", true, false},
      {{.HorizontalImpact = Frontal, .VerticalImpact = VerticalImpactType::Legs}, "Trip", true, false},
      {{.HorizontalImpact = Frontal, .VerticalImpact = VerticalImpactType::Center}, "Trip", false, false},
      {{.HorizontalImpact = Right, .WasStumbling = true}, "Run", false, false},
      {{.HorizontalImpact = Frontal, .EntityType = Entity("BushEntity")}, "Trip", false, true},
  };
  for (const auto& row : rows) {
    // The row's index, from 0, names it in a failure.
    SCOPED_TRACE(&row - rows);
    Runner->Stumble()->OnStumble.Raise(row.Cause);
    Step(10);
    EXPECT_TRUE(Plays(row.State));
    EXPECT_EQ(Shows("DizzyStars"), row.Stars);
    EXPECT_EQ(Shows("BushLeaves"), row.Leaves);
    // Recovery and the 40 steps after it clear the state and the effects, so that the next row
    // begins from a plain run.
    Runner->Stumble()->OnStumbleRecovered.Raise();
    Step(40);
  }
}

TEST_F(RunnerLooks, TheGuardCatchesHimUnlessATrainOrAReviveComesFirst) {
  DeathCause cause{.HorizontalImpact = HorizontalImpactType::Frontal,
                   .DeathAnimation = CreateAsset<DeathAnimationSet>()};
  // Gives the new, empty set the animator trigger that the catch is to use.
  Harness::SetField<std::string>(cause.DeathAnimation, "_trigger", "CaughtLicked");
  Runner->Stumble()->OnKilled.Raise(cause);
  EXPECT_EQ(CoveringLayers(), "GuardCatch");
  Raise("PlayerRevived");
  EXPECT_EQ(Runner->Stumble()->CurrentState(), CharacterStumble::State::Reviving);
  EXPECT_EQ(CoveringLayers(), "");

  Runner->Stumble()->OnKilled.Raise(cause);
  // Only two steps, so the revival comes before the catch has settled. A catch that went on
  // regardless would have weight after the .7 seconds below.
  Step(2);
  Raise("PlayerRevived");
  EXPECT_EQ(CoveringLayers(), "");

  // The same cause with a train as the entity: he is flung and no guard appears.
  cause.EntityType = Entity("MovingTrainEntity");
  Runner->Stumble()->OnKilled.Raise(cause);
  EXPECT_EQ(CoveringLayers(), "");
  EXPECT_TRUE(Plays("Flung"));
}

TEST_F(RunnerLooks, ALaneChangeTurnsHimThereAndBack) {
  Runner->Motor()->Velocity.z = 110;
  Events().OnLaneChangeStarted.Raise(-1);
  // Seven steps reach the full turn of 45 degrees, and nine more bring him back to looking exactly
  // ahead.
  Step(7);
  EXPECT_LT(Angle(Model->Owner()->Rotation(), FromEuler(0, -45, 0)), 2);
  Step(9);
  EXPECT_EQ(Model->Owner()->Rotation(), Quaternion());

  // Reversed halfway, it must not end with a look back to where he first wanted to go.
  Events().OnLaneChangeStarted.Raise(-1);
  Step(7);
  Events().OnLaneChangeStarted.Raise(1);
  Step(7);
  EXPECT_LT(Angle(Model->Owner()->Rotation(), FromEuler(0, 45, 0)), 2);
  // Only 14 steps after the reversal, fewer than the 16 that the first change was given, so up to
  // 15 degrees may remain.
  Step(7);
  EXPECT_LT(Angle(Model->Owner()->Rotation(), Quaternion()), 15);
}

TEST_F(RunnerLooks, ATeleportThatIsReversedOrCutShortGivesEverythingBack) {
  TeleportEffectController& teleport = Teleport(Resources::LoadTemplate("characters/BoardTeleport"));
  // Taken before any lane change, as the originals that must be back at the end.
  const Handle<Material> deck = Deck().SharedMaterial(), body = Body().SharedMaterial();
  const auto isWhole = [&] {
    return Deck().SharedMaterial() == deck && Body().SharedMaterial() == body &&
           Model->Owner()->Parent() == Looks->Owner() && Model->Owner()->LocalScale() == Vector3(1);
  };
  // A finish without a start must change nothing.
  Events().OnLaneChangeFinished.Raise();
  EXPECT_TRUE(isWhole());
  // The second change starts three steps into the first, so the reversal meets a teleport that is
  // still going on.
  for (const int direction : {1, -1}) {
    Events().OnLaneChangeStarted.Raise(direction);
    Step(3);
  }
  // Both materials must have been swapped: a single original left would make the condition true.
  EXPECT_FALSE(Deck().SharedMaterial() == deck || Body().SharedMaterial() == body);
  Events().OnLaneChangeFinished.Raise();
  Step(17);
  EXPECT_TRUE(isWhole());

  Events().OnLaneChangeStarted.Raise(1);
  Step(3);
  // Cleanup runs in the middle of a teleport and before the owner is destroyed, since the
  // reference dies with it. The steps that follow give anything left running the time to show.
  teleport.Cleanup();
  Destroy(teleport.Owner());
  Step(20);
  EXPECT_TRUE(isWhole() && !Looks->StopLaneChangingAnimation);
}

TEST_F(RunnerLooks, AnAnimatedTeleportHidesHimForItsClipAndChangesTheColourEachTime) {
  Runner->Motor()->StartMotor(0);
  Teleport(Resources::LoadTemplate("boards/PrismTeleport"));
  for (int change = 0; change < 8; ++change) {
    // The colour lies in the texture offset. It is kept by value, so the check after the event
    // compares old with new. Only neighbours must differ, and a colour may come again later.
    const Vector2 colour = Deck().SharedMaterial()->GetTextureOffset("_MainTex");
    Events().OnLaneChangeStarted.Raise(1);
    EXPECT_NE(Deck().SharedMaterial()->GetTextureOffset("_MainTex"), colour);
    // He and the board are hidden at 6 steps and visible again at 14, before the next change
    // begins.
    Step(6);
    EXPECT_FALSE(Body().IsEnabled() || Deck().IsEnabled());
    Step(8);
    EXPECT_TRUE(Body().IsEnabled() && Deck().IsEnabled());
  }
}

}  // namespace

}  // namespace Tevo::Vaskor
