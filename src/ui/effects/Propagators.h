#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

class SlicePanel;

/// Copies an animated value of its own to objects elsewhere, so that one clip can drive them all.
class RootPropagator : public Component {
 public:
  static void Describe(TypeBuilder<RootPropagator>& type);
};

/// Copies at its first frame, and late in every frame in which the value has changed.
template <class T>
class BasePropagator : public RootPropagator {
 public:
  static void Describe(TypeBuilder<BasePropagator>& type) {
    type.template Base<RootPropagator>();
    type.Field("_members", &BasePropagator::_members);
  }

 protected:
  virtual bool HasPropertiesChanged() const = 0;
  virtual void Sync() = 0;

  std::vector<Handle<T>> _members;

 private:
  void HandleStart() override {
    if (!_members.empty()) Sync();
  }
  void HandleLateFrame() override {
    if (!_members.empty() && HasPropertiesChanged()) Sync();
  }
};

/// An alpha within 0.01 of a whole number becomes that number, so fades end exactly.
class AlphaPropagator : public BasePropagator<CanvasGroup> {
 public:
  static void Describe(TypeBuilder<AlphaPropagator>& type);
  float Alpha = 1;

 private:
  bool HasPropertiesChanged() const override { return Alpha != _lastFrameAlpha; }
  void Sync() override;

  float _lastFrameAlpha = 0;
};

/// Places a child of a canvas by shares of the canvas's size, so that one animation suits every screen.
class NormalizedPositionController : public Component {
 public:
  static void Describe(TypeBuilder<NormalizedPositionController>& type);

  float XPositionNormalized = 0, YPositionNormalized = 0;
  /// Moves the object now, if the position has changed; otherwise that happens late in the frame.
  void Place();

 private:
  void HandleWake() override;
  void HandleLateFrame() override { Place(); }

  Handle<Rectangle> _canvasRect;
  Vector2 _lastFramePosition;
};

class NormalizedPositionPropagator : public BasePropagator<NormalizedPositionController> {
 public:
  static void Describe(TypeBuilder<NormalizedPositionPropagator>& type);

  float XPositionNormalized = 0, YPositionNormalized = 0;
  Vector2 Position() const { return {XPositionNormalized, YPositionNormalized}; }
  /// The members follow at once.
  void SetPosition(Vector2 position);

 private:
  bool HasPropertiesChanged() const override { return Position() != _lastFramePosition; }
  void Sync() override;

  Vector2 _lastFramePosition;
};

/// Copies its own object's local scale and world rotation.
class ScaleRotationPropagator : public BasePropagator<Rectangle> {
  bool HasPropertiesChanged() const override;
  void Sync() override;

  Vector3 _lastFrameLocalScale;
  Quaternion _lastFrameRotation;
};

/// Notes, for those who author a panel's animations, which propagators drive which of its parts.
class AnimationPropagator : public Component {
 public:
  static void Describe(TypeBuilder<AnimationPropagator>& type);

 private:
  std::vector<Handle<SlicePanel>> _associatedPanels;
  std::vector<Handle<RootPropagator>> _propagators;
};

}  // namespace Tevo::Components::UI
