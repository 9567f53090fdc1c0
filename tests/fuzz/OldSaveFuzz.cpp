// Any bytes, taken as an old save's file or as the old backend's text, are either read or refused with an Error.
#include "migration/MigrationTypes.h"
#include "migration/save/PelmoBsonApi.h"
#include "platform/console/Console.h"
#include "platform/text/Clock.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace Tevo;
  using namespace Tevo::Vaskor;
  RegisterMigrationTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  const ManualClock clock(DateTime(2026, 1, 31), "Europe/Copenhagen");
  for (const auto read : {PelmoBsonApi::Deserialize, PelmoBsonApi::DeserializeBase64GZippedResponse}) {
    try {
      read({reinterpret_cast<const char*>(data), size});
    } catch (const Error&) {
    }
  }
  return 0;
}
