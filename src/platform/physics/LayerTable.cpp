/*
 * Answers which index a layer name has and which layers meet, from one table kept as a module.
 * Before any settings arrive, the table knows only "Default" and lets everything meet. Use
 * rewrites it whole, first the names and then the pairs, since LetMeet looks each pair up by name.
 */
#include "platform/physics/LayerTable.h"

#include <algorithm>
#include <array>

#include "platform/console/Console.h"
#include "platform/content/Resources.h"
#include "platform/loop/Module.h"

namespace Platform::LayerTable {
namespace {

struct Table : Module {
  Table() { Meeting.fill(AllLayers); }

  int Find(std::string_view name) const {
    const auto found = std::find(Names.begin(), Names.end(), name);
    // Unused slots hold empty names, so without this check an empty name would find the first of
    // them.
    return name.empty() || found == Names.end() ? -1 : static_cast<int>(found - Names.begin());
  }

  std::array<std::string, LayerCount> Names{"Default"};
  std::array<LayerMask, LayerCount> Meeting;
  bool HasSettings = false;
};

/// Goes on looking for the resource until it is there: content may be mounted after the first question.
const Table& CurrentTable() {
  const Table& table = ModuleOf<Table>();
  if (table.HasSettings) return table;
  // Use fills the same module, so `table` already shows the new settings on return.
  if (const auto settings = Resources::Load<PhysicsSettings>("PhysicsSettings")) Use(*settings);
  return table;
}

void LetMeet(Table& table, const std::string& firstName, const std::string& secondName) {
  const int first = table.Find(firstName), second = table.Find(secondName);
  if (first < 0 || second < 0) {
    return Console::WriteError("The physics settings pair the unknown layer \"{0}\".",
                               first < 0 ? firstName : secondName);
  }
  table.Meeting[first] |= MaskOfLayer(second);
  table.Meeting[second] |= MaskOfLayer(first);
}

}  // namespace

void Use(const PhysicsSettings& settings) {
  if (settings.Layers.size() > LayerCount) {
    Console::WriteError("The physics settings name {0} layers, but there is room for {1}.", settings.Layers.size(),
                        LayerCount);
  }
  Table& table = ModuleOf<Table>();
  table.HasSettings = true;
  table.Names = {};
  // From here on nothing meets, not even a layer with itself, until a pair says so.
  table.Meeting = {};
  std::copy_n(settings.Layers.begin(), std::min<std::size_t>(settings.Layers.size(), LayerCount), table.Names.begin());
  for (const auto& [name, others] : settings.Meetings) {
    for (const std::string& other : others) LetMeet(table, name, other);
  }
}

int IndexOf(std::string_view name) { return CurrentTable().Find(name); }

std::string_view NameOf(int layer) {
  return layer >= 0 && layer < LayerCount ? std::string_view(CurrentTable().Names[layer]) : std::string_view();
}

// The mask keeps the index within 0 to 31: -1 reads entry 31.
LayerMask LayersMeeting(int layer) { return CurrentTable().Meeting[layer & (LayerCount - 1)]; }

}  // namespace Platform::LayerTable
