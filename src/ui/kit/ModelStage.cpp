/*
 * Frames a target with a camera of its own, so that it fills a set share of the image.
 * `CheckForChanges` lists the target's enabled renderers with their meshes and materials, and
 * calls `Measure` when the list differs from the one last measured. The bounds are kept relative
 * to the target's origin and scale, so `AimCamera` can follow a target that moves or grows without
 * a new measurement. `Reframe` forces one by emptying the measured list.
 */
#include "ui/kit/ModelStage.h"

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

namespace {

/// Null for an effect, which has no say in the framing, and for a mesh that a worker has yet to fill.
const Mesh* MeshOf(const Renderer& renderer) {
  const Mesh* mesh = nullptr;
  if (const auto* rigid = dynamic_cast<const MeshRenderer*>(&renderer)) mesh = rigid->SharedMesh();
  if (const auto* skinned = dynamic_cast<const SkinnedMeshRenderer*>(&renderer)) mesh = skinned->SharedMesh();
  return mesh && mesh->VertexCount() > 0 ? mesh : nullptr;
}

/// What holds the bounds, however they are turned about the upright axis through their origin.
Bounds RoomToTurn(const Bounds& bounds) {
  // The farthest reach from the origin on each axis: a centre at x = 1 with a width of 2 reaches
  // 2, which asks for 4 across.
  const Vector3 farthest = glm::abs(bounds.Center) + bounds.Extents();
  const float across = 2 * std::max(farthest.x, farthest.z);
  return {{0, bounds.Center.y, 0}, {across, bounds.Size.y, across}};
}

/// A figure is measured at rest and with room to turn, so that the picture does not depend on its present pose.
Bounds RoomFor(const Renderer& renderer) {
  if (!dynamic_cast<const SkinnedMeshRenderer*>(&renderer)) return renderer.WorldBounds();
  // Needs a renderer for which `MeshOf` is not null; `Measure` skips the others.
  const Bounds room = RoomToTurn(MeshOf(renderer)->LocalBounds());
  const SceneObject& figure = *renderer.Owner();
  return {figure.PointToWorld(room.Center), room.Size * figure.WorldScale()};
}

}  // namespace

void ModelStage::Describe(TypeBuilder<ModelStage>& type) {
  type.Base<RenderImage>();
  type.Field("_ownCamera", &ModelStage::_ownCamera, Required());
  type.Field("_stand", &ModelStage::_stand, Required());
  type.Field("_room", &ModelStage::_room);
  type.Field("_fill", &ModelStage::_fill);
  type.Field("_shownShare", &ModelStage::_shownShare);
  type.Field("_level", &ModelStage::_level);
  type.Field("_tilt", &ModelStage::_tilt);
  type.Field("_degreesPerSecond", &ModelStage::_degreesPerSecond);
  type.Operation("Reframe", &ModelStage::Reframe);
}

SceneObject* ModelStage::Show(const SceneObject* model) {
  for (const Handle<SceneObject>& former : _stand->ChildHandles()) Destroy(former);
  // Another target may have been set since, so the stand is put back before the new model is
  // measured.
  SetTarget(_stand);
  Reframe();
  return model ? Instantiate(model, _stand) : nullptr;
}

void ModelStage::HandleFrame() {
  if (_degreesPerSecond == 0) return;
  // Multiplied from the left, the turn is about the parent's upright axis, even when the stand
  // itself is tilted. Unscaled time keeps it going while the game's time stands still.
  _stand->SetLocalRotation(FromEuler(0, _degreesPerSecond * Time::UnscaledDeltaTime(), 0) * _stand->LocalRotation());
}

void ModelStage::HandleResized() {
  RenderImage::HandleResized();
  SetDirty();
}

void ModelStage::CheckForChanges() {
  SetCamera(_ownCamera);
  ListParts(_present);
  if (_present != _measured) {
    SetDirty();
    SetVerticesDirty();
    // Leaves `_measured` as it was, so the next check tries again. Measuring now could divide by
    // zero.
    if (Target() && Target()->WorldScale().y <= 0) return;  // It is about to grow from nothing.
    Measure();
    _measured = _present;
  }
  if (Target()) AimCamera();
}

void ModelStage::BuildMesh(GraphicMesh& mesh) {
  if (Target()) RenderImage::BuildMesh(mesh);
}

void ModelStage::ListParts(std::vector<Handle<const Object>>& parts) {
  // The target is listed even when it is null, so the list is never empty and differs from one
  // that `Reframe` has cleared.
  parts = {Target().Get()};
  _renderers.clear();
  if (Target()) Target()->CollectComponentsInChildren(_renderers);
  std::erase_if(_renderers, [](const Handle<Renderer>& renderer) { return !renderer->IsEnabled(); });
  for (const Handle<Renderer>& renderer : _renderers) {
    // A mesh that is yet to be filled is listed as null. Once it has vertices the list differs,
    // and the model is measured again.
    parts.insert(parts.end(), {renderer.Get(), MeshOf(*renderer)});
    for (const Handle<Platform::Material>& material : renderer->SharedMaterials()) parts.push_back(material.Get());
  }
}

void ModelStage::Measure() {
  if (_room) {
    _bounds = *_room;
    return;
  }
  std::optional<Bounds> all;
  for (const Handle<Renderer>& renderer : _renderers) {
    if (!MeshOf(*renderer)) continue;
    const Bounds own = RoomFor(*renderer);
    if (all)
      all->Include(own);
    else
      all = own;
  }
  // With nothing to measure, a unit cube about the origin gives the camera something finite to
  // frame.
  _bounds = {{}, Vector3(1)};
  if (!all) return;

  const float scale = Target()->WorldScale().y;
  _bounds = {(all->Center - Target()->Position()) / scale, all->Size / scale};
  if (_degreesPerSecond != 0) _bounds = RoomToTurn(_bounds);
}

void ModelStage::AimCamera() const {
  const Vector2 image = glm::max(Area().Size(), 1.f);
  const float tilt = glm::radians(_tilt);
  const float hidden = _bounds.Size.y * (1 - _shownShare);
  // A camera that looks down sees the upright side shortened by the cosine and the depth by the
  // sine of the tilt. The larger of the two counts.
  const float height = std::max((_bounds.Size.y - hidden) * std::cos(tilt), _bounds.Size.z * std::sin(tilt));
  // A portrait may cut the arms off.
  const float width = _shownShare < 1 ? 0 : _bounds.Size.x;
  // Expresses the width as the height it calls for: a width of 3 in an image of 400 by 200 needs
  // 1.5. The small minimum keeps the distance above zero.
  const float heightNeeded = std::max({height, width * image.y / image.x, 1e-3f});
  const float seenHeight = heightNeeded / _fill;
  const float distance = seenHeight / 2 / std::tan(glm::radians(_ownCamera->FieldOfView / 2));

  const Quaternion looking = FromEuler(_tilt, 0, 0);
  // Half the hidden height lifts the aim to the middle of the shown upper part. At level 0 the aim
  // also rises by half the spare height, which sets the model at the bottom.
  const Vector3 middle = _bounds.Center + Axis::Up * (hidden / 2 + (heightNeeded - height) * (.5f - _level));
  const float scale = Target()->WorldScale().y;
  _ownCamera->Owner()->SetRotation(looking);
  _ownCamera->Owner()->SetPosition(Target()->Position() + (middle - looking * Axis::Forward * distance) * scale);
}

}  // namespace Tevo::Components::UI
