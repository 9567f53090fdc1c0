/*
 * Shows one board as a card in a scrolling grid, with a model of its current look. SetData ties
 * the cell to a board, its grid and the board events; UpdateVisuals then asks the grid for a
 * thumbnail config, and HandleThumbnailLoaded builds the model from it. Cells are used again for
 * other boards, so a late answer is checked against the board and look it was asked for.
 * CleanupElement gives back the model and cuts the ties.
 */
#include "screens/menus/crew/boards/BoardGridCell.h"

#include "assets/pooling/PoolManager.h"
#include "controllers/Hub.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "platform/animation/Animator.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RenderImage.h"

namespace Tevo::Vaskor {

void BoardGridCell::Describe(TypeBuilder<BoardGridCell>& type) {
  type.Base<CrewGridCell>();
  type.Field("_boardAnimator", &BoardGridCell::_animator);
  type.Field("_selectedBoardIndicator", &BoardGridCell::_selectedBoardIndicator, UI::Required());
  type.Field("_boardRenderRoot", &BoardGridCell::_boardRenderRoot, UI::Required());
  type.Field("_boardModelRoot", &BoardGridCell::_boardModelRoot, UI::Required());
  type.Field("_boardPoolName", &BoardGridCell::_boardPoolName);
  type.Field("_useTemplatePool", &BoardGridCell::_useTemplatePool);
  type.Operation("OnGridCellSelected", &BoardGridCell::OnGridCellSelected);
}

void BoardGridCell::SetData(std::shared_ptr<AvailableBoard> board, Handle<IBoardGrid> boardGrid, bool isSelectedBoard) {
  // Drops the model and event handlers of the board the cell showed before.
  Disconnect();
  _board = std::move(board);
  _boardGrid = boardGrid;
  if (_renderImage) _boardModelRoot->SetActive(false);
  _selectedBoardIndicator->SetActive(isSelectedBoard);
  _ownedIndicator->SetActive(_board->IsOwned());
  Common::Subscriptions* const my = &_whileInGrid.emplace();
  Hub::Boards().OnSelectedBoardChanged.Add(my, this, &BoardGridCell::HandleSelectedBoardChanged);
  Hub::Boards().OnBoardUpgradeStateChanged.Add(my, this, &BoardGridCell::HandleBoardUpgradeStateChanged);
  Begin(_board->ID(), BreadcrumbNotificationsHelper::BoardNotification(_board->ID()));
}

void BoardGridCell::UpdateVisuals() {
  // The board and its look are captured as they are at the time of the request. If an upgrade is
  // switched while the thumbnail loads, the look no longer matches and the old answer is dropped;
  // the newer request draws the card.
  const auto show = [this, board = _board, look = _board->GetSelectedVariationID()](
                        const Handle<IHoverboardThumbnailVariationConfig>& variation) {
    if (IsRunning() && board == _board && look == board->GetSelectedVariationID()) HandleThumbnailLoaded(variation);
  };
  _boardGrid->LoadThumbnail(*_board, {this, show});
  NotificationNode().CheckForNotifications();
}

void BoardGridCell::HandleThumbnailLoaded(const Handle<IHoverboardThumbnailVariationConfig>& variation) {
  // A failed load leaves the cell without grid and events, so presses on it do nothing until the
  // next SetData.
  if (!variation) return Disconnect();
  _boardModelRoot->SetActive(true);
  SetLoading(false);
  // A switched upgrade brings a second thumbnail while the first model is still standing.
  RemoveModel();
  _displayedBoard = _useTemplatePool ? BoardPool().Spawn(variation->BoardTemplate(), _boardModelRoot)
                                     : Instantiate(variation->BoardTemplate(), _boardModelRoot);
  _displayedBoard->SetLayerOfTree(_boardModelRoot->Layer());
  variation->ConfigureGridTransform(_displayedBoard);
  ShowPicture(_boardRenderRoot);
}

Components::Pooling::SpawnPool& BoardGridCell::BoardPool() {
  // Fetched on first use, so the pool is set only when models are really spawned from it.
  // RemoveModel relies on that.
  if (!_boardSpawnPool) _boardSpawnPool = Components::Pooling::PoolManager::Pools().GetOrCreate(_boardPoolName);
  return *_boardSpawnPool;
}

void BoardGridCell::RemoveModel() {
  // The handle is emptied first, so a second call finds nothing to remove. CleanupElement causes
  // one through Disconnect.
  const Handle<SceneObject> model = std::exchange(_displayedBoard, nullptr);
  if (!model) return;
  // The model goes back the way it came: to the pool when there is one, otherwise it is destroyed.
  if (_boardSpawnPool)
    _boardSpawnPool->Despawn(model);
  else
    Destroy(model);
}

// The page moves the highlight.
void BoardGridCell::HandleSelectedBoardChanged(const std::shared_ptr<AvailableBoard>& selected) {
  // Compared by id, as the event may carry a different record of the same board.
  const bool isOwn = selected && selected->ID() == _board->ID();
  _selectedBoardIndicator->SetActive(isOwn);
  if (isOwn) _ownedIndicator->SetActive(selected->IsOwned());
}

void BoardGridCell::HandleBoardUpgradeStateChanged(const std::shared_ptr<AvailableBoard>& board) {
  if (board->ID() == _board->ID()) UpdateVisuals();
}

void BoardGridCell::OnGridCellSelected() {
  if (_boardGrid) _boardGrid->HandleCellSelected(*this);
}

void BoardGridCell::CleanupElement() {
  CrewGridCell::CleanupElement();
  // The order matters here. The model goes before the grid may unload the assets it was made from,
  // the grid is told while the cell still has its board and grid, and the board goes last because
  // the event handlers read it unchecked.
  RemoveModel();
  if (_boardGrid) _boardGrid->HandleCellCleanedUp(*this);
  Disconnect();
  _board = nullptr;
}

void BoardGridCell::Disconnect() {
  RemoveModel();
  _boardGrid = nullptr;
  _whileInGrid.reset();
}

}  // namespace Tevo::Vaskor
