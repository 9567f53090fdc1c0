/*
 * Takes a started game to the world map and lets tests find cities there, by the list or by their
 * tokens on the globe. The steps return assertion results and stop at the first that fails, so a
 * test sees which press went wrong. The lookups search the live scene at each call, so they need
 * the map to be open.
 */
#pragma once

#include <gmock/gmock.h>

#include "controllers/Hub.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "harness/Fields.h"
#include "harness/game/RunTest.h"
#include "platform/input/Input.h"
#include "platform/rendering/Camera.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "screens/worldmap/globe/MapSetup.h"
#include "screens/worldmap/input/MapCameraController.h"

namespace Tevo::Vaskor {

/// The game on the world map. It is January, so Sydney is featured and selected; New York is owned.
class MapTest : public Harness::RunTest {
 protected:
  [[nodiscard]] testing::AssertionResult StartsOnTheMap(Harness::GameSetup setup = {.Save = Harness::Save::Veteran}) {
    if (const auto started = StartsAtHome(std::move(setup)); !started) return started;
    return OpensTheMap();
  }
  [[nodiscard]] testing::AssertionResult OpensTheMap() {
    if (const auto pressed = Player().Presses("Map"); !pressed) return pressed;
    return Shows("400_WorldMap");
  }
  /// Through the list, which stays open.
  [[nodiscard]] testing::AssertionResult LooksAt(const std::string& id) {
    // The toggle is pressed only while the list is not to be seen; later calls go straight to the
    // city.
    if (!Harness::Player(Engine(), 1).Sees("CityList/Frame")) {
      if (const auto opened = Player().Presses("ListToggle"); !opened) return opened;
    }
    if (const auto pressed = Player().Presses("CityList/" + id); !pressed) return pressed;
    StepSeconds(.2);
    return Player().Sees("CityPopup/Card");
  }

  static BaseCityMetaController& Cities() { return Hub::Cities(); }
  static MapCameraController& Rig() { return *FindFirstComponent<MapCameraController>(); }
  static SceneObject& Token(const std::string& id) {
    for (const auto& button : FindFirstComponent<MapSetup>()->CityButtons)
      if (button->MapCity->ID() == id) return *button->Owner();
    // An unknown city throws here, so callers may use the reference without a check.
    throw KeyNotFoundError(id);
  }
  /// The names of the state objects that show on a city's plinth.
  static std::string LookOf(const std::string& id) {
    // Joined in child order with nothing between: active parts "A" and "B" give "AB". The landmark
    // is left out.
    std::string names;
    for (const SceneObject* part : Token(id).FindChild("Token")->Children())
      if (part->IsActive() && part->Name() != "Landmark") names += part->Name();
    return names;
  }
  // Holds only until the camera moves, so take it anew after a drag or a zoom.
  static Vector2 OnScreen(const std::string& id) {
    return Vector2(Rig().MapCamera()->WorldToScreenPoint(Token(id).Position()));
  }
};

}  // namespace Tevo::Vaskor
