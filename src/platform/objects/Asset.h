#pragma once

#include <span>
#include <string>
#include <vector>

#include "platform/objects/Handle.h"

namespace Platform {

/// A named object outside the scene, shared by identity. Changes last for the process and never reach its file.
class Asset : public Object {
 public:
  static void Describe(TypeBuilder<Asset>& type);

  const std::string& Name() const override { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

  /// Runs the load and enable hooks, once. For those who fill in fields after CreateUnloadedAsset.
  void FinishLoading();
  bool IsLoaded() const { return _isLoaded; }

 protected:
  virtual void HandleLoad() {}
  virtual void HandleEnable() {}
  virtual void HandleDisable() {}
  virtual void HandleUnload() {}

 private:
  friend class World;

  std::string _name;
  bool _isLoaded = false;
};

/// Takes a new asset into the store, which owns it until it is destroyed.
void AdoptAsset(Asset* created, std::string name);
/// An asset whose hooks have not run yet: set its fields, then call FinishLoading.
Asset* CreateUnloadedAsset(const TypeInfo& type, std::string name);
/// A loaded copy of an asset's registered fields, named "name(Clone)".
Asset* CloneAsset(const Asset& original);
/// Every living asset in order of creation. Creating or destroying one invalidates the span.
std::span<Asset* const> AllAssets();

/// Makes an asset in memory; `configure(T&)` runs before its hooks do.
template <class T, class Configure>
T* CreateAsset(std::string name, Configure&& configure) {
  T* asset = new T;
  AdoptAsset(asset, std::move(name));
  configure(*asset);
  asset->FinishLoading();
  return asset;
}

template <class T>
T* CreateAsset(std::string name = {}) {
  return CreateAsset<T>(std::move(name), [](T&) {});
}

/// Every living asset of a class or interface.
template <class T>
std::vector<Handle<T>> FindAssets() {
  std::vector<Handle<T>> found;
  for (Asset* asset : AllAssets())
    if (T* match = dynamic_cast<T*>(asset)) found.emplace_back(match);
  return found;
}

}  // namespace Platform
