#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Times are seconds.
struct EyeBlinkSettings {
  static void Describe(TypeBuilder<EyeBlinkSettings>& type);

  bool Enable = true;
  float BlinkDuration = 0.15f;
  float MinTimeBetweenBlinks = 0.4f;
  float MaxTimeBetweenBlinks = 5.7f;
};

struct EyeFocusSettings {
  static void Describe(TypeBuilder<EyeFocusSettings>& type);

  bool Enable = true;
  /// Among the materials of the face.
  int EyeMaterialIndex = 0;
  /// How far the focus point wanders to either side, in its parent's units.
  Vector2 FocusAreaSize{25, 20};
  /// The largest angles of the eyes, in radians, and how much smaller they are while looking away.
  Vector2 TextureOffsetLimit{0.5f, 0.5f};
  Vector2 OutOfFocusOffsetDecrease{0.1f, 0.1f};
  float MaxTimeBetweenShifts = 1;
  float MinTimeBetweenShifts = 0.1f;
};

/// How the eyes of an outfit blink and look around.
class CharacterEyesConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CharacterEyesConfig>& type);

  void ApplyToCharacter(CharacterGraphics& graphics) const;

 private:
  EyeBlinkSettings _blinkSettings;
  EyeFocusSettings _focusSettings;
};

}  // namespace Tevo::Vaskor
