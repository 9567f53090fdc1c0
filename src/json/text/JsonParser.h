#pragma once

#include "json/dom/JsonValue.h"

namespace Tevo::Components::Json::Internal {

/// Text to document. The outcome of the last decode is kept for each thread.
class JsonParser {
 public:
  /// The value at the start of the text; what follows it is ignored. Malformed text gives null and never throws.
  static JsonValue DeserializeDom(std::string_view json);

  static bool LastDecodeSuccessful() { return GetLastErrorIndex() == -1; }
  /// The byte at which the text went wrong, 0 when no value begins in it at all, -1 after a success.
  static int GetLastErrorIndex();
  /// From five bytes before the error to fifteen after it, in whole characters.
  static std::string GetLastErrorSnippet();
};

}  // namespace Tevo::Components::Json::Internal
