/*
 * Extends the general score row with the tournament's score and a medal. BuildWidget lets the base
 * class fill the row first, then reads the entrant's current score and hands his past bracket to
 * the medal widget.
 */
#include "screens/events/contests/TopRunScoreWidget.h"

#include "account/players/TournamentMetaPlayer.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void TopRunMedalWidget::Describe(TypeBuilder<TopRunMedalWidget>& type) {
  type.Base<Component>();
  type.Field("_medalImage", &TopRunMedalWidget::_medalImage, UI::Required());
  type.Field("_medalSprites", &TopRunMedalWidget::_medalSprites);
}

void TopRunMedalWidget::SetBracket(TopRunBracket bracket) {
  // An empty handle is a valid entry, but a bracket beyond the end of the list makes `at` throw.
  const Handle<Sprite> medal = _medalSprites.at(static_cast<int>(bracket));
  _medalImage->SetSprite(medal);
  // Set both ways, because a recycled row may have hidden its medal for the player before.
  _medalImage->SetEnabled(static_cast<bool>(medal));
}

void TopRunScoreWidget::Describe(TypeBuilder<TopRunScoreWidget>& type) {
  type.Base<ScoreWidget>();
  type.Field("_playerMedal", &TopRunScoreWidget::_playerMedal, UI::Required());
}

void TopRunScoreWidget::BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position) {
  ScoreWidget::BuildWidget(player, position);
  // The player must not be null, and one of another kind makes the cast throw std::bad_cast.
  const auto& entrant = dynamic_cast<const TournamentMetaPlayer&>(*player);
  SetScore(entrant.scores.current);
  _playerMedal->SetBracket(entrant.PastBracket);
}

}  // namespace Tevo::Vaskor
