// What a developer waits for until the game is built and its content packed, without the compiler's cache. The last
// one builds everything, which takes minutes.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <cstdlib>
#include <filesystem>
#include <iterator>

namespace {

/// Of the processor, for all programs that have ended. On a busy machine it says more than the clock.
double SecondsOfChildren() {
  rusage usage;
  getrusage(RUSAGE_CHILDREN, &usage);
  const auto seconds = [](const timeval& time) { return time.tv_sec + time.tv_usec / 1e6; };
  return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

void Run(benchmark::State& state, const char* command) {
  const double before = SecondsOfChildren();
  if (std::system(command) != 0) state.SkipWithError("The build has failed.");
  state.counters["processor s"] = SecondsOfChildren() - before;
}

/// A rule of the run, a screen, a part of the engine, and content.
constexpr const char* EditedFiles[] = {"src/run/flow/GameController.cpp", "src/screens/menus/shop/ShopPanel.cpp",
                                       "src/platform/rendering/Graphics.cpp", "content/resources/run/Goals.json"};

void BuildAfterAnEdit(benchmark::State& state) {
  constexpr const char* Build = "CCACHE_DISABLE=1 ninja -C build/release sundash content >&2";
  const char* file = EditedFiles[state.range()];
  state.SetLabel(file);
  if (std::system(Build) != 0) return state.SkipWithError("The build has failed.");
  for (auto _ : state) {
    std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now());
    Run(state, Build);
  }
}
BENCHMARK(BuildAfterAnEdit)
    ->ArgName("file")
    ->DenseRange(0, std::size(EditedFiles) - 1)
    ->Iterations(1)
    ->Unit(benchmark::kSecond)
    ->UseRealTime();

void BuildFromNothing(benchmark::State& state) {
  for (auto _ : state) {
    Run(state, "cmake --preset release -B build/cold >&2 && CCACHE_DISABLE=1 ninja -C build/cold sundash content >&2");
  }
  std::filesystem::remove_all("build/cold");
}
BENCHMARK(BuildFromNothing)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

}  // namespace
