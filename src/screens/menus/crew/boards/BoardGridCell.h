#pragma once

#include <memory>

#include "assets/pooling/SpawnPool.h"
#include "meta/owned/AvailableBoard.h"
#include "platform/events/Action.h"
#include "run/boards/IHoverboardVariationConfig.h"
#include "screens/menus/crew/CrewGridCell.h"

namespace Tevo::Vaskor {

class BoardGridCell;

/// What a board's cell asks of its owner.
class IBoardGrid {
 public:
  virtual ~IBoardGrid() = default;
  virtual void HandleCellSelected(BoardGridCell& cell) = 0;
  virtual void HandleCellCleanedUp(BoardGridCell& cell) = 0;
  /// Answers with a missing config when the load fails.
  virtual void LoadThumbnail(const AvailableBoard& board,
                             Action<Handle<IHoverboardThumbnailVariationConfig>> onLoaded) = 0;
};

/// The card of one board, with the upgrades that are switched on.
class BoardGridCell : public CrewGridCell {
 public:
  static void Describe(TypeBuilder<BoardGridCell>& type);

  const std::shared_ptr<AvailableBoard>& Board() const { return _board; }

  void SetData(std::shared_ptr<AvailableBoard> board, Handle<IBoardGrid> boardGrid, bool isSelectedBoard);
  /// Asks for the thumbnail.
  void UpdateVisuals();
  void OnGridCellSelected();
  void CleanupElement() override;

 private:
  SceneObject* RenderRoot() const override { return _boardRenderRoot; }
  void Disconnect() override;

  void HandleThumbnailLoaded(const Handle<IHoverboardThumbnailVariationConfig>& variation);
  void HandleSelectedBoardChanged(const std::shared_ptr<AvailableBoard>& selected);
  void HandleBoardUpgradeStateChanged(const std::shared_ptr<AvailableBoard>& board);
  Components::Pooling::SpawnPool& BoardPool();
  void RemoveModel();

  Handle<SceneObject> _selectedBoardIndicator;
  Handle<SceneObject> _boardRenderRoot;
  /// The parent of the model.
  Handle<SceneObject> _boardModelRoot;
  std::string _boardPoolName = "Boards";
  /// Pools know a template by its name, so this is only for models whose names differ from board to board.
  bool _useTemplatePool = false;

  Handle<SceneObject> _displayedBoard;
  Handle<Components::Pooling::SpawnPool> _boardSpawnPool;
  Handle<IBoardGrid> _boardGrid;
  std::shared_ptr<AvailableBoard> _board;
};

}  // namespace Tevo::Vaskor
