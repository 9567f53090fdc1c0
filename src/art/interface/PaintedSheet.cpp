/*
 * Gathers orders for sprites and paints them together when the texture's pixels are completed. Add
 * only reserves a region and stores the paint function; Complete runs the functions on workers,
 * which copy their results into the shared pixels. Callers must give each sprite a cell of its
 * own, at least as large as CellFor says.
 */
#include "art/interface/PaintedSheet.h"

#include <algorithm>
#include <utility>

#include "platform/rendering/Sprite.h"
#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

/// Cells are multiples of it, too.
constexpr int Margin = 8;

// Clamping the row repeats the first and last rows above and below, and the fills repeat the end
// pixels sideways, so corners are covered too.
void CopyWithMargin(const Pixels& source, Pixels& sheet, glm::ivec2 bottomLeft) {
  for (int y = -Margin; y < source.Height + Margin; ++y) {
    const auto* from =
        reinterpret_cast<const Color32*>(source.Bytes.data()) + std::clamp(y, 0, source.Height - 1) * source.Width;
    auto* to = reinterpret_cast<Color32*>(sheet.Bytes.data()) + (bottomLeft.y + y) * sheet.Width + bottomLeft.x;
    std::fill_n(to - Margin, Margin, from[0]);
    std::copy_n(from, source.Width, to);
    std::fill_n(to + source.Width, Margin, from[source.Width - 1]);
  }
}

}  // namespace

Handle<PaintedSheet> PaintedSheet::Create(int width, int height) {
  return CreateAsset<PaintedSheet>("", [&](PaintedSheet& sheet) {
    sheet._width = width;
    sheet._height = height;
    sheet.Filter = TextureFilter::Mipmapped;
    sheet.IsPremultiplied = true;
    sheet.SetFlags(HideFlags::KeptWhenUnused);
  });
}

void PaintedSheet::Describe(TypeBuilder<PaintedSheet>& type) { type.Base<Texture>(); }

// Adds both margins and rounds up to a multiple of 8: 20 pixels need 36 and get 40.
int PaintedSheet::CellFor(int pixels) { return (pixels + 3 * Margin - 1) / Margin * Margin; }

Rect PaintedSheet::Add(const Sprite& sprite, glm::ivec2 corner, glm::ivec2 size, std::function<Pixels()> paint) {
  const glm::ivec2 bottomLeft = corner + Margin;
  _orders.push_back({&sprite, bottomLeft, std::move(paint)});
  MarkIncomplete();
  return Rect::FromMinMax(bottomLeft, bottomLeft + size);
}

void PaintedSheet::Complete(Pixels& pixels) const {
  std::vector<Future<void>> jobs;
  // Taking the orders out of the list means that each is painted once.
  for (Order& order : std::exchange(_orders, {})) {
    if (!order.For) continue;
    jobs.push_back(RunOnWorker([&pixels, paint = std::move(order.Paint), bottomLeft = order.BottomLeft] {
      CopyWithMargin(paint(), pixels, bottomLeft);  // No two sprites share a cell, so the jobs share no memory.
    }));
  }
  // The jobs write into the caller's pixels, so none may outlive this call.
  for (const Future<void>& job : jobs) WaitForJob(job);
}

}  // namespace Tevo::Art
