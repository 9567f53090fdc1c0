#pragma once

#include "account/players/MetaPlayer.h"
#include "platform/maths/Color.h"
#include "platform/ui/graphics/Image.h"
#include "run/fwd.h"
#include "ui/fwd.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Vaskor {

/// A player's row in a ranking. Name and picture may arrive later, when the row already shows somebody else.
class ScoreWidget : public UI::UIRecycleScrollingElement {
 public:
  static void Describe(TypeBuilder<ScoreWidget>& type);

  /// Null while it is in no list.
  const std::shared_ptr<Vaskor::MetaPlayer>& MetaPlayer() const { return _metaPlayer; }

  /// Each kind of row takes its own kind of player. `position` counts from 0.
  virtual void BuildWidget(const std::shared_ptr<Vaskor::MetaPlayer>& player, int position);
  void CleanupElement() override { _metaPlayer = nullptr; }

 protected:
  virtual void SetBackgroundColor(Color color);
  virtual void SetTextColor(Color color);
  void SetScore(std::int64_t score);

 private:
  void ShowPicture(Handle<Texture> picture);

  Color _meColor = Colors::White, _meTextColor = Colors::White, _defaultTextColor = Colors::White;
  std::vector<Color> _alternatingColors;
  Handle<Image> _backgroundImage;
  Handle<TextureImage> _playerImage;
  Handle<Image> _defaultPlayerImage;
  Handle<PlayerPortraits> _portraits;
  /// Covers the corners of the square picture, in the row's colour.
  Handle<Image> _playerImageFrame;
  Handle<Label> _playerNameText, _playerScoreText;

  std::shared_ptr<Vaskor::MetaPlayer> _metaPlayer;
};

}  // namespace Tevo::Vaskor
