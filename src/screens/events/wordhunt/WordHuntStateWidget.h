#pragma once

#include <memory>
#include <optional>
#include <string>

#include "meta/profile/HuntStates.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class RewardItemWidget;
class WordHuntLetterTiles;

/// A hunted word with its collected letters in colour, the time until the next word, and the reward.
class WordHuntStateWidget : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntStateWidget>& type);

  /// The profile's own state, which keeps the profile alive.
  static std::shared_ptr<const WordHuntState> StateOfProfile();
  /// It follows the state from then on: its time, and a new word.
  void SetData(std::shared_ptr<const WordHuntState> state);

 private:
  void HandleStart() override;
  void HandleFrame() override;
  void RefreshTimer();

  /// The word is shown by these two labels, the plain one behind the coloured one, or by tiles.
  Handle<Label> _backgroundWordText;
  Handle<Label> _frontWordText;
  Handle<WordHuntLetterTiles> _letterTiles;
  /// May be missing.
  Handle<Label> _timeLeftText;
  Color _pickedLetterColor{1, .92f, .016f, 1};
  Color _missingLetterColor{0, 0, 1, 1};
  /// May be missing.
  Handle<RewardItemWidget> _currentRewardWidget;
  /// It starts with the profile's word hunt.
  bool _autoFetchState = false;

  std::shared_ptr<const WordHuntState> _state;
  std::optional<std::string> _word;
  TimeSpan _previousTimeLeft = TimeSpan::Min();
};

}  // namespace Tevo::Vaskor
