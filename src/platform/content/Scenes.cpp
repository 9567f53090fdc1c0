/*
 * Finds scenes by name, loads them at once or over several frames, and keeps the list of those
 * loaded. Both ways end in Activate, which gives the scene an id, replaces the others if asked to,
 * creates the objects and then raises OnLoaded. Objects belong to a scene through its id, which is
 * how Roots finds them. The id of the active scene is kept in World.
 */
#include "platform/content/Scenes.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/content/building/ContentStore.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/World.h"
#include "platform/tasks/Task.h"

namespace Platform {
namespace {

struct LoadedScenes : Module {
  // Starts with the nameless scene, whose id is 0. LastId is raised before use, so the first
  // loaded scene gets 1.
  std::vector<Scene> All{Scene()};
  SceneId LastId = 0;
  Event<Scene, LoadSceneMode> OnLoaded;
};

bool IsScene(const SourceEntry* entry) { return entry->Kind() == SourceEntry::Kinds::Scene; }

std::vector<SourceEntry*> BuiltInScenes() {
  std::vector<SourceEntry*> entries = ModuleOf<ContentStore>().Library.Resources.Below("");
  std::erase_if(entries, std::not_fn(IsScene));
  return entries;
}

// Resources are listed before bundles, so a built-in scene wins over one of the same name in a
// bundle.
SourceEntry* FindScene(std::string_view name) {
  const ContentLibrary& library = ModuleOf<ContentStore>().Library;
  std::vector<SourceEntry*> entries = library.Resources.Named(name);
  for (const auto& bundle : library.Bundles) {
    for (SourceEntry* entry : bundle->Named(name)) entries.push_back(entry);
  }
  const auto found = std::find_if(entries.begin(), entries.end(), IsScene);
  return found == entries.end() ? nullptr : *found;
}

std::string UnknownScene(std::string_view name) {
  return Format("The scene '{0}' cannot be loaded: it is neither built in nor in an open bundle.", name);
}

Scene SceneOf(const SourceEntry& entry) {
  const std::vector<SourceEntry*> builtIn = BuiltInScenes();
  const auto found = std::find(builtIn.begin(), builtIn.end(), &entry);
  // The index is the position among the built-in scenes, so the third has 2; a scene from a bundle
  // is not in that list and gets -1.
  return {.Name = std::string(entry.Name()),
          .Index = found == builtIn.end() ? -1 : static_cast<int>(found - builtIn.begin())};
}

Scene Activate(Scene scene, const SceneObject& original, LoadSceneMode mode) {
  LoadedScenes& scenes = ModuleOf<LoadedScenes>();
  scene.Id = ++scenes.LastId;
  scenes.All.push_back(scene);
  if (mode == LoadSceneMode::Single) {
    ModuleOf<World>().ActiveScene = scene.Id;
    // The list becomes just the new scene, while the loop goes over the old one. That already ends
    // with the new scene, which is skipped. Only roots that carry a replaced scene's id are
    // destroyed.
    for (const Scene& replaced : std::exchange(scenes.All, {scene})) {
      if (replaced.Id == scene.Id) continue;
      for (const Handle<SceneObject>& root : replaced.Roots()) Destroy(root);
    }
  }
  InstantiateScene(original, scene.Id);
  // Comes after the objects are created, so that listeners can find them.
  Console::Guard([&] { scenes.OnLoaded.Raise(scene, mode); });
  return scene;
}

void Fail(SceneLoad& load, std::string_view name) {
  load.Error = UnknownScene(name);
  load.IsDone = true;
  Console::Write(MessageType::Error, load.Error);
}

// The arguments are held by value, because the task goes on in later frames when the caller's
// variables are gone.
Task<> ActivateWhenReady(std::shared_ptr<SceneLoad> load, std::shared_ptr<const AssetRequest> request, Scene scene,
                         LoadSceneMode mode) {
  while (!request->IsDone || !load->AllowActivation) {
    // A finished request has progress 1, so a load that is held back shows 1 * 0.9 = 0.9.
    load->Progress = request->Progress * SceneLoad::ReadyProgress;
    co_await NextFrame();
  }
  const SceneObject* original = request->Assets.empty() ? nullptr : request->Assets.front().As<SceneObject>();
  // The request gives no assets when nothing was found; the load then fails as for an unknown
  // name.
  if (!original) co_return Fail(*load, scene.Name);
  Activate(scene, *original, mode);
  load->Progress = 1;
  // Set after Activate, so whoever waits for it finds the scene's objects there. During OnLoaded
  // it is still false.
  load->IsDone = true;
}

}  // namespace

std::vector<Handle<SceneObject>> Scene::Roots() const {
  std::vector<Handle<SceneObject>> roots;
  for (SceneObject* root : RootObjects()) {
    if (root->Scene() == Id) roots.emplace_back(root);
  }
  return roots;
}

namespace Scenes {

Scene Load(std::string_view name, LoadSceneMode mode) {
  SourceEntry* entry = FindScene(name);
  if (!entry) throw KeyNotFoundError(UnknownScene(name));
  return Activate(SceneOf(*entry), static_cast<SceneObject&>(*ModuleOf<ContentStore>().Load(*entry)), mode);
}

std::shared_ptr<SceneLoad> LoadAsync(std::string_view name, LoadSceneMode mode) {
  const auto load = std::make_shared<SceneLoad>();
  if (SourceEntry* entry = FindScene(name)) {
    Start(ActivateWhenReady(load, ModuleOf<ContentStore>().LoadAsync({entry}), SceneOf(*entry), mode));
  } else {
    Fail(*load, name);
  }
  return load;
}

std::vector<Scene> Loaded() { return ModuleOf<LoadedScenes>().All; }

int BuiltInCount() { return static_cast<int>(BuiltInScenes().size()); }

Scene Active() {
  for (const Scene& scene : ModuleOf<LoadedScenes>().All) {
    if (scene.Id == ModuleOf<World>().ActiveScene) return scene;
  }
  // Reached when the active id is not among the loaded scenes; the result is a nameless scene with
  // id 0.
  return {};
}

// If a scene was added more than once, the one loaded first becomes active.
bool SetActive(std::string_view name) {
  for (const Scene& scene : ModuleOf<LoadedScenes>().All) {
    if (scene.Name != name) continue;
    ModuleOf<World>().ActiveScene = scene.Id;
    return true;
  }
  return false;
}

Event<Scene, LoadSceneMode>& OnLoaded() { return ModuleOf<LoadedScenes>().OnLoaded; }

}  // namespace Scenes
}  // namespace Platform
