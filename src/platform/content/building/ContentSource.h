#pragma once

#include <deque>
#include <map>
#include <set>

#include "platform/content/bundles/BundleContents.h"
#include "platform/objects/Handle.h"

namespace Platform {

class ContentSource;

/// An entry of a source, with the objects that have been built from it.
struct SourceEntry : ContentEntry {
  enum class Kinds { Asset, Template, Scene };
  /// An asset written inline in it. All users of a template share those of the template.
  struct Part {
    const Document* Written = nullptr;
    Handle<Object> Built;
  };

  Kinds Kind() const;
  /// The class of its asset; that of scene objects for a template, of scenes for a scene. Null when it is unknown.
  const TypeInfo* Type() const;
  bool IsOf(const TypeInfo& type) const;
  /// Its object, then its parts, as far as they live.
  std::vector<Handle<Object>> Objects() const;

  ContentSource* Source = nullptr;
  Handle<Object> Built;
  /// False while the fields of `Built` are still being filled.
  bool IsComplete = false;
  std::vector<Part> Parts;
};

/// The built-in resources, or one open bundle.
class ContentSource {
 public:
  /// Makes no objects, so a worker may do it.
  explicit ContentSource(BundleContents contents = {});
  ContentSource(const ContentSource&) = delete;

  const std::string& Name() const { return _name; }
  std::deque<SourceEntry>& Entries() { return _entries; }

  /// Takes the place of any entry at the same path.
  SourceEntry& Add(ContentEntry authored);
  SourceEntry* At(std::string_view path) const;
  /// The entries with this name, or whose path ends in it.
  std::vector<SourceEntry*> Named(std::string_view name) const;
  /// The entries in a folder and below it, ordered by path.
  std::vector<SourceEntry*> Below(std::string_view folder) const;

  /// The bundles that its entries refer to.
  std::set<std::string> Dependencies;

 private:
  std::string _name;
  std::deque<SourceEntry> _entries;
  std::map<std::string_view, SourceEntry*> _byPath;
  std::multimap<std::string_view, SourceEntry*> _byName;
};

}  // namespace Platform
