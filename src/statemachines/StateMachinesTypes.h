#pragma once

namespace Tevo {

void RegisterStateMachinesTypes();

}  // namespace Tevo
