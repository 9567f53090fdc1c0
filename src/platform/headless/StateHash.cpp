/*
 * Walks the scene trees depth first, appends what it finds to one string of bytes and hashes that.
 * Counts go before lists and a zero byte after texts, so that neighbouring values do not run
 * together: "ab", "c" and "a", "bc" give different bytes.
 */
#include "platform/headless/StateHash.h"

#include "platform/crypto/Digest.h"
#include "platform/objects/Component.h"
#include "platform/types/TypeInfo.h"

namespace Platform {

namespace {

/// Shared records may refer to each other in a circle.
constexpr int DeepestRecord = 12;

class StateWriter {
 public:
  std::string Bytes;

  void Write(const SceneObject& object) {
    WriteText(object.Name());
    WritePlain(object.IsActiveSelf(), object.Layer(), object.LocalPosition(), object.LocalRotation(),
               object.LocalScale());
    WritePlain(object.Components().size(), object.Children().size());
    for (const Component* component : object.Components()) {
      WritePlain(component->IsEnabled());
      // A component without a type at run time adds only its switch.
      if (const TypeInfo* type = component->RunTimeType()) WriteRecord(*type, AddressOf(*component), 0);
    }
    for (const SceneObject* child : object.Children()) Write(*child);
  }

 private:
  template <class... T>
  void WritePlain(const T&... values) {
    (Bytes.append(reinterpret_cast<const char*>(&values), sizeof(T)), ...);
  }

  void WriteText(const std::string& text) { (Bytes += text) += '\0'; }

  // A component starts at depth 0 and a record within a record adds one, while lists pass their
  // depth on unchanged. A type without fields is written as its printed text, if it can print.
  void WriteRecord(const TypeInfo& type, const void* record, int depth) {
    if (depth > DeepestRecord) return;
    if (type.Fields.empty() && type.Print) WriteText(type.Print(record));
    for (const FieldInfo& field : type.Fields) WriteValue(*field.Value, field.In(record), depth + 1);
  }

  void WriteValue(const ValueType& type, const void* value, int depth) {
    if (type.Size > 0) {
      Bytes.append(static_cast<const char*>(value), type.Size);
    } else if (type.Kind == Shape::Text) {
      WriteText(*static_cast<const std::string*>(value));
    } else if (type.Kind == Shape::Handle) {
      // The target's name stands for it, as an address would differ from run to run. It is not
      // followed into its own fields.
      const Object* target = ValueType::GetObject(value);
      WriteText(target ? target->Name() : "");
    } else if (type.Count) {
      WritePlain(type.Count(value));
      for (std::size_t index = 0; index < type.Count(value); ++index) {
        if (type.Key) WriteValue(*type.Key, type.KeyAt(value, index), depth);
        WriteValue(*type.Element, type.At(value, index), depth);
      }
    } else if (type.Type()) {
      WriteRecord(*type.Type(), value, depth);
    }
  }
};

}  // namespace

std::string StateHash() {
  StateWriter writer;
  for (const SceneObject* root : RootObjects()) writer.Write(*root);
  return Digest::Sha256Hex(writer.Bytes).substr(0, 16);
}

}  // namespace Platform
