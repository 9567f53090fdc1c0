/*
 * Starts the whole game against a local backend that the fixture holds as a member, and leaves it
 * to PlayOnline to write that server into the setup before the start. A test then presses its way
 * through the screens by button name and reads back from the data folder which analytics events
 * were written.
 */
#pragma once

#include "harness/game/OnlinePlay.h"
#include "harness/game/ShopTest.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "services/signin/LocalAccounts.h"

namespace Tevo::Vaskor {

using Harness::Fault;

/// The whole game against a backend.
class OnlineGameTest : public Harness::ShopTest {
 protected:
  [[nodiscard]] testing::AssertionResult StartsOnline(Harness::GameSetup setup = {}) {
    Harness::PlayOnline(setup, Server);
    return StartsAtHome(std::move(setup));
  }

  [[nodiscard]] testing::AssertionResult Presses(const std::vector<std::string>& names) {
    // Stops at the first button that refuses and hands on that refusal; the names after it are not
    // tried.
    for (const std::string& name : names)
      if (auto result = Player().Presses(name); !result) return result;
    return testing::AssertionSuccess();
  }

  /// That value of each analytics event of that name.
  std::vector<std::string> Reported(std::string_view name, const std::string& key) const {
    // The file holds one JSON object per line, so the values keep the order of the file, and an
    // event reported twice gives two.
    std::vector<std::string> values;
    for (const std::string& line : Split(Files::ReadText(DataFolder.Path() / "services/analytics.jsonl"), '\n'))
      if (const auto entry = Backend::JsonDict::Deserialize(line); entry->GetString("name") == name)
        values.push_back(entry->GetDict("parameters")->At(key).ToText());
    return values;
  }

  static StandIns::LocalAccounts& Accounts() { return StandIns::LocalAccounts::Current(); }

  Harness::LocalBackend Server;
};

}  // namespace Tevo::Vaskor
