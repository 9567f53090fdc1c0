/*
 * Brings up the game's controllers for a test from the checkout's own catalogue files. StartHub
 * prepares types and services, gives the data manager the catalogue, seeds the loot, sets up the
 * profile and then raises the event that data is loaded. The hub and the data manager are reached
 * through Instance(), so tests in one process share them until the hub is freed.
 */
#include "harness/HubTest.h"

#include <fstream>

#include "controllers/ControllersTypes.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/random/MTRandomGen.h"
#include "harness/Content.h"
#include "harness/Folders.h"
#include "json/JsonApi.h"
#include "meta/MetaTypes.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Harness {

using namespace Platform;
using namespace Tevo::Components::Json;
using namespace Tevo::Vaskor;

std::shared_ptr<Meta::Data::VaskorGameData> ReadShippedCatalogue() {
  Tevo::RegisterMetaTypes();
  // The files are read and parsed once per process. Each call builds a new object from this
  // document, so a test's changes to its copy don't reach the next test.
  static const std::shared_ptr<JsonDict> document = [] {
    const auto sections = JsonDict::EmptyDict();
    for (const FieldInfo& section : TypeOf<Meta::Data::VaskorGameData>().Fields) {
      // The file is named after the section in lower case: a field "Abc" is read from "abc.json".
      std::ifstream file(SourceFolder() / "content/gamedata" / (ToLower(section.Name) + ".json"));
      sections->Add(std::string(section.Name),
                    JsonApi::DeserializeDom(std::string(std::istreambuf_iterator(file), {})));
    }
    return sections;
  }();
  return JsonApi::ReflectionDeserializeDom<std::shared_ptr<Meta::Data::VaskorGameData>>(document);
}

void PrepareEngineForHub() {
  Tevo::RegisterControllersTypes();
  InstallMissingServices();
}

void StartHub(std::shared_ptr<const Meta::Data::IVaskorDataProvider> catalogue, bool useDummyLayer) {
  PrepareEngineForHub();
  Meta::GameDataManager& data = Meta::GameDataManager::Instance();
  GameStateManager& hub = GameStateManager::Instance();
  hub.Initialize(data, useDummyLayer);
  data.SetDataObject(std::move(catalogue), "test", false, false);
  // The fixed seed 1 makes the rolls repeat from run to run.
  hub.RewardsController().SetRandom(
      std::make_shared<Tevo::Common::TevoRandom>(std::make_shared<Tevo::Common::MTRandomGen>(1)));
  Start(hub.DoProfileInitialization(nullptr, false)).Result();  // Without a backend nothing in it waits.
  hub.ProfileController().InitializeFreshProfile();
  hub.ProfileController().NotifyProfileLoaded();
  // Raised last, so that listeners already find the catalogue and the profile in place.
  data.OnGameDataLoaded.Raise();
}

HubTest::HubTest(bool startsHub) {
  // Members are initialized before this body runs, so the clock already stands at its set time and
  // the catalogue is read.
  if (startsHub) StartHub(Catalogue);
}

void HubTest::SetTime(DateTime localTime) {
  Now.Advance(TimeSpan::FromSeconds(2));  // The cached time is read anew.
  // Sets the time outright, so the two seconds above don't add to it.
  Now.SetUtcNow(localTime.ToUniversalTime());
}

void HubTest::AnnounceCatalogue() { Hub().DataManager().SetDataObject(Catalogue, "test", false, true); }

void HubTest::RestartHub() {
  // Freed first, so that StartHub gets a new instance. The catalogue is the test's own object,
  // with the changes made to it so far.
  GameStateManager::Free();
  StartHub(Catalogue);
}

}  // namespace Harness
