/*
 * Checks popup conditions against the profile, the social providers and the free token box, then
 * opens the popup's view. `ShouldShow` only asks, through `ReasonNotToShow`; `ShowPopup` opens
 * without asking again, so callers check first. Both meet in the profile's list of seen ids, which
 * `MarkAsSeen` extends and saves.
 */
#include "screens/menus/popups/FTUEPopupItem.h"

#include <algorithm>

#include "account/auth/AuthenticationHelper.h"
#include "account/social/SocialManager.h"
#include "account/social/SocialProvider.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "meta/Lookup.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void FTUEPopupItem::Describe(TypeBuilder<FTUEPopupItem>& type) {
  type.Base<Asset>();
  type.Field("_targetView", &FTUEPopupItem::_targetView, UI::Required());
  type.Field("_id", &FTUEPopupItem::_id);
  type.Field("_isShownOnce", &FTUEPopupItem::_isShownOnce);
  type.Field("_runTargets", &FTUEPopupItem::_runTargets);
  type.Field("_requiresSocialProvider", &FTUEPopupItem::_requiresSocialProvider);
  type.Field("_requiresFacebook", &FTUEPopupItem::_requiresFacebook);
  type.Field("_showWhenConnectedToFacebook", &FTUEPopupItem::_showWhenConnectedToFacebook);
  type.Field("_requiresFreeTokenBox", &FTUEPopupItem::_requiresFreeTokenBox);
  type.Field("_activeOnExactRuns", &FTUEPopupItem::_activeOnExactRuns);
  type.Field("_isSeenOnceAnswered", &FTUEPopupItem::_isSeenOnceAnswered);
  type.Field("_debug", &FTUEPopupItem::_debug);
}

void FTUEPopupItem::ShowFirstDue(const std::vector<Handle<FTUEPopupItem>>& items) {
  // The order of the list is the priority: the search stops at the first item that is due, and at
  // most one popup opens per call.
  const auto due = std::ranges::find_if(items, [](const auto& item) { return item->ShouldShow(); });
  if (due != items.end()) (*due)->ShowPopup();
}

bool FTUEPopupItem::ShouldShow() const {
  const char* reason = ReasonNotToShow();
  if (reason && _debug) Console::WriteInfo("FTUE popup {0} should not show because {1}", Name(), reason);
  return !reason;
}

// The first condition that fails decides. The reasons are string literals, so the caller may keep
// the pointer and must not free it.
const char* FTUEPopupItem::ReasonNotToShow() const {
  const ProfileState& profile = *Hub::Profile();
  // An item that is not limited to one showing ignores the list, even though `ShowPopup` may still
  // add its id.
  if (_isShownOnce && Holds(profile.FTUEPopupsSeen, _id)) return "it's already seen";
  if (_requiresSocialProvider && SocialManager::Instance().GetAllowedProviders().empty())
    return "no social providers are allowed";
  if (_requiresFacebook) {
    const auto facebook = SocialManager::Instance().GetSocialProvider(SocialProviderID::Facebook);
    if (!facebook || !facebook->IsAllowed()) return "facebook is not allowed";
  }
  if (!_showWhenConnectedToFacebook &&
      AuthenticationHelper::Instance().IsLinkedToSocialProvider(SocialProviderID::Facebook))
    return "we are connected to facebook already";
  if (_requiresFreeTokenBox && !Hub::FreeStuff().IsFreeTokenBoxOnOffer()) return "there is no free token box";

  const auto isReached = [&](int runs) {
    return _activeOnExactRuns ? runs == profile.TotalRuns : runs <= profile.TotalRuns;
  };
  // With targets 3 and 10 and 5 runs played, the item is due because 3 is reached, but not if
  // exact runs are required. An empty list of targets is never due.
  return std::ranges::any_of(_runTargets, isReached) ? nullptr : "it's the wrong run number";
}

void FTUEPopupItem::MarkAsSeen(const std::string& id) {
  GameStateManager& hub = GameStateManager::Instance();
  // The id is added once at most, but the profile is saved on each call.
  if (!Holds(hub.Profile()->FTUEPopupsSeen, id)) hub.Profile()->FTUEPopupsSeen.push_back(id);
  hub.SaveProfileLocally(false);
}

void FTUEPopupItem::ShowPopup() const {
  // Recorded before the view opens. An item that waits for an answer is left out, and its popup
  // has to call `MarkAsSeen` itself.
  if (!_isSeenOnceAnswered) MarkAsSeen(_id);
  ShowView(_targetView);
}

}  // namespace Tevo::Vaskor
