/*
 * Fills one row of a box's prize list from a `LootTableVisualEntry`: amount, chance, name and
 * picture. `Populate` writes the three texts itself and leaves the picture to `SetImage`, which
 * can also be called alone. Both choose by the entry's type, so a new type needs a look at
 * `NameOfPrize` as well as at `SetImage`.
 */
#include "screens/menus/lootboxes/VisualLootEntryWidget.h"

#include <cmath>

#include "meta/GameDataManager.h"
#include "meta/data/AchievementData.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/console/Console.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

using Meta::Data::LootTableEntryType;

std::string NameOfPrize(const LootTableVisualEntry& entry) {
  switch (entry.Type) {
    case LootTableEntryType::Currency: return LocalizationHelper::GetCurrencyName(Currency::ToCurrency(entry.ID));
    case LootTableEntryType::Token: return Localization::Instance().GetString("ui.openLootbox.tokens");
    case LootTableEntryType::Trophy: return Localization::Instance().GetString("ui.openLootbox.trophies");
    // Other types use their ID directly as the text key, while tokens and trophies share one
    // general name each, whatever their ID.
    default: return Localization::Instance().GetString(entry.ID);
  }
}

}  // namespace

void VisualLootEntryWidget::Describe(TypeBuilder<VisualLootEntryWidget>& type) {
  type.Base<Component>();
  type.Field("_nameText", &VisualLootEntryWidget::_nameText, UI::Required());
  type.Field("_amountText", &VisualLootEntryWidget::_amountText, UI::Required());
  type.Field("_chanceText", &VisualLootEntryWidget::_chanceText, UI::Required());
  type.Field("_entryImage", &VisualLootEntryWidget::_entryImage, UI::Required());
  type.Field("_uIItemVisualsSystem", &VisualLootEntryWidget::_uIItemVisualsSystem, UI::Required());
}

void VisualLootEntryWidget::Populate(const LootTableVisualEntry& entry) {
  // A fixed amount of 5 reads "5", a range from 5 to 10 reads "5-10".
  _amountText->SetText(entry.Min == entry.Max ? std::to_string(entry.Max) : Format("{0}-{1}", entry.Min, entry.Max));
  // Rounded to four decimals, or a sum of floats would read 45.999996%.
  _chanceText->SetText(Format("{0}%", std::round(entry.Chance * 1e6f) / 1e4f));
  _nameText->SetText(NameOfPrize(entry));
  SetImage(entry);
}

void VisualLootEntryWidget::SetImage(const LootTableVisualEntry& entry) {
  if (entry.Type == LootTableEntryType::Currency) {
    // The icon depends on the amount, so a range is represented by its middle, rounded down: 1 to
    // 4 gives 1 + 3 / 2 = 2.
    const int typicalAmount = entry.Min + (entry.Max - entry.Min) / 2;
    _entryImage->SetSprite(_uIItemVisualsSystem->GetCurrencyPackIcon(Currency::ToCurrency(entry.ID), typicalAmount));
  } else if (entry.Type == LootTableEntryType::Trophy &&
             !Meta::GameDataManager::Instance().TrophySets()->GetDataById(entry.ID)) {
    // The trophy data is looked up only to check that it exists. The picture below depends on the
    // type alone.
    Console::WriteWarning("Cannot find trophy data for id {0}", entry.ID);
  } else if (entry.Type == LootTableEntryType::Trophy || entry.Type == LootTableEntryType::Token) {
    _entryImage->SetSprite(_uIItemVisualsSystem->GetGenericLootableEntry(entry.Type));
  }
}

}  // namespace Tevo::Vaskor
