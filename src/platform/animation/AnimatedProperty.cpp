/*
 * Turns the property name of an animation track into something that is read and written as a
 * Vector4. Find parses the name once and settles on a built-in property, a blend shape or a
 * component's field, for which it collects the type and address of each number. Read and Write
 * then switch on the kind found, or walk those numbers in the same order. The addresses point into
 * the component, so they hold only while it lives.
 */
#include "platform/animation/AnimatedProperty.h"

#include "platform/content/building/Names.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/Types.h"

namespace Platform {

namespace {

constexpr float OnAbove = 0.5f;

/// Takes "first" off "first.rest".
std::string_view TakeName(std::string_view& path) {
  // "a.b.c" gives "a" and leaves "b.c". Without a dot the whole path is the name and nothing is
  // left, since min stops the removal at the end.
  const std::string_view name = path.substr(0, path.find('.'));
  path.remove_prefix(std::min(path.size(), name.size() + 1));
  return name;
}

// Goes up through the base types, so a path may name a base of the component's type.
bool IsOfType(const TypeInfo* type, std::string_view shortName) {
  return type && (type->ShortName == shortName || IsOfType(type->Base(), shortName));
}

}  // namespace

std::optional<AnimatedProperty> AnimatedProperty::Find(SceneObject& object, std::string_view property) {
  constexpr std::string_view ShapePrefix = "shape:";
  if (property == "position") return AnimatedProperty(Kind::Position, object);
  if (property == "rotation") return AnimatedProperty(Kind::Rotation, object);
  if (property == "scale") return AnimatedProperty(Kind::Scale, object);
  if (property == "active") return AnimatedProperty(Kind::Active, object);

  AnimatedProperty found(Kind::Field, object);
  const bool isBound = property.starts_with(ShapePrefix) ? found.BindBlendShape(property.substr(ShapePrefix.size()))
                                                         : found.BindComponent(property);
  return isBound ? std::optional(std::move(found)) : std::nullopt;
}

bool AnimatedProperty::BindBlendShape(std::string_view name) {
  auto* renderer = _object->GetComponent<SkinnedMeshRenderer>();
  if (!renderer || !renderer->SharedMesh()) return false;
  _kind = Kind::BlendShape;
  _component = renderer;
  const std::vector<BlendShape>& shapes = renderer->SharedMesh()->Data().BlendShapes;
  // Counts with the member itself, so the index of the match stays in it.
  for (_blendShape = 0; _blendShape < std::ssize(shapes); ++_blendShape)
    if (shapes[_blendShape].Name == name) return true;
  return false;
}

bool AnimatedProperty::BindComponent(std::string_view property) {
  const std::string_view typeName = TakeName(property);
  for (Component* component : _object->Components()) {
    const TypeInfo* type = component->RunTimeType();
    if (!IsOfType(type, typeName)) continue;
    _component = component;
    // The first component that fits decides: if its field cannot be bound, later ones are not
    // tried. "enabled" is taken before the fields, and a bare type name fails.
    if (property != "enabled") return !property.empty() && BindNumbers(*type->Value, AddressOf(*component), property);
    _kind = Kind::Enabled;
    return true;
  }
  return false;
}

// Follows the path down to a number. If the path ends at a record, its fields are all taken in
// order, so one of x, y and z gives three numbers. A fifth number fails, and so does a path that
// goes on below a number.
bool AnimatedProperty::BindNumbers(const ValueType& type, void* value, std::string_view path) {
  if (type.Size > 0) {
    _numbers.push_back({&type, value});
    return path.empty() && _numbers.size() <= 4;
  }
  if (type.Kind != Shape::Record || !type.Type()) return false;
  if (!path.empty()) {
    const FieldInfo* field = FieldNamed(*type.Type(), TakeName(path));
    return field && BindNumbers(*field->Value, field->In(value), path);
  }
  for (const FieldInfo& field : type.Type()->Fields)
    if (!BindNumbers(*field.Value, field.In(value), {})) return false;
  return !_numbers.empty();
}

Vector4 AnimatedProperty::Read() const {
  const Quaternion& rotation = _object->LocalRotation();
  switch (_kind) {
    case Kind::Position: return {_object->LocalPosition(), 0};
    case Kind::Rotation: return {rotation.x, rotation.y, rotation.z, rotation.w};
    case Kind::Scale: return {_object->LocalScale(), 0};
    case Kind::Active: return Vector4(_object->IsActiveSelf());
    case Kind::BlendShape: return Vector4(_component.As<SkinnedMeshRenderer>()->GetBlendShapeWeight(_blendShape));
    case Kind::Enabled: return Vector4(_component->IsEnabled());
    case Kind::Field: break;
  }
  Vector4 value;
  for (int part = 0; const auto& [type, address] : _numbers)
    value[part++] = static_cast<float>(type->Kind == Shape::Float ? type->GetFloat(address) : type->GetInt(address));
  return value;
}

void AnimatedProperty::Write(const Vector4& value) const {
  // A position, rotation, scale or active track has no component, so the test is for a destroyed
  // one and not for a missing one.
  if (!_object || _component.WasDestroyed()) return;
  switch (_kind) {
    case Kind::Position: return _object->SetLocalPosition(Vector3(value));
    // Blended parts need not have length one, which a rotation must. The quaternion takes w first,
    // though the vector holds it last.
    case Kind::Rotation: return _object->SetLocalRotation(glm::normalize(Quaternion(value.w, Vector3(value))));
    case Kind::Scale: return _object->SetLocalScale(Vector3(value));
    case Kind::Active: return _object->SetActive(value.x > OnAbove);
    case Kind::BlendShape: return _component.As<SkinnedMeshRenderer>()->SetBlendShapeWeight(_blendShape, value.x);
    case Kind::Enabled: return _component->SetEnabled(value.x > OnAbove);
    case Kind::Field: break;
  }
  // The stored values are compared, not the numbers passed in: writing 0.8 to an integer that
  // holds 1 rounds to 1, so the component is not told of a change.
  const Vector4 before = Read();
  for (int part = 0; const auto& [type, address] : _numbers) {
    const float number = value[part++];
    if (type->Kind == Shape::Float)
      type->SetFloat(address, number);
    else
      type->SetInt(address, type->Kind == Shape::Bool ? number > OnAbove : RoundToInt(number));
  }
  if (Read() != before) _component->HandleFieldsChanged();
}

}  // namespace Platform
