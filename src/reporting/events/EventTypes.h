/*
 * Declares the registration of the analytics events and their enums.
 */
#pragma once

namespace Tevo::Vaskor::Analytics {

void RegisterEventTypes();

}  // namespace Tevo::Vaskor::Analytics
