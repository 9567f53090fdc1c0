/*
 * Checks the run-time descriptions of the game's types by pushing generated data through them.
 * Scrambler fills a record, RoundTrip sends it into a fresh record of the same type by copy or by
 * JSON, and Listing turns both into text, whose equality shows that nothing was lost. All of them
 * walk registered fields only, so a member that is not registered is not compared. Names and
 * offsets have a test of their own.
 */
#include <gmock/gmock.h>

#include <set>

#include "app/GameTypes.h"
#include "harness/EngineTest.h"
#include "json/JsonApi.h"
#include "platform/types/FieldCopier.h"

namespace Tevo {
namespace {

using Components::Json::JsonApi;

/// Gives every number, text and collection in a record a value of its own. Records that tidy themselves up when they
/// are stored or loaded would refuse such values, and keep their defaults.
class Scrambler {
 public:
  void Fill(const TypeInfo& type, void* record, int depth = 0) {
    // Records at depths 0 to 3 are filled and deeper ones keep their defaults, which ends the
    // recursion for types that contain themselves.
    if (type.BeforeStore || type.AfterLoad || depth > 3) return;
    for (const FieldInfo& field : type.Fields)
      if (!field.Find<Components::Json::JsonSerializeKeyOnly>()) Fill(*field.Value, field.In(record), depth + 1);
  }

 private:
  void Fill(const ValueType& type, void* value, int depth) {
    // Cycles through 1 to 100 and is never zero: the first call gives 2, the 99th gives 100 and
    // the 100th gives 1.
    const int number = ++_count % 100 + 1;
    switch (type.Kind) {
      case Shape::Bool: return type.SetInt(value, !type.GetInt(value));
      case Shape::Int: return type.SetInt(value, number);
      // A half is exact in binary, so it survives being written as text, and it exposes a cut to
      // an integer.
      case Shape::Float: return type.SetFloat(value, number + 0.5);
      // A running number might match no member, so the last registered one is taken.
      case Shape::Enum: return type.SetInt(value, type.Type()->Members.back().Value);
      case Shape::Text: *static_cast<std::string*>(value) = "text" + std::to_string(number); return;
      case Shape::Record: return Fill(*type.Type(), value, depth);
      case Shape::List:
      case Shape::Optional: type.Resize(value, 1); return Fill(*type.Element, type.At(value, 0), depth);
      case Shape::Map: {
        // Fill returns nothing, so the comma supplies the true that the callback has to return.
        const auto fillKey = [&](void* key) { return Fill(*type.Key, key, depth), true; };
        return Fill(*type.Element, type.Insert(value, fillKey), depth);
      }
      case Shape::Shared:
        // A type without New cannot be created, so its pointer is left as it is.
        if (type.Type() && type.Type()->New) Fill(*type.Type(), type.Emplace(value, *type.Type()), depth);
        return;
      case Shape::Handle:
      case Shape::DesignerEvent: return;
    }
  }

  int _count = 0;
};

/// Everything that the registry sees in a value, as text.
std::string Listing(const ValueType& type, const void* value) {
  // Floats come first, because the next line reads whatever has a Size as an integer.
  if (type.Kind == Shape::Float) return TextOf(type.GetFloat(value));
  if (type.Size > 0) return TextOf(type.GetInt(value));
  if (type.Kind == Shape::Text) return *static_cast<const std::string*>(value);
  std::string text;
  // A list of 2 and 3 reads "(2 3 )", a map from text5 to 6 reads "(text5=6 )", and an empty list
  // reads "()".
  if (type.Count) {
    for (std::size_t index = 0; index < type.Count(value); ++index)
      text += (type.Key ? Listing(*type.Key, type.KeyAt(value, index)) + "=" : "") +
              Listing(*type.Element, type.At(value, index)) + " ";
  } else if (type.Kind == Shape::Record && type.Type()) {
    for (const FieldInfo& field : type.Type()->Fields)
      text += std::string(field.Name) + ":" + Listing(*field.Value, field.In(value)) + " ";
  }
  return "(" + text + ")";
}

class RegisteredTypes : public Harness::EngineTest {
 protected:
  RegisteredTypes() { RegisterGameTypes(); }

  /// Sends a scrambled record of each chosen type into a fresh one, and expects it to arrive whole.
  static int RoundTrip(FunctionRef<bool(const TypeInfo&)> isChosen,
                       FunctionRef<void(const TypeInfo&, const void* from, void* to)> send) {
    int count = 0;
    for (const TypeInfo* type : Types::All()) {
      if (!type->New || !isChosen(*type)) continue;
      SCOPED_TRACE(type->Name);
      const std::shared_ptr<void> original = type->CreateShared(), arrived = type->CreateShared();
      Scrambler().Fill(*type, original.get());
      EXPECT_NO_THROW(send(*type, original.get(), arrived.get()));
      EXPECT_EQ(Listing(*type->Value, arrived.get()), Listing(*type->Value, original.get()));
      ++count;
    }
    // Callers check this count, since a filter that chose nothing would otherwise pass without a
    // single comparison.
    return count;
  }
};

TEST_F(RegisteredTypes, AreDescribedWithoutSlips) {
  EXPECT_THAT(Types::UsedButNotRegistered(), testing::IsEmpty());
  for (const TypeInfo* type : Types::All()) {
    EXPECT_EQ(Types::Find(type->Name), type) << "Two types are named " << type->Name;
    std::set<std::string_view> names;
    std::set<std::ptrdiff_t> offsets;
    for (const FieldInfo& field : type->Fields) {
      EXPECT_TRUE(names.insert(field.Name).second) << type->Name << " lists " << field.Name << " twice.";
      EXPECT_TRUE(offsets.insert(field.Offset).second)
          << type->Name << "." << field.Name << " is another field's member.";
    }
  }
}

TEST_F(RegisteredTypes, SurviveBeingCopied) {
  const int count =
      RoundTrip([](const TypeInfo&) { return true; },
                [](const TypeInfo& type, const void* from, void* to) { FieldCopier().CopyRecord(type, from, to); });
  EXPECT_GT(count, 100);
}

TEST_F(RegisteredTypes, OfTheCatalogueAndTheProfileSurviveJson) {
  const auto isStored = [](const TypeInfo& type) {
    // Chosen by the prefix of the registered name, so a record added there joins the test by
    // itself.
    return type.Name.starts_with("Tevo.Vaskor.Meta.") && !type.DerivesFrom(TypeOf<Object>());
  };
  const int count = RoundTrip(isStored, [](const TypeInfo& type, const void* from, void* to) {
    // Goes through real text and parses it again, so the writing of numbers and strings is tested
    // along with the field mapping.
    const std::string text = JsonApi::ReflectionSerializeDomAsType(type, from).Serialize();
    JsonApi::DeserializeOnto(type, to, *JsonApi::DeserializeDom(text).AsDict());
  });
  EXPECT_GT(count, 50);
}

}  // namespace
}  // namespace Tevo
