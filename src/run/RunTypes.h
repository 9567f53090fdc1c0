#pragma once

namespace Tevo {

void RegisterRunTypes();

}  // namespace Tevo
