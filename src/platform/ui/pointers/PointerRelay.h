#pragma once

#include <memory>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// Turns its object's pointer events into designer events. It takes only the kinds that it has an entry for.
class PointerRelay : public Component {
 public:
  static void Describe(TypeBuilder<PointerRelay>& type);

  struct Entry {
    static void Describe(TypeBuilder<Entry>& type);

    PointerEventKind Kind = PointerEventKind::Click;
    DesignerEvent<PointerEvent> Callback;
  };

  std::vector<std::shared_ptr<Entry>> Entries;

  /// `relay.AddEntry(PointerEventKind::Up).Callback.Add(this, &Thing::HandleUp);`
  Entry& AddEntry(PointerEventKind kind);
  bool Takes(PointerEventKind kind) const;
  void Relay(PointerEventKind kind, const PointerEvent& event) const;
};

}  // namespace Platform
