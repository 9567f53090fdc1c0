#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "platform/objects/Component.h"

namespace Platform {

struct ValueType;

/// Something that a clip's track drives, read and written as up to four numbers. A rotation is a quaternion.
class AnimatedProperty {
 public:
  /// `nullopt` when the object has no such property.
  static std::optional<AnimatedProperty> Find(SceneObject& object, std::string_view property);

  bool IsRotation() const { return _kind == Kind::Rotation; }
  Vector4 Read() const;
  /// Does nothing once the object or component is gone.
  void Write(const Vector4& value) const;

  bool operator==(const AnimatedProperty&) const = default;

 private:
  enum class Kind { Position, Rotation, Scale, Active, BlendShape, Enabled, Field };
  struct Number {
    const ValueType* Type;
    void* Address;
    bool operator==(const Number&) const = default;
  };

  AnimatedProperty(Kind kind, SceneObject& object) : _kind(kind), _object(&object) {}
  bool BindBlendShape(std::string_view name);
  bool BindComponent(std::string_view property);
  bool BindNumbers(const ValueType& type, void* value, std::string_view path);

  Kind _kind;
  Handle<SceneObject> _object;
  Handle<Component> _component;
  int _blendShape = 0;
  std::vector<Number> _numbers;
};

}  // namespace Platform
