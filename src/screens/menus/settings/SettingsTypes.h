#pragma once

namespace Tevo::Vaskor {

void RegisterSettingsTypes();

}  // namespace Tevo::Vaskor
