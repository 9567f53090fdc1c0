#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "meta/data/IVaskorDataProvider.h"
#include "meta/data/ServiceData.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor::Meta {

/// The way to the catalogue that the game runs on. It belongs to the main thread.
/// Every section getter but AgeGroups throws InvalidOperationError while no catalogue is installed.
class GameDataManager final : public Data::IVaskorDataProvider {
 public:
  static GameDataManager& Instance();
  /// Forgets catalogue, hash and listeners.
  static void Free();

  /// Replaces the whole catalogue. Records that were handed out stay valid for those who hold them.
  void SetDataObject(std::shared_ptr<const Data::IVaskorDataProvider> provider, std::optional<std::string> dataHash,
                     bool isRemote, bool notify);
  bool HasData() const { return _provider != nullptr; }

  const Data::GameDataSections& Sections() const override;
  std::shared_ptr<Data::AgeGroupsData> AgeGroups() const { return _provider ? _provider->AgeGroups() : nullptr; }

  Event<> OnGameDataLoaded;
  std::optional<std::string> GamedataHash;
  bool IsRemoteGamedata = false;
  /// The published sets, once the debug screen has fetched them.
  std::optional<std::vector<Data::GamedataReference>> GamedataReferences;

 private:
  std::shared_ptr<const Data::IVaskorDataProvider> _provider;
};

}  // namespace Tevo::Vaskor::Meta
