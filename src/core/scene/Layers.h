#pragma once

#include <string_view>

#include "platform/fwd.h"
#include "platform/physics/LayerTable.h"

/// The game's layers, by their names in the layer table. Each engine has a table of its own.
namespace Tevo::Layers {

class Layer {
 public:
  constexpr explicit Layer(std::string_view layerName) : _layerName(layerName) {}

  /// Its index; -1 while the table does not know the name.
  int Value() const { return LayerTable::IndexOf(_layerName); }
  /// Its bit; bit 31 for an unknown name.
  LayerMask Mask() const { return MaskOfLayer(Value()); }

 private:
  std::string_view _layerName;
};

inline constinit const Layer CharacterNoCollision("CharacterNoCollision");
inline constinit const Layer Character("Character");
inline constinit const Layer CharacterTrigger("CharacterTrigger");
inline constinit const Layer Environment("Environment");
inline constinit const Layer EnvironmentTrigger("EnvironmentTrigger");
inline constinit const Layer Entity("Entity");
inline constinit const Layer EntityTrigger("EntityTrigger");
inline constinit const Layer LanePushTrigger("LanePushTrigger");
inline constinit const Layer Default("Default");
inline constinit const Layer UI("UI");
inline constinit const Layer UI3D("3DUI");
inline constinit const Layer UI3DOrtho("3DUIOrtho");
inline constinit const Layer Ground("Ground");
inline constinit const Layer Wall("Wall");

}  // namespace Tevo::Layers
