/*
 * Keeps the installed catalogue in a module and hands out its sections; SetDataObject must have
 * supplied one before Sections is called.
 */
#include "meta/GameDataManager.h"

#include "platform/loop/Module.h"

namespace Tevo::Vaskor::Meta {
namespace {

struct ManagerModule : Module {
  GameDataManager Manager;
};

}  // namespace

GameDataManager& GameDataManager::Instance() { return ModuleOf<ManagerModule>().Manager; }

// Assigns an empty manager in place, so references from Instance stay valid.
void GameDataManager::Free() { Instance() = GameDataManager(); }

void GameDataManager::SetDataObject(const std::shared_ptr<const Data::IVaskorDataProvider>& provider,
                                    std::optional<std::string> dataHash, bool isRemote, bool notify) {
  GamedataHash = std::move(dataHash);
  _sections.reset();
  // Gaps are filled in the manager's own copy. A null provider leaves no catalogue installed.
  if (provider) _sections.emplace(provider->Sections()).FillGaps();
  IsRemoteGamedata = isRemote;
  // Raised last, so listeners find the new hash, sections and origin in place.
  if (notify) OnGameDataLoaded.Raise();
}

const Data::GameDataSections& GameDataManager::Sections() const {
  if (!_sections) throw InvalidOperationError("The game data was read before it was installed.");
  return *_sections;
}

}  // namespace Tevo::Vaskor::Meta
