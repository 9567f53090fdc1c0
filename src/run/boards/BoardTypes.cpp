#include "run/boards/BoardTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardVariationConfigs.h"

namespace Tevo {

void RegisterBoardTypes() {
  using namespace Vaskor;
  RegisterEnum<BoardVisualMode>(
      {{"Run", BoardVisualMode::Run}, {"Menu", BoardVisualMode::Menu}, {"Thumbnail", BoardVisualMode::Thumbnail}});
  RegisterAll<HoverboardAnimationData, HoverboardVariation, HoverboardSet>();
  RegisterAll<HoverboardRunVariationConfig, HoverboardMenuVariationConfig, HoverboardThumbnailVariationConfig>();
}

}  // namespace Tevo
