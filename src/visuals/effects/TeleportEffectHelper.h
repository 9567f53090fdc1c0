#pragma once

#include <vector>

#include "platform/objects/Handle.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

enum class TeleportEffectState { None, Disappearing, Invisible, Appearing };

/// What the teleports of boards do to renderers, in a run and in a menu. Missing renderers are passed over.
namespace TeleportEffectHelper {

using Renderers = std::vector<Handle<Renderer>>;
using Materials = std::vector<Handle<Material>>;

/// Returns what each renderer had, or a missing material where it had this one already.
Materials AssignMaterialToAll(const Renderers& renderers, Material* material);
/// Undoes that. Does nothing unless there is an entry for each renderer.
void AssignMaterials(const Renderers& renderers, const Materials& materials);
/// The same for the slots of one renderer; the last material serves all further slots.
Materials ReassignMaterial(Renderer& renderer, const Materials& materials);

void SetEnabled(const Renderers& renderers, bool isEnabled);

}  // namespace TeleportEffectHelper

/// Materials whose texture is a row or a column of colour cells, and that all show the same cell.
class ColorCells {
 public:
  ColorCells() = default;
  /// Takes the own material of each renderer.
  ColorCells(const TeleportEffectHelper::Renderers& board, const TeleportEffectHelper::Renderers& effects,
             bool runAlongX);

  /// From 0 to 1; 0 without materials.
  float Offset() const;
  void SetOffset(float offset) const;

 private:
  TeleportEffectHelper::Materials _materials;
  bool _runAlongX = true;
};

}  // namespace Tevo::Vaskor
