#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/tasks/Task.h"
#include "platform/tween/Tween.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Components::UI {

class ScrollingSelectorElement;

/// A wheel of entries. When it has nearly stopped, the entry nearest its frame is selected and glides into the frame.
/// The content is padded so that the first and the last entry can reach the frame.
class ScrollingSelector : public Component, public IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<ScrollingSelector>& type);
  static constexpr int DelayForScrollSetupMS = 200;

  /// Ends once the first entry stands in the frame.
  Future<void> Setup(int numberOfElements, ElementBuilder buildElement, int firstSelectedIndex);

  Handle<Platform::ScrollView> ScrollView() const { return _scrollView; }
  /// -1 for none.
  int SelectedElementIndex() const { return _selectedElementIndex; }
  /// Raises the events, also for the same index.
  void SetSelectedElementIndex(int index);
  /// The scroll position at which an entry stands in the frame; 1 is the top.
  float GetElementNormalizedPos(int index) const;

  void SnapToElement(int index);
  void SnapToElementImmediate(int index);
  void SelectPrevious();
  void SelectNext();
  void KillCurrentSnap() { std::exchange(_snapTween, {}).Kill(); }
  void OnBeginDrag();
  void OnEndDrag() { _isDragging = false; }
  /// Tells each entry its distance from the frame.
  void RefreshElementAnimations();
  /// Selects the entry that is nearest the frame.
  void UpdateSelectedElement();

  int GetNumberOfChildren(UIRecycleScrolling&) override { return _numberOfElements; }
  SceneObject* GetElementParent(UIRecycleScrolling&, int) override;
  UIRecycleScrollingElement* GetElementTemplate(UIRecycleScrolling&, int) override;
  void BuildElement(UIRecycleScrollingElement& element, int index) override;

 private:
  void HandleWake() override;
  void HandleLateFrame() override;
  void HandleScroll(Vector2) { RefreshElementAnimations(); }
  Task<> SnapToFirst(int index);
  float DistanceFromFrame(const Component& entry) const;

  Handle<Platform::ScrollView> _scrollView;
  Handle<UIRecycleScrolling> _recycleScrolling;
  Handle<Rectangle> _elementsRoot;
  Handle<ScrollingSelectorElement> _entryTemplate;
  /// As high as one entry.
  Handle<Rectangle> _selectedElementFrame;
  /// Units a second.
  float _snapVelocityThreshold = .1f;
  float _snapTime = .2f;
  DesignerEvent<int> _selectedIndexChanged;
  /// Not raised during the set-up.
  DesignerEvent<int> _selectedIndexChangedByUser;

  ElementBuilder _buildElementCallback;
  int _numberOfElements = 0;
  int _selectedElementIndex = -1;
  /// It has moved since the last pick.
  bool _isDirty = false;
  bool _isDragging = false;
  bool _isSnapping = false;
  bool _setupCompleted = false;
  /// It is kept after its end, which tells that the wheel has glided to this selection.
  Tween _snapTween;
};

}  // namespace Tevo::Components::UI
