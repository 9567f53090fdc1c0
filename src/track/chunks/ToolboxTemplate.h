#pragma once

#include <string>

#include "platform/objects/Component.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Tells an editing tool where a template of the designers' toolbox goes.
class ToolboxTemplate : public Component {
 public:
  enum class PlacementLocationType { Default = 0, Top = 1, Back = 2 };
  static void Describe(TypeBuilder<ToolboxTemplate>& type);

  PlacementLocationType PlacementLocation = PlacementLocationType::Default;
  std::string TransformParentPath;
  std::string ToolboxHierarchyPath;
  bool RequireSelectedChunk = true;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
