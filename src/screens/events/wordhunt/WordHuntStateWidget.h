#pragma once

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

  /// The word of any hunt, which it shows in capitals, like the letters on the track. The time is always the word
  /// hunt's.
  void SetData(const LetterHuntState& hunt);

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
  /// It shows the profile's word hunt by itself, and each new word.
  bool _autoFetchState = false;

  std::optional<std::string> _word;
  TimeSpan _previousTimeLeft = TimeSpan::Min();
};

}  // namespace Tevo::Vaskor
