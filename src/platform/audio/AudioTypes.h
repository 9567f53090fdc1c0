#pragma once

namespace Platform {

void RegisterAudioTypes();

}  // namespace Platform
