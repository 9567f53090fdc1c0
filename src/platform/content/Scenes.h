#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/events/Event.h"
#include "platform/objects/SceneObject.h"

namespace Platform {

enum class LoadSceneMode {
  Single,  ///< Takes the place of all loaded scenes; objects that are kept across scenes stay.
  Additive,
};

/// A loaded scene. The engine starts with an empty one without a name.
struct Scene {
  static void Describe(TypeBuilder<Scene>&) {}

  SceneId Id = 0;
  std::string Name;
  /// Its place among the built-in scenes, which are ordered by path; -1 for any other.
  int Index = -1;

  std::vector<Handle<SceneObject>> Roots() const;
};

/// A scene that is being loaded.
struct SceneLoad {
  /// Where the progress waits while activation is held back.
  static constexpr float ReadyProgress = 0.9f;

  /// While false, the scene is prepared but none of its objects appears.
  bool AllowActivation = true;
  bool IsDone = false;
  float Progress = 0;
  /// Empty unless it has failed.
  std::string Error;
};

/// Scenes are found by name among the resources and in the open bundles.
namespace Scenes {

/// Its objects are awake on return. Throws KeyNotFoundError for an unknown name.
Scene Load(std::string_view name, LoadSceneMode mode = LoadSceneMode::Single);
/// The same during the next frames. An unknown name writes an error and gives a load that has failed already.
std::shared_ptr<SceneLoad> LoadAsync(std::string_view name, LoadSceneMode mode = LoadSceneMode::Single);

/// In the order they were loaded.
std::vector<Scene> Loaded();
int BuiltInCount();

/// The scene that new roots belong to.
Scene Active();
/// False when no scene of that name is loaded.
bool SetActive(std::string_view name);

/// Raised when a scene's objects have woken.
Event<Scene, LoadSceneMode>& OnLoaded();

}  // namespace Scenes
}  // namespace Platform
