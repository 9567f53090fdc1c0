/*
 * Registers the quick play holder's base class with the type system, adding no fields.
 */
#include "track/route/QuickPlayManager.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void QuickPlayManager::Describe(TypeBuilder<QuickPlayManager>& type) { type.Base<Component>(); }

}  // namespace Tevo::RunnerCore::BuildingBlocks
