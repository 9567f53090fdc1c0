#pragma once

namespace Tevo::Vaskor {

/// The medal that a score earns in the weekly tournament.
enum class TopRunBracket { None, Bronze, Silver, Gold, Diamond };

}  // namespace Tevo::Vaskor
