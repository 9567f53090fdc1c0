#pragma once

#include <deque>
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
  const Program* ProgramOf(Shader& shader);

  /// Frees the copies of assets that have been destroyed.
  void Sweep();

 private:
  struct Copy {
    Handle<Asset> Original;
    int Revision = -1;
    std::deque<MeshBuffers> Levels;
    std::optional<Gl::Picture> Picture;
    std::optional<Gl::Target> Target;
    std::optional<Gl::Program> Program;
  };

  Copy& CopyOf(Asset& asset);

  std::unordered_map<std::int64_t, Copy> _copies;
};

}  // namespace Platform::Gl
