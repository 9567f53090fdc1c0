#pragma once

#include <optional>

#include "json/context/JsonObjectStore.h"
#include "statemachines/graph/StoredType.h"

namespace Tevo::Components::GenericGraphEditor {

/// The stored value of one field of some class.
struct SerializedField {
  static void Describe(TypeBuilder<SerializedField>& type);

  /// The name of the field.
  std::string id;
  StoredType type;
  /// The id of a parameter, the id of an injected object, or the value in its JSON form.
  Json::JsonValue value;
  bool isParameterReference = false;
  bool useInjection = false;
  bool hasSubFields = false;
  std::optional<std::vector<SerializedField>> subFields;
};

/// For one field and for lists of them; a field without a type is left out. Needs a TypeSerializer beside it.
class SerializedFieldSerializer : public Json::JsonCustomSerializer {
 public:
  /// Adds itself and the TypeSerializer.
  static void AddTo(Json::JsonContext& context);

  void Deserialize(const Json::JsonDict& json, Json::JsonContext& context, void* value) override;
  Json::JsonValue Serialize(const void* value, Json::JsonContext& context) override;
  void DeserializeList(const Json::JsonList& json, Json::JsonContext& context, void* value) override;
  Json::JsonValue SerializeList(const void* value, Json::JsonContext& context) override;
};

}  // namespace Tevo::Components::GenericGraphEditor
