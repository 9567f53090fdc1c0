#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "platform/maths/Rect.h"
#include "platform/ui/Alignment.h"

namespace Platform {

/// Places the controls of an immediate-mode view. One pass records what they ask for; the next, which makes the same
/// calls, reads back where they lie. The origin is the top left of the screen, y down.
class ImmediateLayout {
 public:
  enum class Kind { Control, Row, Column, Area, ScrollView };

  struct Item {
    Kind Is = Kind::Control;
    Vector2 Natural;
    glm::bvec2 IsFixed{false};
    Vector2 Appetite;  ///< Spare room goes to those of the greatest appetite.
    Padding Margin;
    Padding Inset;
    std::function<float(float width)> HeightFor;  ///< For a text that wraps.
    Vector2 BarSize;                              ///< Of a scroll view: the vertical bar's width, the other's height.
    glm::bvec2 Scrolls{false};                    ///< Of a scroll view; set beforehand, the bar always shows.

    Rect Place;  ///< Given for an area, worked out for all else.
    Vector2 ContentSize;
    std::vector<Item*> Children;
    size_t ChildrenReadBack = 0;

    /// The part of a scroll view that its bars leave.
    Vector2 ViewSize() const;
  };

  void BeginRecording();
  /// Works out all places.
  void BeginReadingBack();

  /// While recording, adds the item. Afterwards gives the one recorded in its place; when the view has changed its
  /// mind since, an item without size.
  Item& Add(Item item);
  /// As Add; what follows lies inside the item until Close.
  Item& Open(Item item);
  void Close();

 private:
  std::deque<Item> _items;
  std::vector<Item*> _open;
  bool _isRecording = false;
};

}  // namespace Platform
