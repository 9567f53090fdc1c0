#pragma once

namespace Tevo {

void RegisterRunnerTypes();

}  // namespace Tevo
