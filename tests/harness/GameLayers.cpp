/*
 * Builds a physics settings asset in code, with the layer names and the pairs that meet, hands it
 * to the layer table and destroys it again.
 */
#include "harness/GameLayers.h"

#include "platform/physics/LayerTable.h"

namespace Harness {

void UseGameLayers() {
  auto* settings = Platform::CreateAsset<Platform::PhysicsSettings>();
  settings->Layers = {"Default",
                      "UI",
                      "3DUI",
                      "3DUIOrtho",
                      "Character",
                      "CharacterNoCollision",
                      "CharacterTrigger",
                      "Environment",
                      "EnvironmentTrigger",
                      "Entity",
                      "EntityTrigger",
                      "LanePushTrigger",
                      "Ground",
                      "Wall",
                      "Map",
                      "MapSea"};
  // Each pair is written from one side only: "Character" names "Ground", and "Ground" has no entry
  // of its own.
  settings->Meetings["Character"] = {"Environment", "Ground", "CharacterTrigger"};
  settings->Meetings["CharacterNoCollision"] = {"Ground"};
  settings->Meetings["EntityTrigger"] = {"Entity"};
  Platform::LayerTable::Use(*settings);
  // The asset is needed only for the call of Use, so it must not be destroyed any earlier.
  Platform::Destroy(settings);
}

}  // namespace Harness
