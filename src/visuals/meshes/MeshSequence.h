#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// What happens at the end of a row of meshes. All but `Once` and `PingPong` repeat it.
enum class WrapMode { Default = 0, Once = 1, Loop = 2, PingPong = 4, ClampForever = 8 };

/// The base of components that run through a row of meshes in a given time.
class MeshSequence : public Component {
 public:
  static void Describe(TypeBuilder<MeshSequence>& type);

  bool Animate() const { return _animate; }
  void SetAnimate(bool animate) { _animate = animate; }

 protected:
  MeshSequence() = default;

  /// Moves on by one frame, and returns the place in a row of `count` meshes: from 0 to `count` - 1.
  float Advance(std::size_t count);

  Handle<MeshRenderer> _targetMeshFilter;
  /// Seconds from the first mesh to the last.
  float _loopDuration = 1;
  WrapMode _wrapMode = WrapMode::Default;
  bool _animate = false;
  float _animTime = 0;
};

/// Shows meshes one after the other. When it repeats, the last one is never shown.
class MeshFlipBook : public MeshSequence {
 public:
  static void Describe(TypeBuilder<MeshFlipBook>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override { _animTime = 0; }
  void HandleFrame() override;

  std::vector<Handle<Mesh>> _meshes;
};

/// Blends between meshes that have the same vertices in the same order.
class MeshMorpher : public MeshSequence {
 public:
  static void Describe(TypeBuilder<MeshMorpher>& type);

  const std::vector<Handle<Mesh>>& MorphTargets() const { return _morphTargets; }

  void Reset();
  /// 0 is the first target, 1 the second, and so on.
  void SetMorph(float place);
  void BuildMesh(int index1, int index2, float share);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override;
  void ReleaseOnDestroy() override;
  void HandleFrame() override;

  std::vector<Handle<Mesh>> _morphTargets;

  Handle<Mesh> _mesh;
  std::vector<Vector3> _vertices;
};

}  // namespace Tevo::Vaskor
