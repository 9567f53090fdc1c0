/*
 * Registers the toolbox settings by field name, on top of what Component describes; nothing here
 * acts on them, so their meaning lies with whoever reads them.
 */
#include "track/chunks/ToolboxTemplate.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void ToolboxTemplate::Describe(TypeBuilder<ToolboxTemplate>& type) {
  type.Base<Component>();
  type.Field("PlacementLocation", &ToolboxTemplate::PlacementLocation);
  type.Field("TransformParentPath", &ToolboxTemplate::TransformParentPath);
  type.Field("ToolboxHierarchyPath", &ToolboxTemplate::ToolboxHierarchyPath);
  type.Field("RequireSelectedChunk", &ToolboxTemplate::RequireSelectedChunk);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
