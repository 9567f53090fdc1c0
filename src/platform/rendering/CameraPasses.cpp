/*
 * Plans what one camera shows as passes and draw calls in a DrawList. The camera's command lists
 * are played first, then its own pass takes the sky, the renderers it sees and the loose meshes. A
 * camera's view matrix only turns here, because the list measures positions from the eye of the
 * open pass. The list also remembers the last distance for order and detail, so each mesh is
 * measured before it is added.
 */
#include "platform/rendering/CameraPasses.h"

#include <glm/gtc/matrix_transform.hpp>

#include "platform/rendering/Camera.h"
#include "platform/rendering/CommandList.h"
#include "platform/rendering/DrawList.h"
#include "platform/rendering/LooseMeshes.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/Renderer.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/Texture.h"
#include "platform/rendering/Visibility.h"

namespace Platform {
namespace {

glm::mat3 AxesOf(const Camera& camera) { return glm::mat3_cast(camera.Owner()->Rotation()); }

// The transpose of a rotation is its inverse, so this turns world directions into the camera's.
// Nothing is moved here: with the eye at x = 5, a point at x = 7 already arrives as 2.
RenderPass PassOf(const Camera& camera, const Matrix4& projection) {
  return {.Target = camera.Target,
          .Eye = camera.Owner()->Position(),
          .ViewProjection = projection * Matrix4(glm::transpose(AxesOf(camera)))};
}

/// Plays one command list; a pass is begun only when there is something to do in it.
class CommandPlayer {
 public:
  CommandPlayer(const Camera& camera, DrawList& list)
      : _camera(camera), _list(list), _pass(PassOf(camera, camera.ProjectionMatrix())) {}

  void operator()(const CommandList::TargetChange& change) {
    _pass.Target = change.Target;
    // A camera without a target draws to the screen, but a target that was set and is missing
    // mutes clearing and drawing until the next change.
    _targetIsMissing = !change.Target;
    _passIsOpen = false;
  }

  void operator()(const CommandList::ProjectionChange& change) {
    // Only the matrix is taken over, so a target set earlier in the list stays.
    _pass.ViewProjection = PassOf(_camera, change.Projection).ViewProjection;
    _passIsOpen = false;
  }

  void operator()(const CommandList::Clearing& clearing) {
    if (_targetIsMissing) return;
    // The clearing goes on a copy: kept in `_pass`, it would wipe the picture again when a later
    // projection change reopens the pass.
    RenderPass cleared = _pass;
    cleared.ClearColor = clearing.Fill;
    cleared.ClearDepth = clearing.Depth;
    Begin(cleared);
  }

  void operator()(const CommandList::Drawing& drawing) {
    if (_targetIsMissing || !drawing.Renderer || !drawing.Material) return;
    // Changes only mark the pass as closed, so several in a row still cost one pass.
    if (!_passIsOpen) Begin(_pass);
    _list.MeasureDistanceTo(drawing.Renderer->WorldBounds());
    drawing.Renderer->Draw(_list, drawing.SubMesh, *drawing.Material);
  }

 private:
  void Begin(const RenderPass& pass) {
    _list.BeginPass(pass, AxesOf(_camera));
    _passIsOpen = true;
  }

  const Camera& _camera;
  DrawList& _list;
  RenderPass _pass;
  bool _passIsOpen = false, _targetIsMissing = false;
};

/// One triangle that covers the view; a sky's shader takes its corners as they are.
void AddSky(Material& skybox, DrawList& list) {
  const auto first = std::uint32_t(list.Plan().Vertices.size()), firstIndex = std::uint32_t(list.Plan().Indices.size());
  const std::span<Vertex> corners = list.ReserveVertices(3);
  // The long edge from (-1, 3) to (3, -1) runs through (1, 1), so the square from -1 to 1 lies
  // inside.
  corners[0].Position = {-1, -1, 1};
  corners[1].Position = {-1, 3, 1};
  corners[2].Position = {3, -1, 1};
  list.AddTriangle(first, first + 1, first + 2);
  list.AddOwnTriangles(skybox, list.Eye(), firstIndex);
}

void AddLooseMeshes(const Camera& camera, DrawList& list) {
  for (const LooseMesh& loose : ModuleOf<LooseMeshes>().OfThisFrame()) {
    const bool isMeant =
        (!loose.Camera || loose.Camera.Get() == &camera) && (camera.CullingMask & MaskOfLayer(loose.Layer));
    if (!isMeant || !loose.Mesh || !loose.Material) continue;
    list.MeasureDistanceTo(loose.Mesh->LocalBounds().Transformed(loose.ToWorld));
    list.AddMesh(*loose.Mesh, loose.SubMesh, *loose.Material, loose.ToWorld);
  }
}

void AddIfSeen(Renderer& renderer, const Visibility& visibility, DrawList& list) {
  const std::vector<Handle<Material>>& materials = renderer.SharedMaterials();
  // Stays unset until a material is found, so a renderer whose slots are all empty is never
  // tested.
  std::optional<bool> isSeen;
  for (std::size_t slot = 0; slot < materials.size(); ++slot) {
    Material* material = materials[slot];
    if (!material) continue;
    if (!isSeen) {  // The first material speaks for all.
      const Bounds bounds = Visibility::Displaced(renderer.WorldBounds(), *material);
      isSeen = visibility.Sees(bounds, *material);
      list.MeasureDistanceTo(bounds);
    }
    if (!*isSeen) return;
    renderer.Draw(list, int(slot), *material);
  }
}

}  // namespace

void PlanCamera(const Camera& camera, std::span<Renderer* const> renderers, DrawList& list) {
  for (const auto& commandList : camera.CommandLists()) {
    // A new player for each list keeps a target or projection set in one from leaking into the
    // next.
    CommandPlayer player(camera, list);
    for (const CommandList::Command& command : commandList->Commands()) std::visit(player, command);
  }

  RenderPass pass = PassOf(camera, camera.ProjectionMatrix());
  pass.ClearDepth = camera.Clear != CameraClear::Nothing;
  pass.IsWorld = camera.Clear == CameraClear::Sky && !camera.Target;
  if (camera.Clear == CameraClear::Sky || camera.Clear == CameraClear::Color) pass.ClearColor = camera.Background;
  // This also flushes what the command lists queued, while their own pass is still the last.
  list.BeginPass(pass, AxesOf(camera));

  Material* skybox = RenderSettings::Current().Skybox;
  if (skybox && camera.Clear == CameraClear::Sky) AddSky(*skybox, list);
  const Visibility visibility(pass.Eye, pass.ViewProjection,
                              {Shader::GlobalFloat("_BendX"), Shader::GlobalFloat("_BendY")},
                              RenderSettings::Current());
  for (Renderer* renderer : renderers)
    if (camera.CullingMask & MaskOfLayer(renderer->Owner()->Layer())) AddIfSeen(*renderer, visibility, list);
  AddLooseMeshes(camera, list);
  // Sorted now, so that batches added to the open pass afterwards are drawn over the meshes.
  list.Flush();
}

// Pixel 0 lands on -1 and the full width or height on 1. Depth is cleared but colour is not, so
// the cameras' picture stays beneath.
void BeginOverlay(DrawList& list) {
  constexpr float DepthRange = 10000;
  const Vector2 size = Screen::Size();
  list.BeginPass(
      {.ClearDepth = true, .ViewProjection = glm::orthoLH_NO(0.f, size.x, 0.f, size.y, -DepthRange, DepthRange)},
      glm::mat3(1));
}

}  // namespace Platform
