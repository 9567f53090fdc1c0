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
/// No section is ever null: one that the catalogue lacks reads as an empty one. While no catalogue is installed, every
/// section getter but AgeGroups throws InvalidOperationError.
class GameDataManager final : public Data::IVaskorDataProvider {
 public:
  static GameDataManager& Instance();
  /// Forgets catalogue, hash and listeners.
  static void Free();

  /// Replaces the whole catalogue. Records that were handed out stay valid for those who hold them.
  void SetDataObject(const std::shared_ptr<const Data::IVaskorDataProvider>& provider,
                     std::optional<std::string> dataHash, bool isRemote, bool notify);
  bool HasData() const { return _sections.has_value(); }

  const Data::GameDataSections& Sections() const override;
  /// Null while no catalogue is installed.
  std::shared_ptr<Data::AgeGroupsData> AgeGroups() const { return _sections ? _sections->AgeGroupsSection : nullptr; }

  Event<> OnGameDataLoaded;
  std::optional<std::string> GamedataHash;
  bool IsRemoteGamedata = false;
  /// The published sets, once the debug screen has fetched them.
  std::optional<std::vector<Data::GamedataReference>> GamedataReferences;

 private:
  std::optional<Data::GameDataSections> _sections;
};

}  // namespace Tevo::Vaskor::Meta
