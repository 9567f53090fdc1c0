#pragma once

#include "meta/data/IVaskorDataProvider.h"

namespace Tevo::Vaskor::Meta::Data {

/// The root of the game data's JSON. CatalogueReader.h reads one; a test may fill in just the sections it needs.
class VaskorGameData : public IVaskorDataProvider, public GameDataSections {
 public:
  const GameDataSections& Sections() const override { return *this; }
  static void Describe(TypeBuilder<VaskorGameData>& type);
};

}  // namespace Tevo::Vaskor::Meta::Data
