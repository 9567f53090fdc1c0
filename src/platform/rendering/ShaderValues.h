#pragma once

#include <optional>

#include "platform/base/Dictionary.h"
#include "platform/maths/Color.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// What a shader's uniforms are set to, by name.
struct ShaderValues {
  static void Describe(TypeBuilder<ShaderValues>& type);

  Dictionary<std::string, float> Floats;
  Dictionary<std::string, Vector4> Vectors;
  Dictionary<std::string, Color> Colors;
  Dictionary<std::string, Handle<Texture>> Textures;

  /// A float (in x), a vector or a colour.
  std::optional<Vector4> Find(std::string_view name) const;
};

}  // namespace Platform
