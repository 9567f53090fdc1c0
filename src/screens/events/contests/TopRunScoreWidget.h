#pragma once

#include "meta/TopRunBracket.h"
#include "screens/events/contests/ScoreWidget.h"

namespace Tevo::Vaskor {

class TopRunMedalWidget : public Component {
 public:
  static void Describe(TypeBuilder<TopRunMedalWidget>& type);

  /// A bracket without a sprite hides it.
  void SetBracket(TopRunBracket bracket);

 private:
  Handle<Image> _medalImage;
  /// One for each bracket.
  std::vector<Handle<Sprite>> _medalSprites;
};

/// The row of a `TournamentMetaPlayer`: this week's score, and last week's medal.
class TopRunScoreWidget : public ScoreWidget {
 public:
  static void Describe(TypeBuilder<TopRunScoreWidget>& type);

  void BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position) override;

 private:
  Handle<TopRunMedalWidget> _playerMedal;
};

}  // namespace Tevo::Vaskor
