#pragma once

#include <optional>
#include <vector>

#include "platform/objects/Component.h"
#include "visuals/eyes/CharacterEyesConfig.h"

namespace Tevo::Vaskor {

/// Lets the eyes wander around a focus point, through the texture offset of the eye material.
class CharacterEyeFocusController : public Component {
 public:
  enum class FocusState { LookingAway, LookingAtFocusPoint };

  static void Describe(TypeBuilder<CharacterEyeFocusController>& type);

  /// A clip has taken the eyes over, and they follow its origin and target.
  bool IsEyeBeingAnimated = false;

  /// Without settings the eyes stand still.
  void Initialize(const CharacterGraphics& graphics, const std::optional<EyeFocusSettings>& settings);
  void AssignMeshRenderer(SkinnedMeshRenderer* face);
  /// Switches it on when the face has the eye material, else off.
  void EnableEyeFocusIfValid();
  void AssignScreenFocusPoint(SceneObject* point);

 private:
  void HandleFrame() override;

  void ShiftFocusWhenDue();
  void UpdateState(Vector2 angle);
  Vector2 EyeAngle() const;
  void ApplyAngle(Vector2 angle);

  /// For each radian.
  Vector2 _textureOffsetMultiplier{0.1f, 0.1f};
  /// Its z axis points into the head, away from what the face looks at.
  Handle<SceneObject> _headTransform;
  Handle<SceneObject> _defaultFocusOrigin;
  Handle<SceneObject> _focusOriginWhenAnimated;
  Handle<SceneObject> _focusTargetWhenAnimated;
  /// Follows the focus point exactly.
  bool _debugMode = false;

  Handle<SceneObject> _defaultFocusTarget;
  Handle<const CharacterGraphics> _graphics;
  Handle<SkinnedMeshRenderer> _faceRenderer;
  std::vector<Handle<Material>> _faceRendererMaterialsCache;
  std::optional<EyeFocusSettings> _focusSettings;
  FocusState _currentState = FocusState::LookingAtFocusPoint;
  float _focusShiftTimer = 0;
  float _focusShiftWaitTime = 0;
  Vector3 _originalFocusPosition;
};

}  // namespace Tevo::Vaskor
