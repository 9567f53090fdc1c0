#include "ui/kit/TabBarSlice.h"

#include "platform/animation/Animator.h"
#include "platform/content/Resources.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/navigation/Navigation.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/SliceManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/transitions/AnimationTargets.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Components::UI {

void TabBarSlice::Station::Describe(TypeBuilder<Station>& type) {
  type.Field("Button", &Station::Button);
  type.Field("View", &Station::View);
}

void TabBarSlice::Describe(TypeBuilder<TabBarSlice>& type) {
  type.Base<Slice>();
  type.Field("_stations", &TabBarSlice::_stations);
}

void TabBarSlice::Initialize() {
  Slice::Initialize();
  // The buttons are its children, so they do not outlive it.
  for (int station = 0; station < std::ssize(_stations); ++station)
    _stations[station].Button->OnTapped.Add([this, station] { Open(station); });
}

void TabBarSlice::PrepareShow() {
  Slice::PrepareShow();
  Mark(StationOf(*NavigationContext()->ViewConfig()));
}

void TabBarSlice::UpdateContext() {
  Slice::UpdateContext();
  const int station = StationOf(*NavigationContext()->ViewConfig());
  SlidePageFrom(station < _marked ? -1 : 1);
  Mark(station);
}

void TabBarSlice::Open(int station) {
  NavigationManager& navigator = *UIManager::Instance()->NavigationManager();
  const Handle<ViewConfig> left = navigator.CurrentView();
  if (station != _marked) {
    if (auto* navigation = _stations[station].Button->GetComponent<INavigation>())
      navigation->ExecuteNavigation();
    else if (const Handle<ViewConfig> view = Resources::Load<ViewConfig>("views/" + _stations[station].View))
      view->NavigateToHere(true);
  }
  // One page takes the place of another, so the way back leads to where the player came from, mostly home.
  if (navigator.CurrentView() != left) navigator.ForgetPreviousView();
  // The tap has flipped the button, whether or not the navigation has started.
  Mark(_marked);
}

int TabBarSlice::StationOf(const ViewConfig& view) const {
  for (int station = 0; station < std::ssize(_stations); ++station)
    if (view.Name().starts_with(_stations[station].View.substr(0, 1))) return station;
  return -1;
}

void TabBarSlice::Mark(int station) {
  _marked = station;
  for (int index = 0; index < std::ssize(_stations); ++index) _stations[index].Button->SilentToggle(index == station);
}

/// A view lists its page before the bars, so the page is there by now and its animator has not yet moved.
void TabBarSlice::SlidePageFrom(float side) const {
  const Handle<UI::SliceManager> shown = UIManager::Instance()->NavigationManager()->SliceManager();
  for (const SliceConfig& panel : NavigationContext()->ViewConfig()->SliceConfigList()) {
    const Handle<Slice> page = shown->GetActiveSlice(panel.SliceName());
    const Handle<AnimationTargets> targets = page ? page->GetAnimationTargets() : nullptr;
    Animator* animator =
        targets && targets->DefaultTarget() ? targets->DefaultTarget()->GetComponent<Animator>() : nullptr;
    if (animator && animator->HasParameter("Side")) animator->SetFloat("Side", side);
  }
}

}  // namespace Tevo::Components::UI
