#pragma once

namespace Tevo {

void RegisterArtTypes();

}  // namespace Tevo
