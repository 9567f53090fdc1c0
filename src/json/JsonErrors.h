#pragma once

#include "json/fwd.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::Json {

/// A value cannot be written, or the levels of a context were misused.
struct JsonSerializationException : Error {
  using Error::Error;
  JsonSerializationException() : Error("Failed to serialize to JSON.") {}
};

/// A keyed record is missing, or there twice.
struct JsonReferenceException : Error {
  using Error::Error;
};

struct JsonReflectionException : Error {
  using Error::Error;
  JsonReflectionException() : Error("An error occurred in JSON reflection.") {}
};

/// A text is longer than its field allows, and the field forbids cutting it.
struct SizeLimitException : Error {
  using Error::Error;
};

}  // namespace Tevo::Components::Json
