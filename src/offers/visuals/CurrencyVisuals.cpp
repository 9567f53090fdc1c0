/*
 * Picks the look of a currency by amount from a list of packs, whose ranges are expected to rise
 * from first to last because only the last one is stretched upwards.
 */
#include "offers/visuals/CurrencyVisuals.h"

#include "platform/objects/SceneObject.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void IntInterval::Describe(TypeBuilder<IntInterval>& type) {
  type.Field("_start", &IntInterval::Start);
  type.Field("_end", &IntInterval::End);
}

void CurrencyPackVisuals::Describe(TypeBuilder<CurrencyPackVisuals>& type) {
  type.Field("_currencyRange", &CurrencyPackVisuals::CurrencyRange);
  type.Field("_itemVisualSet", &CurrencyPackVisuals::ItemVisualSet);
}

void CurrencyVisuals::Describe(TypeBuilder<CurrencyVisuals>& type) {
  type.Base<Asset>();
  type.Field("_type", &CurrencyVisuals::Type);
  type.Field("_customFormat", &CurrencyVisuals::CustomFormat);
  type.Field("_showIconWithAmount", &CurrencyVisuals::ShowIconWithAmount);
  type.Field("_icon", &CurrencyVisuals::_icon);
  type.Field("_packs", &CurrencyVisuals::_packs);
}

Handle<SceneObject> CurrencyVisuals::GetBaseModel() const {
  return _packs.empty() ? nullptr : _packs.front().GetMenuModel();
}

// With ranges 0 to 100 and 100 to 500, an amount of 100 gets the first pack, 101 and 900 the
// second, and 0 none. The pointer leads into _packs and holds only while that list is unchanged.
const CurrencyPackVisuals* CurrencyVisuals::GetPackVisuals(int amount) const {
  for (const CurrencyPackVisuals& pack : _packs)
    if (pack.IsInRange(amount)) return &pack;
  return !_packs.empty() && amount > _packs.back().CurrencyRange.End ? &_packs.back() : nullptr;
}

}  // namespace Tevo::Vaskor
