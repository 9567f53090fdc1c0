/*
 * Finds a uniform's value by name and widens it to four components, whichever kind it is stored
 * as; textures are not searched.
 */
#include "platform/rendering/ShaderValues.h"

#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void ShaderValues::Describe(TypeBuilder<ShaderValues>& type) {
  type.Field("Floats", &ShaderValues::Floats);
  type.Field("Vectors", &ShaderValues::Vectors);
  type.Field("Colors", &ShaderValues::Colors);
  type.Field("Textures", &ShaderValues::Textures);
}

std::optional<Vector4> ShaderValues::Find(std::string_view name) const {
  // The order decides when kinds share a name: float, vector, colour. A float of 2 gives (2, 0, 0,
  // 0).
  if (const float* number = Floats.Find(name)) return Vector4(*number, 0, 0, 0);
  if (const Vector4* vector = Vectors.Find(name)) return *vector;
  if (const Color* color = Colors.Find(name)) return Vector4(color->r, color->g, color->b, color->a);
  return std::nullopt;
}

}  // namespace Platform
