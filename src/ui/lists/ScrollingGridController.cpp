/*
 * Answers a recycled list's questions about a grid: how many cells it has, and what goes into
 * each. Indices below the number of elements are content, those above it are filler.
 */
#include "ui/lists/ScrollingGridController.h"

#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

void ScrollingGridController::Describe(TypeBuilder<ScrollingGridController>& type) {
  type.Base<Component>();
  type.Field("_recycleScrolling", &ScrollingGridController::_recycleScrolling, Required());
  type.Field("_elementsRoot", &ScrollingGridController::_elementsRoot, Required());
  type.Field("_emptyCellTemplate", &ScrollingGridController::_emptyCellTemplate);
  type.Field("_maxCellsPerRow", &ScrollingGridController::_maxCellsPerRow);
  type.Field("_minCellsPerRow", &ScrollingGridController::_minCellsPerRow);
  type.Field("_minRows", &ScrollingGridController::_minRows);
}

void ScrollingGridController::Setup(int numberOfElements, Handle<UIRecycleScrollingElement> contentTemplate,
                                    ElementBuilder buildElement) {
  _numberOfElements = numberOfElements;
  _contentTemplate = contentTemplate;
  _buildElementCallback = std::move(buildElement);
  // The list asks for the count and the templates during the notification, so the fields above
  // must be set by then.
  _recycleScrolling->SetProvider(this);
  _recycleScrolling->NotifyNewData(true);
}

int ScrollingGridController::GetNumberOfChildren(UIRecycleScrolling&) {
  // At least 1, as it is a divisor.
  const int perRow = std::max(_maxCellsPerRow, 1), rows = _numberOfElements / perRow + 1;
  const int count = _numberOfElements + _minCellsPerRow * std::max(_minRows - rows, 0);
  // With five to a row, a minimum of 3 and no minimum of rows, 10 elements give 13 cells, 11 also
  // give 13, and 13 stay 13.
  return count + std::max(_minCellsPerRow - count % perRow, 0);
}

void ScrollingGridController::BuildElement(UIRecycleScrollingElement& element, int index) {
  // Empty cells keep the look of their template.
  if (index < _numberOfElements && _buildElementCallback) _buildElementCallback(element, index);
}

}  // namespace Tevo::Components::UI
