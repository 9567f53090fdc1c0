#pragma once

#include "ui/lists/UIRecycleScrolling.h"

namespace Tevo::Components::UI {

/// Feeds a recycled list with a grid of like cells, and fills the grid up with empty ones.
class ScrollingGridController : public Component, public IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<ScrollingGridController>& type);

  void Setup(int numberOfElements, Handle<UIRecycleScrollingElement> contentTemplate, ElementBuilder buildElement);
  /// The cells go back to their pool; the slots stay.
  void CleanupSlots() { _recycleScrolling->CleanupElements(false); }

  int GetNumberOfChildren(UIRecycleScrolling& list) override;
  SceneObject* GetElementParent(UIRecycleScrolling&, int) override { return _elementsRoot; }
  UIRecycleScrollingElement* GetElementTemplate(UIRecycleScrolling&, int index) override {
    return index < _numberOfElements ? _contentTemplate : _emptyCellTemplate;
  }
  void BuildElement(UIRecycleScrollingElement& element, int index) override;

 private:
  Handle<UIRecycleScrolling> _recycleScrolling;
  Handle<SceneObject> _elementsRoot;
  Handle<UIRecycleScrollingElement> _emptyCellTemplate;
  int _maxCellsPerRow = 5;
  /// How many cells the last row has at least, and each row added to reach `_minRows`. Behind a full last row comes
  /// another, of so many empty cells.
  int _minCellsPerRow = 0;
  int _minRows = 0;

  int _numberOfElements = 0;
  Handle<UIRecycleScrollingElement> _contentTemplate;
  ElementBuilder _buildElementCallback;
};

}  // namespace Tevo::Components::UI
