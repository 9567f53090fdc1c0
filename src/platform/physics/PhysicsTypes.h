#pragma once

namespace Platform {

void RegisterPhysicsTypes();

}  // namespace Platform
