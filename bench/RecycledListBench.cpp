// A frame of a ranking that scrolls, with 100 rows and with 10,000. Only the rows in sight should count.
#include <benchmark/benchmark.h>

#include "harness/AllocationCounter.h"
#include "harness/Content.h"
#include "platform/content/Resources.h"
#include "platform/loop/Engine.h"
#include "platform/objects/Instantiate.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/UITypes.h"
#include "ui/lists/UIRecycleScrolling.h"

namespace {

using namespace Platform;
using namespace Tevo::UI;

// The text uses RecycledList and extends ListRow without defining either, so the game's content
// has to be open before these templates are loaded.
constexpr const char* Ranking = R"({"type": "Template", "assets": [
  {"name": "BenchRanking", "root": {"components": ["Rectangle", "Canvas"], "children": [{"use": "RecycledList"}]}},
  {"name": "BenchRow", "extends": "ListRow", "root": {"components": [
    {"type": "LayoutElement", "preferred": [-1, 116]}, {"type": "UIRecycleScrollingElement", "layoutElement": "#"}]}}]})";

struct Ranks : Component, IRecycleScrollingProvider {
  int GetNumberOfChildren(UIRecycleScrolling&) override { return Count; }
  SceneObject* GetElementParent(UIRecycleScrolling& list, int) override { return list.Owner()->Child(0); }
  UIRecycleScrollingElement* GetElementTemplate(UIRecycleScrolling&, int) override { return Row; }
  void BuildElement(UIRecycleScrollingElement& element, int index) override {
    // Index 5 gives 1005 and index 9,999 gives 1099: always four digits, so a row's text is as
    // long in the list of 10,000 as in that of 100.
    for (const Handle<Label>& label : element.Owner()->GetComponentsInChildren<Label>())
      label->SetText(std::to_string(1000 + index % 100));
  }

  int Count = 0;
  Handle<UIRecycleScrollingElement> Row;
};

void FrameOfRecycledList(benchmark::State& state) {
  Engine engine;
  // The types come first, since the content and the templates name their components as text.
  Tevo::RegisterUITypes();
  Harness::OpenGameContent();
  Harness::AddResource("Bench", Ranking);
  auto* list = Instantiate(Resources::LoadTemplate("BenchRanking"))->GetComponentInChildren<UIRecycleScrolling>();
  auto* ranks = list->Owner()->AddComponent<Ranks>();
  // Count and Row are what the provider answers from, so both are set before the list gets the
  // provider and is told of new data.
  ranks->Count = static_cast<int>(state.range());
  ranks->Row = Resources::LoadTemplate("BenchRow")->GetComponent<UIRecycleScrollingElement>();
  list->SetProvider(ranks);
  list->NotifyNewData(true);
  engine.StepFrame(0.02);

  // To and fro about the middle, a new row in every third frame.
  Rectangle& content = *list->GetComponent<ScrollView>()->Content();
  const float middle = content.Size().y / 2;
  int frame = 0;
  // Counting starts after the set-up and the first frame, so neither weighs on the average per
  // iteration.
  const Harness::AllocationCounter allocations;
  for (auto _ : state) {
    // The factor falls from 99 to 0 by frame 100 and is back at 100 by frame 200, so the content
    // moves within 4,300 units of the middle, whatever the number of rows. At 43 units a frame, a
    // row 116 high passes in about 2.7 frames.
    content.SetAnchoredPosition({0, middle - 43.f * static_cast<float>(std::abs(++frame % 200 - 100))});
    engine.StepFrame(0.02);
  }
  state.counters["allocations"] = benchmark::Counter(allocations.Count(), benchmark::Counter::kAvgIterations);
}
BENCHMARK(FrameOfRecycledList)->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}  // namespace
