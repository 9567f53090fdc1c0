// A frame of the open log viewer, with a screenful of messages and with as many as the store keeps.
#include <benchmark/benchmark.h>

#include "app/GameTypes.h"
#include "harness/Content.h"
#include "harness/Folders.h"
#include "json/settings/SettingsRecords.h"
#include "logging/LogManager.h"
#include "logging/store/DefaultLogStorage.h"
#include "logging/viewer/LogGUI.h"
#include "platform/content/Resources.h"
#include "platform/input/Input.h"
#include "platform/loop/Engine.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/AppFolders.h"
#include "platform/text/Format.h"

namespace {

using namespace Platform;
using namespace Tevo::Components::Logging;

constexpr int Screenful = 30;

struct OpenViewer {
  /// The store is filled to that share of its budget, and holds at least a screenful.
  explicit OpenViewer(float share) {
    Tevo::RegisterGameTypes();
    AppFolders::SetPersistent(DataFolder.Path());
    Harness::OpenGameContent();
    Screen::SetSize(1200, 800);
    Viewer = Instantiate(Resources::LoadTemplate("debug/LogViewer"))->GetComponentInChildren<LogGUI>();
    Viewer->DoShow();

    DefaultLogStorage& store = DefaultLogStorage::Instance();
    for (int count = 0; count < Screenful || store.TotalMemUsageMB() < share * store.Settings().MemoryBudget; ++count) {
      store.AddLogEntry(std::make_shared<LogEntry>(Format("Message {0:00000}", count), "", MessageType::Info, 0));
      store.Tick();
    }
    TheEngine.StepFrame(0.02);
  }

  Harness::TemporaryFolder DataFolder;
  Engine TheEngine;
  LogGUI* Viewer = nullptr;
};

void FrameOfViewer(benchmark::State& state, float share) {
  OpenViewer open(share);
  for (auto _ : state) open.TheEngine.StepFrame(0.02);
  state.counters["messages"] = static_cast<double>(open.Viewer->CurrentLog().size());
}
BENCHMARK_CAPTURE(FrameOfViewer, AlmostEmpty, 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(FrameOfViewer, Full, 0.99f)->Unit(benchmark::kMicrosecond);

/// The one thing that walks the whole store: the two frames of a tap on a filter, here the one that collapses.
void TapOnFilter(benchmark::State& state, float share) {
  OpenViewer open(share);
  const Vector2 button(98, 768);
  for (auto _ : state) {
    const bool wasCollapsed = open.Viewer->Preferences().Collapse;
    Input::Inject::TouchDown(0, button);
    open.TheEngine.StepFrame(0.02);
    Input::Inject::TouchUp(0, button);
    open.TheEngine.StepFrame(0.02);
    if (open.Viewer->Preferences().Collapse == wasCollapsed) state.SkipWithError("The tap has missed its button.");
  }
}
BENCHMARK_CAPTURE(TapOnFilter, AlmostEmpty, 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(TapOnFilter, Full, 0.99f)->Unit(benchmark::kMicrosecond);

}  // namespace
