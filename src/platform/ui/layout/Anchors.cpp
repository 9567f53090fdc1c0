/*
 * Turns anchors into text and back through one shared table. Values that match a table row are
 * written as its name, and others as six numbers in the order Min, Max, Pivot. A name or number
 * form added to one direction must be understood by the other.
 */
#include "platform/ui/layout/Anchors.h"

#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

// y is up, so the top rows have y = 1. In the stretched rows Min and Max differ along one axis
// only, and the rectangle follows the parent's length along that axis.
const std::pair<std::string_view, Anchors> Named[] = {
    {"Fill", {}},
    {"TopLeft", Anchors::At({0, 1})},
    {"Top", Anchors::At({0.5f, 1})},
    {"TopRight", Anchors::At({1, 1})},
    {"Left", Anchors::At({0, 0.5f})},
    {"Centre", Anchors::At({0.5f, 0.5f})},
    {"Right", Anchors::At({1, 0.5f})},
    {"BottomLeft", Anchors::At({0, 0})},
    {"Bottom", Anchors::At({0.5f, 0})},
    {"BottomRight", Anchors::At({1, 0})},
    {"TopEdge", {{0, 1}, {1, 1}, {0.5f, 1}}},
    {"Across", {{0, 0.5f}, {1, 0.5f}, {0.5f, 0.5f}}},
    {"BottomEdge", {{0, 0}, {1, 0}, {0.5f, 0}}},
    {"LeftEdge", {{0, 0}, {0, 1}, {0, 0.5f}}},
    {"Upright", {{0.5f, 0}, {0.5f, 1}, {0.5f, 0.5f}}},
    {"RightEdge", {{1, 0}, {1, 1}, {1, 0.5f}}},
};

}  // namespace

void Anchors::Describe(TypeBuilder<Anchors>& type) {
  type.TextForm<&Anchors::Parse, &Anchors::ToString>();
  type.Field("Min", &Anchors::Min);
  type.Field("Max", &Anchors::Max);
  type.Field("Pivot", &Anchors::Pivot);
}

// Names must match exactly. Otherwise a word that is no number, or a count other than six, gives
// nullopt. "0 1 1 1 0.5 1" reads as the values of TopEdge, so ToString returns "TopEdge" for it.
std::optional<Anchors> Anchors::Parse(std::string_view text) {
  for (const auto& [name, anchors] : Named) {
    if (name == text) return anchors;
  }
  std::vector<float> numbers;
  for (const auto& word : Split(text, ' ')) {
    const std::optional<float> number = TryParseNumber<float>(word);
    if (!number) return std::nullopt;
    numbers.push_back(*number);
  }
  if (numbers.size() != 6) return std::nullopt;
  return Anchors{{numbers[0], numbers[1]}, {numbers[2], numbers[3]}, {numbers[4], numbers[5]}};
}

std::string Anchors::ToString() const {
  for (const auto& [name, anchors] : Named) {
    if (anchors == *this) return std::string(name);
  }
  return Format("{0:R} {1:R} {2:R} {3:R} {4:R} {5:R}", Min.x, Min.y, Max.x, Max.y, Pivot.x, Pivot.y);
}

}  // namespace Platform
