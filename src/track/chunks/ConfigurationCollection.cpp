/*
 * Registers the two asset references under their field names, on top of what Asset describes, so
 * both can be set from data.
 */
#include "track/chunks/ConfigurationCollection.h"

#include "platform/types/TypeBuilder.h"
#include "track/spawns/SpawnController.h"

namespace Tevo::Vaskor {

void ConfigurationCollection::Describe(TypeBuilder<ConfigurationCollection>& type) {
  type.Base<Asset>();
  type.Field("_gameConfig", &ConfigurationCollection::_gameConfig);
  type.Field("_spawnController", &ConfigurationCollection::_spawnController);
}

}  // namespace Tevo::Vaskor
