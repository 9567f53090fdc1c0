/*
 * Collects meshes and triangles as items with small ranks, and turns them into instanced draw
 * calls when flushed. Flat batches skip that queue: they flush it and write their call at once,
 * joining the previous batch where they can. Calls belong to the last pass, so a plan must be
 * begun first, then a pass, and only then may anything be added. All positions are stored relative
 * to that pass's eye.
 */
#include "platform/rendering/DrawList.h"

#include <algorithm>
#include <tuple>

#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/Texture.h"

namespace Platform {
namespace {

Matrix4 MovedTo(Vector3 origin) {
  Matrix4 matrix(1);
  matrix[3] = {origin, 1};
  return matrix;
}

/// A flat thing needs no normal, so a shader finds there where a vertex lies in its graphic, from 0 to 1: a sprite's
/// texture coordinates tell only where it lies in its sheet.
void NotePlacesWithin(std::span<const FlatVertex> graphic, std::span<Vertex> planned) {
  // There is at least one vertex here: `Add` has already checked that an index names one.
  Vector2 low = graphic.front().Position, high = low;
  for (const FlatVertex& vertex : graphic) {
    low = glm::min(low, Vector2(vertex.Position));
    high = glm::max(high, Vector2(vertex.Position));
  }
  // In a graphic from x = 10 to 30, a vertex at 20 gets .5. The tiny minimum avoids dividing by
  // zero when all vertices share an x or a y.
  for (std::size_t i = 0; i < graphic.size(); ++i)
    planned[i].Normal = {(Vector2(graphic[i].Position) - low) / glm::max(high - low, 1e-6f), -1};
}

}  // namespace

void DrawList::BeginPlan(bool forPixels, const RenderQuality& quality) {
  _quality = quality;
  ++_plan.Number;
  _plan.ForPixels = forPixels;
  _plan.Passes.clear();
  _plan.Calls.clear();
  _plan.Instances.clear();
  _plan.Vertices.clear();
  _plan.Indices.clear();
  _items.clear();
  _ranks.clear();
}

void DrawList::BeginPass(const RenderPass& pass, const glm::mat3& axes) {
  // Queued items belong to the pass before, so they must become calls before the new one is
  // appended and notes its first call.
  Flush();
  RenderPass& begun = _plan.Passes.emplace_back(pass);
  begun.FirstCall = _plan.Calls.size();
  begun.CallCount = 0;
  _axes = axes;
  // A batch that joined a call of the previous pass would be drawn there, with the wrong view.
  _lastCallIsBatch = false;
}

int DrawList::LevelFor(const Mesh& mesh) const {
  constexpr float CloseLook = 280;
  // Unless the finest meshes are wanted, near things are treated as 280 away: a distance of 50 at
  // a detail scale of 2 gives 25, which is raised to 280.
  return mesh.LevelAt(std::max(_distance / _quality.DetailScale, _quality.FinestMeshes ? 0 : CloseLook));
}

void DrawList::AddMesh(Mesh& mesh, int subMesh, Material& material, const Matrix4& toWorld, Color tint) {
  const int level = LevelFor(mesh);
  // An odd number of negative scales makes the determinant negative and turns the winding round;
  // two of them cancel out.
  const bool mirrored = glm::determinant(glm::mat3(toWorld)) < 0;
  Enqueue({material.Queue(),
           &material,
           &mesh,
           level,
           mesh.Levels()[level].Data.SubMeshAt(subMesh),
           {},
           mirrored,
           Place(toWorld, tint)});
}

// The level is passed in rather than chosen here, because the reserved vertices must match the
// indices of that very level.
void DrawList::AddPosedMesh(Mesh& mesh, int level, int subMesh, Material& material, Vector3 origin,
                            std::uint32_t firstVertex) {
  Enqueue({material.Queue(), &material, &mesh, level, mesh.Levels()[level].Data.SubMeshAt(subMesh), firstVertex, false,
           Place(MovedTo(origin), Colors::White)});
}

void DrawList::AddOwnTriangles(Material& material, Vector3 origin, std::uint32_t firstIndex) {
  // The run reaches to the end of the plan's indices, so it must be queued before anything else
  // adds some: from index 9 of 12 it takes 3.
  const SubMesh indices{firstIndex, std::uint32_t(_plan.Indices.size()) - firstIndex};
  Enqueue({material.Queue(), &material, nullptr, 0, indices, {}, false, Place(MovedTo(origin), Colors::White)});
}

// Growing may move the storage, and adding a batch grows it too, so fill the span before either
// happens.
std::span<Vertex> DrawList::ReserveVertices(std::size_t count) {
  _plan.Vertices.resize(_plan.Vertices.size() + count);
  return std::span(_plan.Vertices).last(count);
}

void DrawList::AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
  _plan.Indices.insert(_plan.Indices.end(), {a, b, c});
}

Instance DrawList::Place(const Matrix4& toWorld, Color tint) const {
  const Vector3 eye = Eye();
  Instance instance{.Tint = tint};
  // Matrices are stored by column, hence the swapped subscripts. Only the last column depends on
  // the eye: a thing at x = 10005 seen from 10000 is stored at 5.
  for (int row = 0; row < 3; ++row)
    instance.Rows[row] = {toWorld[0][row], toWorld[1][row], toWorld[2][row], toWorld[3][row] - eye[row]};
  return instance;
}

void DrawList::Enqueue(const Item& item) {
  if (item.Indices.Count == 0) return;
  // A place that is not a number must not upset the sort.
  Rank rank{item.Queue, 0, std::isnan(_distance) ? 0 : _distance, std::uint32_t(_items.size())};
  if (item.Queue >= RenderQueue::Transparent) {
    // Transparent things blend, so the far ones go first: distances 5 and 20 become -5 and -20.
    // Their look stays 0, so that it cannot override this order.
    rank.Depth = -rank.Depth;
  } else {
    const std::uint64_t parts[] = {std::uint64_t(item.Material->Id()), item.Mesh ? std::uint64_t(item.Mesh->Id()) : 0,
                                   std::uint64_t(item.Level), item.Indices.First, item.Mirrored};
    // Different looks may give the same number. That can only split runs, since `FindRuns`
    // compares the items themselves before it joins them.
    for (const std::uint64_t part : parts) rank.Look = rank.Look * 1000003 + part;
  }
  _ranks.push_back(rank);
  _items.push_back(item);
}

void DrawList::FindRuns() {
  // Brings items of one look side by side, the nearest first. The item's number settles ties, as
  // std::sort does not keep the order of equals.
  std::sort(_ranks.begin(), _ranks.end(), [](const Rank& a, const Rank& b) {
    return std::tie(a.Queue, a.Look, a.Depth, a.Item) < std::tie(b.Queue, b.Look, b.Depth, b.Item);
  });
  const auto lookAlike = [](const Item& a, const Item& b) {
    return a.Material == b.Material && a.Mesh == b.Mesh && a.Level == b.Level && a.Indices.First == b.Indices.First &&
           a.Indices.Count == b.Indices.Count && a.PosedStart == b.PosedStart && a.Mirrored == b.Mirrored;
  };
  _runs.clear();
  // Only neighbours are joined, so transparent things share a call just where nothing else lies
  // between them in depth.
  for (std::uint32_t i = 0; i < _ranks.size(); ++i) {
    if (i > 0 && lookAlike(_items[_ranks[i - 1].Item], _items[_ranks[i].Item]))
      ++_runs.back().Count;
    else
      _runs.push_back({i, 1});
  }
  // Near things first, so that what they hide is never shaded.
  std::sort(_runs.begin(), _runs.end(), [this](Run first, Run second) {
    const Rank &a = _ranks[first.First], &b = _ranks[second.First];
    return std::tie(a.Queue, a.Depth, a.Item) < std::tie(b.Queue, b.Depth, b.Item);
  });
}

void DrawList::Flush() {
  // Leaves `_lastCallIsBatch` alone when nothing was queued; otherwise the flush in `Add` would
  // keep batches from ever joining.
  if (_items.empty()) return;
  FindRuns();
  for (const Run run : _runs) {
    const Item& first = _items[_ranks[run.First].Item];
    // The first instance is noted before the run's instances are appended, and these must follow
    // without a gap.
    AddCall({first.Material, first.Mesh, first.Level, first.Indices, first.PosedStart,
             std::uint32_t(_plan.Instances.size()), run.Count, first.Mirrored});
    for (std::uint32_t i = 0; i < run.Count; ++i) _plan.Instances.push_back(_items[_ranks[run.First + i].Item].Placed);
  }
  _items.clear();
  _ranks.clear();
  _lastCallIsBatch = false;
}

void DrawList::Add(const Batch& batch) {
  if (batch.Indices.empty()) return;
  // Checked before anything is written, so a batch that is refused leaves the plan as it was.
  if (*std::max_element(batch.Indices.begin(), batch.Indices.end()) >= batch.Vertices.size())
    throw ArgumentError("A triangle names a vertex that its batch does not have.");
  Flush();

  const auto firstVertex = std::uint32_t(_plan.Vertices.size()), firstIndex = std::uint32_t(_plan.Indices.size());
  Matrix4 fromEye = batch.ToWorld;
  // Vertices are placed here rather than by an instance, so batches with different matrices can
  // still share a call.
  fromEye[3] -= Vector4(Eye(), 0);
  for (const FlatVertex& vertex : batch.Vertices)
    _plan.Vertices.push_back({.Position = fromEye * Vector4(vertex.Position, 1), .Uv = vertex.Uv, .Tint = vertex.Tint});
  if (batch.Material) NotePlacesWithin(batch.Vertices, std::span(_plan.Vertices).subspan(firstVertex));
  for (const std::uint32_t index : batch.Indices) _plan.Indices.push_back(firstVertex + index);

  const DrawCall call{.Material = batch.Material,
                      .Indices = {firstIndex, std::uint32_t(batch.Indices.size())},
                      .FirstInstance = std::uint32_t(_plan.Instances.size()),
                      .MainTexture = batch.Texture,
                      .Clip = batch.Clip};
  DrawCall* last = _lastCallIsBatch ? &_plan.Calls.back() : nullptr;
  if (last && last->Material == call.Material && last->MainTexture == call.MainTexture && last->Clip == call.Clip) {
    // The new indices follow directly on those of the last call, so a greater count is enough to
    // take them in.
    last->Indices.Count += call.Indices.Count;
    return;
  }
  AddCall(call);
  // The eye is subtracted again in `Place`, which leaves an identity matrix for vertices that are
  // already measured from it.
  _plan.Instances.push_back(Place(MovedTo(Eye()), Colors::White));
  _lastCallIsBatch = true;
}

void DrawList::AddCall(const DrawCall& call) {
  _plan.Calls.push_back(call);
  ++_plan.Passes.back().CallCount;
}

}  // namespace Platform
