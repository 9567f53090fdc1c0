#include "Endpoints.h"

#include "platform/text/Format.h"

namespace Backend {
namespace {

constexpr std::string_view DatePattern = "yyyy-MM-dd'T'HH:mm:ss'Z'";

}  // namespace

std::string Call::Text(std::string_view key) const {
  const JsonValue value = Body.ValueOr(key);
  if (!value.AsString() || value.AsString()->empty()) throw Refusal{400, Format("The request lacks \"{0}\".", key)};
  return *value.AsString();
}

std::string DateText(DateTime utc) { return utc.ToString(DatePattern); }

DateTime DateIn(const JsonDict& record, std::string_view key) {
  return DateTime::TryParseExact(record.ValueOr(key).ToText(), DatePattern).value_or(DateTime());
}

}  // namespace Backend
