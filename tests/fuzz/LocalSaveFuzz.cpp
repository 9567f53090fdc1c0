// Any text is either refused, or gives a save that can be used and that writes and reads back unchanged.
#include <cstdlib>

#include "meta/MetaTypes.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;

// Calls what walks through the parts of a profile, so that a gap left by the reading shows up
// here.
void Use(ProfileState& profile) {
  profile.ProcessTemporaryWallet();
  profile.CharacterInfo.NumberOfOwnedOutfits();
  profile.BoardInventoryInfo.NumberOfOwnedBoardUpgrades();
  profile.CityInfo.OwnedCitiesAmount();
  for (const auto& marker : profile.NotificationsState.CurrentNotifications) marker->MarkPathSeen("me");
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  RegisterMetaTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  const ManualClock clock(DateTime(2026, 1, 31), "Europe/Copenhagen");
  LocalSave save;
  // FormatError is the one accepted way to refuse. Any other exception escapes and fails the run.
  try {
    save = LocalSave::FromText({reinterpret_cast<const char*>(data), size});
  } catch (const FormatError&) {
    return 0;
  }
  // A save may lack its profile or its consent, and both are optional here.
  if (save.Profile) Use(*save.Profile);
  if (save.DataConsent) save.DataConsent->GetAge();
  const std::string written = save.ToText();
  // Compares with our own first text and not with the input, which may be laid out differently.
  // The profile has been used by then, so its changes must survive as well.
  if (LocalSave::FromText(written).ToText() != written) std::abort();
  return 0;
}
