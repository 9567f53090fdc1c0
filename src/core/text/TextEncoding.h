#pragma once

#include <string>
#include <string_view>

#include "platform/fwd.h"

namespace Tevo {

/// How a text becomes bytes. `Utf16` is little-endian. Files of the last two start with a byte-order mark.
enum class TextEncoding { Utf8, Ascii, Utf8WithMark, Utf16 };

/// Without a byte-order mark. `Ascii` writes "?" for what it cannot hold.
std::string Encode(std::string_view text, TextEncoding encoding);
std::string_view ByteOrderMarkOf(TextEncoding encoding);
/// A byte-order mark is skipped, and holds over `encoding`.
std::string Decode(std::string_view bytes, TextEncoding encoding);

}  // namespace Tevo
