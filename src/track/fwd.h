/*
 * Names the track's classes so that headers can hold pointers and handles to them without
 * including one another. Code that calls into a class must include its own header. The aliases at
 * the end let Tevo::Vaskor use Chunk and SectionConfig unqualified, so it cannot declare classes
 * of those names itself.
 */
#pragma once

#include "assets/fwd.h"
#include "core/fwd.h"
#include "runner/fwd.h"
#include "world/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

class Chunk;
class ChunkAssetPlacer;
class ChunkBlockRenderer;
class ChunkBuilder;
class ChunkRandomizer;
class QuickPlayChunkManager;
class QuickPlaySectionConfigManager;
class RunnerCoreThemeAdapter;
class SectionConfig;

}  // namespace Tevo::RunnerCore::BuildingBlocks

namespace Tevo::Vaskor {

class BoundaryConfig;
class ConfigurationCollection;
class IMainCharacterSystem;
class MovingTrain;
class RouteConfig;
class RouteGenerationSystem;
class Scheduler;
class SpawnController;
class Spawner;
class SpawnId;
class SpawnInfo;
class SpawnInfoLibrary;
class ThemeConfig;
class ThemeEffect;
class ThemeSystem;
class TrackController;
class TrainMaterialHelper;
class VaskorChunk;
class VaskorEntity;

using RunnerCore::BuildingBlocks::Chunk;
using RunnerCore::BuildingBlocks::SectionConfig;

}  // namespace Tevo::Vaskor
