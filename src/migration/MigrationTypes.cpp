#include "migration/MigrationTypes.h"

#include "startup/StartupTypes.h"

namespace Tevo {

void RegisterMigrationTypes() { RegisterStartupTypes(); }

}  // namespace Tevo
