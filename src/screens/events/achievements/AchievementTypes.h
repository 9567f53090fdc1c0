#pragma once

namespace Tevo::Vaskor {

void RegisterAchievementTypes();

}  // namespace Tevo::Vaskor
