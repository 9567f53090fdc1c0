#pragma once

namespace Platform {

/// Registers every type of the platform. Every engine calls it; a second call does nothing.
void RegisterPlatformTypes();

}  // namespace Platform
