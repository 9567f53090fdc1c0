#pragma once

#include "meta/CompoundIds.h"
#include "platform/objects/Component.h"
#include "run/boards/IHoverboardVariationConfig.h"
#include "run/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows a board in the interface, with an overlay while it loads.
class HoverboardRenderImage : public Component {
 public:
  static void Describe(TypeBuilder<HoverboardRenderImage>& type);

  /// The camera that draws the board, and the place before it.
  void SetRenderElements(Camera* camera, SceneObject* modelRoot);
  void ShowBoard(const BoardUpgradeIdentifier& board);
  /// Takes the model back from that place.
  void Cleanup();

  /// The one that is shown or loading.
  const BoardUpgradeIdentifier& CurrentBoard() const { return _currentBoard; }

 private:
  void ReleaseOnDestroy() override { Destroy(_boardModelRoot); }
  void ShowModel();

  Handle<HoverboardSystem> _hoverboardSystem;
  Handle<UI::RenderImage> _renderImage;
  /// Its layer, which the camera draws, becomes the model's.
  Handle<SceneObject> _boardModelRoot;
  Handle<SceneObject> _thinkingOverlay;
  BoardVisualMode _boardVisualMode = BoardVisualMode::Menu;
  Handle<SceneObject> _modelRoot;

  Handle<SceneObject> _currentHoverboardModel;
  BoardUpgradeIdentifier _currentBoard = BoardUpgradeIdentifier::None;
};

}  // namespace Tevo::Vaskor
