/*
 * Describes the display data of one currency to the type builder: the base first, then the four
 * fields, each under its name in the class.
 */
#include "offers/CurrencyConfig.h"

#include "core/variables/Variables.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CurrencyConfig::Describe(TypeBuilder<CurrencyConfig>& type) {
  type.Base<Asset>();
  type.Field("Type", &CurrencyConfig::Type);
  type.Field("PrettyName", &CurrencyConfig::PrettyName);
  type.Field("CurrencyVariable", &CurrencyConfig::CurrencyVariable);
  type.Field("IconSprite", &CurrencyConfig::IconSprite);
}

}  // namespace Tevo::Vaskor
