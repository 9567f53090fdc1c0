#pragma once

#include <string>

#include "core/fwd.h"
#include "meta/wallet/Currency.h"
#include "platform/objects/Asset.h"

namespace Platform {
class Sprite;
}

namespace Tevo::Vaskor {

/// How the interface shows a currency.
class CurrencyConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CurrencyConfig>& type);

  CurrencyType Type = CurrencyType::None;
  std::string PrettyName;
  /// Mirrors the amount in the player's wallet.
  Handle<Common::IntVariable> CurrencyVariable;
  Handle<Sprite> IconSprite;
};

}  // namespace Tevo::Vaskor
