#pragma once

#include <optional>
#include <string>

#include "platform/maths/Color.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/layout/Anchors.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

// Snapshots of one side of an object's look. `Apply` does nothing to an object that lacks that side.

struct TransformState {
  static void Describe(TypeBuilder<TransformState>& type);
  static TransformState Of(const SceneObject& object);
  void Apply(SceneObject& object) const;

  Vector3 SavedPosition;
  Quaternion SavedRotation;
  Vector3 SavedScale{1, 1, 1};
};

struct RectState {
  static void Describe(TypeBuilder<RectState>& type);
  static RectState Of(const Rectangle& rectangle);
  void Apply(SceneObject& object) const;

  Vector2 SavedAnchorMin, SavedAnchorMax{1, 1};
  Vector3 SavedAnchored3DPosition;
  Vector2 SavedSizeDelta;
  Vector2 SavedPivot{.5f, .5f};
  Quaternion SavedLocalRotation;
  Vector3 SavedLocalScale{1, 1, 1};
  int SavedSiblingIndex = 0;
};

struct ImageState {
  static void Describe(TypeBuilder<ImageState>& type);
  static ImageState Of(const Image& image);
  void Apply(SceneObject& object) const;

  Color SavedColor = Colors::White;
  Handle<Sprite> SavedSprite;
};

/// The whole look of one object in one state. Content writes only the snapshots that a state changes.
struct BaseState {
  static void Describe(TypeBuilder<BaseState>& type);
  /// An object of the interface is recorded by its rectangle, any other by its placement.
  void Save(const SceneObject& object);
  void Apply(SceneObject& object) const;

  std::string StateID;
  bool ActiveSelf = true;
  std::optional<UI::TransformState> TransformState;
  std::optional<UI::RectState> RectState;
  std::optional<UI::ImageState> ImageState;
};

}  // namespace Tevo::Components::UI
