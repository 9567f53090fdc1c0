/*
 * Works out a rectangle from its anchors, offset and size delta, and drives the local position of
 * its object. Writes end in Place, which passes a changed size on to the child rectangles and the
 * parts. Reads of the placement first settle the layout pending above, since a group there may
 * still rewrite the fields. A write to a member of a group also marks that group's layout as out
 * of date.
 */
#include "platform/ui/layout/Rectangle.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Layout.h"
#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

void Rectangle::Describe(TypeBuilder<Rectangle>& type) {
  type.Base<Component>();
  type.Field("_anchors", &Rectangle::_anchors);
  type.Field("_offset", &Rectangle::_offset);
  type.Field("_size", &Rectangle::_size);
}

Rectangle* Rectangle::Of(const SceneObject* object) {
  // The placement driver is set on attaching and cleared on detaching, which spares other objects
  // the search through their components.
  if (!object || !object->HasPlacementDriver()) return nullptr;
  for (Component* component : object->Components()) {
    if (typeid(*component) == typeid(Rectangle)) return static_cast<Rectangle*>(component);
  }
  return nullptr;
}

const Anchors& Rectangle::Anchors() const {
  Settle();
  return _anchors;
}

void Rectangle::SetAnchors(const Platform::Anchors& anchors) {
  // The exchange returns the old value, so writing an equal one places nothing and marks no
  // layout. The other setters do the same.
  if (std::exchange(_anchors, anchors) != anchors) HandleRewritten();
}

Vector2 Rectangle::AnchoredPosition() const {
  Settle();
  return _offset;
}

void Rectangle::SetAnchoredPosition(Vector2 position) {
  if (std::exchange(_offset, position) != position) HandleRewritten();
}

void Rectangle::SetAnchoredPosition3(const Vector3& position) {
  // z must be written first and separately: Place keeps the z it finds, and an unchanged x and y
  // would not place at all.
  Owner()->SetDrivenPosition({Vector2(Owner()->LocalPosition()), position.z});
  SetAnchoredPosition(position);
}

Vector2 Rectangle::SizeDelta() const {
  Settle();
  return _size;
}

void Rectangle::SetSizeDelta(Vector2 delta) {
  if (std::exchange(_size, delta) != delta) HandleRewritten();
}

// The reverse of OffsetMin and OffsetMax. Insets of 10 on every side, so (10, 10) and (-10, -10),
// give a delta of -20 and, with a central pivot, a position of 10 - 10 = 0.
void Rectangle::SetOffsets(Vector2 min, Vector2 max) {
  SetSizeDelta(max - min);
  SetAnchoredPosition(min + (max - min) * _anchors.Pivot);
}

void Rectangle::FillParent() {
  SetAnchors({.Pivot = _anchors.Pivot});
  SetOffsets({}, {});
}

Rect Rectangle::LocalRect() const {
  Settle();
  return _rect;
}

void Rectangle::SetSize(int axis, float size) {
  Vector2 delta = SizeDelta();
  // Takes off what the anchors already span: in a parent 800 wide with anchors at 0.25 and 0.75, a
  // width of 500 needs a delta of 100.
  delta[axis] = size - ParentRect().Size()[axis] * (_anchors.Max - _anchors.Min)[axis];
  SetSizeDelta(delta);
}

std::array<Vector3, 4> Rectangle::WorldCorners() const {
  const Rect rect = LocalRect();
  const auto inWorld = [&](float x, float y) { return Owner()->PointToWorld({x, y, 0}); };
  return {inWorld(rect.X, rect.Y), inWorld(rect.X, rect.YMax()), inWorld(rect.XMax(), rect.YMax()),
          inWorld(rect.XMax(), rect.Y)};
}

void Rectangle::MarkLayoutDirty() { Layout::MarkDirty(*this); }

void Rectangle::HandleFieldsChanged() { HandleRewritten(); }

void Rectangle::HandleAttach() {
  Owner()->SetPlacementDriver(this);
  Owner()->AddWatcher(this);
}

void Rectangle::HandleDetach() {
  Owner()->RemoveWatcher(this);
  Owner()->SetPlacementDriver(nullptr);
}

void Rectangle::ResolvePlacement() {
  // Placing calls out to the owner and the parts, and their reads can lead back here; they get the
  // values as they stand.
  if (_isPlacing) return;
  Layout::SettleAbove(*this);
  if (!IsAwake()) Place();  // Until it wakes, its fields are written behind its back.
}

// The reverse of the sum in Place: with the reference point at (400, 300), a written (410, 290)
// becomes the offset (10, -10). Settling first makes the parent's rectangle current.
void Rectangle::HandleLocalPositionWritten(const Vector3& position) {
  Settle();
  SetAnchoredPosition(Vector2(position) - ReferencePointIn(ParentRect()));
}

void Rectangle::HandleParentChanged() {
  // One that is not awake is placed on waking, or earlier when it is read.
  if (IsAwake()) Place();
}

void Rectangle::HandleChildrenChanged() {
  if (Layout::ArrangesChildren(*this)) MarkLayoutDirty();
}

Rect Rectangle::ParentRect() const {
  Rectangle* parent = Parent();
  if (!parent) return {};
  // A parent that is not awake may hold an old rectangle, so it is placed first, which can go on
  // upwards. The second test prevents endless recursion if it is already being placed.
  if (!parent->IsAwake() && !parent->_isPlacing) parent->Place();
  return parent->_rect;
}

// The point from which the offset counts: the pivot's share of the way between the anchors. For
// "TopLeft" in a parent from (-400, -300) to (400, 300) it is (-400, 300).
Vector2 Rectangle::ReferencePointIn(const Rect& parent) const {
  return parent.Min() + parent.Size() * (_anchors.Min + (_anchors.Max - _anchors.Min) * _anchors.Pivot);
}

void Rectangle::Place() {
  const bool wasPlacing = std::exchange(_isPlacing, true);
  const Rect parent = ParentRect();
  const Vector2 size = parent.Size() * (_anchors.Max - _anchors.Min) + _size;
  // The origin is the pivot, so a width of 200 with pivot 0.5 runs from -100 to 100.
  const Rect rect{-size.x * _anchors.Pivot.x, -size.y * _anchors.Pivot.y, size.x, size.y};
  Owner()->SetDrivenPosition({ReferencePointIn(parent) + _offset, Owner()->LocalPosition().z});
  // Children depend on this rectangle's size and pivot, not on its position, so a mere move ends
  // here. They are placed before the parts hear of the resize.
  if (std::exchange(_rect, rect) != rect) {
    for (const SceneObject* child : Owner()->Children()) {
      if (Rectangle* inner = Of(child); inner && inner->IsAwake()) inner->Place();
    }
    for (RectanglePart* part : _parts) part->HandleResized();
  }
  // Restores the earlier value, not false, so that a nested call does not lift the guard of the
  // outer one.
  _isPlacing = wasPlacing;
}

// The new values apply at once, but a group above that arranges this rectangle will overwrite its
// anchors, offset and size when it is next laid out; the pivot stays.
void Rectangle::HandleRewritten() {
  Place();
  if (const Rectangle* parent = Parent(); parent && Layout::ArrangesChildren(*parent) && Layout::TakesPart(*this)) {
    MarkLayoutDirty();
  }
}

}  // namespace Platform
