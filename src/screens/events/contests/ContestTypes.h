#pragma once

namespace Tevo::Vaskor {

void RegisterContestTypes();

}  // namespace Tevo::Vaskor
