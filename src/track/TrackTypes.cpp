/*
 * Tells the type system about the track's classes and enums, so that they are known to it by type
 * and, for enum values, by text. RegisterTrackTypes is the single way in: it registers the
 * runner's types first and then runs the five local helpers, one for each area of the track. The
 * helpers share no state and differ in nothing but their lists. A class is either listed in
 * RegisterAll or Register, or given together with its base in RegisterDerived.
 */
#include "track/TrackTypes.h"

#include "platform/types/TypeBuilder.h"
#include "runner/RunnerTypes.h"
#include "track/chunks/BlockRaiser.h"
#include "track/chunks/ChunkAssetPlacer.h"
#include "track/chunks/ChunkBlockRenderer.h"
#include "track/chunks/ConfigurationCollection.h"
#include "track/chunks/LandingChunkHelper.h"
#include "track/chunks/Snappable.h"
#include "track/chunks/ToolboxTemplate.h"
#include "track/chunks/VaskorChunk.h"
#include "track/entities/Despawners.h"
#include "track/furniture/CameraPassage.h"
#include "track/furniture/MovingTrain.h"
#include "track/furniture/MovingTrainBlinker.h"
#include "track/furniture/TrackController.h"
#include "track/furniture/TrainMaterialHelper.h"
#include "track/randomizers/ActivationRandomizers.h"
#include "track/randomizers/Activators.h"
#include "track/randomizers/PlacementRandomizers.h"
#include "track/route/QuickPlayManager.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/sections/Sections.h"
#include "track/sections/WeightedScheduler.h"
#include "track/spawns/CurveSpawner.h"
#include "track/spawns/SpawnController.h"
#include "track/spawns/SpawnDataSystem.h"
#include "track/spawns/SpawnLocation.h"
#include "track/themes/BackgroundController.h"
#include "track/themes/BendShaderSystem.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeEffect.h"
#include "track/themes/ThemeEffectsController.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo {
namespace {

using namespace RunnerCore::BuildingBlocks;
using namespace Vaskor;

void RegisterChunks() {
  // Chunk and BlockRaiser, for example, have a Describe that names their base and fields, so the
  // class alone is enough here.
  RegisterAll<Chunk, VaskorChunk, ChunkAssetPlacer, BlockRaiser, ConfigurationCollection>();
  // ChunkBlockRenderer has no Describe of its own, so its base is named here instead. A field that
  // should be described would need a Describe first.
  RegisterDerived<ChunkBlockRenderer, Component>();

  RegisterAll<ActivationRandomizer, RandomChildRandomizer, GroupActivationRandomizer, WeightedChildRandomizer>();
  RegisterAll<RandomLane, TransformRandomizer, MirrorRandomizer, Snappable, AnimationActivator, SequenceActivator>();
  RegisterDerived<ThemedAssetRandomizerController, Component>();
}

void RegisterRoute() {
  RegisterAll<SectionSequentialConfig, SectionRandomOneConfig, SectionDeckConfig, SectionCompositeConfig>();
  // The base is the config registered in the line above, not a general one.
  RegisterDerived<SectionAlternatingOneConfig, SectionRandomOneConfig>();
  RegisterAll<WeightedScheduler, LandingChunkHelper, RouteConfig, RouteGenerationSystem>();

  using Location = ToolboxTemplate::PlacementLocationType;
  // Text and value are paired by hand, so a new enumerator stays without a text until it gets its
  // own pair here.
  RegisterEnum<Location>({{"Default", Location::Default}, {"Top", Location::Top}, {"Back", Location::Back}});
  Register<ToolboxTemplate>();
  // Both managers share one base and differ in nothing that is registered here.
  RegisterDerived<QuickPlayChunkManager, QuickPlayManager>();
  RegisterDerived<QuickPlaySectionConfigManager, QuickPlayManager>();
}

void RegisterThemes() {
  RegisterEnum<TransitionType>({{"Entering", TransitionType::Entering}, {"Exiting", TransitionType::Exiting}});
  RegisterEnum<BgLayerStyle>({{"FillRandom", BgLayerStyle::FillRandom},
                              {"FillSequential", BgLayerStyle::FillSequential},
                              {"SingleRandom", BgLayerStyle::SingleRandom},
                              {"SingleSequential", BgLayerStyle::SingleSequential}});
  // BendShaderSystem is qualified because it lies directly in RunnerCore, which the using
  // directives above do not open.
  RegisterAll<ThemeSystem, ThemeConfig, ThemeEffectFollowPlayer, BoundaryConfig, RunnerCore::BendShaderSystem>();
  RegisterAll<ThemeEffectsController, BackgroundController, BackgroundLayerObject>();
}

void RegisterEntities() {
  RegisterAll<VaskorEntity, EntityChildCollider, EventDespawner, CharacterDistanceDespawner>();
  RegisterAll<TrackControllerDynamic, TrackControllerStatic, GateController>();
  RegisterDerived<TunnelController, CameraPassage>();
  RegisterAll<MovingTrain, MovingTrainBlinker, MovingTrainBlinkerConfig>();
  RegisterDerived<TrainMaterialHelper, Component>();
}

void RegisterSpawns() {
  RegisterAll<SpawnIdSet, SpawnInfoLibrary, SpawnController, SpawnDataSystem, SpawnLocation>();
  RegisterDerived<SpawnId, SpawnInfo>();
  // Curve is qualified for the same reason as BendShaderSystem: its namespace is not opened above.
  RegisterAll<CurveSpawner, Spawning::Curve>();
  RegisterDerived<SingleSpawner, Spawner>();
  RegisterDerived<CurveItemRepositioner, Component>();
}

}  // namespace

void RegisterTrackTypes() {
  RegisterRunnerTypes();
  RegisterChunks();
  RegisterRoute();
  RegisterThemes();
  RegisterEntities();
  RegisterSpawns();
}

}  // namespace Tevo
