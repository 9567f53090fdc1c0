#pragma once

namespace Platform::Speakers {

/// Sends the mix to the system's sound output until the application quits. Call it before any clip is used.
/// Where there is none it writes one warning and gives false, and the game goes on in silence.
bool Open();

}  // namespace Platform::Speakers
