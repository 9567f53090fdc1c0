// What sound costs the device's thread, the main thread and the thread that makes the clips.
#include <benchmark/benchmark.h>

#include "art/ArtTypes.h"
#include "harness/Content.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioFilters.h"
#include "platform/audio/AudioSource.h"
#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/content/Resources.h"
#include "platform/loop/Engine.h"

namespace {

using namespace Platform;

struct Studio {
  Studio() {
    Tevo::RegisterArtTypes();
    Harness::OpenGameContent();
  }
  static AudioClip* Load(const std::string& name) { return Resources::Load<AudioClip>("art/sound/" + name); }

  Engine TheEngine;
};

/// A loop through a filter, and ten effects at once.
void MixOneSecond(benchmark::State& state) {
  const Studio studio;
  for (int i = 0; i <= 10; ++i) {
    auto* source = SceneObject::Create()->AddComponent<AudioSource>();
    source->SetClip(Studio::Load(i == 0 ? "TrainLoopSound" : "CoinSound"));
    source->SetPitch(1 + 0.06f * i);
    source->SetLoops(true);
    source->Play();
    if (i == 0) source->Owner()->AddComponent<AudioHighPassFilter>();
  }
  Mixdown mix(WhenNotReady::MakeThem);
  ModuleOf<AudioWorld>().PublishPlan(mix, 0);
  std::vector<StereoFrame> second(MixRate);
  mix.Render(second);
  for (auto _ : state) mix.Render(second);
}
BENCHMARK(MixOneSecond)->Unit(benchmark::kMillisecond);

/// Opening is the main thread's share: 0 seconds. After the first second a clip can be heard.
void MakeClip(benchmark::State& state, const char* name) {
  const Studio studio;
  const AudioClip* clip = Studio::Load(name);
  for (auto _ : state) {
    const std::unique_ptr<SampleStream> stream = clip->OpenStream();
    for (int second = 0; second < state.range(0); ++second) benchmark::DoNotOptimize(stream->ReadNext());
  }
}
BENCHMARK_CAPTURE(MakeClip, RunThemeSeconds, "RunTheme")->Arg(0)->Arg(1)->Arg(120)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(MakeClip, Pickup, "PickupSound")->Arg(1)->Unit(benchmark::kMillisecond);

}  // namespace
