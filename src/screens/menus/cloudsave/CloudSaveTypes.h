#pragma once

namespace Tevo::Vaskor {

void RegisterCloudSaveTypes();

}  // namespace Tevo::Vaskor
