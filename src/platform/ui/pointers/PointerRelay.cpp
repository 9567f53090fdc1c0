/*
 * Raises the callbacks of the entries whose kind matches an event, in list order, and skips null
 * entries.
 */
#include "platform/ui/pointers/PointerRelay.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void PointerRelay::Describe(TypeBuilder<PointerRelay>& type) {
  type.Base<Component>();
  type.Field("Entries", &PointerRelay::Entries);
}

void PointerRelay::Entry::Describe(TypeBuilder<Entry>& type) {
  type.Field("Kind", &Entry::Kind);
  type.Field("Callback", &Entry::Callback);
}

PointerRelay::Entry& PointerRelay::AddEntry(PointerEventKind kind) {
  // The entry is allocated on its own, so the returned reference stays valid when the list grows.
  Entry& entry = *Entries.emplace_back(std::make_shared<Entry>());
  entry.Kind = kind;
  return entry;
}

bool PointerRelay::Takes(PointerEventKind kind) const {
  return std::any_of(Entries.begin(), Entries.end(), [&](const auto& entry) { return entry && entry->Kind == kind; });
}

void PointerRelay::Relay(PointerEventKind kind, const PointerEvent& event) const {
  // The copy shares ownership, so an entry removed by its own callback lives until the loop ends.
  const auto entries = Entries;  // A listener may add one.
  for (const auto& entry : entries) {
    if (entry && entry->Kind == kind) entry->Callback.Raise(event);
  }
}

}  // namespace Platform
