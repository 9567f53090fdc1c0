#pragma once

#include <functional>
#include <set>
#include <vector>

#include "json/context/JsonCustomSerializer.h"
#include "json/context/JsonObjectStore.h"

namespace Tevo::Components::Json {

using KeysByType = Dictionary<const TypeInfo*, std::set<std::string>>;

/// The settings and the working state of reading or writing records; for one thread at a time.
///
/// Work happens in nested levels, and the outermost is a pass. When a read pass ends, references by key are resolved,
/// newest first, and then the records' OnAfterDeserialize run, oldest first. When a write pass ends, every written
/// reference must name a known record. A pass that fails drops what it had pending, and the context stays usable.
class JsonContext {
 public:
  static constexpr int MaximumNestingDepth = 100;

  /// A field whose value belongs in a text of its own.
  struct SubtreeFileReference {
    std::string Filename;
    Address SubObject;
    const JsonFieldInfo* Field;
  };

  /// Keeps every shared keyed record of every pass. One that is held by value may move or go, so only its pass knows
  /// it.
  JsonObjectStore ObjectStore;
  JsonCustomSerializerCollection CustomSerializers;
  bool TolerateBlindReferencesOnSerialize = false;
  bool RemoveWhitespace = false;
  bool IncludeStatics = false;
  /// True leaves a field out.
  std::function<bool(const JsonFieldInfo&)> ShouldFilterField;
  std::vector<SubtreeFileReference> JsonFileReferences;

  /// A new context with this one's serializers, keyed records and tolerance of blind references; nothing else.
  JsonContext Duplicate() const;

  // A whole pass between a document and a value. Whoever calls them includes json/JsonApi.h.
  template <class T>
  T Deserialize(const JsonValue& json);
  template <class T>
  JsonValue Serialize(const T& data);

  void BeginDeserialize();
  void EndDeserialize();
  void BeginSerialize();
  void EndSerialize();
  bool IsDeserializing() const { return _nestedDeserializeCounter > 0; }
  bool IsInPass() const { return IsDeserializing() || _nestedSerializeCounter > 0; }
  // Begin, work, end; the level is closed on every way out.
  void InReadLevel(FunctionRef<void()> work);
  void InWriteLevel(FunctionRef<void()> work);

  void RegisterSerializeByKeyReference(const TypeInfo& type, std::string key);
  void RegisterDeserializeByKeyReference(Address record, const JsonFieldInfo& field, JsonValue json);
  void RegisterSerializationCallBack(const TypeInfo& type, Address record);
  void ForgetAfterPass(const TypeInfo& type, std::string key) { _heldByValue.push_back({&type, std::move(key)}); }

  /// Resolves the pending references whose records are all known; the others stay pending.
  void ResolveKnownReferences();
  KeysByType CollectUnknownReferences() const;

 private:
  struct ReadReference {
    Address Record;
    const JsonFieldInfo* Field;
    JsonValue Json;
  };
  struct TypedKey {
    const TypeInfo* Type;
    std::string Key;
  };
  struct Callback {
    const TypeInfo* Type;
    Address Record;
  };

  void Resolve(const ReadReference& reference);
  void ForgetHeldByValue(std::size_t from = 0);

  int _nestedDeserializeCounter = 0;
  int _nestedSerializeCounter = 0;
  // Oldest first.
  std::vector<ReadReference> _toBeResolved;
  std::vector<TypedKey> _toBeValidated;
  std::vector<TypedKey> _heldByValue;
  std::vector<Callback> _callbacks;
};

}  // namespace Tevo::Components::Json
