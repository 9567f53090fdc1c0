#pragma once

#include <string>

#include "offers/rewards/RewardStateInfos.h"
#include "platform/maths/Color.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Says which collected name has earned a box.
class CharacterEventRewardInfoWidget : public Component {
 public:
  static constexpr const char* NameCompletedKey = "ui.rewardDetails.nameCompleted";
  static void Describe(TypeBuilder<CharacterEventRewardInfoWidget>& type);

  /// Null changes nothing.
  void Populate(const CharacterHuntRewardStateInfo* state);

 private:
  /// For a name that is no longer known.
  Handle<SceneObject> _fallbackTitle;
  Handle<Label> _formattedIndexText;
  std::string _indexFormat = "#{0}";
  Color _rewardIndexColor{1, 1, 1, 1};
  Handle<Label> _nameText;
};

}  // namespace Tevo::Vaskor
