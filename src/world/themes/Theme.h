#pragma once

#include "platform/base/Dictionary.h"
#include "platform/objects/Asset.h"
#include "world/fwd.h"

namespace Tevo {

using ThemedAssets = std::vector<Handle<ThemedAsset>>;

/// Says which templates show each kind of dressing. It inherits from a parent and may replace or clear single kinds.
class Theme : public Asset {
 public:
  struct Entry {
    static void Describe(TypeBuilder<Entry>& type);

    Handle<ThemedAssetType> Type;
    bool InheritParentAssets = true;
    ThemedAssets Templates;
  };

  struct Group {
    static void Describe(TypeBuilder<Group>& type);

    std::string Name;
    std::vector<Entry> Entries;
  };

  static void Describe(TypeBuilder<Theme>& type);

  Theme* Parent() const { return _parent; }
  const std::vector<Group>& Groups() const { return _groups; }

  /// Resolves the chain of parents anew. A later change to one of them is not noticed by itself.
  void RefreshCache();
  /// Every resolved kind, by the name of its type.
  const Dictionary<std::string, Entry>& Entries() const { return _cache; }
  /// Null for a type that the theme does not know, empty for no type and for one that was cleared.
  const ThemedAssets* RequestAssets(const ThemedAssetType* type) const;

  /// For editing: the ancestors' groups, each entry showing what this theme has decided about it.
  std::vector<Group> GetOverridenParentGroups() const;
  void SaveParentOverrideList(const std::vector<Group>& groups);

 private:
  void HandleEnable() override { RefreshCache(); }

  void Resolve(const Theme& level, int depth);
  void Store(const Theme& level, const Entry& entry);
  Entry OverrideOf(const Handle<ThemedAssetType>& type) const;
  void ReportEndlessChain() const;

  Handle<Theme> _parent;
  std::vector<Entry> _parentOverride;
  std::vector<Group> _groups;
  Dictionary<std::string, Entry> _cache;
};

}  // namespace Tevo
