#pragma once

#include "platform/types/Types.h"
#include "track/chunks/Chunk.h"
#include "track/sections/SectionConfig.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Holds what a level designer wants to try at once; the route prefers it to its scheduler's choice.
class QuickPlayManager : public Component {
 public:
  static void Describe(TypeBuilder<QuickPlayManager>& type);

  /// Returns whether the held asset has changed.
  virtual bool TryAssignFromObject(Object* object) = 0;
  virtual bool IsAssignaleFromObject(const Object* object) const = 0;

 private:
  void HandleWake() override { Owner()->KeepAcrossScenes(); }
};

/// T is the holder's own class.
template <class AssetType, class T>
class QuickPlayManagerOf : public QuickPlayManager {
 public:
  static T* GetOrCreateInstance() {
    if (T* existing = FindFirstComponent<T>()) return existing;
    return SceneObject::Create("QuickPlay_" + Types::ShortNameOf(typeid(AssetType)))->template AddComponent<T>();
  }
  static void CreateInstance() { GetOrCreateInstance(); }
  static const TypeInfo& GetAssetType() { return TypeOf<AssetType>(); }
  static void SetAsset(AssetType* asset) { GetOrCreateInstance()->_asset = asset; }

  AssetType* QuickPlayAsset() const { return _asset; }

  bool TryAssignFromObject(Object* object) override {
    const AssetType* before = _asset;
    if (auto* asset = dynamic_cast<AssetType*>(object))
      _asset = asset;
    else if (const auto* carrier = dynamic_cast<SceneObject*>(object);
             carrier && std::is_base_of_v<Component, AssetType>)
      _asset = carrier->template GetComponent<AssetType>();
    return QuickPlayAsset() != before;
  }

  bool IsAssignaleFromObject(const Object* object) const override {
    if (const auto* carrier = dynamic_cast<const SceneObject*>(object))
      return carrier->template GetComponent<AssetType>() != nullptr;
    return dynamic_cast<const AssetType*>(object) != nullptr;
  }

 private:
  Handle<AssetType> _asset;
};

/// While it holds a chunk, every chunk placed is that one.
class QuickPlayChunkManager : public QuickPlayManagerOf<Chunk, QuickPlayChunkManager> {};

/// A held section starts the route; without a scheduler it also makes all the rest.
class QuickPlaySectionConfigManager : public QuickPlayManagerOf<SectionConfig, QuickPlaySectionConfigManager> {};

}  // namespace Tevo::RunnerCore::BuildingBlocks
