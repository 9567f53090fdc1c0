/*
 * Runs the page of boards: a grid of cards and the large view of one board. Opening the page lists
 * the boards, follows the controller's events and picks the board to show first. Presses on cards,
 * changes of the selected board and a loaded profile meet in ShowDetails, which names the board at
 * once and fills the view when its configs arrive. Two loading queues serve the cards and the
 * large view; they are set up when the page is enabled and cleaned up when it is disabled.
 */
#include "screens/menus/crew/boards/BoardsPanel.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/crew/CrewStateInfos.h"
#include "screens/menus/crew/boards/BoardDetailsWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

namespace {

std::string ThumbnailKey(const AvailableBoard& board) {
  // The selected variation is part of the key, so a board with an upgrade switched on asks for
  // another thumbnail than the same board without it.
  return BoardUpgradeIdentifier::BuildString(board.Data->BundleID, board.GetSelectedVariationID());
}

}  // namespace

void BoardsPanel::Describe(TypeBuilder<BoardsPanel>& type) {
  type.Base<CrewPage>();
  type.Field("_boardDetails", &BoardsPanel::_boardDetails, UI::Required());
  type.Field("_thumbnailQueue", &BoardsPanel::_thumbnailQueue, UI::Required());
  type.Field("_menuBoardsQueue", &BoardsPanel::_menuBoardsQueue, UI::Required());
}

void BoardsPanel::HandleEnable() {
  CrewPage::HandleEnable();
  BaseBoardsMetaController& boards = Hub::Boards();
  // Building a cell already asks for its thumbnail, so the queues have to be ready before
  // ListBoards.
  _thumbnailQueue->Initialize(this);
  _menuBoardsQueue->Initialize(this);
  ListBoards();
  GameStateManager::Instance().OnProfileLoaded.Add(&*_whileEnabled, this, &BoardsPanel::HandleProfileLoaded);
  boards.OnSelectedBoardChanged.Add(&*_whileEnabled, this, &BoardsPanel::HandleSelectedBoardChanged);
  boards.OnBoardUpgradeStateChanged.Add(&*_whileEnabled, this, &BoardsPanel::HandleBoardUpgradeStateChanged);

  const auto first = std::ranges::find(_availableBoards, ChooseFirstBoard(), &AvailableBoard::ID);
  // Set only after ChooseFirstBoard has read it, so that the board stored in the navigation
  // context counts for the first showing alone.
  _hasBeenShown = true;
  // The chosen id may not be among the listed boards; the details then stay as they are.
  if (first == _availableBoards.end()) return;
  ShowDetails(*first);
  ScrollTo(static_cast<int>(first - _availableBoards.begin()));
}

std::string BoardsPanel::ChooseFirstBoard() const {
  const UI::SharedContext& context = _parentSlice->NavigationContext();
  // On the first showing a board stored in the context wins. After that comes the board a badge
  // points to, if it is available, and last the selected one.
  if (const auto payload = context && !_hasBeenShown ? context->TryGet<BoardsPanelStateInfo>() : nullptr)
    return payload->AutoSelectBoard.Board.value_or("");
  const BaseBoardsMetaController& boards = Hub::Boards();
  const std::string marked = BoardUpgradeIdentifier::FromID(BadgeTarget().value_or("")).Board.value_or("");
  return boards.IsAvailable(marked) ? marked : boards.SelectedBoard();
}

void BoardsPanel::HandleDisable() {
  // ShowDetails makes the view visible again only once configs have arrived, so the next opening
  // does not start with the old board.
  _boardDetails->SetVisible(false);
  CrewPage::HandleDisable();
  CleanUp(*_thumbnailQueue);
  CleanUp(*_menuBoardsQueue);
}

void BoardsPanel::StoreShownItem(UI::NavigationContext& context) const {
  const auto& shown = _boardDetails->CurrentlyDisplayedBoard();
  if (!shown) return;
  const auto payload = std::make_shared<BoardsPanelStateInfo>();
  // Only the id is stored. ChooseFirstBoard of a page opened with this context reads it back.
  payload->AutoSelectBoard = BoardUpgradeIdentifier(shown->ID());
  context.Set(payload);
}

// The details

void BoardsPanel::ShowDetails(const std::shared_ptr<AvailableBoard>& board) {
  // The empty set changes only the record, which from now on tells which board is wanted; the old
  // content stays until the configs arrive.
  _boardDetails->SetData(board, {});
  SelectCellOf(board->ID());
  const auto show = [this, board](const HoverboardMenuVariations& variations) {
    // When board A is pressed and then B, A's late answer finds B as the displayed board and is
    // dropped.
    if (!IsRunning() || _boardDetails->CurrentlyDisplayedBoard() != board) return;
    // The first config is the plain board's, which the details use in place of missing ones.
    if (variations.empty() || !variations.front()) return;
    _boardDetails->SetVisible(true);
    _boardDetails->AssignHoverboardSet(variations);
    RefreshTabBadge();
  };
  _menuBoardsQueue->RequestAsset(board->Data->BundleID, {this, show});
}

void BoardsPanel::HandleSelectedBoardChanged(const std::shared_ptr<AvailableBoard>& board) {
  if (board) ShowDetails(board);
}

void BoardsPanel::HandleBoardUpgradeStateChanged() {
  _boardDetails->RefreshUpgradeState();
  RefreshTabBadge();
}

// The grid

void BoardsPanel::ListBoards() {
  _availableBoards = Hub::Boards().GetAvailableBoards();
  BuildGrid(static_cast<int>(_availableBoards.size()));
}

// The controller has made new records. The old ones would not change when a board is bought.
void BoardsPanel::HandleProfileLoaded() {
  const BaseBoardsMetaController& boards = Hub::Boards();
  ListBoards();
  const auto& shown = _boardDetails->CurrentlyDisplayedBoard();
  // The shown board is kept if it is still available, otherwise the selected one takes over. Its
  // record is a new object, so the details populate again; a null record is ignored by the
  // handler.
  HandleSelectedBoardChanged(
      boards.GetBoard(shown && boards.IsAvailable(shown->ID()) ? shown->ID() : boards.SelectedBoard()));
}

void BoardsPanel::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  auto& cell = static_cast<BoardGridCell&>(element);
  const std::shared_ptr<AvailableBoard>& board = _availableBoards.at(index);
  GiveRenderElements(cell);
  cell.SetData(board, this, board->ID() == Hub::Boards().SelectedBoard());
  // A cell can be built for the displayed board after ShowDetails has run, for instance when it
  // scrolls into view, so it gets its highlight here.
  if (board == _boardDetails->CurrentlyDisplayedBoard()) SelectCell(cell);
  // Comes after SetData, which gives the cell the grid it asks for the thumbnail.
  cell.UpdateVisuals();
}

void BoardsPanel::HandleCellSelected(BoardGridCell& cell) {
  if (cell.IsLoading()) return;
  // The first press on a card only shows its board. A second press on the same card selects the
  // board, provided it is owned.
  if (_selectedCell.Get() != &cell) {
    ShowDetails(cell.Board());
    RefreshTabBadge();
  } else if (cell.Board()->IsOwned()) {
    Hub::Boards().SelectBoard(cell.Board()->ID());
  }
}

void BoardsPanel::HandleCellCleanedUp(BoardGridCell& cell) {
  ForgetCell(cell);
  // The large view still uses this board's assets, although its card has left the grid.
  if (cell.Board() == _boardDetails->CurrentlyDisplayedBoard()) return;
  _thumbnailQueue->UnloadAsset(ThumbnailKey(*cell.Board()));
  _menuBoardsQueue->UnloadAsset(cell.Board()->Data->BundleID);
}

void BoardsPanel::LoadThumbnail(const AvailableBoard& board,
                                Action<Handle<IHoverboardThumbnailVariationConfig>> onLoaded) {
  _thumbnailQueue->RequestAsset(ThumbnailKey(board), Paced(std::move(onLoaded)));
}

}  // namespace Tevo::Vaskor
