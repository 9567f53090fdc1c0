/*
 * Keeps one entry of OpenGL objects for each asset id and refills it when the asset's revision
 * differs from the one last sent. The lookups all go through CopyOf, which creates the entry on
 * first use. Sweep drops entries whose asset handle has become null, which deletes their OpenGL
 * objects, so the context must be current.
 */
#include "platform/rendering/gl/AssetCache.h"

#include <GLES3/gl3.h>

#include <utility>

#include "platform/console/Console.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/Shader.h"
#include "platform/rendering/Texture.h"

namespace Platform::Gl {

AssetCache::MeshBuffers::MeshBuffers() : Vertices(GL_ARRAY_BUFFER), Indices(GL_ELEMENT_ARRAY_BUFFER) {}

AssetCache::Copy& AssetCache::CopyOf(Asset& asset) {
  const auto [entry, added] = _copies.try_emplace(asset.Id());
  if (added) entry->second.Original = &asset;
  return entry->second;
}

const AssetCache::MeshBuffers& AssetCache::BuffersOf(Mesh& mesh, int level) {
  Copy& copy = CopyOf(mesh);
  if (copy.Revision != mesh.Revision()) {
    // Revision starts at -1, so the first fill counts as static and each later one as changing
    // often.
    const bool changesOften = std::exchange(copy.Revision, mesh.Revision()) >= 0;
    for (std::size_t i = 0; i < mesh.Levels().size(); ++i) {
      MeshBuffers& buffers = i < copy.Levels.size() ? copy.Levels[i] : copy.Levels.emplace_back();
      buffers.Vertices.Fill(mesh.Levels()[i].Data.Vertices, changesOften);
      buffers.Indices.Fill(mesh.Levels()[i].Data.Indices, changesOften);
    }
  }
  return copy.Levels[level];
}

const Picture& AssetCache::PictureOf(Texture& texture) {
  Copy& copy = CopyOf(texture);
  // Once a render texture has a target, its resolved picture takes the place of the texture's own
  // data.
  if (copy.Target) return copy.Target->Result();
  if (!copy.Picture) copy.Picture.emplace();
  if (std::exchange(copy.Revision, texture.Revision()) != texture.Revision()) copy.Picture->Fill(texture);
  return *copy.Picture;
}

const Target& AssetCache::TargetOf(RenderTexture& texture, int samples) {
  std::optional<Target>& target = CopyOf(texture).Target;
  // A new size or sample count replaces the target, and what was drawn in it is lost.
  if (!target || !target->Is(texture.Width(), texture.Height(), samples)) {
    target.emplace(texture.Width(), texture.Height(), samples).BindForDrawing();
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  }
  return *target;
}

const Program* AssetCache::ProgramOf(Shader& shader, bool simple) {
  std::optional<std::unique_ptr<Program>>& program = CopyOf(shader).Programs[simple];
  if (!program) {
    // Filled with null before compiling, so a failure is remembered and not tried again each
    // frame.
    program.emplace();
    try {
      *program = std::make_unique<Program>((simple ? "#define SIMPLE\n#line 1\n" : "") + shader.FullSource());
    } catch (const Error& error) {
      Console::WriteError("The shader {0} does not compile: {1}", shader.Name(), error.what());
    }
  }
  return program->get();
}

void AssetCache::Sweep() {
  std::erase_if(_copies, [](const auto& entry) { return !entry.second.Original; });
}

}  // namespace Platform::Gl
