#pragma once

#include <memory>

#include "track/themes/BackgroundLayer.h"

namespace Tevo::Vaskor {

/// Owns the pieces of one background layer and their tinted material, and lets them drift.
class BackgroundLayerController {
 public:
  static std::unique_ptr<BackgroundLayerController> CreateLayerController(SceneObject* parent,
                                                                          const BackgroundLayer& config,
                                                                          const Material& baseMaterial);

  BackgroundLayerController(SceneObject* parent, const BackgroundLayer& config, const Material& baseMaterial);
  BackgroundLayerController(const BackgroundLayerController&) = delete;
  virtual ~BackgroundLayerController();

  void Prepare(Vector2 limits);
  /// `delta` is how far the runner has moved ahead.
  void Update(float delta);

 protected:
  using Pieces = std::vector<Handle<BackgroundLayerObject>>;

  virtual void PlacePieces() = 0;
  virtual void Drift(float distance) = 0;

  /// One of a list that is not empty: at random or in turn, as the style says.
  const Handle<BackgroundLayerObject>& Select(const Pieces& pieces);
  BackgroundLayerObject& MakePiece(const Handle<BackgroundLayerObject>& pieceTemplate);

  BackgroundLayer _config;
  Vector2 _limits;
  Pieces _objects;

 private:
  Handle<SceneObject> _parent;
  Handle<Material> _sharedMaterial;
  int _objectSelectorIndex = -1;
};

}  // namespace Tevo::Vaskor
