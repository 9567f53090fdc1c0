/*
 * Plays a banner's show and hide clips and counts its remaining time between them. The time exists
 * only while the banner is up: showing sets it, hiding removes it, and the frame step hides the
 * banner when it has run out.
 */
#include "screens/common/banners/Dropdown.h"

#include "meta/Lookup.h"
#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void Dropdown::Describe(TypeBuilder<Dropdown>& type) {
  RegisterEnum<SoundType>({{"Normal", SoundType::Normal}, {"Special", SoundType::Special}});
  type.Base<Component>();
  type.Field("_soundType", &Dropdown::_soundType);
  type.Field("_animator", &Dropdown::_animator, UI::Required());
  type.Field("_displayTime", &Dropdown::_displayTime);
  type.Field("_exclusions", &Dropdown::_exclusions);
  type.Field("_exclusiveViews", &Dropdown::_exclusiveViews);
}

bool Dropdown::ShouldShow() const {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  // Without a current view, a banner bound to certain views stays away, and one with mere
  // exclusions may appear.
  if (!navigation->HasCurrentView()) return _exclusiveViews.empty();
  const Handle<UI::ViewConfig> view = navigation->CurrentView();
  // Once there are exclusive views, the exclusions are not looked at.
  return _exclusiveViews.empty() ? !Holds(_exclusions, view) : Holds(_exclusiveViews, view);
}

void Dropdown::Show() {
  _animator->SetTrigger("Show");
  _timeLeft = _displayTime;
}

void Dropdown::Hide() {
  _animator->SetTrigger("Hide");
  _timeLeft.reset();
}

void Dropdown::HideWithin(float seconds) {
  // This can shorten the time but not lengthen it: a limit of 1.1 cuts 2 seconds to 1.1 and leaves
  // 0.4 as it is. A banner that is already leaving is not brought back.
  if (_timeLeft) _timeLeft = std::min(*_timeLeft, seconds);
}

void Dropdown::HandleFrame() {
  if (_timeLeft && (*_timeLeft -= Time::UnscaledDeltaTime()) <= 0) Hide();
}

}  // namespace Tevo::Vaskor
