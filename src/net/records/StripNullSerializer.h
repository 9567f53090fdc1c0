#pragma once

#include <memory>

#include "json/JsonApi.h"
#include "net/fwd.h"

namespace Tevo::Components::Quarn {

/// Writes a record without the fields that hold nothing.
template <class T>
class StripNullSerializer final : public Json::JsonCustomSerializer {
 public:
  /// A new context that uses it for T.
  static Json::JsonContext SuitiableContext() {
    Json::JsonContext context;
    context.CustomSerializers.AddSerializer<T>(std::make_shared<StripNullSerializer>());
    return context;
  }

  void Deserialize(const Json::JsonDict& json, Json::JsonContext&, void* value) override {
    Json::JsonApi::DeserializeOnto(*static_cast<T*>(value), json);
  }

  Json::JsonValue Serialize(const void* value, Json::JsonContext&) override {
    Json::JsonDict json = Json::JsonApi::ReflectionSerializeDomAsType(TypeOf<T>(), value);
    json.RemoveIf([](const auto& field) { return field.second.IsNull(); });
    return json;
  }
};

}  // namespace Tevo::Components::Quarn
