#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/objects/Handle.h"

namespace Platform {

/// The content built into the game, by path without extension: "Settings/Root" is content/resources/Settings/Root.*.
/// A resource is built when first asked for, and is the same object from then on. Main thread only.
namespace Resources {

struct Text {
  std::string Name;
  std::string Content;
};

/// Opens the resources of the package; until then there are only those that were added. Throws when it cannot.
void OpenPackage();

/// The asset or the root of the template at `path`, or null.
Object* LoadObject(std::string_view path);

/// Missing when there is no such resource or it is no `T`.
template <class T>
Handle<T> Load(std::string_view path) {
  return Handle<T>(dynamic_cast<T*>(LoadObject(path)));
}

Handle<SceneObject> LoadTemplate(std::string_view path);
std::optional<Text> LoadText(std::string_view path);

/// Every text in `folder` and below it, ordered by path.
std::vector<Text> LoadTexts(std::string_view folder);

/// Puts an object made in code among the resources, in place of any at that path, until the engine ends.
void Add(std::string path, Object& object);
void AddText(std::string path, std::string content);

/// Destroys the assets that were kept when their bundle was unloaded and that nothing refers to any more.
void UnloadUnusedAssets();

}  // namespace Resources
}  // namespace Platform
