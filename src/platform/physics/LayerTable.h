#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/objects/Asset.h"

namespace Platform {

inline constexpr int LayerCount = 32;

/// One bit for each layer.
using LayerMask = std::uint32_t;
inline constexpr LayerMask AllLayers = ~LayerMask(0);

/// The index counts modulo 32, so an unknown layer's -1 gives the highest bit.
constexpr LayerMask MaskOfLayer(int layer) { return LayerMask(1) << (layer & (LayerCount - 1)); }

/// The game's layers and which of them meet. The built-in resource "PhysicsSettings" holds unless another is handed to
/// LayerTable::Use; without any, there is only "Default" and everything meets everything.
class PhysicsSettings : public Asset {
 public:
  static void Describe(TypeBuilder<PhysicsSettings>& type);

  /// In order of index.
  std::vector<std::string> Layers;
  /// Each pair is named once and holds both ways. Layers that are not paired pass through each other.
  Dictionary<std::string, std::vector<std::string>> Meetings;
};

namespace LayerTable {

/// What is wrong in the settings is written as an error and left out.
void Use(const PhysicsSettings& settings);

/// -1 when no layer has that name.
int IndexOf(std::string_view name);
/// Empty when the layer has none.
std::string_view NameOf(int layer);
LayerMask LayersMeeting(int layer);

}  // namespace LayerTable
}  // namespace Platform
