/*
 * Shows the player's tournament state and lets it be fetched again, ended or imitated. The country
 * and time texts are rewritten every frame, but the scores and brackets only at the start and
 * after a refetch. Refreshing and ending share one coroutine, which differs only in the extra
 * request sent first. All real data is read from the tournament controller, and nothing of it is
 * kept here.
 */
#include "debug/items/TopRunDebugItem.h"

#include "account/client/MetaServiceHelper.h"
#include "controllers/Hub.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "core/channels/EventChannel.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/contests/GetResultSlice.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {

void TopRunDebugItem::Describe(TypeBuilder<TopRunDebugItem>& type) {
  type.Base<Component>();
  type.Field("_countryText", &TopRunDebugItem::_countryText, UI::Required());
  type.Field("_timeStatus", &TopRunDebugItem::_timeStatus, UI::Required());
  type.Field("_currentStatus", &TopRunDebugItem::_currentStatus, UI::Required());
  type.Field("_lastStatus", &TopRunDebugItem::_lastStatus, UI::Required());
  type.Field("_noActiveTopRunObjects", &TopRunDebugItem::_noActiveTopRunObjects, UI::Required());
  type.Field("_notInTopRunObjects", &TopRunDebugItem::_notInTopRunObjects, UI::Required());
  type.Field("_topRunStatusObjects", &TopRunDebugItem::_topRunStatusObjects, UI::Required());
  type.Field("_updateThinkingOverlayEvent", &TopRunDebugItem::_updateThinkingOverlayEvent, UI::Required());
  type.Field("_getResultSlice", &TopRunDebugItem::_getResultSlice, UI::Required());
  type.Operation("RefreshTopRun", &TopRunDebugItem::RefreshTopRun);
  type.Operation("EndTopRun", &TopRunDebugItem::EndTopRun);
  type.Operation("FakeGetResult", &TopRunDebugItem::FakeGetResult);
}

void TopRunDebugItem::HandleFrame() {
  const BaseTopRunMetaController& topRun = Hub::TopRun();
  const std::string next = topRun.NextCountry();
  _countryText->SetText("Current Country: " + topRun.CurrentCountry() +
                        (next.empty() ? "" : "\nNext Country: " + next));
  // Empty when there is no active tournament; the end time and the expiry then both read N/A.
  const auto& group = topRun.ActiveTopRun;
  _timeStatus->SetText(Format("Server Time: {0}\nEnd Time: {1}\nExpired: {2}",
                              Common::OnlineState::ServerTime().ToString(), group ? group->end.ToString() : "N/A",
                              !group                ? "N/A"
                              : group->HasExpired() ? "True"
                                                    : "False"));
}

Task<> TopRunDebugItem::Refetch(bool endsWeek) {
  BaseTopRunMetaController& topRun = Hub::TopRun();
  // Held as a local of the coroutine, so it lasts across both awaits and is released when the
  // coroutine ends, by whichever way.
  const ThinkingOverlay::Hold busy = ThinkingOverlay::HoldOver(_updateThinkingOverlayEvent);
  if (endsWeek) {
    const TournamentRequest request{topRun.CurrentCountry()};
    co_await MetaServiceHelper::Instance().DebugEndTopRunTournament(request);
  }
  // Comes after the ending has been awaited, so that the fetch asks for the state that follows it.
  // The texts are updated last, from what the fetch has set.
  co_await topRun.FetchAndSetTournamentAsync(true);
  UpdateTopRunStatusText();
}

void TopRunDebugItem::UpdateTopRunStatusText() {
  const BaseTopRunMetaController& topRun = Hub::TopRun();
  // Null when there is no tournament, when the player cannot be in one, or when the tournament has
  // no entry for the player.
  const auto me = topRun.ActiveTopRun && topRun.CanBeInTopRun() ? topRun.ActiveTopRun->Me : nullptr;
  // Exactly one of the three groups is active: no tournament, a tournament without the player, or
  // the player's own status. A fourth state would need its condition cut out of these.
  _noActiveTopRunObjects->SetActive(!topRun.ActiveTopRun);
  _notInTopRunObjects->SetActive(topRun.ActiveTopRun && !me);
  _topRunStatusObjects->SetActive(me != nullptr);
  // The texts below read from the player's entry. Without one they keep their old content, inside
  // a group that has just been switched off.
  if (!me) return;
  _currentStatus->SetText(
      Format("Current Score: {0}\nCurrent Bracket: {1}", me->scores.current, TextOf(me->CurrentBracket)));
  _lastStatus->SetText(Format("Last Score: {0}\nLast Bracket: {1}", me->scores.past, TextOf(me->PastBracket)));
}

void TopRunDebugItem::FakeGetResult() {
  // Made up on the spot to open the result screen without a finished tournament. It goes to the
  // view as its state, and the controller's data stays as it is.
  const auto result = std::make_shared<GetResultStateInfo>();
  result->Score = 123'456;
  result->CountryID = "dk";
  result->Week = 23;
  result->Bracket = static_cast<TopRunBracket>(Platform::Random::Range(0, 4));
  _getResultSlice->NavigateToHere(result);
}

}  // namespace Tevo::Vaskor
