#pragma once

#include "meta/CompoundIds.h"
#include "ui/navigation/NavigationContext.h"

namespace Tevo::Vaskor {

/// Opens the characters page on one character. Without an outfit, his first is shown.
struct CharactersPanelStateInfo : UI::StateInfo {
  CharacterOutfitIdentifier AutoSelectCharacter;
};

/// Opens the boards page on one board; the upgrade is not used. The view's default payloads choose that page's tab.
struct BoardsPanelStateInfo : UI::StateInfo {
  BoardUpgradeIdentifier AutoSelectBoard;
};

}  // namespace Tevo::Vaskor
