// Any text as a document, as a record with every kind of field, and as a stored schematic.
#include <cstdlib>

#include "json/JsonApi.h"
#include "platform/console/Console.h"
#include "platform/crypto/Guid.h"
#include "platform/text/DateTime.h"
#include "statemachines/StateMachinesTypes.h"
#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/StateMachine.h"

namespace Tevo::Components::Json {
namespace {

// Registered as flags, so Red and Blue may be combined to 3, a value without a name of its own.
enum class Marks { None = 0, Red = 1, Blue = 2 };

struct Keyed {
  static void Describe(TypeBuilder<Keyed>& type) { type.Field("id", &Keyed::Id, JsonKey{}); }
  std::optional<std::string> Id;
};

// Has one field for each kind of value, with attributes on some of them. More holds the type
// itself, so the text decides how deep the records nest.
struct Everything {
  static void Describe(TypeBuilder<Everything>& type) {
    type.Field("b", &Everything::Truth);
    type.Field("c", &Everything::Letter);
    type.Field("i", &Everything::Numbers);
    type.Field("f", &Everything::Fraction);
    type.Field("s", &Everything::Text, SerializedSizeLimit{3});
    type.Field("e", &Everything::Marked, EnumAsString{});
    type.Field("d", &Everything::Date);
    type.Field("g", &Everything::Identifier);
    type.Field("raw", &Everything::Raw);
    type.Field("all", &Everything::All);
    // Written as keys alone, which is why Keyed marks its id as the key. All has the same element
    // type and is written in full.
    type.Field("some", &Everything::Some, JsonSerializeKeyOnly{});
    type.Field("more", &Everything::More);
  }
  // Overrides whatever the text gave for "b": with an empty "some", Truth ends up true.
  void OnAfterDeserialize() { Truth = Some.empty(); }

  bool Truth = false;
  char Letter = 'a';
  std::vector<std::vector<std::int16_t>> Numbers;
  std::optional<float> Fraction;
  std::string Text;
  Dictionary<Marks, Marks> Marked;
  DateTime Date;
  Guid Identifier;
  std::shared_ptr<JsonDict> Raw;
  std::vector<std::shared_ptr<Keyed>> All, Some;
  Dictionary<int, std::shared_ptr<Everything>> More;
};

void SetUp() {
  RegisterStateMachinesTypes();
  RegisterEnum<Marks>({{"None", Marks::None}, {"Red", Marks::Red}, {"Blue", Marks::Blue}}, EnumKind::Flags);
  Register<Everything>();
  Console::SetPrinter([](std::string_view, MessageType) {});
}

/// What was read can be written, and that text read back.
void CheckDocument(std::string_view text) {
  const JsonValue read = JsonApi::DeserializeDom(text);
  // An index equal to the size is allowed, as the text may break off at its very end.
  if (JsonApi::GetLastErrorIndex() > static_cast<int>(text.size())) std::abort();
  JsonContext compact;
  compact.RemoveWhitespace = true;
  const JsonValue again = JsonApi::DeserializeDom(JsonApi::SerializeDom(read, &compact));
  // The input may be damaged, so the first round compares no more than whether both are
  // containers.
  if (!JsonApi::LastDecodeSuccessful() || again.IsContainer() != read.IsContainer()) std::abort();
  // From the second round on, the text is our own, and writing and reading must give back an equal
  // value.
  if (JsonApi::DeserializeDom(JsonApi::SerializeDom(again, &compact)) != again) std::abort();
}

/// Our own errors are the only way to fail.
void MayRefuse(const auto& work) {
  try {
    work();
  } catch (const Error&) {
  }
}

}  // namespace
}  // namespace Tevo::Components::Json

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace Tevo::Components;
  using namespace Json;
  // A static local is initialised once per process, so the types are not registered again for each
  // input. The comma discards the void result of SetUp.
  [[maybe_unused]] static const bool isSetUp = (SetUp(), true);
  const std::string_view text(reinterpret_cast<const char*>(data), size);

  CheckDocument(text);
  JsonContext context;
  // The context is shared with the call after it on purpose: a refusal halfway must not leave it
  // in a broken state.
  MayRefuse([&] { JsonApi::Serialize(JsonApi::Deserialize<Everything>(text, &context)); });
  JsonApi::Serialize(1, &context);  // Whatever happened, the context is still usable.
  MayRefuse([&] {
    if (const auto schematic = VisualStateMachine::Schematic::StateMachineSchematic::Deserialize(text))
      schematic->Construct();
  });
  return 0;
}
