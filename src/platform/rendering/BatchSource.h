#pragma once

#include <optional>
#include <span>

#include "platform/maths/Color.h"
#include "platform/maths/Rect.h"
#include "platform/rendering/fwd.h"

namespace Platform {

struct FlatVertex {
  Vector3 Position;
  Color32 Tint{255, 255, 255, 255};
  Vector2 Uv;
};

/// Triangles of the interface that share a look.
struct Batch {
  std::span<const FlatVertex> Vertices;
  std::span<const std::uint32_t> Indices;
  Matrix4 ToWorld{1};
  /// Without one: tint x texture, blended, from both sides and without regard to depth.
  Platform::Material* Material = nullptr;
  /// Becomes the material's "_MainTex".
  Platform::Texture* Texture = nullptr;
  /// In pixels of the camera's target.
  std::optional<Rect> Clip;
};

class BatchSink {
 public:
  /// Copies the batch. Batches are drawn in the order added; neighbours that look alike share a draw call.
  virtual void Add(const Batch& batch) = 0;

 protected:
  ~BatchSink() = default;
};

/// Something that draws on top of what cameras see; see `Graphics::AddBatchSource`.
class BatchSource {
 public:
  /// Called for each camera after its scene, and last without a camera: then positions are pixels of the screen.
  virtual void CollectBatches(const Camera* camera, BatchSink& sink) = 0;

 protected:
  ~BatchSource() = default;
};

}  // namespace Platform
