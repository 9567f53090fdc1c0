#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <unordered_map>

#include "platform/objects/Asset.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/gl/Resources.h"

namespace Platform::Gl {

/// The graphics card's copies of assets: made when first drawn with, renewed when the asset changes.
class AssetCache {
 public:
  struct MeshBuffers {
    MeshBuffers();
    Buffer Vertices, Indices;
  };

  const MeshBuffers& BuffersOf(Mesh& mesh, int level);
  const Picture& PictureOf(Texture& texture);
  const Target& TargetOf(RenderTexture& texture, int samples);
  /// Null for a shader that does not compile, which is reported once.
  const Program* ProgramOf(Shader& shader, bool simple);

  /// Frees the copies of assets that have been destroyed.
  void Sweep();

 private:
  struct Copy {
    Handle<Asset> Original;
    int Revision = -1;
    std::deque<MeshBuffers> Levels;
    std::optional<Gl::Picture> Picture;
    std::optional<Gl::Target> Target;
    /// The full and the simple one, once they have been asked for; null when they do not compile.
    std::optional<std::unique_ptr<Gl::Program>> Programs[2];
  };

  Copy& CopyOf(Asset& asset);

  std::unordered_map<std::int64_t, Copy> _copies;
};

}  // namespace Platform::Gl
