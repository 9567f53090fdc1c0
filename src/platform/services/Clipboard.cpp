/*
 * Either notes the text as a service call or hands it to SDL, where a failure ends as a warning
 * and never reaches the caller.
 */
#include "platform/services/Clipboard.h"

#include <SDL.h>

#include "platform/console/Console.h"
#include "platform/services/ServiceCalls.h"

namespace Platform {

void RecordingClipboard::Write(const std::string& text) { ServiceCalls::Note("Clipboard.Write({0})", text); }

void DesktopClipboard::Write(const std::string& text) {
  if (SDL_SetClipboardText(text.c_str()) != 0) Console::WriteWarning("Nothing was copied: {0}", SDL_GetError());
}

}  // namespace Platform
