/*
 * Turns a board id into a model in the scene: the id is looked up in the game data, the board
 * system is asked for the menu variation, and its callback swaps the model.
 */
#include "screens/common/figures/MenuHoverboardContainer.h"

#include "meta/GameDataManager.h"
#include "meta/data/BoardData.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardSystem.h"

namespace Tevo::Vaskor {

void MenuHoverboardContainer::Describe(TypeBuilder<MenuHoverboardContainer>& type) {
  type.Base<Component>();
  type.Field("_modelRoot", &MenuHoverboardContainer::_modelRoot);
  type.Field("_hoverboardSystem", &MenuHoverboardContainer::_hoverboardSystem);
}

void MenuHoverboardContainer::ShowHoverboard(const std::string& boardId, const std::string& upgradeId) {
  const auto board = Meta::GameDataManager::Instance().Boards()->GetBoard(boardId);
  if (!board) return HandleHoverboardSetFailed(boardId);
  // The board's bundle, not its id, names what is requested. The model on show stays until the
  // callback replaces it.
  _hoverboardSystem->RequestBoardVariation<IHoverboardVariationConfig>(
      board->BundleID, upgradeId.empty() ? "default" : upgradeId, BoardVisualMode::Menu,
      {this, &MenuHoverboardContainer::HandleHoverboardLoaded});
}

void MenuHoverboardContainer::HandleHoverboardSetFailed(const std::string& boardId) const {
  Console::WriteInfo("Failed to load hoverboard with id {0}", boardId);
}

void MenuHoverboardContainer::HandleHoverboardLoaded(const Handle<IHoverboardVariationConfig>& variation) {
  Destroy(_model);
  _model = Instantiate(variation->BoardTemplate(), _modelRoot);
  // The layer comes from the owner's parent, or from the owner itself when it has none.
  _model->SetLayerOfTree((Owner()->Parent() ? Owner()->Parent() : Owner())->Layer());
}

}  // namespace Tevo::Vaskor
