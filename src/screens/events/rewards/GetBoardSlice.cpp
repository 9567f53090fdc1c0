/*
 * Presents a new board, or a new power of a board, together with a character. SetData writes the
 * texts and requests the variations; HandleVariationLoaded then brings up the character with the
 * board, and for an upgrade ShowPowerName puts the power's name in place of the board's. Meanwhile
 * UpdateSlice steps through the target angles by the _timer that FigureRewardSlice counts.
 */
#include "screens/events/rewards/GetBoardSlice.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "core/variables/Variables.h"
#include "platform/console/Console.h"
#include "platform/maths/Rotation.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/boards/HoverboardSystem.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void GetBoardSlice::Describe(TypeBuilder<GetBoardSlice>& type) {
  type.Base<FigureRewardSlice>();
  type.Field("_titleLabel", &GetBoardSlice::_titleLabel, UI::Required());
  type.Field("_boardNameLabel", &GetBoardSlice::_boardNameLabel, UI::Required());
  type.Field("_rotatingTransform", &GetBoardSlice::_rotatingTransform, UI::Required());
  type.Field("_rotationVariable", &GetBoardSlice::_rotationVariable, UI::Required());
  type.Field("_targetAngles", &GetBoardSlice::_targetAngles);
  type.Field("_switchRotationTime", &GetBoardSlice::_switchRotationTime);
  type.Field("_hoverboardSystem", &GetBoardSlice::_hoverboardSystem, UI::Required());
}

void GetBoardSlice::SetData(const RewardSliceStateInfo& stateInfo) {
  constexpr const char* Plain = Meta::Data::BoardData::PlainVariation;
  const BoardUpgradeIdentifier id = stateInfo.RewardData.GetBoardUpgradeId();
  const BaseBoardsMetaController& boards = Hub::Boards();
  const auto board = boards.BoardDataCollection().GetBoard(id.Board.value_or(""));
  if (!board) return Console::WriteError("The reward {0} names no board.", stateInfo.RewardData.ID);

  // The model shows the variation selected for this board, or the plain one when the controller
  // returns no board. This holds for an upgrade as well, whose own variation is requested below
  // only for its name.
  const auto listed = boards.GetBoard(board->ID);
  _hoverboardSystem->RequestBoardVariation<IHoverboardMenuVariationConfig>(
      board->BundleID, listed ? listed->GetSelectedVariationID() : Plain, BoardVisualMode::Menu,
      {this, &GetBoardSlice::HandleVariationLoaded});

  // A missing, empty or plain upgrade means the board itself; a different value means a power and
  // changes the title.
  const bool isUpgrade = !IsNullOrEmpty(id.Upgrade) && *id.Upgrade != Plain;
  _titleLabel->SetText(Localization::Instance().GetString(isUpgrade ? "ui.rewards.newPower" : "ui.boards.youUnlocked"));
  // Written for an upgrade too, as the name to fall back on. It has to come before the request
  // below, or it could overwrite a power name from a callback that ran at once.
  _boardNameLabel->SetText(LocalizationHelper::GetBoardName(board->ID));
  if (isUpgrade)
    _hoverboardSystem->RequestBoardVariation<IHoverboardMenuVariationConfig>(
        board->BundleID, *id.Upgrade, BoardVisualMode::Menu, {this, &GetBoardSlice::ShowPowerName});
}

void GetBoardSlice::HandleVariationLoaded(const Handle<IHoverboardMenuVariationConfig>& variation) {
  // The model then stays hidden, as PrepareShow left it, while the title and the name still show.
  if (!variation || !_charactersSystem->SelectedMenuOutfit()) return;
  _characterModel->Owner()->SetActive(true);
  _characterModel->ShowOutfitDefault(_charactersSystem->SelectedMenuOutfit(), false);
  _characterModel->PrepareForHoverboardPreview();
  _characterModel->ShowHoverboard(variation->BoardTemplate());
  _characterModel->PlayHoverboardUnlockAnimation(variation->MenuUnlockAnimations(), variation->MenuIdleAnimations());
}

// A custom name wins and is used as a localization key; next comes the first power type, so types
// A and B give the name of A. With neither, the board's name from SetData stays.
void GetBoardSlice::ShowPowerName(const Handle<IHoverboardMenuVariationConfig>& upgrade) {
  if (!upgrade) return;
  if (!upgrade->CustomPowerName().empty())
    _boardNameLabel->SetText(Localization::Instance().GetString(upgrade->CustomPowerName()));
  else if (!upgrade->PowerTypes().empty())
    _boardNameLabel->SetText(LocalizationHelper::GetBoardPowerName(upgrade->PowerTypes().front()));
}

void GetBoardSlice::UpdateSlice() {
  FigureRewardSlice::UpdateSlice();
  TurnToCurrentAngle();
}

void GetBoardSlice::TurnToCurrentAngle() {
  // An empty list would mean a modulo by zero below, and a time of zero a division by zero, so
  // either one leaves the rotation alone.
  if (_targetAngles.empty() || _switchRotationTime <= 0) return;
  // Each entry holds for _switchRotationTime seconds, then the list starts over. With three
  // entries of 2 seconds, a _timer of 7.5 gives 3.75, cut to 3, and 3 % 3 is 0: the first entry
  // again.
  const Vector3 angles = _targetAngles[static_cast<std::size_t>(_timer / _switchRotationTime) % _targetAngles.size()];
  // The variable and the transform get the same angles in the same update, so whatever reads the
  // variable agrees with the rotation.
  _rotationVariable->SetValue(angles);
  _rotatingTransform->SetLocalRotation(FromEuler(angles.x, angles.y, angles.z));
}

}  // namespace Tevo::Vaskor
