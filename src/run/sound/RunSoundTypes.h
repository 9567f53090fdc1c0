#pragma once

namespace Tevo::Vaskor {

void RegisterRunSoundTypes();

}  // namespace Tevo::Vaskor
