/*
 * Keeps the enabled canvases, and turns their object trees into flat lists of graphics for drawing
 * and for hits. Collect sorts the shown roots from back to front and walks each tree, passing a
 * DrawState down by value. Prepare fits, lays out, collects into _drawn and rebuilds meshes, and
 * CollectBatches later draws from that list, so it shows the state of the last Prepare. HitAt
 * collects afresh into a list of its own and leaves the drawn one alone.
 */
#include "platform/ui/graphics/Canvases.h"

#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Graphics.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/graphics/ScreenPoints.h"
#include "platform/ui/layout/Layout.h"

namespace Platform {
namespace {

// Compares camera depth first and order second. An overlay counts as infinitely deep, which puts
// it in front of the canvases of cameras with finite depth.
bool LiesBehind(const Canvas* back, const Canvas* front) {
  const auto rank = [](const Canvas* canvas) {
    const Handle<Camera> camera = canvas->WorldCamera();
    return std::pair(camera ? camera->Depth : Infinity, canvas->Order());
  };
  return rank(back) < rank(front);
}

/// Between a canvas's world and the pixels of the screen, where z is left as it is.
struct PixelSpace {
  // The canvas has its origin in the middle of the screen, hence the shift by half the pixel size:
  // on 1080 by 1920 pixels, local (0, 0) becomes (540, 960).
  explicit PixelSpace(const Canvas& canvas) : Scale(canvas.ScaleFactor()) {
    Matrix4 fromCanvas(Scale);
    fromCanvas[3] = Vector4(canvas.PixelSize() / 2.f, 0, 1);
    FromWorld = fromCanvas * canvas.Owner()->WorldToLocal();
    ToWorld = glm::inverse(FromWorld);
  }

  /// Neither turned nor scaled, and so crisp once its origin lies on a whole pixel.
  bool IsUpright(const Matrix4& toPixels) const {
    constexpr float Tolerance = 1e-3f;
    return glm::distance(Vector2(toPixels[0]) / Scale, {1, 0}) + glm::distance(Vector2(toPixels[1]) / Scale, {0, 1}) <
           Tolerance;
  }

  float Scale;
  Matrix4 FromWorld;
  Matrix4 ToWorld;
};

}  // namespace

Canvases::Canvases() { ModuleOf<Graphics>().AddBatchSource(*this); }

Canvases::~Canvases() { ModuleOf<Graphics>().RemoveBatchSource(*this); }

void Canvases::Add(Canvas& canvas) { _canvases.push_back(&canvas); }

void Canvases::Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }

InterfaceHit Canvases::HitAt(Vector2 screenPoint) {
  Collect(_touchable);
  // Both lists run from back to front, so they are walked backwards and the first match is the
  // frontmost.
  for (auto layer = _touchable.rbegin(); layer != _touchable.rend(); ++layer) {
    const Handle<Camera> camera = layer->Canvas->WorldCamera();
    // What a camera draws into a target is not on the screen at this point.
    if (camera && camera->Target) continue;
    for (auto entry = layer->Entries.rbegin(); entry != layer->Entries.rend(); ++entry) {
      if (!entry->TakesHits || (entry->Clip && !entry->Clip->Contains(screenPoint))) continue;
      const std::optional<Vector2> point = ScreenToLocal(*entry->Graphic->Owner(), screenPoint, camera);
      if (point && entry->Graphic->TouchArea().Contains(*point)) return {entry->Graphic, camera};
    }
  }
  return {};
}

// The order matters: layout needs the fitted canvas sizes, and meshes need the rectangles that
// layout settles.
void Canvases::Prepare() {
  FitAll();
  Layout::SettleAll();
  Collect(_drawn);
  do {
    RebuildGraphics();
  } while (ModuleOf<FontLibrary>().Atlas().MakeRoom(Time::FrameNumber()));  // Once it has, all text is drawn anew.
}

std::vector<Canvases::Entry> Canvases::ListGraphics() {
  Prepare();
  std::vector<Entry> entries;
  for (const Layer& layer : _drawn) {
    const Handle<Camera> camera = layer.Canvas->WorldCamera();
    if (!camera || !camera->Target) entries.insert(entries.end(), layer.Entries.begin(), layer.Entries.end());
  }
  return entries;
}

void Canvases::RunPhase(FramePhase phase) {
  // Effects arms the flag and the next Layout phase uses it up, so a Layout phase without Effects
  // before it prepares nothing.
  if (phase == FramePhase::Effects) _isDrawingNext = true;
  if (phase == FramePhase::Layout && std::exchange(_isDrawingNext, false)) {
    Prepare();
  } else if (phase == FramePhase::Pointers || phase == FramePhase::Animation) {
    FitAll();
  }
}

void Canvases::FitAll() {
  for (Canvas* canvas : _canvases) canvas->FitToScreen();
}

void Canvases::Collect(std::vector<Layer>& layers) {
  _sorted.clear();
  for (Canvas* canvas : _canvases) {
    if (!canvas->IsShown() || !canvas->IsRoot()) continue;
    // The upper bound puts a canvas behind its equals in the list, so among equal ranks the one
    // enabled last is in front.
    _sorted.insert(std::upper_bound(_sorted.begin(), _sorted.end(), canvas, LiesBehind), canvas);
  }
  layers.resize(_sorted.size());
  for (size_t i = 0; i < layers.size(); ++i) {
    layers[i].Canvas = _sorted[i];
    layers[i].Entries.clear();
    CollectBelow(*_sorted[i]->Owner(), {.Root = _sorted[i]}, layers[i].Entries);
  }
}

// The state is a copy: what the parts change here reaches the children but not the siblings.
void Canvases::CollectBelow(const SceneObject& object, DrawState state, std::vector<Entry>& entries) {
  state.Shown = nullptr;
  state.Children = object.Children();
  if (const Rectangle* rectangle = Rectangle::Of(&object)) {
    // All parts have their say before the entry is made, so a group or clip also applies to the
    // graphic on its own object, whatever their order. A part may also replace the list of
    // children.
    for (RectanglePart* part : rectangle->Parts()) part->ShapeDrawing(state);
  }
  // Added before the children, which puts a parent behind them.
  if (state.Shown)
    entries.push_back({state.Shown, state.Alpha, state.TakesHits && state.Shown->TakesHits(), state.Clip});
  for (const SceneObject* child : state.Children) {
    if (child->IsActive()) CollectBelow(*child, state, entries);
  }
}

void Canvases::RebuildGraphics() {
  for (const Layer& layer : _drawn) {
    // Handles, as a canvas or graphic may be destroyed between collecting and drawing.
    if (!layer.Canvas) continue;
    const float scale = layer.Canvas->ScaleFactor();
    for (const Entry& entry : layer.Entries) {
      if (Graphic* graphic = entry.Graphic) Console::Guard([&] { graphic->Rebuild(scale); }, graphic);
    }
  }
}

void Canvases::CollectBatches(const Camera* camera, BatchSink& sink) {
  for (const Layer& layer : _drawn) {
    if (layer.Canvas && layer.Canvas->WorldCamera().Get() == camera) DrawLayer(layer, sink);
  }
}

void Canvases::DrawLayer(const Layer& layer, BatchSink& sink) {
  const PixelSpace pixels(*layer.Canvas);
  const Rect screen = Rect::FromMinMax({}, layer.Canvas->PixelSize());
  for (const Entry& entry : layer.Entries) {
    const Graphic* graphic = entry.Graphic;
    if (!graphic || entry.Alpha <= 0 || graphic->Mesh().Indices.empty()) continue;
    Matrix4 toPixels = pixels.FromWorld * graphic->Owner()->LocalToWorld();
    if (pixels.IsUpright(toPixels)) {
      constexpr float Half = 0.51f;  // Exact halves are common; rounding errors must not decide where they go.
      // An origin at 10.5 goes to 11, and so does one that rounding errors left at 10.495.
      const Vector2 origin = glm::floor(Vector2(toPixels[3]) + Half);
      const Rect& bounds = graphic->MeshBounds();
      const Rect covered = Rect::FromMinMax(origin + bounds.Min() * pixels.Scale, origin + bounds.Max() * pixels.Scale);
      // Only upright graphics are skipped when out of sight; for turned or scaled ones these
      // bounds would not hold.
      if (!covered.Overlaps(entry.Clip.value_or(screen))) continue;
      toPixels[3] = Vector4(origin, toPixels[3].z, 1);
    }
    // ToWorld takes the snapped matrix back to the world, so the shift to whole pixels is kept.
    sink.Add({Faded(graphic->Mesh().Vertices, entry.Alpha), graphic->Mesh().Indices, pixels.ToWorld * toPixels,
              graphic->Material(), graphic->DrawnTexture(), entry.Clip});
  }
}

// At full alpha this is the mesh itself; otherwise it is the one shared buffer, which the next
// faded graphic overwrites.
std::span<const FlatVertex> Canvases::Faded(std::span<const FlatVertex> vertices, float alpha) {
  if (alpha >= 1) return vertices;
  _faded.assign(vertices.begin(), vertices.end());
  for (FlatVertex& vertex : _faded) vertex.Tint.a = static_cast<std::uint8_t>(vertex.Tint.a * alpha + 0.5f);
  return _faded;
}

}  // namespace Platform
