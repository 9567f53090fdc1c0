#pragma once

#include <optional>

#include "platform/objects/Component.h"
#include "visuals/eyes/CharacterEyesConfig.h"

namespace Tevo::Vaskor {

/// Closes the eyes for a moment at random times, through a blend shape of the face.
class CharacterBlinkController : public Component {
 public:
  static void Describe(TypeBuilder<CharacterBlinkController>& type);

  int BlinkBlendShapeIndex() const { return _blinkBlendShapeIndex; }

  void AssignMeshRenderer(SkinnedMeshRenderer* face);
  /// Without settings it does not blink.
  void Initialize(const std::optional<EyeBlinkSettings>& settings);
  /// Switches it on when the face has the blend shape, else off.
  void EnableBlinkIfValid();
  void DisableBlink();
  /// In the next frame.
  void Blink();

 private:
  void HandleFrame() override;

  void BeginBlink();
  void EndBlink();
  void DrawWaitTime();

  int _blinkBlendShapeIndex = 0;
  float _closedEyeValue = 100;
  float _openEyeValue = 0;
  /// A weight below this counts as open.
  float _openEyeThreshold = 1;

  Handle<SkinnedMeshRenderer> _faceRenderer;
  float _blinkTimer = 0;
  float _blinkWaitTime = 0;
  bool _isBlinking = false;
  std::optional<EyeBlinkSettings> _blinkSettings;
};

}  // namespace Tevo::Vaskor
