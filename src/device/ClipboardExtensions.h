/*
 * Puts text on the clipboard through the registered IClipboard service, so callers need not look
 * it up.
 */
#pragma once

#include "platform/fwd.h"
#include "platform/services/Clipboard.h"
#include "platform/services/Services.h"

namespace Tevo::Components::Ads::Utility::ClipboardExtensions {

inline void CopyToClipboard(const std::string& text) { Services::Get<IClipboard>().Write(text); }

}  // namespace Tevo::Components::Ads::Utility::ClipboardExtensions
