#pragma once

#include "platform/maths/Color.h"
#include "platform/rendering/fwd.h"
#include "run/boards/Hoverboard.h"

// What the three looks of a board's variation offer to those who show or ride it.
namespace Tevo::Vaskor {

/// Its names are part of the names of the assets in a board's bundle.
enum class BoardVisualMode { Run = 0, Menu = 1, Thumbnail = 2 };

/// How the menus show a board's power.
struct HoverboardPowerUIVisuals {
  static void Describe(TypeBuilder<HoverboardPowerUIVisuals>& type);

  HoverboardPowerType PowerType = HoverboardPowerType::None;
  Handle<Sprite> Icon;
  Color BackgroundIconColor;
  Color ForegroundIconColor;
};

class IHoverboardVariationConfig {
 public:
  virtual ~IHoverboardVariationConfig() = default;
  virtual const std::vector<HoverboardPowerType>& PowerTypes() const = 0;
  virtual SceneObject* BoardTemplate() const = 0;
};

class IHoverboardRunVariationConfig : public virtual IHoverboardVariationConfig {
 public:
  /// May be null.
  virtual HoverboardAnimationData* AnimationData() const = 0;
  virtual const std::vector<std::string>& CustomPowerEffectIds() const = 0;
};

class IHoverboardMenuVariationConfig : public virtual IHoverboardVariationConfig {
 public:
  /// The key of the text that names the power, or empty. With "Effect" after it, it says what the power does.
  virtual const std::string& CustomPowerName() const = 0;
  virtual bool ShowDescriptionLabel() const = 0;
  /// Null where the power's default visuals apply.
  virtual const HoverboardPowerUIVisuals* CustomPowerUIVisuals() const = 0;
  virtual const HoverboardAnimationState& MenuIntroAnimations() const = 0;
  virtual const HoverboardAnimationState& MenuIdleAnimations() const = 0;
  virtual const HoverboardAnimationState& MenuUnlockAnimations() const = 0;
};

class IHoverboardThumbnailVariationConfig : public virtual IHoverboardVariationConfig {
 public:
  /// Places the model in its cell of the grid.
  virtual void ConfigureGridTransform(SceneObject* transform) const = 0;
};

/// An empty board for null.
Hoverboard BuildHoverboardForRun(const IHoverboardRunVariationConfig* config);

}  // namespace Tevo::Vaskor
