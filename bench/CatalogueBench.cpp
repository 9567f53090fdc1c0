// From the shipped texts to an installed catalogue, and a veteran's whole local save.
#include <benchmark/benchmark.h>

#include "harness/Folders.h"
#include "json/JsonApi.h"
#include "meta/GameDataManager.h"
#include "meta/MetaTypes.h"
#include "meta/data/VaskorGameData.h"
#include "meta/packing/GameDataPackage.h"
#include "meta/reading/CatalogueReader.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/content/packing/AuthoredContent.h"
#include "platform/loop/Engine.h"
#include "platform/storage/Files.h"
#include "platform/tasks/Future.h"
#include "platform/text/Text.h"

namespace {

using namespace Tevo;
using namespace Tevo::Components::Json;
using namespace Tevo::Vaskor;

// Times how the catalogue and a local save get from text to use and back, with data read from the
// source tree. ShippedCatalogue joins the separate section files into one JSON object, and
// VeteranSave reads a stored save; both register the meta types before anything else. Each
// benchmark prepares its input ahead of its loop, so reading those files is not in the figures.
std::string ShippedCatalogue() {
  RegisterMetaTypes();
  const Meta::Data::GameDataPackage package(ReadAuthoredFiles(Harness::SourceFolder() / "content/gamedata"));
  // The member keeps the field's own spelling while the file is looked up in lower case, so a
  // field Goals would take the text of goals.json. Every described field needs its file in the
  // package.
  const auto memberOf = [&](const FieldInfo& section) {
    return Join("", {"\"", section.Name, "\":", package.Files.at(ToLower(section.Name) + ".json")});
  };
  return "{" + Join(",", TypeOf<Meta::Data::VaskorGameData>().Fields, memberOf) + "}";
}

std::string VeteranSave() {
  RegisterMetaTypes();
  return Files::ReadText(Harness::SourceFolder() / "tests/fuzz/cases/LocalSaveFuzz/veteran.json");
}

void CatalogueTextToInstalled(benchmark::State& state) {
  const Engine engine;
  const std::string text = ShippedCatalogue();
  for (auto _ : state)
    Meta::GameDataManager::Instance().SetDataObject(Meta::Data::ReadCatalogue(text), "bench", false, true);
  state.SetBytesProcessed(state.iterations() * text.size());
  state.counters["bytes"] = text.size();
}
BENCHMARK(CatalogueTextToInstalled)->Unit(benchmark::kMillisecond);

/// The floor for the one above: the same text, parsed and no more.
void CatalogueTextToDocument(benchmark::State& state) {
  const std::string text = ShippedCatalogue();
  for (auto _ : state) benchmark::DoNotOptimize(JsonApi::DeserializeDom(text));
  state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(CatalogueTextToDocument)->Unit(benchmark::kMillisecond);

/// From the request to the answer: the text, and then the file and its spare, each synced to the disk.
void FullLocalSave(benchmark::State& state) {
  Engine engine;
  YelkoLocalStorage storage;
  // The cast selects the base part, so the parsed save replaces only that and leaves the rest of
  // the storage as constructed.
  static_cast<LocalSave&>(storage) = LocalSave::FromText(VeteranSave());
  for (auto _ : state) {
    // Save only begins the work, and the frames stepped until it ends belong to the figure.
    const Future<bool> stored = storage.Save();
    while (stored.IsRunning()) engine.StepFrame(0.02);
    if (!stored.Result()) state.SkipWithError("The disk refused.");
  }
}
// By the clock, since waiting for a disk uses no processor time.
BENCHMARK(FullLocalSave)->Unit(benchmark::kMillisecond)->UseRealTime();

void LocalSaveToText(benchmark::State& state) {
  const LocalSave save = LocalSave::FromText(VeteranSave());
  for (auto _ : state) benchmark::DoNotOptimize(save.ToText());
}
BENCHMARK(LocalSaveToText)->Unit(benchmark::kMillisecond);

}  // namespace
