/*
 * Takes panels through showing and hiding, and lays out the active ones. `ShowSlice` gets an
 * instance, lists it in `_activeSlices`, prepares it and hands the rest to `RunTransition` as a
 * completion; `HideSlice` does likewise, ending in `Retire`. The completion waits in
 * `_activeTransitions` until `FinishTransition` runs it, called by the transition's own event or
 * by `HandleFrame` when the panel is gone or its time is up. Panel code may destroy its own panel,
 * so handles are tested again after a `Deliver`.
 */
#include "ui/navigation/SliceManager.h"

#include <algorithm>

#include "core/errors/VaskorException.h"
#include "log/Log.h"
#include "platform/console/CrashReports.h"
#include "platform/loop/Time.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/transitions/AnimationTargets.h"
#include "ui/transitions/Transition.h"

namespace Tevo::Components::UI {

namespace {

/// Calls a lifecycle operation, unless the panel is gone. A failure is reported and goes no further.
void Deliver(const Handle<Slice>& panel, void (Slice::*operation)()) {
  try {
    // A pointer to a virtual member still dispatches, so `&Slice::Show` reaches the panel's
    // override.
    if (panel) (panel.Get()->*operation)();
  } catch (const std::exception& error) {
    CrashReports::LogException(Vaskor::VaskorException(error));
    Log::UI.LogException(std::current_exception());
  }
}

}  // namespace

void SliceManager::Describe(TypeBuilder<SliceManager>& type) {
  type.Base<Component>();
  type.Field("_sliceRoot", &SliceManager::_sliceRoot, Required());
  type.Field("_renderingDepthStartAt", &SliceManager::_renderingDepthStartAt);
  type.Field("_offsetBetweenSlices", &SliceManager::_offsetBetweenSlices);
}

void SliceManager::ShowSlice(Slice& panelTemplate, std::shared_ptr<Transition> transition, const SharedContext& context,
                             Completion onTransitionDone) {
  const Handle<Slice> panel = TakeInstanceOf(panelTemplate);
  const auto complete = [panel, onTransitionDone] {
    // The caller's completion comes before `Show`; in `HideSlice` it comes after the panel is
    // retired.
    if (onTransitionDone) onTransitionDone();
    Deliver(panel, &Slice::Show);
  };
  if (panel) {
    // It is listed and has its context before `PrepareShow`, which may read the payload or look
    // the panel up.
    _activeSlices.push_back(panel);
    panel->SetNavigationContext(context);
    Deliver(panel, &Slice::PrepareShow);
  }
  if (!panel) return complete();  // There was none, or it has just destroyed itself.
  // It is already last in the list; this call is for the positions and depths that `MoveTo` hands
  // out.
  SendToFront(*panel);
  RunTransition(*panel, std::move(transition), complete);
}

Handle<Slice> SliceManager::TakeInstanceOf(Slice& panelTemplate) {
  // Searched from the end, so the panel cached last is reused first. It keeps its identifier and
  // gets no second `Initialize`.
  for (auto cached = _sliceCache.rbegin(); cached != _sliceCache.rend(); ++cached) {
    if (!*cached || (*cached)->SliceName() != panelTemplate.SliceName()) continue;
    const Handle<Slice> panel = *cached;
    // `base()` of a reverse iterator points one element further on, hence the `next`: for the last
    // of three, it yields index 2.
    _sliceCache.erase(std::next(cached).base());
    panel->Owner()->SetParent(_sliceRoot, Keep::Local);
    panel->Owner()->SetActive(true);
    return panel;
  }
  // A panel without a `_sliceName` goes by its object's name, so the copy must bear the template's
  // name to be found in the cache or among the active ones.
  const auto keepName = [&](SceneObject& copy) { copy.SetName(panelTemplate.Name()); };
  const Handle<SceneObject> copy = Instantiate(panelTemplate.Owner(), _sliceRoot, keepName);
  const Handle<Slice> panel = copy ? copy->GetComponent<Slice>() : nullptr;
  if (!panel) return nullptr;
  // Cameras and animation targets are filled in before `Initialize`, so an override can rely on
  // them.
  panel->CompleteReferences();
  panel->SetIdentifier(_sliceIdentifier++);
  Deliver(panel, &Slice::Initialize);
  return panel;
}

void SliceManager::HideSlice(Slice* slice, std::shared_ptr<Transition> transition, Completion onClosed) {
  if (!slice) {
    Log::UI.LogWarningFormat("Trying to close null slice");
    if (onClosed) onClosed();
    return;
  }
  const Handle<Slice> panel = slice;
  const auto complete = [this, panel, onClosed] {
    Retire(panel);
    if (onClosed) onClosed();
  };
  Deliver(panel, &Slice::PrepareHide);
  // The panel stops being active before its transition starts, so it gets no more `UpdateSlice`.
  // The others keep their positions and depths until the next `MoveTo`.
  std::erase_if(_activeSlices, [&](const Handle<Slice>& active) { return !active || active == panel; });
  if (!panel) return complete();
  RunTransition(*panel, std::move(transition), complete);
}

void SliceManager::Retire(const Handle<Slice>& panel) {
  Deliver(panel, &Slice::Hide);
  // Tested after `Hide`, which may have destroyed the panel. A cached one is switched off and
  // loses the offset from `MoveTo` before it waits for reuse.
  if (panel && panel->Cache() == Slice::CacheType::Cached) {
    SceneObject& object = *panel->Owner();
    object.SetActive(false);
    object.SetLocalPosition({});
    object.SetLocalScale({1, 1, 1});
    object.SetLocalRotation({});
    return _sliceCache.push_back(panel);
  }
  Deliver(panel, &Slice::Cleanup);
  if (panel) Destroy(panel->Owner());
}

void SliceManager::RunTransition(Slice& panel, std::shared_ptr<Transition> transition, Completion onDone) {
  // A panel has one transition at a time: a hide during its show stops the show and takes it off
  // the list, so a late report from it finds no entry.
  std::erase_if(_activeTransitions, [&](const RunningTransition& running) {
    const bool isReplaced = running.Panel.Get() == &panel;
    if (isReplaced) running.Transition->StopTransition();
    return isReplaced;
  });
  if (!transition) return onDone();

  // Listed before it starts, because an instant transition reports inside `StartTransition` and
  // `FinishTransition` must find its entry.
  _activeTransitions.push_back({&panel, transition, std::move(onDone), Time::UnscaledNow() + LongestTransitionSeconds});
  // The handler holds a plain pointer, used only for comparison; a shared one would make the
  // transition own itself through its event.
  transition->OnDone.Add([self = Handle(this), done = transition.get()] {
    if (self) self->FinishTransition(done);
  });
  transition->Initialize(panel.GetAnimationTargets());
  transition->StartTransition();
}

void SliceManager::FinishTransition(const Transition* transition) {
  const auto found =
      std::ranges::find(_activeTransitions, transition, [](const auto& running) { return running.Transition.get(); });
  if (found == _activeTransitions.end()) return;  // It was replaced, and reports late.
  // Moved out and erased before the completion runs, as that may start other transitions and
  // change the list. It also makes a second report harmless.
  const RunningTransition finished = std::move(*found);
  _activeTransitions.erase(found);
  finished.Transition->StopTransition();
  if (finished.Panel && finished.Panel->GetAnimationTargets())
    finished.Panel->GetAnimationTargets()->ResetAnimationTargets();
  finished.OnDone();
}

void SliceManager::HandleFrame() {
  // At most one is finished per frame. The clock is unscaled, so slowed game time does not matter:
  // one begun at 100 is ended in the first frame after 105.
  const auto stuck = std::ranges::find_if(_activeTransitions, [](const RunningTransition& running) {
    return !running.Panel || Time::UnscaledNow() > running.Deadline;
  });
  if (stuck != _activeTransitions.end()) {
    if (stuck->Panel)
      Log::UI.LogWarningFormat("The transition of {0} has not reported its end.", stuck->Panel->SliceName());
    FinishTransition(stuck->Transition.get());
  }

  // A panel may show or hide others from `UpdateSlice`, so the loop runs over a copy and skips
  // those no longer active. The copy is a member to reuse its memory.
  _slicesToUpdate = _activeSlices;
  for (const Handle<Slice>& panel : _slicesToUpdate)
    if (panel && IndexOf(*panel) >= 0) Deliver(panel, &Slice::UpdateSlice);
}

void SliceManager::UpdateSliceNavigationContext(Slice& panel, const SharedContext& context) {
  if (IndexOf(panel) < 0)
    return Log::UI.LogErrorFormat("Attempting to update the context of a non active slice is not allowed.");
  panel.SetNavigationContext(context);
  Deliver(&panel, &Slice::UpdateContext);
}

void SliceManager::ViewFullyShown(std::string_view sliceName, const SharedContext& context) {
  const Handle<Slice> panel = GetActiveSlice(sliceName);
  if (!panel) return Log::UI.LogErrorFormat("Attempting to inform slice is fully shown, but the slice is not active.");
  panel->SetNavigationContext(context);
  Deliver(panel, &Slice::ViewFullyShown);
}

Handle<Slice> SliceManager::GetActiveSlice(std::string_view sliceName) const {
  for (const Handle<Slice>& panel : _activeSlices)
    if (panel && panel->SliceName() == sliceName) return panel;
  return nullptr;
}

void SliceManager::SendToFront(Slice& panel) {
  if (CheckIsActive(panel, panel, "SendToFront")) MoveTo(panel, static_cast<int>(_activeSlices.size()));
}

void SliceManager::SendToBack(Slice& panel) {
  if (CheckIsActive(panel, panel, "SendToBack")) MoveTo(panel, 0);
}

void SliceManager::PutInSpot(Slice& panel, int spot) {
  if (CheckIsActive(panel, panel, "PutInSpot")) MoveTo(panel, spot);
}

// The target index counts without the panel, which `MoveTo` takes out first. In A B C D, putting A
// behind C gives 2 - 1 = 1, hence B A C D.
void SliceManager::PutBehindOf(Slice& panel, Slice& other) {
  if (CheckIsActive(panel, panel, "PutBehindOf") && CheckIsActive(other, panel, "PutBehindOf"))
    MoveTo(panel, IndexOf(other) - (IndexOf(panel) < IndexOf(other)));
}

// Here the shift is needed when the panel comes from further in front: in A B C D, putting D in
// front of B gives 1 + 1 = 2, hence A B D C.
void SliceManager::PutInFrontOf(Slice& panel, Slice& other) {
  if (CheckIsActive(panel, panel, "PutInFrontOf") && CheckIsActive(other, other, "PutInFrontOf"))
    MoveTo(panel, IndexOf(other) + (IndexOf(panel) > IndexOf(other)));
}

int SliceManager::IndexOf(const Slice& panel) const {
  const auto found = std::ranges::find(_activeSlices, &panel, &Handle<Slice>::Get);
  return found == _activeSlices.end() ? -1 : static_cast<int>(found - _activeSlices.begin());
}

bool SliceManager::CheckIsActive(const Slice& panel, const Slice& named, const char* operation) const {
  if (IndexOf(panel) >= 0) return true;
  Log::UI.LogErrorFormat(&named, "Unable to perform {0} on slice: {1} because the slice is not active.", operation,
                         named.SliceName());
  return false;
}

void SliceManager::MoveTo(Slice& panel, int spot) {
  // Destroyed panels are dropped too, since the loop below uses each entry untested. A spot out of
  // range goes to the nearest end.
  std::erase_if(_activeSlices, [&](const Handle<Slice>& active) { return !active || active.Get() == &panel; });
  _activeSlices.insert(_activeSlices.begin() + std::clamp<int>(spot, 0, _activeSlices.size()), &panel);

  // With the defaults, a first panel with two cameras stands at x 0 with depths 10 and 11, and the
  // next at x 5000 from depth 12.
  int depth = _renderingDepthStartAt;
  float x = 0;
  for (const Handle<Slice>& active : _activeSlices) {
    active->Owner()->SetLocalPosition({std::exchange(x, x + _offsetBetweenSlices), 0, 0});
    active->SetRenderingDepth(std::exchange(depth, depth + active->CameraCount()));
  }
}

void SliceManager::ClearSliceCache() {
  // The cache is emptied first, so nothing run by the loop can take out a panel about to be
  // destroyed.
  for (const Handle<Slice>& panel : std::exchange(_sliceCache, {}))
    if (panel) Destroy(panel->Owner());
}

}  // namespace Tevo::Components::UI
