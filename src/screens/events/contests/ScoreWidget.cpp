/*
 * Builds the part of a row that the contest lists share: colours, name and picture. BuildWidget
 * clears what the row showed before and asks the player for name and picture, whose answers may
 * come when the row already shows someone else. Each answer is therefore checked against
 * _metaPlayer, the player now shown. The score is not set here but left to SetScore.
 */
#include "screens/events/contests/ScoreWidget.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/hud/PlayerPortraits.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void ScoreWidget::Describe(TypeBuilder<ScoreWidget>& type) {
  type.Base<UIRecycleScrollingElement>();
  type.Field("_meColor", &ScoreWidget::_meColor);
  type.Field("_meTextColor", &ScoreWidget::_meTextColor);
  type.Field("_defaultTextColor", &ScoreWidget::_defaultTextColor);
  type.Field("_alternatingColors", &ScoreWidget::_alternatingColors);
  type.Field("_backgroundImage", &ScoreWidget::_backgroundImage, UI::Required());
  type.Field("_playerImage", &ScoreWidget::_playerImage, UI::Required());
  type.Field("_defaultPlayerImage", &ScoreWidget::_defaultPlayerImage, UI::Required());
  type.Field("_portraits", &ScoreWidget::_portraits, UI::Required());
  type.Field("_playerImageFrame", &ScoreWidget::_playerImageFrame, UI::Required());
  type.Field("_playerNameText", &ScoreWidget::_playerNameText, UI::Required());
  type.Field("_playerScoreText", &ScoreWidget::_playerScoreText, UI::Required());
}

void ScoreWidget::BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position) {
  _metaPlayer = player;
  // Colours repeat down the list: with two of them, position 3 gets index 1. The test for an empty
  // list also avoids a modulo by zero.
  const Color background =
      _alternatingColors.empty() ? Colors::White : _alternatingColors[position % _alternatingColors.size()];
  SetBackgroundColor(player->IsMe ? _meColor : background);
  SetTextColor(player->IsMe ? _meTextColor : _defaultTextColor);

  const std::weak_ptr<Vaskor::MetaPlayer> asked = player;
  // A weak pointer lets a pending answer refer to the player without keeping it alive. If the
  // player is gone, lock() gives null, which cannot equal a _metaPlayer that is set.
  const auto isStillShown = [this, asked] { return _metaPlayer && _metaPlayer == asked.lock(); };
  _playerNameText->SetText("");
  const auto showName = [this, isStillShown](const std::string& name) {
    if (!isStillShown()) return;
    _playerNameText->SetText(name.empty() ? Localization::Instance().GetString("ui.toprun.nameless") : name);
    // The portrait is chosen by the name as received, even when it is empty, and not by the
    // substitute text.
    _defaultPlayerImage->SetSprite(_portraits->PortraitOf(*_metaPlayer, name));
  };
  player->GetName({this, showName});
  // The default image stands in until a picture arrives, and stays if the answer is null.
  ShowPicture(nullptr);
  const auto showPicture = [this, isStillShown](const Handle<Texture>& picture) {
    if (isStillShown() && picture) ShowPicture(picture);
  };
  player->GetProfileImage(ProfileImageSize::Small, {this, showPicture});
}

void ScoreWidget::ShowPicture(Handle<Texture> picture) {
  _playerImage->SetTexture(picture);
  _playerImage->SetEnabled(static_cast<bool>(picture));
  _defaultPlayerImage->Owner()->SetActive(!picture);
}

void ScoreWidget::SetBackgroundColor(Color color) {
  _backgroundImage->SetColor(color);
  _playerImageFrame->SetColor(color);
}

void ScoreWidget::SetTextColor(Color color) {
  _playerNameText->SetColor(color);
  _playerScoreText->SetColor(color);
}

void ScoreWidget::SetScore(std::int64_t score) { _playerScoreText->SetText(std::to_string(score)); }

}  // namespace Tevo::Vaskor
