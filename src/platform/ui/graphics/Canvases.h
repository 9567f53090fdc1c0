#pragma once

#include "platform/loop/Module.h"
#include "platform/objects/Handle.h"
#include "platform/ui/graphics/DrawState.h"
#include "platform/ui/graphics/GraphicMesh.h"

namespace Platform {

/// A graphic under a point of the screen, and the camera that shows it.
struct InterfaceHit {
  Handle<Platform::Graphic> Graphic;
  Handle<Platform::Camera> Camera;

  explicit operator bool() const { return static_cast<bool>(Graphic); }
};

/// All canvases that are switched on: rebuilds and draws their graphics, and finds what lies under a pointer.
class Canvases : public Module, private BatchSource {
 public:
  /// A graphic as it is found in its canvas.
  struct Entry {
    Handle<Platform::Graphic> Graphic;
    float Alpha;
    bool TakesHits;
    std::optional<Rect> Clip;  ///< In pixels of the screen.
  };

  Canvases();
  ~Canvases() override;

  void Add(Canvas& canvas);
  void Remove(Canvas& canvas);

  /// The frontmost graphic that takes hits.
  InterfaceHit HitAt(Vector2 screenPoint);
  /// Settles layout and rebuilds what is dirty. Done before every drawing.
  void Prepare();
  /// Prepares, and lists the graphics of the screen from back to front. Those drawn into textures are left out.
  std::vector<Entry> ListGraphics();

  void RunPhase(FramePhase phase) override;

 private:
  /// A shown root canvas, and its graphics from back to front.
  struct Layer {
    Handle<Platform::Canvas> Canvas;
    std::vector<Entry> Entries;
  };

  void FitAll();
  /// Lists all that is shown, from back to front, reusing the memory of `layers`.
  void Collect(std::vector<Layer>& layers);
  static void CollectBelow(const SceneObject& object, DrawState state, std::vector<Entry>& entries);
  void RebuildGraphics();

  void CollectBatches(const Camera* camera, BatchSink& sink) override;
  void DrawLayer(const Layer& layer, BatchSink& sink);
  std::span<const FlatVertex> Faded(std::span<const FlatVertex> vertices, float alpha);

  std::vector<Canvas*> _canvases;
  std::vector<Canvas*> _sorted;
  std::vector<Layer> _drawn;
  std::vector<Layer> _touchable;
  std::vector<FlatVertex> _faded;
  bool _isDrawingNext = false;
};

}  // namespace Platform
