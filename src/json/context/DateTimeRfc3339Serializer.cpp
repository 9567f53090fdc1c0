#include "json/context/DateTimeRfc3339Serializer.h"

#include "core/dates/DateTimeUtils.h"
#include "json/dom/JsonDict.h"

namespace Tevo::Common {

using namespace Components::Json;
namespace DateTimeUtils = Components::Utilities::DateTimeUtilities::DateTimeUtils;

namespace {
constexpr const char* Key = "rfc3339";
}

void DateTimeRfc3339Serializer::Deserialize(const JsonDict& json, JsonContext&, void* value) {
  DateTimeUtils::TryParseRFC3339(json.GetString(Key).value_or(""), *static_cast<DateTime*>(value));
}

JsonValue DateTimeRfc3339Serializer::Serialize(const void* value, JsonContext&) {
  return JsonDict{{Key, DateTimeUtils::ToStringRFC3339(*static_cast<const DateTime*>(value))}};
}

}  // namespace Tevo::Common
