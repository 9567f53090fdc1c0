// A list of 1,000 rows, each a line of an icon, a name and a number.
#include <benchmark/benchmark.h>

#include "harness/AllocationCounter.h"
#include "platform/loop/Engine.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/LayoutGroups.h"

namespace {

using namespace Platform;

// Puts a long list through the layout system in three ways: built and shown from nothing, laid out
// at a new width, and scrolled frame by frame. List makes a canvas with a clipped column in it,
// and AddRow gives each row a layout that shares the width among its three parts. LayOutRowsByHand
// uses the same measures without any scene objects, as a yardstick for LayOutRows alone.
constexpr int RowCount = 1000;
constexpr float RowHeight = 116, IconSize = 92, Gap = 12;

// Holds only a handle to the column. The scene keeps the objects when a List ends, so whoever
// makes lists repeatedly has to destroy them.
struct List {
  List() {
    SceneObject* canvas = SceneObject::Create("Canvas")->AddComponent<Canvas>()->Owner();
    canvas->AddComponent<RectangleClip>();
    auto* column = SceneObject::Create("Content", canvas)->AddComponent<VerticalLayout>();
    column->SetSpacing(Gap);
    // Rows take the column's whole width but keep their height, and the fitter makes the column as
    // high as they need: 1,000 * 116 + 999 * 12 = 127,988.
    column->SetStretches(true, false);
    column->Owner()->AddComponent<SizeFitter>()->SetFits(false, true);
    Content = &column->Area();
    Content->SetAnchors(*Anchors::Parse("TopEdge"));
    for (int i = 0; i < RowCount; ++i) AddRow(i);
  }

  void AddRow(int index) {
    SceneObject* row = SceneObject::Create("Row", Content->Owner());
    row->AddComponent<HorizontalLayout>()->SetSpacing(Gap);
    row->AddComponent<LayoutElement>()->SetPreferredSize({-1, RowHeight});
    SceneObject* icon = SceneObject::Create("Icon", row)->AddComponent<Graphic>()->Owner();
    icon->AddComponent<LayoutElement>()->SetPreferredSize(Vector2(IconSize));
    auto* name = SceneObject::Create("Name", row)->AddComponent<Label>();
    name->SetText("Runner " + std::to_string(index));
    // Only the name is flexible, so it gets the width that the icon, the score and the gaps leave
    // over.
    name->Owner()->AddComponent<LayoutElement>()->SetFlexibleSize({1, -1});
    // The numbers run from 0 to 7,911,081, so the scores differ in width.
    SceneObject::Create("Score", row)->AddComponent<Label>()->SetText(std::to_string(index * 7919));
  }

  Handle<Rectangle> Content;
};

void BuildAndShowRows(benchmark::State& state) {
  Engine engine;
  for (auto _ : state) {
    const List list;
    engine.StepFrame(0.02);
    // From the root, so that the canvas goes too and rounds do not pile up.
    Destroy(list.Content->Owner()->Root());
  }
}
BENCHMARK(BuildAndShowRows)->Unit(benchmark::kMillisecond);

/// The list's width changes, so every rectangle but the icons is moved or resized.
void LayOutRows(benchmark::State& state) {
  const Engine engine;
  const List list;
  float margin = 0;
  for (auto _ : state) {
    // Alternates between -10 and 0, so the width differs from the last one in every round and the
    // layout cannot be skipped.
    list.Content->SetSizeDelta({margin = -10 - margin, 0});
    benchmark::DoNotOptimize(list.Content->Size());
  }
}
BENCHMARK(LayOutRows)->Unit(benchmark::kMicrosecond);

/// The rival: the same places from a loop written for this one list, with the texts' widths known beforehand.
void LayOutRowsByHand(benchmark::State& state) {
  std::vector<float> scoreWidths(RowCount, 160);
  std::vector<std::array<Rect, 4>> places(RowCount);
  float margin = 0;
  for (auto _ : state) {
    const float width = 1080 + (margin = -10 - margin);
    for (int i = 0; i < RowCount; ++i) {
      const float scoreStart = width - scoreWidths[i];
      // At a width of 1080 the score starts at 920, and the name gets 920 - 92 - 24 = 804, from
      // 104 to 908.
      places[i] = {{{0, i * (RowHeight + Gap), width, RowHeight},
                    {0, 0, IconSize, IconSize},
                    {IconSize + Gap, 0, scoreStart - IconSize - 2 * Gap, RowHeight},
                    {scoreStart, 0, scoreWidths[i], RowHeight}}};
    }
    // Without these two the compiler could drop the writes, as nobody reads the places.
    benchmark::DoNotOptimize(places.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(LayOutRowsByHand)->Unit(benchmark::kMicrosecond);

void FrameOfScrollingRows(benchmark::State& state) {
  Engine engine;
  const List list;
  // The first frame has the whole list to set up and stays out of the count.
  engine.StepFrame(0.02);
  float travel = 0;
  const Harness::AllocationCounter allocations;
  for (auto _ : state) {
    // Starts over before 100,000, which is short of the list's end, so there are still rows to
    // show: after 99,974 comes 11.
    list.Content->SetAnchoredPosition({0, travel = std::fmod(travel + 37, 100000.f)});
    engine.StepFrame(0.02);
  }
  state.counters["allocations"] = benchmark::Counter(allocations.Count(), benchmark::Counter::kAvgIterations);
  state.counters["draw calls"] = ModuleOf<Graphics>().LastFrame().DrawCallCount();
}
BENCHMARK(FrameOfScrollingRows)->Unit(benchmark::kMicrosecond);

}  // namespace
