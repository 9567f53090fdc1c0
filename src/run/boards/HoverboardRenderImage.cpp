/*
 * Shows the model of one board in a render image. SetRenderElements supplies the camera and the
 * place for the model, ShowBoard asks HoverboardSystem for the look, and the answer creates the
 * model later. The current board is remembered to tell a fresh answer from a stale one.
 */
#include "run/boards/HoverboardRenderImage.h"

#include "meta/GameDataManager.h"
#include "meta/data/BoardData.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Camera.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Vaskor {

void HoverboardRenderImage::Describe(TypeBuilder<HoverboardRenderImage>& type) {
  type.Base<Component>();
  type.Field("_hoverboardSystem", &HoverboardRenderImage::_hoverboardSystem);
  type.Field("_renderImage", &HoverboardRenderImage::_renderImage);
  type.Field("_boardModelRoot", &HoverboardRenderImage::_boardModelRoot);
  type.Field("_thinkingOverlay", &HoverboardRenderImage::_thinkingOverlay);
  type.Field("_boardVisualMode", &HoverboardRenderImage::_boardVisualMode);
  type.Field("_modelRoot", &HoverboardRenderImage::_modelRoot);
}

void HoverboardRenderImage::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  _renderImage->SetCamera(camera);
  _modelRoot = modelRoot;
}

void HoverboardRenderImage::ShowBoard(const BoardUpgradeIdentifier& board) {
  _boardModelRoot->SetParent(_modelRoot, Keep::Local);
  // Asking for the same board again sends no second request.
  if (board == _currentBoard) return ShowModel();

  Destroy(_currentHoverboardModel);
  _currentBoard = board;
  _thinkingOverlay->SetActive(true);
  const auto data = Meta::GameDataManager::Instance().Boards()->GetBoard(board.Board.value_or(""));
  if (!data) return;

  const auto makeModel = [this, board](const Handle<IHoverboardVariationConfig>& config) {
    // After A, then B, the answer for A is dropped. After A, B, A, the first answer for A makes
    // the model and the second finds it there.
    if (board != _currentBoard || _currentHoverboardModel) return;  // Another has been asked for since.
    _thinkingOverlay->SetActive(false);
    _currentHoverboardModel = Instantiate(config->BoardTemplate(), _boardModelRoot);
    _currentHoverboardModel->SetLayerOfTree(_boardModelRoot->Layer());
    ShowModel();
  };
  // The system goes by bundle id, which is why the board's data is looked up first. Without an
  // upgrade the plain variation is shown.
  _hoverboardSystem->RequestBoardVariation<IHoverboardVariationConfig>(
      data->BundleID, IsNullOrEmpty(board.Upgrade) ? Meta::Data::BoardData::PlainVariation : *board.Upgrade,
      _boardVisualMode, {this, makeModel});
}

void HoverboardRenderImage::ShowModel() {
  _renderImage->SetEnabled(true);
  _renderImage->SetTarget(_currentHoverboardModel);
}

// Takes the model's root back under this object, away from a parent that others supplied. Model
// and current board are kept, so the next ShowBoard for that board just shows it again.
void HoverboardRenderImage::Cleanup() {
  _boardModelRoot->SetParent(Owner(), Keep::Local);
  _renderImage->SetEnabled(false);
  _renderImage->SetTarget(nullptr);
}

}  // namespace Tevo::Vaskor
