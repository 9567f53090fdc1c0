#pragma once

#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Whether the panel's view is the current one.
bool IsInFront(const Slice& panel);

/// Whether it is, and no navigation runs, so that the panel can lead to another view.
bool MayNavigateFrom(const Slice& panel);

/// Goes back from the panel's view if that is possible now. For a panel that asks in every frame.
void CloseIfReady(const Slice& panel);

/// Goes back from the panel's view: at once, or when the running navigation has ended. Under a popup it waits until
/// that has gone. Nothing happens once the panel has been hidden.
void CloseWhenReady(Slice& panel);

}  // namespace Tevo::Components::UI
