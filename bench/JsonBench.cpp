// Reading and writing a catalogue of 6 MB, beside two well-known libraries. Each figure includes freeing the result.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <nlohmann/json.hpp>
#include <random>

#include "json/JsonApi.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Json {
namespace {

// Compares JsonApi, both typed and as a document, with RapidJSON and nlohmann on one generated
// catalogue. MakeCatalogue fills the offers from a fixed seed, and Text serializes them once and
// gives the same string to every reader. The benchmarks pass their work to Measure, which runs it
// once untimed before the loop. Writers build what they write beforehand, so only the writing
// counts.
enum class Rarity { Common, Rare, Epic };

struct Price {
  static void Describe(TypeBuilder<Price>& type) {
    type.Field("currency", &Price::Currency);
    type.Field("amount", &Price::Amount);
  }
  std::string Currency;
  int Amount = 0;
};

struct Offer {
  static void Describe(TypeBuilder<Offer>& type) {
    type.Field("id", &Offer::Id, JsonKey{});
    type.Field("nameKey", &Offer::NameKey);
    type.Field("description", &Offer::Description);
    // Written by name; the names are those that MakeCatalogue registers.
    type.Field("rarity", &Offer::Kind, EnumAsString{});
    type.Field("availableFrom", &Offer::AvailableFrom);
    type.Field("isLimited", &Offer::IsLimited);
    type.Field("weight", &Offer::Weight);
    type.Field("prices", &Offer::Prices);
    type.Field("tags", &Offer::Tags);
    type.Field("upgradeCosts", &Offer::UpgradeCosts);
  }
  std::string Id, NameKey, Description;
  Rarity Kind{};
  std::int64_t AvailableFrom = 0;
  bool IsLimited = false;
  double Weight = 0;
  std::vector<Price> Prices;
  std::vector<std::string> Tags;
  std::vector<int> UpgradeCosts;
};

using Catalogue = Dictionary<std::string, std::shared_ptr<Offer>>;

// Registers the types before it makes values of them, so whoever needs the typed form has to come
// through here or through Text first.
Catalogue MakeCatalogue() {
  RegisterEnum<Rarity>({{"Common", Rarity::Common}, {"Rare", Rarity::Rare}, {"Epic", Rarity::Epic}});
  Register<Offer>();
  std::mt19937 random(1);
  // The remainder of the raw number gives the same sequence with every standard library, which the
  // distributions of <random> do not promise.
  const auto below = [&](int limit) { return static_cast<int>(random() % limit); };
  Catalogue catalogue;
  for (int i = 0; i < 12'500; ++i) {
    // Five digits suffice for all 12,500 and keep the keys equally long: 42 gives offer_00042.
    const std::string id = Format("offer_{0:D5}", i);
    // Braced initialisers are evaluated from left to right, so each random draw lands in the same
    // field on every run. Every tenth description ends in quotation marks and an accented letter,
    // so that escapes and multi-byte characters occur too. Weights such as 1234 / 100.0 = 12.34
    // make the number parsers deal with fractions.
    catalogue[id] = std::make_shared<Offer>(
        Offer{.Id = id,
              .NameKey = Format("shop.offers.{0}.name", id),
              .Description = Format("A board for the {0}th run through the city, with a trail of sparks.{1}",
                                    below(500), i % 10 ? "" : " \"Très chic\""),
              .Kind = Rarity(below(3)),
              .AvailableFrom = 1'600'000'000 + below(100'000'000),
              .IsLimited = below(2) == 0,
              .Weight = below(10'000) / 100.0,
              .Prices = {{"Coins", below(100'000)}, {"Keys", below(100)}},
              .Tags = {"board", "seasonal", Format("city_{0}", below(40))},
              .UpgradeCosts = {below(500), below(1'500), below(3'000), below(10'000), below(30'000)}});
  }
  return catalogue;
}

// Built on the first call and kept until the program ends, so the reference stays valid. It is
// written with the default context, not with CompactContext.
const std::string& Text() {
  static const std::string text = JsonApi::Serialize(MakeCatalogue());
  return text;
}

JsonContext CompactContext() {
  JsonContext context;
  context.RemoveWhitespace = true;
  return context;
}

/// Else the allocator gives pages back between rounds, for whichever contender happens to free last, and the figures
/// are those of the kernel's page faults.
void KeepFreedMemory() {
  mallopt(M_TRIM_THRESHOLD, 1 << 30);
  // Requests below 32 MiB then come from the heap, which keeps them. A mapping of their own would
  // go back to the kernel with every free.
  mallopt(M_MMAP_THRESHOLD, 1 << 25);
}

void Measure(benchmark::State& state, const auto& work) {
  KeepFreedMemory();
  state.counters["MB"] = Text().size() / 1e6;
  // One round outside the loop leaves the allocator with the memory that the timed rounds use
  // again.
  work();
  for (auto _ : state) {
    auto result = work();
    benchmark::DoNotOptimize(result);
  }
}

void ReadDom(benchmark::State& state) {
  Measure(state, [] { return JsonApi::DeserializeDom(Text()); });
}

void ReadTyped(benchmark::State& state) {
  Measure(state, [] { return JsonApi::Deserialize<Catalogue>(Text()); });
}

rapidjson::Document ParseWithRapidJson() {
  rapidjson::Document document;
  // Parse copies the strings it needs and leaves the shared text intact, which parsing in place
  // would overwrite for all later readers.
  document.Parse(Text().c_str());
  return document;
}

void ReadRapidJson(benchmark::State& state) { Measure(state, ParseWithRapidJson); }

void ReadNlohmann(benchmark::State& state) {
  Measure(state, [] { return nlohmann::json::parse(Text()); });
}

void WriteDom(benchmark::State& state) {
  const JsonValue dom = JsonApi::DeserializeDom(Text());
  const JsonContext context = CompactContext();
  Measure(state, [&] { return JsonApi::SerializeDom(dom, &context); });
}

void WriteTyped(benchmark::State& state) {
  const Catalogue catalogue = MakeCatalogue();
  Measure(state, [&] {
    // Made anew in each round, so nothing that one serialization might leave in it can reach the
    // next.
    JsonContext context = CompactContext();
    return JsonApi::Serialize(catalogue, &context);
  });
}

void WriteRapidJson(benchmark::State& state) {
  const rapidjson::Document document = ParseWithRapidJson();
  Measure(state, [&] {
    rapidjson::StringBuffer buffer;
    rapidjson::Writer writer(buffer);
    document.Accept(writer);
    // The size is enough as a result. The buffer is freed when the lambda ends, which is still
    // within the timed round.
    return buffer.GetSize();
  });
}

void WriteNlohmann(benchmark::State& state) {
  const auto document = nlohmann::json::parse(Text());
  Measure(state, [&] { return document.dump(); });
}

BENCHMARK(ReadDom)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadTyped)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadRapidJson)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadNlohmann)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteDom)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteTyped)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteRapidJson)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteNlohmann)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Tevo::Components::Json
