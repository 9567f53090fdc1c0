#pragma once

#include <string>
#include <vector>

#include "meta/wallet/Currency.h"
#include "offers/visuals/ItemVisuals.h"

namespace Tevo::Vaskor {

struct IntInterval {
  static void Describe(TypeBuilder<IntInterval>& type);
  int GetLength() const { return End - Start; }

  int Start = 0;
  int End = 0;
};

/// How a range of amounts looks: a handful, a heap, a chest.
struct CurrencyPackVisuals {
  static void Describe(TypeBuilder<CurrencyPackVisuals>& type);

  /// The range begins just above its start, and includes its end.
  bool IsInRange(int amount) const { return CurrencyRange.Start < amount && amount <= CurrencyRange.End; }
  Handle<Sprite> GetIcon() const { return ItemVisualSet.Icon; }
  Handle<SceneObject> GetMenuModel() const { return ItemVisualSet.MenuModel; }

  IntInterval CurrencyRange{0, 100};
  Vaskor::ItemVisualSet ItemVisualSet;
};

class CurrencyVisuals : public Asset {
 public:
  static void Describe(TypeBuilder<CurrencyVisuals>& type);

  Handle<Sprite> GetIcon() const { return _icon; }
  /// That of the first pack.
  Handle<SceneObject> GetBaseModel() const;
  /// The last pack serves all amounts above it. Null for an amount below or between the ranges.
  const CurrencyPackVisuals* GetPackVisuals(int amount) const;

  CurrencyType Type = CurrencyType::None;
  /// For an amount in a reward item, such as "x{0}". May be empty.
  std::string CustomFormat;
  /// A reward item puts the small icon beside the amount.
  bool ShowIconWithAmount = false;

 private:
  Handle<Sprite> _icon;
  std::vector<CurrencyPackVisuals> _packs;
};

}  // namespace Tevo::Vaskor
