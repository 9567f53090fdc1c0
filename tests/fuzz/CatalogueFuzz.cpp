// No text makes the reading of a catalogue throw, and what is left of one leads to no missing record.
#include <cstdlib>

#include "meta/MetaTypes.h"
#include "meta/data/AllSections.h"
#include "meta/reading/CatalogueReader.h"
#include "platform/console/Console.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor::Meta::Data;

// Aborts, so that the fuzzer notices. Unlike assert, it also works in builds with NDEBUG.
void Require(bool holds) {
  if (!holds) std::abort();
}

// Any section may be missing. What a present section holds must be usable without further checks,
// so the reader has to drop broken records beforehand.
void Use(const VaskorGameData& data) {
  // Each character that survives the reading needs an outfit at index 0.
  if (const auto section = data.Characters())
    for (const auto& character : section->Characters) Require(character->GetOutfit(0) != nullptr);
  if (const auto section = data.Boards())
    for (const auto& board : section->Boards) board->GetAllVariationIDs();
  if (const auto section = data.Shop())
    for (const auto& group : section->Groups)
      for (const auto& product : group->Products) product->GetMainQuantity();
  // The table is dereferenced unchecked: a box without one, or with an empty one, must not get
  // this far.
  if (const auto section = data.LootBoxes())
    for (const auto& [id, box] : section->LootBoxes) Require(!box->LootTable->Entries.empty());
  if (const auto section = data.LiveEvents())
    for (const auto& [id, event] : section->Events) Require(event->TimeSlot != nullptr);
  if (const auto section = data.Hunts())
    for (const auto& season : section->SeasonHunts) season->GetRewards();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  RegisterMetaTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  // Refused text gives no catalogue, which is fine. An exception would leave the function and
  // count as a failure.
  if (const auto catalogue = ReadCatalogue({reinterpret_cast<const char*>(data), size})) Use(*catalogue);
  return 0;
}
