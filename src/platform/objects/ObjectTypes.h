#pragma once

namespace Platform {

/// Objects and designer events.
void RegisterObjectTypes();

}  // namespace Platform
