#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/rendering/Markers.h"
#include "world/blocks/BlockConfig.h"
#include "world/blocks/BoundarySlots.h"
#include "world/blocks/Mirroring.h"
#include "world/previews/Previews.h"

namespace Tevo::RunnerCore::BuildingBlocks {

using BlockEvent = DesignerEvent<Handle<Block>>;

/// A solid volume of whole cells. It stands at the middle of its leftmost lane, its bottom and its front face.
class Block : public Component,
              public ICellMirrorable,
              public IMirrorableCallback,
              public IPreviewable,
              public IMarked {
 public:
  static void Describe(TypeBuilder<Block>& type);

  /// A wall without a model that covers a boundary slot's lane and the five beyond it.
  static Block* MakeInvisibleBoundaryCollider(const Handle<Chunk>& parent, Vector3i offset, int depth, SideType side);

  /// Gives the block its collider. Its chunk calls this when it wakes.
  void Initialize(const Handle<Chunk>& parent);
  void Spawn() { Owner()->SetActive(true); }
  void Despawn() { Owner()->SetActive(false); }

  Vector3i CellSize() const { return _size; }
  /// Negative for a random model.
  int VisualVariant() const { return _visualVariant; }
  BlockConfig* Config() const { return _config; }
  void SetConfig(BlockConfig* config) { _config = config; }
  BlockAssetType* AssetType() const { return _assetType; }
  const Handle<Chunk>& Parent() const { return _parent; }

  BlockColliderType ColliderType() const { return _config ? _config->ColliderType : BlockColliderType::Box; }
  bool GenerateThinCollider() const { return _config && _config->GenerateThinCollider; }
  bool UseBlockModel() const { return _config && _config->UseBlockModel; }
  bool IsClimbable() const { return _config && _config->IsClimbable; }

  /// Where a runner who died at this block comes back: for a boundary wall, in the lane just inside it.
  Vector3 GetRevivePosition(Vector3 position) const;
  Bounds WorldBounds() const override;
  void DrawPreview(const PreviewDrawProperties& properties) const override;
  void DrawMarkers(bool isSelected) const override;

  int MirrorCellWidth() const override { return _size.x; }
  void MirrorCallback() override { _side = Opposite(_side); }

 private:
  Vector3i _size;
  int _visualVariant = 0;
  Handle<BlockConfig> _config;
  Handle<BlockAssetType> _assetType;
  Handle<Chunk> _parent;
  bool _hasRevivePlacementOverride = false;
  SideType _side = SideType::Left;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
