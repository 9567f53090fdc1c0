/*
 * Opens bundle files and gives out their assets. A file is read and checked into a
 * `ContentSource`, which `Create` ties to a new asset and opens in the `ContentStore`. Loading
 * looks up an entry in that source and leaves the building to the store. Reading is apart from
 * creating, so that `BundleRequest` can read on a worker and create the bundle later.
 */
#include "platform/content/bundles/AssetBundle.h"

#include "platform/content/PackagedFiles.h"
#include "platform/content/building/ContentStore.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"

namespace Platform {
namespace {

ContentStore& Store() { return ModuleOf<ContentStore>(); }

}  // namespace

Handle<AssetBundle> AssetBundle::Open(const std::string& path, Hash128 expected) {
  return Create(ReadSource(path, expected));
}

std::shared_ptr<ContentSource> AssetBundle::ReadSource(const std::string& path, Hash128 expected) {
  const std::string file = Path::IsRooted(path) ? path : Path::JoinInside(PackagedFiles::Folder(), path);
  return std::make_shared<ContentSource>(BundleFile::Read(Files::ReadBytes(file), expected));
}

Handle<AssetBundle> AssetBundle::Create(std::shared_ptr<ContentSource> source) {
  auto* bundle = new AssetBundle;
  AdoptAsset(bundle, source->Name());
  // The bundle keeps its share before the next line moves the pointer away. It needs the same
  // source for lookups and for closing it.
  bundle->_source = source;
  Store().Open(std::move(source));
  bundle->FinishLoading();
  return bundle;
}

Object* AssetBundle::LoadAsset(std::string_view name, const TypeInfo* type) {
  SourceEntry* entry = Find(name, type);
  return entry ? Store().Load(*entry) : nullptr;
}

std::vector<Handle<Object>> AssetBundle::LoadAssetWithSubAssets(std::string_view name, const TypeInfo* type) {
  SourceEntry* entry = Find(name, type);
  // The objects are taken only after the entry has loaded. An unknown name or a failed load gives
  // an empty list.
  return entry && Store().Load(*entry) ? entry->Objects() : std::vector<Handle<Object>>();
}

std::vector<Handle<Object>> AssetBundle::LoadAllAssets() {
  std::vector<Handle<Object>> assets;
  for (SourceEntry* entry : AssetEntries()) {
    // Entries that give no object are left out, so the list may be shorter than the number of
    // entries.
    if (Object* asset = Store().Load(*entry)) assets.emplace_back(asset);
  }
  return assets;
}

AssetBundle::Request AssetBundle::LoadAssetAsync(std::string_view name, const TypeInfo* type) {
  return Store().LoadAsync({Find(name, type)});
}

AssetBundle::Request AssetBundle::LoadAssetWithSubAssetsAsync(std::string_view name, const TypeInfo* type) {
  return Store().LoadAsync({Find(name, type)}, true);
}

AssetBundle::Request AssetBundle::LoadAllAssetsAsync() { return Store().LoadAsync(AssetEntries()); }

std::string AssetBundle::ToFile() const {
  return BundleFile::Write({_source->Name(),
                            {_source->Dependencies.begin(), _source->Dependencies.end()},
                            {_source->Entries().begin(), _source->Entries().end()}});
}

void AssetBundle::Unload(bool destroyLoaded) {
  // `HandleUnload` takes no argument, so the choice is stored before the destruction starts. A
  // bundle destroyed in another way keeps the default, false.
  _destroysLoaded = destroyLoaded;
  Destroy(this);
}

void AssetBundle::HandleUnload() { Store().Close(_source, _destroysLoaded); }

SourceEntry* AssetBundle::Find(std::string_view name, const TypeInfo* type) const {
  for (SourceEntry* entry : _source->Named(name)) {
    // Scenes are passed over, so an asset is found even if a scene has the same name. The first
    // entry that fits wins.
    if (entry->Kind() != SourceEntry::Kinds::Scene && (!type || entry->IsOf(*type))) return entry;
  }
  return nullptr;
}

std::vector<SourceEntry*> AssetBundle::AssetEntries() const {
  std::vector<SourceEntry*> entries = _source->Below("");
  std::erase_if(entries, [](const SourceEntry* entry) { return entry->Kind() == SourceEntry::Kinds::Scene; });
  return entries;
}

}  // namespace Platform
