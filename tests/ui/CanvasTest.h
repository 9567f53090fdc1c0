#pragma once

#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Player.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "platform/ui/inspection/ScreenState.h"
#include "ui/UITypes.h"

namespace Tevo::Components::UI {

/// The game's kit, on a screen of two units to the pixel.
class CanvasTest : public Harness::EngineTest {
 protected:
  CanvasTest() {
    RegisterUITypes();
    Harness::OpenGameContent();
    Screen::SetSize(540, 960);
  }

  /// An overlay canvas with these children, written as in a template. Once in a test.
  SceneObject& ShowCanvas(const std::string& children) {
    Harness::AddResource(
        "TestCanvas",
        R"({"type": "Template", "root": {"components": ["Rectangle", "Canvas"], "children": [)" + children + "]}}");
    SceneObject& canvas = *Instantiate(Resources::LoadTemplate("TestCanvas"));
    Step();
    return canvas;
  }

  void Press(const std::string& name) { ASSERT_TRUE(Player.Presses(name)); }
  static bool Shows(std::string_view name) { return !ScreenState().Find(name).empty(); }
  static Vector2 MiddleOf(const SceneObject& object) { return ScreenState::AreaOf(object).Center(); }

  Harness::Player Player{Engine(), 50};
};

}  // namespace Tevo::Components::UI
