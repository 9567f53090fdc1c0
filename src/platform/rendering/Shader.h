#pragma once

#include "platform/objects/Asset.h"
#include "platform/rendering/ShaderValues.h"

namespace Platform {

class TextAsset;

/// Except for `Opaque`, the shader's colour must already be multiplied by its alpha; alpha 0 then adds light.
enum class BlendMode { Opaque, Blended };

/// Lower queues are drawn first. From `Transparent` on, things are drawn from far to near; below it, in whatever
/// order takes the fewest draw calls.
namespace RenderQueue {
inline constexpr int Solid = 2000, Sky = 2500, Transparent = 3000;
}

/// A GLSL ES 3 program and the way its output is drawn. docs/rendering.md lists what its source can rely on.
class Shader : public Asset {
 public:
  static void Describe(TypeBuilder<Shader>& type);

  /// Global values reach every shader whose material does not set them.
  static void SetGlobalFloat(std::string_view name, float value);
  static void SetGlobalVector(std::string_view name, Vector4 value);
  static float GlobalFloat(std::string_view name);

  /// Joined in order and followed by `Code`; compiled once for each stage when first drawn with.
  std::vector<Handle<TextAsset>> Sources;
  std::string Code;

  int Queue = RenderQueue::Solid;
  BlendMode Blend = BlendMode::Opaque;
  bool TestsDepth = true;
  bool WritesDepth = true;
  bool TwoSided = false;
  /// For uniforms that nothing else sets.
  ShaderValues Defaults;

  std::string FullSource() const;
};

}  // namespace Platform
