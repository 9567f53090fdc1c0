#pragma once

#include "json/context/JsonCustomSerializer.h"

namespace Tevo::Common {

/// Stores a DateTime as {"rfc3339": "…"}. A text that is missing or malformed reads as the start of 1970.
class DateTimeRfc3339Serializer : public Components::Json::JsonCustomSerializer {
 public:
  void Deserialize(const Components::Json::JsonDict& json, Components::Json::JsonContext&, void* value) override;
  Components::Json::JsonValue Serialize(const void* value, Components::Json::JsonContext&) override;
};

}  // namespace Tevo::Common
