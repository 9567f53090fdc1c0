#pragma once

#include <string>

#include "platform/maths/Color.h"

// What the assets in a character's bundle offer. The characters' visuals implement them, and do not list
// them in Describe: the registry knows no virtual bases.
namespace Tevo::Vaskor {

class ICharacterGraphics;

/// Its names are part of the names of the assets.
enum class OutfitVisualMode { Run, Menu, Idle, Thumbnail };

class ICharacterOutfitConfig {
 public:
  virtual ~ICharacterOutfitConfig() = default;
  virtual void ApplyToCharacter(ICharacterGraphics& graphics, bool useOutfitAnimator) = 0;
};

class ICharacterOutfitIdleConfig : public virtual ICharacterOutfitConfig {
 public:
  virtual Platform::Color IconForeground() const = 0;
  virtual Platform::Color IconBackground() const = 0;
};

class ICharacterOutfitMenuConfig : public virtual ICharacterOutfitConfig {
 public:
  /// Unless empty, it is fired instead of the usual trigger when a new high score is shown.
  virtual std::string HighscoreAnimationOverrideTrigger() const = 0;
};

}  // namespace Tevo::Vaskor
