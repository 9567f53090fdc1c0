#pragma once

#include <array>

#include "platform/maths/Rect.h"
#include "platform/objects/Component.h"
#include "platform/ui/fwd.h"
#include "platform/ui/layout/Anchors.h"

namespace Platform {

/// Gives an object of the interface its size and decides its local position. y is up and the origin is the pivot.
/// A new rectangle fills its parent. Every read first settles the layout that is pending above it.
class Rectangle final : public Component, private IPlacementDriver, private IObjectWatcher {
 public:
  static void Describe(TypeBuilder<Rectangle>& type);

  /// Null for no object, and for one that is not part of the interface.
  static Rectangle* Of(const SceneObject* object);
  Rectangle* Parent() const { return Of(Owner()->Parent()); }

  // Writing anchors or pivot keeps the anchored position and the size delta.
  const Platform::Anchors& Anchors() const;
  void SetAnchors(const Platform::Anchors& anchors);
  Vector2 AnchorMin() const { return Anchors().Min; }
  Vector2 AnchorMax() const { return Anchors().Max; }
  void SetAnchorMax(Vector2 anchor) { SetAnchors({_anchors.Min, anchor, _anchors.Pivot}); }
  Vector2 Pivot() const { return _anchors.Pivot; }
  void SetPivot(Vector2 pivot) { SetAnchors({_anchors.Min, _anchors.Max, pivot}); }

  /// The pivot, seen from its like point between the anchors.
  Vector2 AnchoredPosition() const;
  void SetAnchoredPosition(Vector2 position);
  /// The anchored position with the object's local z.
  Vector3 AnchoredPosition3() const { return {AnchoredPosition(), Owner()->LocalPosition().z}; }
  void SetAnchoredPosition3(const Vector3& position);
  /// How much larger it is than the space between its anchors.
  Vector2 SizeDelta() const;
  void SetSizeDelta(Vector2 delta);

  /// The lower left corner seen from the lower anchor, and the upper right one seen from the upper anchor.
  Vector2 OffsetMin() const { return AnchoredPosition() - SizeDelta() * Pivot(); }
  Vector2 OffsetMax() const { return OffsetMin() + SizeDelta(); }
  void SetOffsets(Vector2 min, Vector2 max);
  void FillParent();

  /// In the object's own space.
  Rect LocalRect() const;
  Vector2 Size() const { return LocalRect().Size(); }
  /// Keeps the anchors. Axis 0 is the width, 1 the height.
  void SetSize(int axis, float size);
  /// Bottom left, top left, top right, bottom right.
  std::array<Vector3, 4> WorldCorners() const;

  /// Its parts that are running, in the order they were enabled.
  std::span<RectanglePart* const> Parts() const { return _parts; }
  /// Something that its layout depends on has changed.
  void MarkLayoutDirty();

  void HandleFieldsChanged() override;

 protected:
  void HandleAttach() override;
  void HandleWake() override { Place(); }
  void HandleDetach() override;

 private:
  friend class Layout;
  friend class RectanglePart;

  void ResolvePlacement() override;
  void HandleLocalPositionWritten(const Vector3& position) override;
  void HandleParentChanged() override;
  void HandleChildrenChanged() override;

  void Settle() const { const_cast<Rectangle*>(this)->ResolvePlacement(); }
  Rect ParentRect() const;
  Vector2 ReferencePointIn(const Rect& parent) const;
  void Place();
  void HandleRewritten();

  Platform::Anchors _anchors;
  Vector2 _offset;  // The anchored position.
  Vector2 _size;    // The size delta.

  Rect _rect;
  bool _isPlacing = false;
  bool _needsLayout = false;
  bool _isLayingOut = false;
  std::vector<RectanglePart*> _parts;
};

}  // namespace Platform
