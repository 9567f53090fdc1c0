#pragma once

namespace Platform {

void RegisterMathsTypes();

}  // namespace Platform
