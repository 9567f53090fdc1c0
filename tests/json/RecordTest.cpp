/*
 * Drives the JSON reader and writer over small records whose Describe functions declare which
 * members are stored and in what form. Some members store only an item's key, so reading has to
 * pair that key with an object read in full elsewhere or already in the context's store, and hooks
 * run after that. Tests use Read and Write when a call should stand alone, and the fixture's
 * Context when options, pending references or nesting levels must carry over. What the reader logs
 * instead of throwing is collected in Lines.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "json/JsonApi.h"
#include "json/JsonTypes.h"
#include "json/records/JsonClassInfo.h"
#include "platform/crypto/Guid.h"
#include "platform/text/Clock.h"

namespace Tevo::Components::Json {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StrEq;
using testing::ThrowsMessage;

enum class Fruit { None, Apple, Pear };
// Each name is one bit, so values combine: "top, Left" reads as 4 + 1 = 5 and is written as "Left,
// Top".
enum class Sides { Left = 1, Right = 2, Top = 4 };

// JsonKey makes Id the text that stands for an item wherever only its key is stored: Id 5 is
// written as "5". The virtual destructor makes the class polymorphic, so a pointer to Item can
// tell at run time that it holds a Weapon.
struct Item {
  virtual ~Item() = default;
  static void Describe(TypeBuilder<Item>& type) { type.Field("Id", &Item::Id, JsonKey{}); }
  int Id = 0;
};

struct Weapon : Item {
  static void Describe(TypeBuilder<Weapon>& type) {
    type.Base<Item>();
    type.Field("Damage", &Weapon::Damage);
  }
  int Damage = 3;
};

struct Slot {
  static void Describe(TypeBuilder<Slot>& type) { type.Field("Held", &Slot::Held, JsonSerializeKeyOnly{}); }
  // Keeps what the hook could see: the Id of the held item, or -1 if there was none. If the hook
  // ran before the key was resolved, a slot with a key would show -1 too.
  void OnAfterDeserialize() { SeenAfterReading = Held ? Held->Id : -1; }
  std::shared_ptr<Item> Held;
  int SeenAfterReading = 0;
};

// Items stores its objects in full, while the others refer to them by key. Slots and Favourites
// are declared before Items, so their keys can be met before the objects exist.
struct Bag {
  static void Describe(TypeBuilder<Bag>& type) {
    type.Field("Slots", &Bag::Slots);
    type.Field("Favourites", &Bag::Favourites, JsonSerializeKeyOnly{});
    type.Field("Items", &Bag::Items);
    type.Field("Counts", &Bag::Counts);
  }
  Dictionary<int, Slot> Slots;
  std::vector<std::shared_ptr<Item>> Favourites;
  std::vector<std::shared_ptr<Item>> Items;
  Dictionary<std::shared_ptr<Item>, int> Counts;
};

struct Options {
  static void Describe(TypeBuilder<Options>& type) {
    type.Field("Volume", &Options::Volume, SerializedAs{"vol"});
    type.Field("Secret", &Options::Secret, NonSerialized{});
    type.Field("Nick", &Options::Nick, SerializedSizeLimit{5});
    // The limit is for each string, not for the list: two codes are allowed, but one of three
    // characters is too long. The second argument asks for an exception instead of a cut.
    type.Field("Codes", &Options::Codes, SerializedSizeLimit{2, true});
    type.Field("Named", &Options::Named, EnumAsString{});
    type.Field("Numbered", &Options::Numbered);
    type.Field("Next", &Options::Next);
    // Takes part only when the context has IncludeStatics set.
    type.StaticField("Shared", &Options::Shared);
  }
  int Volume = 7;
  int Secret = 1;
  std::optional<std::string> Nick;
  std::vector<std::string> Codes;
  Dictionary<Fruit, Sides> Named, Numbered;
  std::shared_ptr<Options> Next;
  static inline int Shared = 0;
};

class JsonRecords : public Harness::EngineTest {
 protected:
  JsonRecords() {
    RegisterJsonTypes();
    RegisterEnum<Fruit>({{"None", Fruit::None}, {"Apple", Fruit::Apple}, {"Pear", Fruit::Pear}});
    RegisterEnum<Sides>({{"Left", Sides::Left}, {"Right", Sides::Right}, {"Top", Sides::Top}}, EnumKind::Flags);
    RegisterAll<Bag, Weapon, Options>();
    Context.RemoveWhitespace = true;
  }

  template <class T>
  static T Read(std::string_view text) {
    return JsonApi::Deserialize<T>(text);
  }
  // The context is new for each call, so it knows no object from an earlier Read. An item referred
  // to by key has to be in the value itself.
  template <class T>
  static std::string Write(const T& value) {
    JsonContext compact;
    compact.RemoveWhitespace = true;
    return JsonApi::Serialize(value, &compact);
  }

  JsonContext Context;
};

TEST_F(JsonRecords, ConvertsWhatCanBeConverted) {
  // Halves go to the even neighbour, so 1.5 and 2.5 both give 2. null becomes 0 silently; the
  // object becomes 0 as well, but with the one warning taken below.
  EXPECT_THAT(Read<std::vector<int>>(R"([1.5, 2.5, "12", true, null, {}])"), ElementsAre(2, 2, 12, 1, 0, 0));
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("failed to parse field of type int from data of type")));
  EXPECT_THAT(Read<std::vector<std::string>>(R"([1.5, true, "x"])"), ElementsAre("1.5", "True", "x"));
  // A single string is accepted for a list: it is split at the commas, and the spaces around each
  // part are dropped.
  EXPECT_THAT(Read<std::vector<std::string>>(R"("a, b ,c")"), ElementsAre("a", "b", "c"));
  EXPECT_THAT(Read<std::vector<std::optional<float>>>("[null, 3]"), ElementsAre(std::nullopt, 3.0f));
  // As a dictionary key, a bool may be given as text. As a value it may not, which the next test
  // shows.
  EXPECT_EQ(Write(Read<Dictionary<bool, char>>(R"({"true":"y"})")), R"({"True":"y"})");
  EXPECT_EQ(Write(Read<Guid>(R"("00112233-4455-6677-8899-AABBCCDDEEFF")")),
            R"("00112233-4455-6677-8899-aabbccddeeff")");
  // Text that cannot be parsed gives a null record, not an exception.
  EXPECT_EQ(Read<std::shared_ptr<Bag>>("{broken"), nullptr);
}

TEST_F(JsonRecords, RefusesWhatCannot) {
  EXPECT_THROW(Read<int>(R"("abc")"), FormatError);
  // One above the highest value, 255. Numbers out of range throw and do not wrap round.
  EXPECT_THROW(Read<std::uint8_t>("256"), OverflowError);
  EXPECT_THROW(Read<std::uint32_t>("-1"), OverflowError);
  EXPECT_THROW(Read<Guid>(R"("0011-2233")"), FormatError);
  // Whole messages are compared, so their wording and the dotted class name count. The last row is
  // refused for its type, even though 0 would fit anywhere.
  const std::pair<std::function<void()>, const char*> rows[] = {
      {[] { Read<bool>(R"("true")"); }, "Cannot translate value true to a bool"},
      {[] { Read<DateTime>("5"); }, "Cannot translate value 5 to a DateTime"},
      {[] { Read<Dictionary<int, int>>("5"); }, "Cannot translate value 5 to a Dictionary"},
      {[] { Read<std::shared_ptr<JsonList>>("5"); }, "Cannot translate value 5 to a JsonList"},
      {[] { Read<std::shared_ptr<Bag>>("5"); }, "Cannot translate value 5 to a Tevo.Components.Json.Bag"},
      {[] { Write(std::uint64_t{0}); }, "ulongs are not supported."},
  };
  for (const auto& [action, message] : rows) EXPECT_THAT(action, ThrowsMessage<Error>(StrEq(message)));
}

// Names match in any case, and numbers are kept even if no name has them, such as 12 and -3.
// 4294967297 is 2^32 + 1, of which the low 32 bits leave 1. "Plum", "" and 1.0 each give 0 and one
// log line.
TEST_F(JsonRecords, ReadsEnumerationsByNameOrNumber) {
  EXPECT_EQ(Write(Read<std::vector<Fruit>>(R"(["PEAR", "12", 12, 4294967297, "-3", "Plum", "", 1.0])")),
            "[2,12,12,1,-3,0,0,0]");
  EXPECT_EQ(Lines.TakeInfos(), std::vector<std::string>(3, "Json - Json: Failed to parse enum."));
  // The same entries go to both dictionaries, which differ only in how they are written. "Plum" is
  // no Fruit, so its entry is dropped; "2" is Pear, and 8 matches no side, so it stays a number
  // even where names are asked for.
  const std::string entries = R"({"apple":"top, Left","Plum":1,"2":8})";
  const std::string written = Write(Read<Options>(R"({"Named":)" + entries + R"(,"Numbered":)" + entries + "}"));
  EXPECT_THAT(written, HasSubstr(R"("Named":{"Apple":"Left, Top","Pear":"8"},"Numbered":{"1":5,"2":8})"));
}

TEST_F(JsonRecords, StoresDatesInUtcAndReadsThemAsLocal) {
  // Fixes the local zone, so that the results do not depend on the machine. Berlin is two hours
  // ahead of UTC in May: noon there is 10:00Z.
  const ManualClock clock(DateTime(2020, 5, 1, 0, 0, 0, DateTimeKind::Utc), "Europe/Berlin");
  EXPECT_EQ(Write(DateTime(2020, 5, 1, 12)), R"("2020-05-01T10:00:00Z")");
  const auto read = Read<DateTime>(R"("2020-05-01T10:00:00.5Z")");
  EXPECT_EQ(read, DateTime(2020, 5, 1, 12).AddSeconds(0.5));
  EXPECT_EQ(Write(read), R"("2020-05-01T10:00:00.5Z")");
  // A date without a time is not accepted. The result is the lowest date, and nothing is thrown.
  EXPECT_EQ(Read<DateTime>(R"("2020-05-01")"), DateTime::Min());
  EXPECT_EQ(Lines.TakeInfos().size(), 3u);
}

TEST_F(JsonRecords, FollowsTheAttributesOfFields) {
  // Only "vol" and "Nick" name fields that are read here. The null leaves Volume at its default 7,
  // and the emoji does not fit into the limit of 5 after "abcd", so it is dropped whole and not
  // split.
  auto options = Read<Options>(R"({"Volume":1,"vol":null,"Secret":2,"Shared":3,"Extra":4,"Nick":"abcd😀"})");
  EXPECT_EQ(options.Secret, 1);
  EXPECT_EQ(Write(options), R"({"vol":7,"Nick":"abcd","Codes":[],"Named":{},"Numbered":{},"Next":null})");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Json - Json - Truncating field value due to limit (5)\nabcd😀"));
  options = Read<Options>(R"({"Codes":["ab","abc"]})");
  // Reading took both codes; the limit is applied on writing, where "abc" exceeds 2.
  EXPECT_THROW(Write(options), SizeLimitException);

  Context.IncludeStatics = true;
  // Returning true leaves a field out, in both directions: "vol" is not read, so Volume stays 7,
  // and Shared alone is written.
  Context.ShouldFilterField = [](const JsonFieldInfo& field) { return field.SerializedName != "Shared"; };
  EXPECT_EQ(Options::Shared, 0);
  JsonApi::DeserializeOnto(options, {{"Shared", 3}, {"vol", 1}}, &Context);
  EXPECT_EQ(JsonApi::Serialize(options, &Context), R"({"Shared":3})");
  EXPECT_EQ(options.Volume, 7);
  // A static outlives the test, so the 3 would still be there for a later one in the same process.
  Options::Shared = 0;
}

TEST_F(JsonRecords, WritesTheActualClassAndReadsTheDeclaredOne) {
  const std::string text = Write(std::shared_ptr<Item>(std::make_shared<Weapon>()));
  EXPECT_EQ(text, R"({"Id":0,"Damage":3})");
  // Nothing in the text names the class, so the declared Item is made and Damage is lost.
  EXPECT_EQ(Write(Read<std::shared_ptr<Item>>(text)), R"({"Id":0})");
  // The refusal has to come from the type alone, since the pointer leads to a string and not to a
  // record.
  EXPECT_THROW(JsonClassInfo::GetJsonTypeReflection(TypeOf<Item>()).GetKey(TypeOf<Bag>(), &text),
               JsonReflectionException);
}

TEST_F(JsonRecords, ResolvesKeysBeforeTheHooksRun) {
  // Enough slots to make their dictionary grow, and one key spelt twice.
  const auto bag = Read<Bag>(R"({"Slots":{"1":{"Held":9},"2":{"Held":6},"3":{},"01":{"Held":"5"}},
      "Favourites":"6, 5", "Items":[{"Id":5},{"Id":6}], "Counts":{"6":2}})");
  // "1" and "01" are the same int key, and the later entry wins. The replaced slot asked for item
  // 9, which does not exist, so its reference must go with it or the whole read would fail.
  EXPECT_EQ(bag.Slots.At(1).Held, bag.Items[0]);
  EXPECT_EQ(bag.Slots.At(2).SeenAfterReading, 6);
  // The dictionary is keyed by the pointer, so this finds the 2 only if "6" was turned into the
  // very object that Items holds.
  EXPECT_EQ(bag.Counts.At(bag.Items[1]), 2);
  EXPECT_EQ(Write(bag), R"({"Slots":{"1":{"Held":"5"},"2":{"Held":"6"},"3":{"Held":null}},"Favourites":["6","5"],)"
                        R"("Items":[{"Id":5},{"Id":6}],"Counts":{"6":2}})");
}

struct Shelf {
  static void Describe(TypeBuilder<Shelf>& type) {
    type.Field("Front", &Shelf::Front);
    type.Field("Behind", &Shelf::Behind);
  }
  Item Front;
  std::vector<Item> Behind;
};

TEST_F(JsonRecords, OneThatIsHeldByValueIsMadeAnewAndKnownOnlyInItsPass) {
  Register<Shelf>();
  JsonContext context;
  Shelf shelf;
  shelf.Front.Id = 4;
  JsonApi::DeserializeOnto(TypeOf<Shelf>(), &shelf, *JsonDict::Deserialize(R"({"Front":{},"Behind":[{"Id":5}]})"),
                           &context);
  // Although the shelf was filled in place, Front did not keep its 4: the empty object stands for
  // a new Item with the default Id.
  EXPECT_EQ(shelf.Front.Id, 0);
  EXPECT_EQ(shelf.Behind.at(0).Id, 5);
  context.Serialize(shelf);
  // Key 5 occurs for the second time in this context. It is no duplicate, because items held by
  // value are forgotten when their pass ends.
  context.Deserialize<Shelf>(JsonDict::Deserialize(R"({"Behind":[{"Id":5}]})"));
  EXPECT_FALSE(context.ObjectStore.HasObject(TypeOf<Item>(), "5"));
}

TEST_F(JsonRecords, ReportsBrokenReferences) {
  const Bag blind{.Favourites = {std::make_shared<Item>()}};
  // The first two rows differ in whether any Item was read: [{}] gives one with key 0, so only key
  // 1 is missing. In the third, 5 and "5" are the same key.
  const std::pair<std::function<void()>, const char*> rows[] = {
      {[] { Read<Bag>(R"({"Favourites":[1]})"); }, "doesn't contain any objects of type Tevo.Components.Json.Item"},
      {[] { Read<Bag>(R"({"Favourites":[1],"Items":[{}]})"); },
       "doesn't contain the Tevo.Components.Json.Item with key 1"},
      {[] { Read<Bag>(R"({"Items":[{"Id":5},{"Id":"5"}]})"); },
       "already contains the Tevo.Components.Json.Item with key 5"},
      {[&] { Write(blind); }, "Json references object Item with key 0 which doesn't exist."},
  };
  for (const auto& [action, message] : rows)
    EXPECT_THAT(action, ThrowsMessage<JsonReferenceException>(HasSubstr(message)));
  Context.TolerateBlindReferencesOnSerialize = true;
  EXPECT_NO_THROW(JsonApi::Serialize(blind, &Context));
}

TEST_F(JsonRecords, ResolvesKnownReferencesAndKeepsTheOthers) {
  Bag bag;
  // Unlike in the test above, a missing item does not throw here: key 8 stays pending in the
  // context.
  JsonApi::DeserializeOnto(
      bag, *JsonDict::Deserialize(R"({"Slots":{"1":{"Held":5},"2":{"Held":8}},"Items":[{"Id":5}]})"), &Context);
  Context.ResolveKnownReferences();
  EXPECT_EQ(bag.Slots.At(1).Held, bag.Items[0]);
  EXPECT_THAT(Context.CollectUnknownReferences().At(&TypeOf<Item>()), ElementsAre("8"));
  Context.ObjectStore.Set("8", bag.Items[0]);
  // An empty pass is enough to resolve what is pending and run the hook that waited for it. The
  // hook sees 5, not 8, because the store goes by the key given to Set and not by the item's Id.
  Context.InReadLevel([] {});
  EXPECT_EQ(bag.Slots.At(2).SeenAfterReading, 5);
}

TEST_F(JsonRecords, AFailedPassLeavesTheContextUsable) {
  // Fails at the 3 while favourite 1 is still unresolved. That reference must be discarded, or the
  // later read of a plain 4 would fail over it.
  EXPECT_THROW(JsonApi::Deserialize<Bag>(R"({"Favourites":[1],"Items":[3]})", &Context), FormatError);
  const auto ring = std::make_shared<Options>();
  ring->Next = ring;
  EXPECT_THAT([&] { JsonApi::Serialize(ring, &Context); },
              ThrowsMessage<JsonSerializationException>(StrEq("Nesting depth must be less than 100")));
  // Also breaks the cycle of shared pointers, which would otherwise never be freed.
  ring->Next = nullptr;
  EXPECT_EQ(JsonApi::Deserialize<int>("4", &Context), 4);
  EXPECT_EQ(JsonApi::Serialize(4, &Context), "4");
}

TEST_F(JsonRecords, KeepsReadAndWriteLevelsApart) {
  EXPECT_THROW(Context.EndSerialize(), JsonSerializationException);
  for (int i = 0; i < JsonContext::MaximumNestingDepth; ++i) Context.BeginSerialize();
  EXPECT_THROW(Context.BeginSerialize(), JsonSerializationException);
  EXPECT_THROW(Context.BeginDeserialize(), JsonSerializationException);
  // The copy takes over neither the open levels, so it can read and write at once, nor
  // RemoveWhitespace, hence the line breaks and the tab.
  JsonContext duplicate = Context.Duplicate();
  EXPECT_EQ(JsonApi::Serialize(JsonApi::Deserialize<std::vector<int>>("[1]", &duplicate), &duplicate), "[\n\t1\n]");
}

/// Looks its item up itself, once everything is read.
struct Finder {
  static void Describe(TypeBuilder<Finder>& type) {
    type.Field("Reader", &Finder::Reader);
    type.Field("Wanted", &Finder::Wanted);
  }
  // The result of lock() is used unchecked, which relies on the hook running while the context
  // that reads the record is still alive.
  void OnAfterDeserialize() { Found = Reader.Context.lock()->ObjectStore.Get<Item>(Wanted); }
  JsonContextReference Reader;
  std::string Wanted;
  std::shared_ptr<Item> Found;
};

TEST_F(JsonRecords, ARecordIsGivenTheContextThatReadsIt) {
  Register<Finder>();
  // Makes the read below build the class information again, which the last line then finds in the
  // cache.
  JsonClassInfo::DiscardClassInfoCache();
  EXPECT_FALSE(JsonClassInfo::IsClassInfoCached(TypeOf<Finder>()));
  Finder finder;
  {
    JsonContext context;
    const auto item = std::make_shared<Item>();
    context.ObjectStore.Set("5", item);
    finder = context.Deserialize<Finder>(JsonDict{{"Wanted", "5"}});
    EXPECT_EQ(finder.Found, item);
    EXPECT_EQ(finder.Reader.Context.lock().get(), &context);
    // Reader is set by the context and leaves no trace in the written record.
    EXPECT_EQ(context.Serialize(finder), JsonValue(JsonDict{{"Wanted", "5"}}));
  }
  EXPECT_TRUE(finder.Reader.Context.expired());
  EXPECT_TRUE(JsonClassInfo::IsClassInfoCached(TypeOf<Finder>()));
}

TEST_F(JsonRecords, LetsASerializerGiveATypeItsForm) {
  struct Short : JsonCustomSerializer {
    void Deserialize(const JsonDict& json, JsonContext&, void* item) override {
      static_cast<Item*>(item)->Id = json.GetInt("i", -1);
    }
    JsonValue Serialize(const void* item, JsonContext&) override {
      return JsonDict{{"i", static_cast<const Item*>(item)->Id}};
    }
  };
  Context.CustomSerializers.AddSerializer<Item>(std::make_shared<Short>());
  using Items = std::vector<std::shared_ptr<Item>>;
  // 5 is no object, but the serializer is still called and finds no "i", so the Id becomes -1.
  // null stays null without it.
  const auto items = JsonApi::Deserialize<Items>(R"([{"i":4}, 5, null])", &Context);
  EXPECT_EQ(JsonApi::Serialize(items, &Context), R"([{"i":4},{"i":-1},null])");
  EXPECT_EQ(Context.Serialize(Context.Deserialize<Item>(JsonDict{{"i", 8}})), JsonValue(JsonDict{{"i", 8}}));
  // The serializer is registered for Item, not for the list type. Once it is registered for the
  // list too, writing still fails, as Short has no form for lists.
  EXPECT_THROW(Context.CustomSerializers.SerializeList(ValueTypeOf<Items>, &items, Context), KeyNotFoundError);
  Context.CustomSerializers.AddSerializer<Items>(std::make_shared<Short>());
  EXPECT_THROW(JsonApi::Serialize(items, &Context), NotSupportedError);
}

}  // namespace
}  // namespace Tevo::Components::Json
