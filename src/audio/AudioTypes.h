#pragma once

namespace Tevo {

void RegisterAudioTypes();

}  // namespace Tevo
