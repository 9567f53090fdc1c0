#pragma once

#include <optional>
#include <string>

#include "meta/data/RewardItemData.h"
#include "offers/fwd.h"
#include "screens/common/banners/Dropdown.h"

namespace Tevo::Vaskor {

struct Achievement;
struct ActiveMission;
class RewardItemWidget;
struct LetterHuntState;
class WordHuntStateWidget;

class MissionCompleteDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<MissionCompleteDropdown>& type);

  void Initialize(const ActiveMission& mission);

 private:
  Handle<Label> _descriptionText;
};

class MissionSetCompleteDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<MissionSetCompleteDropdown>& type);

  /// A set of the story has no reward: it raises the multiplier.
  void Initialize(const std::optional<Meta::Data::RewardItemData>& reward);

 private:
  Handle<SceneObject> _storyReward, _repeatableReward;
  Handle<RewardItemWidget> _rewardItem;
};

/// The goal of an achievement's tier is reached.
class AchievementCompleteDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<AchievementCompleteDropdown>& type);

  void Initialize(const Achievement& achievement);

 private:
  Handle<Label> _headerText, _descriptionText;
  Handle<Image> _tierImage;
  Handle<UIItemVisualsSystem> _uiItemVisualsSystem;
};

/// A letter of a word or of a character's name has been found.
class WordHuntProgressDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<WordHuntProgressDropdown>& type);

  void Initialize(const LetterHuntState& hunt);

 private:
  Handle<WordHuntStateWidget> _stateWidget;
};

/// What a hunt has earned.
class RewardDropdown : public Dropdown {
 public:
  static void Describe(TypeBuilder<RewardDropdown>& type);

  /// With an empty message, the template's own stays.
  void Initialize(const std::optional<Meta::Data::RewardItemData>& reward, const std::string& message);

 private:
  Handle<RewardItemWidget> _rewardItem;
  bool _showReward = true;
  Handle<Label> _message;
};

}  // namespace Tevo::Vaskor
