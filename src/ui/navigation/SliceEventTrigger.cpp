/*
 * Passes the events of the `Slice` on the same object to the callbacks listed in `Triggers`.
 * `HandleWake` subscribes one `Relay` per event, and each calls `Execute` with its fixed id.
 */
#include "ui/navigation/SliceEventTrigger.h"

#include "platform/types/TypeBuilder.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Components::UI {

void SliceEventTrigger::Entry::Describe(TypeBuilder<Entry>& type) {
  type.Field("EventID", &Entry::EventID);
  type.Field("Callback", &Entry::Callback);
}

void SliceEventTrigger::Describe(TypeBuilder<SliceEventTrigger>& type) {
  type.Base<Component>();
  type.Field("_delegates", &SliceEventTrigger::Triggers);
}

void SliceEventTrigger::Execute(SliceEventTriggerType id) {
  // Callbacks run in list order, and several entries may share an id.
  for (std::size_t index = 0; index < Triggers.size(); ++index)
    if (Triggers[index].EventID == id) Triggers[index].Callback.Raise();
}

void SliceEventTrigger::HandleWake() {
  using enum SliceEventTriggerType;
  Slice* slice = GetComponent<Slice>();
  // Without a panel nothing is relayed, but `Execute` can still be called directly.
  if (!slice) return;
  slice->OnInitialize.Add(this, &SliceEventTrigger::Relay<OnInitialize>);
  slice->OnPrepareShow.Add(this, &SliceEventTrigger::Relay<OnPrepareShow>);
  // The ids of this event and of `OnHide` differ from the event names: `OnShown` and `OnHidden`.
  slice->OnShow.Add(this, &SliceEventTrigger::Relay<OnShown>);
  slice->OnUpdateContext.Add(this, &SliceEventTrigger::Relay<OnUpdateContext>);
  slice->OnViewFullyShown.Add(this, &SliceEventTrigger::Relay<OnViewFullyShown>);
  slice->OnPrepareHide.Add(this, &SliceEventTrigger::Relay<OnPrepareHide>);
  slice->OnHide.Add(this, &SliceEventTrigger::Relay<OnHidden>);
  slice->OnCleanup.Add(this, &SliceEventTrigger::Relay<OnCleanup>);
}

}  // namespace Tevo::Components::UI
