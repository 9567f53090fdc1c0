#pragma once

#include <vector>

#include "run/boards/HoverboardLoadingQueues.h"
#include "screens/menus/crew/CrewPage.h"
#include "screens/menus/crew/boards/BoardGridCell.h"

namespace Tevo::Vaskor {

class BoardDetailsWidget;

/// A board of the catalogue with products, by their ids.
struct BoardAndProductSet {
  std::shared_ptr<Meta::Data::BoardData> Board;
  Dictionary<std::string, std::shared_ptr<Meta::Data::ProductData>> Products;
};

/// The page of all boards that the player has or can get. It opens on the one to which its tab's badge points, else on
/// the selected one; the first time, a payload goes before both.
class BoardsPanel : public CrewPage, public IBoardGrid {
 public:
  static void Describe(TypeBuilder<BoardsPanel>& type);

  void HandleCellSelected(BoardGridCell& cell) override;
  void HandleCellCleanedUp(BoardGridCell& cell) override;
  void LoadThumbnail(const AvailableBoard& board,
                     Action<Handle<IHoverboardThumbnailVariationConfig>> onLoaded) override;

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void StoreShownItem(UI::NavigationContext& context) const override;
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

  void ListBoards();
  void HandleProfileLoaded();
  void HandleSelectedBoardChanged(const std::shared_ptr<AvailableBoard>& board);
  void HandleBoardUpgradeStateChanged();
  std::string ChooseFirstBoard() const;
  /// The details change when the variations have loaded.
  void ShowDetails(const std::shared_ptr<AvailableBoard>& board);

  Handle<BoardDetailsWidget> _boardDetails;
  Handle<HoverboardThumbnailLoadingQueue> _thumbnailQueue;
  Handle<HoverboardMenuLoadingQueue> _menuBoardsQueue;

  std::vector<std::shared_ptr<AvailableBoard>> _availableBoards;
};

}  // namespace Tevo::Vaskor
