/*
 * Turns authored files into the packed files of the game and writes them to a folder. The
 * constructor sorts the files, builds their content once to find mistakes and the bundles'
 * dependencies, then writes resources and bundles and at last the manifest. This order matters:
 * the manifest lists the dependencies that Check fills in, and its hashes are taken from the
 * finished bundle files. Mistakes stop the extra checks but not the packing. WriteTo compares the
 * result with what the folder holds.
 */
#include "platform/content/packing/Package.h"

#include "platform/content/building/ContentStore.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/bundles/BundleManifest.h"
#include "platform/objects/SceneObject.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Platform {
namespace {

using Bundles = std::map<std::string, BundleContents>;

/// The line of the object, or of its nearest ancestor that is written in the entry's own file.
int LineOf(const SceneObject* object, const SourceEntry& entry, const ContentLibrary& library) {
  // A line from another entry would not fit the file that the mistake names, so such objects are
  // passed over. If the climb ends without a match, the line of the entry's body is used.
  for (; object; object = object->Parent()) {
    const auto written = library.LinesOfObjects.find(object);
    if (written != library.LinesOfObjects.end() && written->second.first == &entry) return written->second.second;
  }
  return entry.Body.Line;
}

void RunCheck(const ContentCheck& check, const SourceEntry& entry, const ContentLibrary& library, Mistakes& mistakes) {
  // Captures the parameters of this call by reference, so a check must not keep it for later.
  const auto report = [&](const SceneObject* object, const std::string& message) {
    mistakes.push_back({entry.File, LineOf(object, entry, library), message});
  };
  for (const Handle<Object>& object : entry.Objects()) check({*object, library.UsedTemplates.contains(&entry), report});
}

BuiltContent Gather(const std::vector<ContentSource*>& sources) {
  BuiltContent built;
  for (ContentSource* source : sources) {
    for (const SourceEntry& entry : source->Entries())
      built.Entries.push_back({source->Name(), std::string(entry.Name()), entry.Built.Get()});
  }
  return built;
}

/// Adds to the mistakes of `content`, and notes which bundles each bundle refers to.
void Check(AuthoredContent& content, const ContentCheck& check, const BuiltContent::Reader& readWhole) {
  ContentLibrary library;
  library.IsBeingPacked = true;
  for (const ContentEntry& entry : content.Resources.Entries) {
    library.Resources.Add(entry);
    ModuleOf<ContentStore>().Library.Resources.Add(entry);  // Reading needs some for itself, such as the layers' names.
  }
  std::vector<ContentSource*> sources{&library.Resources};
  for (const auto& [name, bundle] : content.Bundles) {
    // `sources` points at the ContentSource itself, not at the shared_ptr, so it stays valid when
    // library.Bundles grows.
    sources.push_back(library.Bundles.emplace_back(std::make_shared<ContentSource>(bundle)).get());
  }

  ContentBuilder builder(library, ContentBuilder::Hooks::Skip);
  // Each entry is asked for, so that mistakes show even in content that nothing refers to.
  for (ContentSource* source : sources) {
    for (SourceEntry& entry : source->Entries()) builder.Obtain(entry);
  }
  builder.Finish();
  for (Mistake& mistake : builder.TakeMistakes()) content.Mistakes.push_back(std::move(mistake));
  // After a mistake, a check would mostly repeat it in other words.
  if (check && content.Mistakes.empty()) {
    for (ContentSource* source : sources) {
      for (const SourceEntry& entry : source->Entries()) RunCheck(check, entry, library, content.Mistakes);
    }
  }
  // The mistakes are tested again, since the checks above may have added some.
  if (readWhole && content.Mistakes.empty()) readWhole(Gather(sources));

  // Carried back to `content`, because the library ends with this function.
  for (const auto& bundle : library.Bundles) {
    content.Bundles[bundle->Name()].Dependencies.assign(bundle->Dependencies.begin(), bundle->Dependencies.end());
  }
  // The objects are destroyed only now, because `check` and `readWhole` look at them through plain
  // references and pointers. Neither may keep these for later.
  for (ContentSource* source : sources) {
    for (const SourceEntry& entry : source->Entries()) {
      for (const Handle<Object>& object : entry.Objects()) Destroy(object);
    }
  }
}

// `found` is both the result and the memory of the walk, so bundles that refer to each other do
// not make it endless. If a needs b and b needs a, a walk from a finds b and then a itself, which
// AllDependencies takes out again.
void CollectDependencies(const Bundles& bundles, const std::string& name, std::set<std::string>& found) {
  for (const std::string& dependency : bundles.at(name).Dependencies) {
    if (found.insert(dependency).second) CollectDependencies(bundles, dependency, found);
  }
}

Document AllDependencies(const Bundles& bundles, const std::string& name) {
  std::set<std::string> found;
  CollectDependencies(bundles, name, found);
  found.erase(name);
  std::vector<Document> names;
  for (const std::string& dependency : found) names.push_back(Document::OfText(dependency));
  return Document::OfList(std::move(names));
}

std::string PathOfBundle(std::string_view name) { return Path::Join(BundleFile::BundlesFolder, name); }

BundleContents ManifestOf(const Bundles& bundles, const std::map<std::string, std::string>& files) {
  // The kind is set at once, so that both are records even when there are no bundles.
  Document hashes{.Kind = Document::Kinds::Record};
  Document dependencies = hashes;
  for (const auto& [name, bundle] : bundles) {
    // The bundle's file must already be in `files`, or `at` throws.
    hashes.Add(name, Document::OfText(BundleFile::HashOf(files.at(PathOfBundle(name))).ToString()));
    dependencies.Add(name, AllDependencies(bundles, name));
  }
  ContentEntry manifest{.Path = std::string(BundleManifest::AssetName), .File = "the manifest"};
  manifest.Body.Add("type", Document::OfText(TypeOf<BundleManifest>().Name))
      .Add("_hashes", std::move(hashes))
      .Add("_dependencies", std::move(dependencies));
  return {.Name = std::string(BundleFile::ManifestBundle), .Entries = {std::move(manifest)}};
}

}  // namespace

Package::Package(const AuthoredFiles& files, const DocumentReader& reader, const ContentCheck& check,
                 const BuiltContent::Reader& readWhole) {
  AuthoredContent content(files, reader);
  Check(content, check, readWhole);
  Mistakes = std::move(content.Mistakes);
  Files = std::move(content.PlainFiles);
  Files[std::string(BundleFile::ResourcesPath)] = BundleFile::Write(content.Resources);
  for (const auto& [name, bundle] : content.Bundles) Files[PathOfBundle(name)] = BundleFile::Write(bundle);
  const BundleContents manifest = ManifestOf(content.Bundles, Files);
  Files[PathOfBundle(manifest.Name)] = BundleFile::Write(manifest);
}

int Package::WriteTo(const std::string& folder) const {
  Folders::Create(folder);
  const AuthoredFiles present = ReadAuthoredFiles(folder);
  // Say the folder has a, b and c, the package has b, c and d, and only c is the same in both.
  // Then a is deleted, b and d are written, and the result is 3.
  int changes = 0;
  // Deleting comes first, so that an old file "a" is out of the way before "a/b" is written.
  for (const auto& [path, content] : present) {
    if (!Files.contains(path)) changes += Files::Delete(Path::Join(folder, path));
  }
  for (const auto& [path, content] : Files) {
    if (const auto old = present.find(path); old != present.end() && old->second == content) continue;
    const std::string target = Path::Join(folder, path);
    if (Folders::Exists(target)) Folders::DeleteRecursively(target);  // It held bundles until now.
    Files::Write(target, content, {.CreateFolders = true});
    ++changes;
  }
  return changes;
}

}  // namespace Platform
