#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Base of a row or cell of a recycled list. One instance shows many indices, one after the other.
class UIRecycleScrollingElement : public Component {
 public:
  static void Describe(TypeBuilder<UIRecycleScrollingElement>& type);

  /// The size that it wants in the list.
  Handle<Platform::LayoutElement> LayoutElement() const { return _layoutElement; }
  bool IsInitialized = false;

  /// Once for each instance.
  virtual void InitializeElement() {}
  /// Whenever it leaves a slot.
  virtual void CleanupElement() {}

 private:
  Handle<Platform::LayoutElement> _layoutElement;
};

/// Keeps the place of one index in the list's layout, and holds an element while it is in sight.
class UIRecycleScrollingSlot : public Component {
 public:
  static void Describe(TypeBuilder<UIRecycleScrollingSlot>& type);

  Handle<Platform::LayoutElement> LayoutElement() const { return _layoutElement; }
  int Index = 0;
  Handle<UIRecycleScrollingElement> ElementTemplate;
  Handle<UIRecycleScrollingElement> Element;
  bool IsFilled() const { return static_cast<bool>(Element); }

 private:
  Handle<Platform::LayoutElement> _layoutElement;
};

}  // namespace Tevo::Components::UI
