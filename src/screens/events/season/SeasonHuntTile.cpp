/*
 * Once a second at most, brings the season up to date and shows the player's tokens against those
 * the next reward asks for. Enabling clears `_checkedAt`, so the next frame refreshes at once
 * instead of waiting for the cached time to move. Listeners of `OnSeasonChanged` are called in the
 * middle of a refresh, after the controller has its new season but before the tile's own text is
 * set.
 */
#include "screens/events/season/SeasonHuntTile.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "core/time/DateTimeCache.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void SeasonHuntTile::Describe(TypeBuilder<SeasonHuntTile>& type) {
  type.Base<Component>();
  type.Field("_progressGroup", &SeasonHuntTile::_progressGroup, UI::Required());
  type.Field("_progressText", &SeasonHuntTile::_progressText, UI::Required());
  type.Field("_seasonHuntView", &SeasonHuntTile::_seasonHuntView, UI::Required());
  type.Field("_wordHuntView", &SeasonHuntTile::_wordHuntView, UI::Required());
  type.Operation("Open", &SeasonHuntTile::Open);
}

// The cached time moves once a second.
void SeasonHuntTile::HandleFrame() {
  const DateTime now = DateTimeCache::Now();
  if (now == _checkedAt) return;
  _checkedAt = now;
  Refresh();
}

void SeasonHuntTile::Refresh() {
  BaseHuntsMetaController& hunts = Hub::Hunts();
  if (hunts.HasSeasonChanged()) {
    hunts.RefreshSeasonHunt();
    OnSeasonChanged.Raise();
  }

  _progressGroup->SetActive(hunts.ActiveSeasonHunt() != nullptr);
  const int tokens = hunts.SeasonHuntState().TokensPickedUpThisSeason;
  const auto next = hunts.GetNextAllowedRewardData();
  // With 12 tokens and a next reward at 20 this reads "12/20". When no reward is left, the count
  // stands on both sides, "12/12".
  _progressText->SetText(Format("{0}/{1}", tokens, next ? next->TokensRequired : tokens));
}

void SeasonHuntTile::Open() {
  const bool hasSeason = Hub::Hunts().ActiveSeasonHunt() != nullptr;
  (hasSeason ? _seasonHuntView : _wordHuntView)->NavigateToHere();
}

}  // namespace Tevo::Vaskor
