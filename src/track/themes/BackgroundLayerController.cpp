/*
 * Builds and moves the pieces of one background layer. CreateLayerController picks the subclass by
 * style, Prepare has it place pieces between the limits, and Update turns the runner's advance
 * into a sideways drift. Filled layers keep a row of pieces going round, while single layers keep
 * one piece of each template and show one at a time. Both choose through Select and build through
 * MakePiece, which records the pieces in _objects so that the destructor can destroy them.
 */
#include "track/themes/BackgroundLayerController.h"

#include "platform/console/Console.h"
#include "platform/maths/Random.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Material.h"

namespace Tevo::Vaskor {
namespace {

float WidthOf(const BackgroundLayerObject& piece) { return piece.GetBounds().Size.x; }

float LocalX(const BackgroundLayerObject& piece) { return piece.Owner()->LocalPosition().x; }

void SetLocalX(const BackgroundLayerObject& piece, float x) {
  const Vector3 position = piece.Owner()->LocalPosition();
  piece.Owner()->SetLocalPosition({x, position.y, position.z});
}

void MoveSideways(const BackgroundLayerObject& piece, float distance) {
  SceneObject& object = *piece.Owner();
  object.SetLocalPosition(object.LocalPosition() + object.LocalRotation() * Vector3(distance, 0, 0));
}

class FilledBackgroundLayer : public BackgroundLayerController {
 public:
  using BackgroundLayerController::BackgroundLayerController;

 private:
  void PlacePieces() override {
    for (float x = _limits.x; x < _limits.y;) {
      const BackgroundLayerObject& piece = MakePiece(Select(_config.Templates));
      const float width = WidthOf(piece);
      // Catches a width of zero or less, and one too small to change x, any of which would keep
      // the loop from ending.
      if (!(x + width > x)) return Console::WriteError("The background object {0} has no width", piece.Name());
      // Pieces are centred: from -100 and without an offset, pieces 80 wide stand at -60, 20 and
      // 100, and the last reaches past a limit of 100.
      piece.Owner()->SetLocalPosition(_config.Offset + Vector3(x + width / 2, 0, 0));
      x += width;
    }
  }

  /// A piece that passes the end goes before the next one. All have moved by then, so no gap opens.
  void Drift(float distance) override {
    for (const auto& piece : _objects) MoveSideways(*piece, distance);
    for (std::size_t i = 0; i < _objects.size(); ++i) {
      const BackgroundLayerObject &piece = *_objects[i], &next = *_objects[(i + 1) % _objects.size()];
      // In a row at -60, 20 and 100, a drift of 5 takes the last to 105, past the limit of 100,
      // and it goes to -55 - 80 = -135, before the first. The list is a ring, so its order stays
      // the same while the pieces go round.
      if (LocalX(piece) > _limits.y) SetLocalX(piece, LocalX(next) - (WidthOf(next) + WidthOf(piece)) / 2);
    }
  }
};

class SingleBackgroundLayer : public BackgroundLayerController {
 public:
  using BackgroundLayerController::BackgroundLayerController;

 private:
  void PlacePieces() override {
    for (const auto& pieceTemplate : _config.Templates) {
      SceneObject& object = *MakePiece(pieceTemplate).Owner();
      object.SetLocalPosition(_config.Offset);
      object.SetActive(false);
    }
    ShowNext();
  }

  void Drift(float distance) override {
    MoveSideways(*_visible, distance);
    if (LocalX(*_visible) <= _limits.y) return;
    // Hidden first, as ShowNext may choose the same piece again and must leave it active.
    _visible->Owner()->SetActive(false);
    ShowNext();
    // The chosen piece may still stand where its last pass ended.
    SetLocalX(*_visible, _limits.x);
  }

  void ShowNext() {
    _visible = Select(_objects);
    _visible->Owner()->SetActive(true);
  }

  Handle<BackgroundLayerObject> _visible;
};

}  // namespace

std::unique_ptr<BackgroundLayerController> BackgroundLayerController::CreateLayerController(
    SceneObject* parent, const BackgroundLayer& config, const Material& baseMaterial) {
  if (config.Style == BgLayerStyle::FillRandom || config.Style == BgLayerStyle::FillSequential)
    return std::make_unique<FilledBackgroundLayer>(parent, config, baseMaterial);
  return std::make_unique<SingleBackgroundLayer>(parent, config, baseMaterial);
}

BackgroundLayerController::BackgroundLayerController(SceneObject* parent, const BackgroundLayer& config,
                                                     const Material& baseMaterial)
    : _config(config), _parent(parent), _sharedMaterial(baseMaterial.Copy()) {
  // Tints a copy, so that the base material and the other layers keep their colour.
  _sharedMaterial->SetMainColor(config.Tint);
}

BackgroundLayerController::~BackgroundLayerController() {
  for (const auto& piece : _objects)
    if (piece) Destroy(piece->Owner());
  Destroy(_sharedMaterial);
}

void BackgroundLayerController::Prepare(Vector2 limits) {
  _limits = limits;
  // Placing waits until after construction, since the base constructor could not reach the
  // subclass's PlacePieces.
  if (!_config.Templates.empty()) PlacePieces();
}

void BackgroundLayerController::Update(float delta) {
  // Without pieces, _visible is null and there is nothing to move.
  if (_config.Speed != 0 && !_objects.empty()) Drift(_config.Speed * delta);
}

const Handle<BackgroundLayerObject>& BackgroundLayerController::Select(const Pieces& pieces) {
  const int count = static_cast<int>(pieces.size());
  if (count == 1) return pieces.front();
  if (_config.Style == BgLayerStyle::FillRandom || _config.Style == BgLayerStyle::SingleRandom)
    return pieces[Random::Range(0, count)];
  // As the index starts at -1, three pieces come as 0, 1, 2, 0.
  _objectSelectorIndex = (_objectSelectorIndex + 1) % count;
  return pieces[_objectSelectorIndex];
}

BackgroundLayerObject& BackgroundLayerController::MakePiece(const Handle<BackgroundLayerObject>& pieceTemplate) {
  BackgroundLayerObject& piece = *_objects.emplace_back(Instantiate(pieceTemplate));
  piece.SetMaterial(_sharedMaterial);
  piece.Owner()->SetName(pieceTemplate->Name());
  piece.Owner()->SetParent(_parent);
  return piece;
}

}  // namespace Tevo::Vaskor
