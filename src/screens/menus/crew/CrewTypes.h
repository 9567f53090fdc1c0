#pragma once

namespace Tevo::Vaskor {

void RegisterCrewTypes();

}  // namespace Tevo::Vaskor
