#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "harness/ServiceRecorder.h"
#include "platform/content/Resources.h"
#include "platform/services/Services.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/text/Clock.h"
#include "services/ServiceSettings.h"
#include "services/ServicesTypes.h"

namespace Tevo::Vaskor::StandIns {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class ServicesTest : public Harness::EngineTest {
 protected:
  ServicesTest() {
    RegisterServicesTypes();
    StartAgain();
  }

  /// Another run of the game on the same files, with these settings.
  void StartAgain(const std::string& settings = "{}") {
    RestartEngine();
    AppFolders::SetPersistent(Folder.Path());
    Resources::AddText("Settings/Services", settings);
    Calls.emplace();
    InstallServices();
  }

  std::string PathOf(const std::string& name) const { return Folder.Path() / "services" / name; }

  /// Hands an operation its completion, which must come once and in a later frame, and returns what it brought.
  template <class Result, class Operation>
  Result CompletionOf(const Operation& operation) {
    std::vector<Result> results;
    operation([&](const Result& result) { results.push_back(result); });
    EXPECT_EQ(results.size(), 0u);
    Step(3);
    EXPECT_EQ(results.size(), 1u);
    return results.at(0);
  }

  Harness::TemporaryFolder Folder;
  ManualClock Calendar{DateTime(2027, 1, 4, 12), "Europe/Berlin"};
  std::optional<Harness::ServiceRecorder> Calls;
};

}  // namespace Tevo::Vaskor::StandIns
