#pragma once

namespace Tevo::Art {

void RegisterSoundTypes();

}  // namespace Tevo::Art
