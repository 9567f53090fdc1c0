#pragma once

namespace Tevo {

void RegisterTrackTypes();

}  // namespace Tevo
