/*
 * Compares a board's catalogue data with the player's entry to tell what is free, which look is
 * selected and, for debugging, to unlock everything.
 */
#include "meta/owned/AvailableBoard.h"

namespace Tevo::Vaskor {

using Meta::Data::BoardData;

// A free upgrade counts even while the board itself is not owned.
bool AvailableBoard::HasFreeProduct() const {
  if (!IsOwned() && Data->IsFree()) return true;
  for (const auto& upgrade : Data->Upgrades)
    if (upgrade->IsFree() && !IsUpgradeOwned(upgrade->ID)) return true;
  return false;
}

// This goes by the switches, not by ownership, so the debug flag alone changes no look. With only
// the second upgrade on, the result is that upgrade's id; with both on, it is FullVariation.
std::string AvailableBoard::GetSelectedVariationID() const {
  const auto first = Data->GetUpgrade(0);
  const auto second = Data->GetUpgrade(1);
  const bool isFirstOn = first && IsUpgradeOn(first->ID);
  const bool isSecondOn = second && IsUpgradeOn(second->ID);
  if (isFirstOn) return isSecondOn ? BoardData::FullVariation : first->ID;
  return isSecondOn ? second->ID : BoardData::PlainVariation;
}

// From the plain look the result is the upgrade's id. If the other upgrade is on already, the two
// make FullVariation.
std::string AvailableBoard::GetSelectedVariationIDWithUpgrade(std::string_view upgradeId) const {
  const std::string selected = GetSelectedVariationID();
  if (Data->Upgrades.empty() || selected == upgradeId) return selected;
  return std::string(selected == BoardData::PlainVariation ? upgradeId : BoardData::FullVariation);
}

void AvailableBoard::UnlockAllUpgrades() {
  if (!State) State.reset(new OwnedBoardState{.ID = ID()});
  // The check comes first because AddUpgrade logs an error for an upgrade that is already owned.
  for (const auto& upgrade : Data->Upgrades)
    if (!State->HasUpgrade(upgrade->ID)) State->AddUpgrade(upgrade->ID, false);
}

}  // namespace Tevo::Vaskor
