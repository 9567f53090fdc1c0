#pragma once

namespace Tevo {

void RegisterMigrationTypes();

}  // namespace Tevo
