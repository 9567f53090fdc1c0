/*
 * Sets up a canvas on a small screen and offers the helpers that the interface tests share. Box
 * and Add place objects under Root, InWorld reads back where they ended up, and the touch helpers
 * inject input. Down, Move and Up each run one frame after their injection, so their effects can
 * be checked right away, and a Tap takes two frames.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/input/Input.h"
#include "platform/rendering/Screen.h"
#include "platform/types/Types.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Graphic.h"

namespace Platform {

using Harness::SetField;

// Found by GoogleTest through the namespace of Rect, so a failed match prints the numbers.
inline void PrintTo(const Rect& rect, std::ostream* out) {
  *out << "{" << rect.X << ", " << rect.Y << ", " << rect.Width << ", " << rect.Height << "}";
}

MATCHER_P(IsNear, expected, testing::PrintToString(expected)) {
  // Adds up how far the two opposite corners are off, so position and size are both checked.
  return glm::distance(arg.Min(), expected.Min()) + glm::distance(arg.Max(), expected.Max()) < 0.02f;
}

/// A screen of 600 by 800 with an overlay canvas whose units are pixels.
class InterfaceTest : public Harness::EngineTest {
 protected:
  InterfaceTest() {
    Screen::SetSize(600, 800);
    Root = SceneObject::Create("Canvas");
    Root->AddComponent<Canvas>()->SetReferenceSize({});
  }

  /// A child at a place that counts from the bottom left of its parent.
  static Rectangle* Box(SceneObject* parent, Rect place = {}, std::string name = "Box") {
    auto* box = SceneObject::Create(std::move(name), parent)->AddComponent<Rectangle>();
    // Offsets count from the anchors, so the anchors are set first.
    box->SetAnchors({{0, 0}, {0, 0}, {0.5f, 0.5f}});
    box->SetOffsets(place.Min(), place.Max());
    return box;
  }

  /// A box that takes hits, with a component on it.
  template <class T>
  static T* Add(SceneObject* parent, Rect place = {}, std::string name = "Box") {
    SceneObject* object = Box(parent, place, std::move(name))->Owner();
    // Hits need a Graphic. A component that is one itself must not get a second.
    if constexpr (!std::is_base_of_v<Graphic, T>) object->AddComponent<Graphic>();
    T* component = object->AddComponent<T>();
    object->GetComponent<Graphic>()->SetTakesHits(true);
    return component;
  }

  static Rect InWorld(const Component* part) {
    const auto corners = Rectangle::Of(part->Owner())->WorldCorners();
    // Corners 0 and 2 are the lower left and the upper right.
    return Rect::FromMinMax(corners[0], corners[2]);
  }

  void Down(Vector2 at, int finger = 0) {
    Input::Inject::TouchDown(finger, at);
    Step();
  }
  void Move(Vector2 to, int finger = 0) {
    Input::Inject::TouchMove(finger, to);
    Step();
  }
  void Up(Vector2 at, int finger = 0) {
    Input::Inject::TouchUp(finger, at);
    Step();
  }
  void Tap(Vector2 at) {
    Down(at);
    Up(at);
  }

  Handle<SceneObject> Root;
};

}  // namespace Platform
