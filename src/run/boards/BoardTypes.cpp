/*
 * Registers the hoverboards' types with the type system: the visual modes, the animation data and
 * sets, the configs for each mode, the loading queues, and the classes that ride and show a board.
 * RegisterBoards in RunTypes.cpp holds the same list and has to be kept equal.
 */
#include "run/boards/BoardTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardLoadingQueues.h"
#include "run/boards/HoverboardPowerEffect.h"
#include "run/boards/HoverboardRenderImage.h"
#include "run/boards/HoverboardSystem.h"
#include "run/boards/HoverboardVariationConfigs.h"
#include "run/boards/RunHoverboardController.h"

namespace Tevo {

void RegisterBoardTypes() {
  using namespace Vaskor;
  RegisterEnum<BoardVisualMode>(
      {{"Run", BoardVisualMode::Run}, {"Menu", BoardVisualMode::Menu}, {"Thumbnail", BoardVisualMode::Thumbnail}});
  RegisterAll<HoverboardAnimationData, HoverboardVariation, HoverboardSet>();
  RegisterAll<HoverboardRunVariationConfig, HoverboardMenuVariationConfig, HoverboardThumbnailVariationConfig>();
  RegisterAll<HoverboardSystem, HoverboardMenuLoadingQueue, HoverboardThumbnailLoadingQueue>();
  RegisterAll<HoverboardPowerEffect, RunHoverboardController, HoverboardRenderImage>();
}

}  // namespace Tevo
