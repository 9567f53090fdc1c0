#pragma once

namespace Platform {

/// Objects, designer events, and the vectors that place them.
void RegisterObjectTypes();

}  // namespace Platform
