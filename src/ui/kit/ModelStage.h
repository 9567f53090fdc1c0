#pragma once

#include <optional>
#include <vector>

#include "platform/maths/Bounds.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Components::UI {

/// A render image that shows its target whole, whatever its size and wherever it stands. It brings its own camera,
/// and notices by itself when the target's meshes or materials change.
class ModelStage : public RenderImage {
 public:
  static void Describe(TypeBuilder<ModelStage>& type);

  /// Puts a copy of a template on the stand, in place of what stood there, and returns it. Null clears the stand.
  SceneObject* Show(const SceneObject* model);
  /// Measures the target again, after its parts were moved for good.
  void Reframe() { _measured.clear(); }

 private:
  void HandleFrame() override;
  void HandleResized() override;
  void CheckForChanges() override;
  void BuildMesh(GraphicMesh& mesh) override;

  void ListParts(std::vector<Handle<const Object>>& parts);
  void Measure();
  void AimCamera() const;

  Handle<Platform::Camera> _ownCamera;
  /// The target, until another is set.
  Handle<SceneObject> _stand;
  /// What is shown around the target's origin, for a model that changes as it moves. Without it the target is measured.
  std::optional<Bounds> _room;
  /// The share of the image that the model fills, in height or in width.
  float _fill = .88f;
  /// The share of the model's height that is shown, from the top: less than 1 for a portrait.
  float _shownShare = 1;
  /// Where a model that leaves room stands: 0 at the bottom, 1 at the top.
  float _level = .5f;
  /// Degrees that the camera looks down.
  float _tilt = 6;
  /// Turns the stand.
  float _degreesPerSecond = 0;

  /// Seen from the target's origin, in units of its scale.
  Bounds _bounds;
  std::vector<Handle<const Object>> _measured, _present;
  std::vector<Handle<Renderer>> _renderers;
};

}  // namespace Tevo::Components::UI
