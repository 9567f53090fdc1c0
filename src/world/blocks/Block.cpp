/*
 * Sets up a block and its collider, finds revive positions and draws the editor markers.
 * `Initialize` stores the chunk and creates the collider on an object of its own, which takes its
 * shape from the block's size and config. Boundary walls are made in code and go through the same
 * `Initialize`.
 */
#include "world/blocks/Block.h"

#include "platform/types/TypeBuilder.h"
#include "world/JumpUtils.h"
#include "world/WorldConstants.h"
#include "world/blocks/BlockCollider.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void Block::Describe(TypeBuilder<Block>& type) {
  type.Base<Component>();
  type.Field("_size", &Block::_size);
  type.Field("_visualVariant", &Block::_visualVariant);
  type.Field("_config", &Block::_config);
  type.Field("_assetType", &Block::_assetType);
  type.Field("_hasRevivePlacementOverride", &Block::_hasRevivePlacementOverride);
  type.Field("_side", &Block::_side);
  type.Operation("Spawn", &Block::Spawn);
  type.Operation("Despawn", &Block::Despawn);
}

Block* Block::MakeInvisibleBoundaryCollider(const Handle<Chunk>& parent, Vector3i offset, int depth, SideType side) {
  constexpr int lanes = 6, cellsBelow = 10, cellsAbove = 20;
  Block* wall = SceneObject::Create("BoundaryBlock", parent.As<Component>()->Owner())->AddComponent<Block>();
  // The size has to be set before `Initialize`, which builds the collider's box from it.
  wall->_size = {lanes, cellsBelow + cellsAbove, depth};
  wall->_hasRevivePlacementOverride = true;
  wall->_side = side;
  wall->Initialize(parent);

  // A block extends to the right from its origin, so a left wall moves 5 lanes left to end at the
  // slot: for lane -2 it covers -7 to -2. A right wall at lane 2 covers 2 to 7. Both start 10
  // cells below the slot.
  const Vector3i shift(side == SideType::Left ? lanes - 1 : 0, cellsBelow, 0);
  // The collider is already a child at this point and moves along with the wall.
  wall->Owner()->SetLocalPosition(WorldConstants::WorldFromCellPosition(offset - shift));
  return wall;
}

void Block::Initialize(const Handle<Chunk>& parent) {
  _parent = parent;
  SceneObject::Create()->AddComponent<BlockCollider>()->Initialize(this);
}

Vector3 Block::GetRevivePosition(Vector3 position) const {
  // The origin is the middle of the leftmost lane. A right wall at lane 2 gives lane 1; a left
  // wall from -7 with 6 lanes gives -1.
  if (_hasRevivePlacementOverride)
    position.x = Owner()->Position().x + WorldConstants::CellWidth * (_side == SideType::Right ? -1 : _size.x);
  return position;
}

Bounds Block::WorldBounds() const {
  const Vector3 size = WorldConstants::WorldFromCellPosition(_size);
  return {Owner()->Position() + size / 2.f, size};
}

void Block::DrawPreview(const PreviewDrawProperties& properties) const {
  properties.DrawAssetVariant(_assetType.Get(), *Owner(), _visualVariant);
}

void Block::DrawMarkers(bool isSelected) const {
  const Vector3 position = Owner()->Position();
  const Bounds box = WorldConstants::GetBlockWorldBounds(position, _size);
  Markers::Box(box, Colors::Cyan.WithAlpha(0.2f));
  Markers::WireBox(box, isSelected ? Colors::Magenta : Colors::Cyan);
  const std::optional<Vector2> speeds = ModuleOf<PreviewSpeeds>().Range();
  if (!isSelected || !speeds) return;

  // Where a jump from the end of its roof comes down.
  const JumpUtils::JumpCurve jump{.Gravity = -40, .Height = 3, .EndOffsetY = -28};
  // The arc starts at the back edge of the roof, in the middle of the leftmost lane. It lasts
  // about 1.63, so at speed 10 it lands some 16.3 further on.
  const Vector3 edge = position + WorldConstants::WorldFromCellPositionCentered(0, _size.y, _size.z);
  for (const float speed : {speeds->x, speeds->y})
    jump.DrawGizmo(edge, speed, [](Vector3 from, Vector3 to) { Markers::Line(from, to, Colors::Magenta); });
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
