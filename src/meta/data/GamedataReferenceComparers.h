#pragma once

#include "meta/data/ServiceData.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::Meta::Data {

// Orders for a list of published sets: `std::ranges::sort(references, GamedataReferenceComparer())`.

/// By name, whatever its case.
struct GamedataReferenceComparer {
  bool operator()(const GamedataReference& a, const GamedataReference& b) const {
    return ToUpper(a.Reference) < ToUpper(b.Reference);
  }
};

/// The oldest first.
struct GamedataReferenceDateComparer {
  bool operator()(const GamedataReference& a, const GamedataReference& b) const {
    return a.LastModified < b.LastModified;
  }
};

}  // namespace Tevo::Vaskor::Meta::Data
