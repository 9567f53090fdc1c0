#pragma once

#include <optional>
#include <string_view>

#include "json/JsonApi.h"
#include "platform/base/Errors.h"

namespace Tevo::Components::Quarn {

/// `nullopt` when the text is malformed, has a value of the wrong kind, or is no valid manifest.
template <class Manifest>
std::optional<Manifest> ParseManifestText(std::string_view text) {
  try {
    Manifest manifest = Json::JsonApi::Deserialize<Manifest>(text);
    if (manifest.IsValid()) return manifest;
  } catch (const Error&) {
    // Not passed on: its message may quote the text, and with it the secret.
  }
  return std::nullopt;
}

}  // namespace Tevo::Components::Quarn
