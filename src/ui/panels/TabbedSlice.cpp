/*
 * Opens a panel on a chosen tab and remembers the player's later choice. The index travels in a
 * TabbedSliceStateInfo, made by PayloadForTab for a view's default or for a button's target.
 * ShowAskedTab takes it from the navigation context, or puts one there, and passes it to the radio
 * group. The group answers through HandleTabSelected, which switches the tab objects and stores
 * the index in that payload.
 */
#include "ui/panels/TabbedSlice.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/widgets/RadioGroup.h"

namespace Tevo::Vaskor {

namespace {

std::shared_ptr<TabbedSliceStateInfo> PayloadForTab(int index) {
  const auto payload = std::make_shared<TabbedSliceStateInfo>();
  payload->SelectedIndex = index;
  return payload;
}

}  // namespace

void TabbedNavigationContext::Describe(TypeBuilder<TabbedNavigationContext>& type) {
  type.Base<DefaultNavigationContextBase>();
  type.Field("_tabIndex", &TabbedNavigationContext::_tabIndex);
}

std::shared_ptr<UI::StateInfo> TabbedNavigationContext::GetStateInfo() const { return PayloadForTab(_tabIndex); }

void TabbedNavigation::Describe(TypeBuilder<TabbedNavigation>& type) {
  type.Base<Component>();
  type.Field("_navigationTarget", &TabbedNavigation::_navigationTarget);
  type.Field("_targetTab", &TabbedNavigation::_targetTab);
  type.Operation("ExecuteNavigation", &TabbedNavigation::ExecuteNavigation);
}

void TabbedNavigation::ExecuteNavigation() {
  if (_navigationTarget) _navigationTarget->NavigateToHere(PayloadForTab(_targetTab));
}

void TabbedSlice::Describe(TypeBuilder<TabbedSlice>& type) {
  type.Base<Slice>();
  type.Field("_radioGroup", &TabbedSlice::_radioGroup, UI::Required());
  type.Field("_tabs", &TabbedSlice::_tabs);
  type.Field("_forceSingleActiveTabOnAwake", &TabbedSlice::_forceSingleActiveTabOnAwake);
  type.Field("_tabSelectedAudioEvent", &TabbedSlice::_tabSelectedAudioEvent);
}

void TabbedSlice::HandleWake() {
  _radioGroup->OnIndexChosen.Add(this, &TabbedSlice::HandleTabSelected);
  // The first active tab only sets the flag; later ones find it set and are switched off. With
  // tabs 1 and 2 active, 2 is closed.
  bool hasActiveTab = false;
  for (const Handle<SceneObject>& tab : _tabs)
    if (_forceSingleActiveTabOnAwake && tab->IsActive() && std::exchange(hasActiveTab, true)) tab->SetActive(false);
}

void TabbedSlice::PrepareShow() {
  Slice::PrepareShow();
  // Forgets the last opening, so that a context without a wish starts at tab 0 and not at the tab
  // left open before.
  _stateInfo = nullptr;
  ShowAskedTab();
}

void TabbedSlice::UpdateContext() {
  Slice::UpdateContext();
  ShowAskedTab();
}

void TabbedSlice::ShowAskedTab() {
  // Must be read before _stateInfo is replaced below. If tab 2 is shown and the new context asks
  // for nothing, it gets a payload for 2.
  const int shown = _stateInfo ? _stateInfo->SelectedIndex : 0;
  _stateInfo = NavigationContext()->TryGet<TabbedSliceStateInfo>();
  if (!_stateInfo) NavigationContext()->Set(_stateInfo = PayloadForTab(shown));

  // Mutes the audio event in HandleTabSelected while code makes the choice.
  _isOpening = true;
  _radioGroup->Initialize(false, _stateInfo->SelectedIndex);
  _radioGroup->Choose(_stateInfo->SelectedIndex);  // A cached panel's group is initialised already.
  _isOpening = false;
}

void TabbedSlice::HandleTabSelected(int index) {
  if (_stateInfo) _stateInfo->SelectedIndex = index;
  for (int tab = 0; tab < std::ssize(_tabs); ++tab) _tabs[tab]->SetActive(tab == index);
  if (_tabSelectedAudioEvent && !_isOpening) _tabSelectedAudioEvent->Raise();
}

}  // namespace Tevo::Vaskor
