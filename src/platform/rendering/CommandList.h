#pragma once

#include <variant>
#include <vector>

#include "platform/maths/Color.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// Drawing that is recorded once and done again in every frame of the camera it is added to, before that camera's
/// own. It starts with the camera's target, view and projection. Renderers are drawn as they then stand.
class CommandList {
 public:
  struct TargetChange {
    Handle<RenderTexture> Target;
  };
  struct Clearing {
    bool Depth;
    std::optional<Color> Fill;
  };
  struct ProjectionChange {
    Matrix4 Projection;
  };
  struct Drawing {
    Handle<Platform::Renderer> Renderer;
    Handle<Platform::Material> Material;
    int SubMesh;
  };
  using Command = std::variant<TargetChange, Clearing, ProjectionChange, Drawing>;

  /// Nothing is drawn while the target that was set is missing.
  void SetTarget(Handle<RenderTexture> target) { _commands.push_back(TargetChange{target}); }
  void Clear(bool depth, std::optional<Color> fill) { _commands.push_back(Clearing{depth, fill}); }
  void SetProjection(const Matrix4& projection) { _commands.push_back(ProjectionChange{projection}); }
  void DrawRenderer(Handle<Renderer> renderer, Handle<Material> material, int subMesh = 0) {
    _commands.push_back(Drawing{renderer, material, subMesh});
  }

  const std::vector<Command>& Commands() const { return _commands; }

 private:
  std::vector<Command> _commands;
};

}  // namespace Platform
