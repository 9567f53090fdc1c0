#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "platform/objects/Asset.h"
#include "visuals/model/CharacterOutfitVisuals.h"

namespace Tevo::Vaskor {

class CharacterConfig;
struct CharacterOutfit;

/// An outfit as it is worn in a run, and the base of the configs of the other visual modes.
class OutfitBaseConfig : public Asset, public virtual ICharacterOutfitConfig {
 public:
  static void Describe(TypeBuilder<OutfitBaseConfig>& type);

  void ApplyToCharacter(ICharacterGraphics& graphics, bool useOutfitAnimator) override;
  virtual void ImportContent(const CharacterOutfit& outfit);

 protected:
  CharacterOutfitVisuals _visuals;
  Handle<CharacterEyesConfig> _eyeConfig;

 private:
  /// Is loaded along with this config, and then imports its outfit into it. Without one the fields stay as authored.
  Handle<CharacterConfig> _source;
};

/// An outfit that idles on a screen of its own, with its props.
class OutfitIdleConfig : public OutfitBaseConfig, public ICharacterOutfitIdleConfig {
 public:
  static void Describe(TypeBuilder<OutfitIdleConfig>& type);

  void ApplyToCharacter(ICharacterGraphics& graphics, bool useOutfitAnimator) override;
  void ImportContent(const CharacterOutfit& outfit) override;
  Color IconForeground() const override { return _iconForeground; }
  Color IconBackground() const override { return _iconBackground; }

  const Handle<AnimatorController>& IdleAnimator() const { return _idleAnimator; }
  void SetIdleAnimator(Handle<AnimatorController> controller) { _idleAnimator = controller; }

 private:
  int _animatorIndexParameter = 0;
  Handle<AnimatorController> _idleAnimator;
  Handle<SceneObject> _props;
  Color _iconForeground{0, 0, 0, 1};
  Color _iconBackground{0, 0, 0, 1};
};

/// An outfit in menus and thumbnails.
class OutfitMenuConfig : public OutfitBaseConfig, public ICharacterOutfitMenuConfig {
 public:
  static void Describe(TypeBuilder<OutfitMenuConfig>& type);

  /// Without `useOutfitAnimator` the controller and the outfit index stay as they are.
  void ApplyToCharacter(ICharacterGraphics& graphics, bool useOutfitAnimator) override;
  void ImportContent(const CharacterOutfit& outfit) override;
  std::string HighscoreAnimationOverrideTrigger() const override { return _highscoreAnimationOverrideTrigger; }

  const Handle<AnimatorController>& PoseAnimator() const { return _poseAnimator; }
  void SetPoseAnimator(Handle<AnimatorController> controller) { _poseAnimator = controller; }

 private:
  int _animatorIndexParameter = 0;
  Handle<AnimatorController> _poseAnimator;
  Handle<SceneObject> _props;
  bool _customizePoseVisuals = false;
  CharacterOutfitVisuals _visualsForPoseAnimator;
  std::string _highscoreAnimationOverrideTrigger;
};

}  // namespace Tevo::Vaskor
