#pragma once

#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// The home screen's way to the season, with the tokens that the player has and those that the next reward asks for.
/// Without a season it leads to the word hunt.
class SeasonHuntTile : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntTile>& type);

  /// The season has ended while the tile was shown.
  Event<> OnSeasonChanged;

 private:
  void HandleEnable() override { _checkedAt = {}; }
  void HandleFrame() override;
  void Refresh();
  void Open();

  Handle<SceneObject> _progressGroup;
  Handle<Label> _progressText;
  Handle<UI::ViewConfig> _seasonHuntView;
  Handle<UI::ViewConfig> _wordHuntView;

  DateTime _checkedAt;
};

}  // namespace Tevo::Vaskor
