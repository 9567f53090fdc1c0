/*
 * Declares a component that turns panel events into ids and raises the callbacks listed under
 * them.
 */
#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

// `OnUpdateSlice`, raised in every frame, has no id here.
enum class SliceEventTriggerType {
  OnInitialize,
  OnPrepareShow,
  OnShown,
  OnUpdateContext,
  OnViewFullyShown,
  OnPrepareHide,
  OnHidden,
  OnCleanup
};

/// Lets content react to the lifecycle of the panel on its object.
class SliceEventTrigger : public Component {
 public:
  struct Entry {
    static void Describe(TypeBuilder<Entry>& type);

    SliceEventTriggerType EventID = SliceEventTriggerType::OnInitialize;
    DesignerEvent<> Callback;
  };

  static void Describe(TypeBuilder<SliceEventTrigger>& type);

  std::vector<Entry> Triggers;
  void Execute(SliceEventTriggerType id);

 private:
  void HandleWake() override;
  // The events carry no arguments, so the id is fixed at compile time, giving each subscription
  // its own function.
  template <SliceEventTriggerType Id>
  void Relay() {
    Execute(Id);
  }
};

}  // namespace Tevo::Components::UI
