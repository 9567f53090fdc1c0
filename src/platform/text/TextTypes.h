#pragma once

namespace Platform {

void RegisterTextTypes();

}  // namespace Platform
