#pragma once

#include <string>
#include <vector>

#include "platform/objects/Asset.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

struct FlagMapping {
  static void Describe(TypeBuilder<FlagMapping>& type);

  std::string CountryCode;
  Handle<Sprite> Flag;
};

/// The flags of the tournament's countries.
class UIFlagMapping : public Asset {
 public:
  static void Describe(TypeBuilder<UIFlagMapping>& type);

  /// By the exact code; missing when there is none.
  Handle<Sprite> GetFlag(std::string_view countryCode) const;

 private:
  std::vector<FlagMapping> _mappings;
};

}  // namespace Tevo::Vaskor
