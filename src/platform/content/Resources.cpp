/*
 * Serves the game's built-in content from the resource source of the content store. OpenPackage
 * fills that source from the package's bundle, Add puts in objects made in code, and the Load
 * functions find an entry by path and have the store load it. Texts are handed out as copies of
 * name and content.
 */
#include "platform/content/Resources.h"

#include "platform/content/PackagedFiles.h"
#include "platform/content/TextAsset.h"
#include "platform/content/building/ContentStore.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/objects/SceneObject.h"

namespace Platform::Resources {
namespace {

ContentSource& Source() { return ModuleOf<ContentStore>().Library.Resources; }

// Add gives an entry a path and a finished object but no body, which tells it from an authored
// one.
bool WasAddedInCode(std::string_view path) {
  const SourceEntry* entry = Source().At(path);
  return entry && entry->Body.IsNull();
}

std::optional<Text> TextOf(SourceEntry* entry) {
  // The type is checked before loading, so that asking for a text does not load some other asset,
  // and the cast below holds.
  if (!entry || !entry->IsOf(TypeOf<TextAsset>())) return std::nullopt;
  const auto& asset = static_cast<const TextAsset&>(*ModuleOf<ContentStore>().Load(*entry));
  return Text{asset.Name(), asset.Text};
}

}  // namespace

void OpenPackage() {
  const PackagedFiles::File file = PackagedFiles::Read(BundleFile::ResourcesPath);
  if (file.Result == PackagedFiles::Outcome::Missing) {
    throw IoError("The game's content is not in " + PackagedFiles::Folder() + ": build the target \"content\".");
  }
  if (!file) throw IoError(file.Error);
  BundleContents contents = BundleFile::Read(file.Content);
  for (ContentEntry& entry : contents.Entries)
    if (!WasAddedInCode(entry.Path)) Source().Add(std::move(entry));
}

Object* LoadObject(std::string_view path) {
  SourceEntry* entry = Source().At(path);
  // A scene is not handed out as an object; Scenes loads those.
  return entry && entry->Kind() != SourceEntry::Kinds::Scene ? ModuleOf<ContentStore>().Load(*entry) : nullptr;
}

Handle<SceneObject> LoadTemplate(std::string_view path) { return Load<SceneObject>(path); }

std::optional<Text> LoadText(std::string_view path) { return TextOf(Source().At(path)); }

std::vector<Text> LoadTexts(std::string_view folder) {
  std::vector<Text> texts;
  for (SourceEntry* entry : Source().Below(folder)) {
    if (std::optional<Text> text = TextOf(entry)) texts.push_back(std::move(*text));
  }
  return texts;
}

void Add(std::string path, Object& object) {
  SourceEntry& entry = Source().Add({.Path = std::move(path)});
  // The object exists already, so the entry is marked as built and complete.
  entry.Built = &object;
  entry.IsComplete = true;
}

void AddText(std::string path, std::string content) {
  // The asset is named after the last part of the path: "Settings/Root" gives "Root". Without a
  // slash, rfind gives npos, which plus one is 0, so the whole path is the name.
  TextAsset* asset = CreateAsset<TextAsset>(path.substr(path.rfind('/') + 1));
  asset->Text = std::move(content);
  Add(std::move(path), *asset);
}

void UnloadUnusedAssets() { ModuleOf<ContentStore>().DestroyUnused(); }

}  // namespace Platform::Resources
