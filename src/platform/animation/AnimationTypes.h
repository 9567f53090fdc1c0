#pragma once

namespace Platform {

void RegisterAnimationTypes();

}  // namespace Platform
