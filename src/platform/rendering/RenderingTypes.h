#pragma once

namespace Platform {

void RegisterRenderingTypes();

}  // namespace Platform
