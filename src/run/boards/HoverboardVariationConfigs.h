/*
 * Declares the config assets that a load delivers, one class for each mode over a shared base. The
 * base answers for power types and model; each derived class adds what its mode's interface asks
 * for. They own copies of lists, visuals and grid values, while models and animations remain
 * handles to other assets.
 */
#pragma once

#include "run/boards/HoverboardVariation.h"

// The assets that a board's bundle is asked for: one for each variation and visual mode.
namespace Tevo::Vaskor {

// The interface is a virtual base, so that a derived config which also takes a mode's interface
// can have the getters here answer for both.
class BaseHoverboardVariationConfig : public Asset, public virtual IHoverboardVariationConfig {
 public:
  static void Describe(TypeBuilder<BaseHoverboardVariationConfig>& type);

  const std::vector<HoverboardPowerType>& PowerTypes() const override { return _powerTypes; }
  SceneObject* BoardTemplate() const override { return _template; }
  // Overrides have to call this, or the power types are not taken over. It does not set the model.
  virtual void ImportContent(const HoverboardVariation& variation) { _powerTypes = variation.PowerTypes(); }

 protected:
  // Open to derived classes, because each import chooses its own model.
  Handle<SceneObject> _template;

 private:
  // Private, yet it runs the import of the derived class, as ImportContent is virtual.
  void HandleLoad() override;

  std::vector<HoverboardPowerType> _powerTypes;
  /// When it is set, the config fills itself from it as it loads.
  Handle<HoverboardVariation> _variation;
};

class HoverboardRunVariationConfig : public BaseHoverboardVariationConfig, public IHoverboardRunVariationConfig {
 public:
  static void Describe(TypeBuilder<HoverboardRunVariationConfig>& type);

  void ImportContent(const HoverboardVariation& variation) override;
  HoverboardAnimationData* AnimationData() const override { return _animationData; }
  const std::vector<std::string>& CustomPowerEffectIds() const override { return _customPowerEffectIds; }

 private:
  std::vector<std::string> _customPowerEffectIds;
  Handle<HoverboardAnimationData> _animationData;
};

class HoverboardMenuVariationConfig : public BaseHoverboardVariationConfig, public IHoverboardMenuVariationConfig {
 public:
  static void Describe(TypeBuilder<HoverboardMenuVariationConfig>& type);

  /// Leaves the description label's switch as it is.
  void ImportContent(const HoverboardVariation& variation) override;
  const std::string& CustomPowerName() const override { return _customPowerName; }
  bool ShowDescriptionLabel() const override { return _showDescriptionLabel; }
  // Gives null while the switch is off, so callers have to check; otherwise it points into this
  // config and lives no longer than it.
  const HoverboardPowerUIVisuals* CustomPowerUIVisuals() const override {
    return _useCustomUIVisuals ? &_customUIVisuals : nullptr;
  }
  const HoverboardAnimationState& MenuIntroAnimations() const override { return _menuIntroAnimations; }
  const HoverboardAnimationState& MenuIdleAnimations() const override { return _menuIdleAnimations; }
  const HoverboardAnimationState& MenuUnlockAnimations() const override { return _menuUnlockAnimations; }

 private:
  std::string _customPowerName;
  // Comes from the config's own data, as a variation has no such field to import.
  bool _showDescriptionLabel = false;
  bool _useCustomUIVisuals = false;
  HoverboardPowerUIVisuals _customUIVisuals;
  HoverboardAnimationState _menuIntroAnimations;
  HoverboardAnimationState _menuIdleAnimations;
  HoverboardAnimationState _menuUnlockAnimations;
};

class HoverboardThumbnailVariationConfig : public BaseHoverboardVariationConfig,
                                           public IHoverboardThumbnailVariationConfig {
 public:
  static void Describe(TypeBuilder<HoverboardThumbnailVariationConfig>& type);

  /// A variation without a thumbnail of its own shows its menu model.
  void ImportContent(const HoverboardVariation& variation) override;
  void ConfigureGridTransform(SceneObject* transform) const override;

 private:
  // Full size unless the loaded data or an import says otherwise.
  Vector3 _gridScale{1, 1, 1};
  Vector3 _gridPosition;
  Vector3 _gridRotation;
};

}  // namespace Tevo::Vaskor
