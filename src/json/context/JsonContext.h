#pragma once

#include <functional>
#include <memory>
#include <set>
#include <vector>

#include "json/context/JsonCustomSerializer.h"
#include "json/context/JsonObjectStore.h"

namespace Tevo::Components::Json {

using KeysByType = Dictionary<const TypeInfo*, std::set<std::string>>;

/// A record with a field of this type is given the context that reads it. It is never stored, and expires with that
/// context.
struct JsonContextReference {
  static void Describe(TypeBuilder<JsonContextReference>& type);
  std::weak_ptr<JsonContext> Context;
};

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

  /// Keeps every shared keyed record of every pass. One that is held by value may move or be destroyed, so it
  /// is forgotten when its pass ends.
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

  JsonContextReference Reference();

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
  /// What references watch. A copy of a context starts with none, as it is another context.
  struct Watched : std::shared_ptr<JsonContext> {
    Watched() = default;
    Watched(const Watched&) : Watched() {}
    Watched& operator=(const Watched&) { return *this; }
  };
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

  Watched _watched;
  int _nestedDeserializeCounter = 0;
  int _nestedSerializeCounter = 0;
  // Oldest first.
  std::vector<ReadReference> _toBeResolved;
  std::vector<TypedKey> _toBeValidated;
  std::vector<TypedKey> _heldByValue;
  std::vector<Callback> _callbacks;
};

}  // namespace Tevo::Components::Json
