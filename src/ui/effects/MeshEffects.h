#pragma once

#include "platform/ui/graphics/Graphic.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

enum class FlipType { None, Horizontal, Vertical, Both };

/// Mirrors the graphic on its object about the centre of its rectangle.
class FlipEffect : public MeshEffect {
 public:
  static void Describe(TypeBuilder<FlipEffect>& type);

  FlipType Flip() const { return _flip; }
  void SetFlip(FlipType flip);
  void ModifyMesh(GraphicMesh& mesh) override;

 private:
  FlipType _flip = FlipType::None;
};

enum class GradientDirection { None, Vertical, Horizontal, DiagonalTopBottom, DiagonalBottomTop };

/// Mixes a gradient, half and half, with white or with the graphic's own colours.
class GradientEffect : public MeshEffect {
 public:
  static void Describe(TypeBuilder<GradientEffect>& type);

  Color StartColor() const { return _startColor; }
  void SetStartColor(Color color) { Change(_startColor, color); }
  Color EndColor() const { return _endColor; }
  void SetEndColor(Color color) { Change(_endColor, color); }
  GradientDirection Direction() const { return _direction; }
  void SetDirection(GradientDirection direction) { Change(_direction, direction); }
  bool BlendColors() const { return _blendColors; }
  void SetBlendColors(bool blends) { Change(_blendColors, blends); }

  /// How far from the start colour to the end colour a point is. The straight directions run only from 0.5 to 1.
  float GetFactor(Vector2 position, Vector2 minimum, Vector2 maximum) const;
  void ModifyMesh(GraphicMesh& mesh) override;

 private:
  template <class T>
  void Change(T& setting, T value) {
    if (std::exchange(setting, value) != value) SetGraphicDirty();
  }

  Color _startColor = Colors::White;
  Color _endColor = Colors::Black;
  GradientDirection _direction = GradientDirection::None;
  bool _blendColors = false;
};

}  // namespace Tevo::Components::UI
