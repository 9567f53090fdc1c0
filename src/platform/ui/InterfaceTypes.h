#pragma once

namespace Platform {

void RegisterInterfaceTypes();

}  // namespace Platform
