/*
 * Registers the types and enums of the visuals with the type system, together with the track, art
 * and events types they are listed with. RegisterVisualsTypes is the one entry point and runs the
 * groups in a fixed order. That order puts enums ahead of the classes with fields of them, and
 * puts the animator behaviours and mesh tools ahead of the props that derive from them. A new type
 * belongs in the group of its kind, after its base.
 */
#include "visuals/VisualsTypes.h"

#include "art/ArtTypes.h"
#include "events/EventsTypes.h"
#include "platform/types/TypeBuilder.h"
#include "track/TrackTypes.h"
#include "visuals/animation/AnimationEventBridge.h"
#include "visuals/animation/AnimationOverrideSet.h"
#include "visuals/animation/AnimatorBoolSetter.h"
#include "visuals/animation/AnimatorParticlesController.h"
#include "visuals/animation/AnimatorRandomizer.h"
#include "visuals/animation/AnimatorStateTimeEvent.h"
#include "visuals/animation/CharacterAnimationEventTrigger.h"
#include "visuals/animation/ConstrainedAnimationSelector.h"
#include "visuals/animation/DelayedAnimationTrigger.h"
#include "visuals/animation/SetLoopRandomIntParameterBehaviour.h"
#include "visuals/animation/SetRandomFloatParameterBehaviour.h"
#include "visuals/animation/SetRandomIntParameterBehaviour.h"
#include "visuals/animation/SmoothLayerWeightSetter.h"
#include "visuals/animation/StateLifetimeEvents.h"
#include "visuals/animation/VariableAnimationSelector.h"
#include "visuals/animation/WaitAndTrigger.h"
#include "visuals/effects/CharacterEffectsConfig.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/effects/DizzyStarsEffectsController.h"
#include "visuals/effects/EffectsController.h"
#include "visuals/effects/FixedTransform.h"
#include "visuals/effects/JetpackEffectsController.h"
#include "visuals/effects/PogostickEffectsController.h"
#include "visuals/effects/RollDirtEffectController.h"
#include "visuals/effects/RotationEffect.h"
#include "visuals/effects/SelfDestructEffect.h"
#include "visuals/effects/ShadowEffectController.h"
#include "visuals/effects/TextureOffsetAnimation.h"
#include "visuals/effects/TrailRendererController.h"
#include "visuals/effects/TrailSpeedController.h"
#include "visuals/eyes/CharacterBlinkController.h"
#include "visuals/eyes/CharacterEyeFocusController.h"
#include "visuals/meshes/MeshAnimation.h"
#include "visuals/meshes/MeshCombineGroup.h"
#include "visuals/meshes/MeshSequence.h"
#include "visuals/model/CharacterConfig.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/model/ChoseModel.h"
#include "visuals/model/ModelAttachPoints.h"
#include "visuals/props/CharacterAnimationProp.h"
#include "visuals/props/CharacterPropsController.h"
#include "visuals/props/PropAnimationControlledParticle.h"
#include "visuals/props/PropAnimationEventListener.h"
#include "visuals/props/PropBlendShapeListener.h"
#include "visuals/props/SprayCanAnimationController.h"
#include "visuals/staging/MainCameraController.h"
#include "visuals/staging/StoryboardTrack.h"

namespace Tevo {
namespace {

using namespace Vaskor;

// Enums come first here, because the classes below describe fields of those types:
// AnimatorRandomizer has a ParameterSetMode, AnimatorBoolSetter a StateMachineMessage,
// AnimationOverrideSet an AnimationOverrideMode. Each string is written by hand beside its
// enumerator, so the compiler notices neither a misspelt name nor a forgotten pair.
void RegisterAnimatorBehaviours() {
  RegisterEnum<ParameterSetMode>({{"OnStateMachineEnter", ParameterSetMode::OnStateMachineEnter},
                                  {"OnStateEnter", ParameterSetMode::OnStateEnter},
                                  {"OnStateExit", ParameterSetMode::OnStateExit}});
  // Two of its names also occur in ParameterSetMode, but the enums are separate types, each with
  // its own table. This one has no moment for entering a state machine.
  RegisterEnum<StateMachineMessage>(
      {{"OnStateEnter", StateMachineMessage::OnStateEnter}, {"OnStateExit", StateMachineMessage::OnStateExit}});
  RegisterEnum<AnimationOverrideMode>({{"None", AnimationOverrideMode::None},
                                       {"OverrideController", AnimationOverrideMode::OverrideController},
                                       {"SetLayerWeight", AnimationOverrideMode::SetLayerWeight}});
  using Mode = AnimatorParameterCondition::AnimatorConditionMode;
  // If and IfNot suit bool parameters, the other four suit numbers. All six share one table
  // because a condition keeps its mode in a single field, whatever the type of its parameter.
  RegisterEnum<Mode>({{"If", Mode::If},
                      {"IfNot", Mode::IfNot},
                      {"Greater", Mode::Greater},
                      {"Less", Mode::Less},
                      {"Equals", Mode::Equals},
                      {"NotEqual", Mode::NotEqual}});
  RegisterAll<AnimatorRandomizer, ConstrainedAnimationSelector, VariableAnimationSelector, WaitAndTrigger>();
  RegisterAll<SetRandomIntParameterBehaviour, SetRandomFloatParameterBehaviour, SetLoopRandomIntParameterBehaviour>();
  // ConditionalParameterModifier needs two of the enums above: one for its own moment, one inside
  // the condition it holds.
  RegisterAll<AnimatorBoolSetter, ConditionalParameterModifier, AnimatorStateTimeEvent, StateLifetimeEvents>();
  // A class with a Describe of its own, such as AnimatorBoolSetter, can name its base there. Here
  // the base is given in the call instead, as the second type.
  RegisterDerived<CharacterAnimationEventType, Common::KeyAsset>();
  // AnimatorParticlesController has to be known before RegisterProps runs, where
  // SprayCanAnimationController names it as its base.
  RegisterAll<AnimatorParticlesController, CharacterAnimationEventTrigger>();
  // AnimationOverrideSet is a plain class with no base, unlike AnimationEventBridge beside it,
  // which is a component.
  RegisterAll<SmoothLayerWeightSetter, AnimationOverrideSet, DelayedAnimationTrigger, AnimationEventBridge>();
}

// Registers the mesh tools and the two enums listed with them. It runs before RegisterProps, which
// needs BlendShapeListener as a base.
void RegisterMeshTools() {
  RegisterEnum<WrapMode>({{"Default", WrapMode::Default},
                          {"Once", WrapMode::Once},
                          {"Loop", WrapMode::Loop},
                          {"PingPong", WrapMode::PingPong},
                          {"ClampForever", WrapMode::ClampForever}});
  using Source = BlendShapeListener::BlendShapeControlParameter;
  // Nine sources: position, rotation and scale, each by the axes X, Y and Z. The alias is local to
  // this function, so it cannot clash with another Source.
  RegisterEnum<Source>({{"Position_X", Source::Position_X},
                        {"Position_Y", Source::Position_Y},
                        {"Position_Z", Source::Position_Z},
                        {"Rotation_X", Source::Rotation_X},
                        {"Rotation_Y", Source::Rotation_Y},
                        {"Rotation_Z", Source::Rotation_Z},
                        {"Scale_X", Source::Scale_X},
                        {"Scale_Y", Source::Scale_Y},
                        {"Scale_Z", Source::Scale_Z}});
  // BlendShapeListener is listed after the table of its nested enum, in the same order as the
  // animator behaviours above.
  RegisterAll<MeshMorpher, MeshFlipBook, MeshAnimation, MeshCombineGroup, BlendShapeListener>();
}

// Registers the character models, their configs and their eyes. No enum is needed here, and the
// key type for attach points comes before ModelAttachPoints.
void RegisterModels() {
  RegisterDerived<ModelAttachPointType, Common::KeyAsset>();
  RegisterAll<ModelAttachPoints, CharacterGraphics, ChoseModel>();
  RegisterAll<CharacterConfig, OutfitBaseConfig, OutfitIdleConfig, OutfitMenuConfig>();
  RegisterAll<CharacterEyesConfig, CharacterBlinkController, CharacterEyeFocusController>();
}

// Registers the props. Two of them derive from classes of earlier groups, so this must stay behind
// RegisterAnimatorBehaviours and RegisterMeshTools.
void RegisterProps() {
  RegisterAll<CharacterPropsController, CharacterAnimationProp, PropAnimationEventListener>();
  // This base was registered by RegisterAnimatorBehaviours.
  RegisterDerived<SprayCanAnimationController, AnimatorParticlesController>();
  RegisterDerived<CharacterAnimationPropSet, Component>();
  RegisterDerived<PropAnimationControlledParticle, SimpleParticleEffectsController>();
  // This base was registered by RegisterMeshTools.
  RegisterDerived<PropBlendShapeListener, BlendShapeListener>();
}

// Registers the effects of characters and scenes, with the enum for particle speed at the head, as
// in the other groups.
void RegisterEffects() {
  RegisterEnum<ParticleSpeedMode>(
      {{"StartSpeed", ParticleSpeedMode::StartSpeed}, {"SimulationSpeed", ParticleSpeedMode::SimulationSpeed}});
  RegisterAll<CharacterEffectsConfig, CharacterEffectsController>();
  RegisterAll<JetpackEffectsController, JetpackCloudController, PogostickEffectsController>();
  RegisterAll<DizzyStarsEffectsController, RollDirtEffectController, TrailRendererController, TrailSpeedController>();
  RegisterAll<RotationEffect, FixedTransform, TextureOffsetAnimation, SelfDestructEffect>();
  RegisterDerived<ShadowEffectController, Component>();
  // The base is PausableEffect, not Component as for the shadow above, so the two cannot share one
  // form of call.
  RegisterDerived<EffectsController, PausableEffect>();
}

}  // namespace

// Call this to make all the groups known. The track, art and events types go first and the visuals
// follow, so a type here may build on one of those.
void RegisterVisualsTypes() {
  RegisterTrackTypes();
  RegisterArtTypes();
  RegisterEventsTypes();
  RegisterAnimatorBehaviours();
  RegisterMeshTools();
  RegisterModels();
  RegisterProps();
  RegisterEffects();
  // These two lines belong to no group. The clip is registered just before the track that has
  // TimelineTrack as its base.
  RegisterAll<MainCameraController, StoryboardClip>();
  RegisterDerived<StoryboardTrack, TimelineTrack>();
}

}  // namespace Tevo
