/*
 * Searches the scene only while the cached handle is empty, so later calls reuse the first find.
 */
#include "run/chaser/EnemySystem.h"

#include "run/chaser/GuardAndDogBehaviour.h"

namespace Tevo::Vaskor {

const Handle<GuardAndDogBehaviour>& EnemySystem::GuardAndDogBehaviour() {
  if (!_guardAndDogBehaviour) _guardAndDogBehaviour = FindFirstComponent<Vaskor::GuardAndDogBehaviour>();
  return _guardAndDogBehaviour;
}

}  // namespace Tevo::Vaskor
