#pragma once

namespace Platform {

void RegisterContentTypes();

}  // namespace Platform
