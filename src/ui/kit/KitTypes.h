#pragma once

namespace Tevo::Components::UI {

void RegisterKitTypes();

}  // namespace Tevo::Components::UI
