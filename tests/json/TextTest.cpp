#include <gtest/gtest.h>

#include <thread>

#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/text/JsonParser.h"
#include "json/text/JsonReader.h"
#include "json/text/JsonWriter.h"

namespace Tevo::Components::Json::Internal {
namespace {

JsonValue Parse(std::string_view text) { return JsonParser::DeserializeDom(text); }
std::string Compact(const JsonValue& value) { return WriteJson(value, Layout::Compact); }

TEST(JsonText, ReadsWhatItTolerates) {
  const std::pair<const char*, const char*> rows[] = {
      {" \t\r\n{,,}", "{}"},
      {"[,,]", "[]"},
      {R"({"a":1 "b":[true false null]})", R"({"a":1,"b":[true,false,null]})"},
      {R"({"a":1,"b":2,"a":3})", R"({"a":3,"b":2})"},
      {R"({"\u0061":{"\u0062":"\n"},"a\n":2})", R"({"a":{"b":"\n"},"a\n":2})"},
      {"{} xyz", "{}"},
      {"trueabc", "true"},
      {"[1e5,1.5e5,1E+20,-0.25,1e-999,007]", "[100000,150000,1E+20,-0.25,0,7]"},
      {"[0x10,0XFFFFFFFF,0x100000000,-9223372036854775808]", "[16,-1,4294967296,-9223372036854775808]"},
      {R"("a\qb\éc\/\"\\\b\f\n\r\t")", R"("abc/\"\\\b\f\n\r\t")"},
      {R"("long enough for whole words \u00E9 \ud83d\ude00 é")",
       R"("long enough for whole words \u00e9 \ud83d\ude00 \u00e9")"},
      {R"("\ud83d\u0041")", R"("\ufffdA")"},
  };
  for (const auto& [text, expected] : rows) {
    EXPECT_EQ(Compact(Parse(text)), expected) << text;
    EXPECT_TRUE(JsonParser::LastDecodeSuccessful()) << text;
  }
}

TEST(JsonText, GivesEachNumberItsKind) {
  using enum JsonValue::Kind;
  const std::pair<const char*, JsonValue::Kind> rows[] = {
      {"1", Int64}, {"2.0", Double}, {"1e2", Double}, {"0xFFFFFFFF", Int32}, {"0x000000001", Int64}};
  for (const auto& [text, kind] : rows) EXPECT_EQ(Parse(text).GetKind(), kind) << text;
  EXPECT_EQ(Parse(R"("\u00e9\ud83d\ude00")"), "é😀");
}

TEST(JsonText, ReportsWhereATextWentWrong) {
  const std::pair<std::string, int> rows[] = {
      {"", 0},
      {"   ", 0},
      {"+1", 0},
      {"[trueabc]", 5},
      {R"({"a":} )", 5},
      {R"({"a" 1})", 5},
      {R"({name":1})", 1},
      {"[1,[2", 5},
      {R"(["abc)", 5},
      {R"("abc\)", 5},
      {R"("\u12")", 6},
      {R"(["\u12G4"])", 4},
      {"[1,12abc]", 3},
      {"[1.2.3]", 1},
      {"[-]", 1},
      {"[1e999]", 1},
      {"[9223372036854775808]", 1},
      {std::string(100'000, '['), MaximumTextDepth},
  };
  for (const auto& [text, index] : rows) {
    EXPECT_TRUE(Parse(text).IsNull()) << text.substr(0, 30);
    EXPECT_EQ(JsonParser::GetLastErrorIndex(), index) << text.substr(0, 30);
  }
}

TEST(JsonText, ShowsTheTextAroundAnError) {
  Parse("[1234567890,?abcdefghijklmnopqrstuvwxyz]");
  EXPECT_EQ(JsonParser::GetLastErrorSnippet(), "7890,?abcdefghijklmno");
  Parse("[\"ééé\"?éééééééééé]");
  EXPECT_EQ(JsonParser::GetLastErrorSnippet(), "éé\"?ééééééé");
  Parse("null");
  EXPECT_EQ(JsonParser::GetLastErrorSnippet(), "");
}

TEST(JsonText, EachThreadHasItsOwnOutcome) {
  Parse("[?]");
  std::thread([] { Parse("[]"); }).join();
  EXPECT_EQ(JsonParser::GetLastErrorIndex(), 1);
}

TEST(JsonText, TellsAListenerWhereValuesBegin) {
  struct Listener {
    std::string Heard;
    void Note(std::string_view what, std::size_t number) { Heard += std::string(what) + std::to_string(number) + " "; }
    void Scalar(const JsonValue& value, std::size_t at) { Note(value.ToText() + "@", at); }
    void Key(std::string_view name, std::size_t at) { Note(std::string(name) + ":@", at); }
    void BeginObject(std::size_t at) { Note("{@", at); }
    void BeginArray(std::size_t at) { Note("[@", at); }
    void EndObject(std::size_t count) { Note("}", count); }
    void EndArray(std::size_t count) { Note("]", count); }
  } listener;
  EXPECT_TRUE(JsonReader(R"( {"a": [7, "x"]})", listener).Read());
  EXPECT_EQ(listener.Heard, "{@1 a:@2 [@7 7@8 x@11 ]2 }1 ");
}

TEST(JsonText, IndentsWithTabs) {
  const JsonDict dict{{"a", 1}, {"b", JsonList{true, nullptr}}, {"c", JsonDict()}, {"d", JsonList()}};
  EXPECT_EQ(dict.Serialize(), "{\n\t\"a\":1,\n\t\"b\":[\n\t\ttrue,\n\t\tnull\n\t],\n\t\"c\":{\n\t},\n\t\"d\":[]\n}");
}

TEST(JsonText, WritesTheShortestNumberThatReadsBack) {
  EXPECT_EQ(Compact(JsonList{2.0, 0.1f, 1.5e-5, 0.0001, 1e14, 1e15, -1.7976931348623157e308}),
            "[2,0.10000000149011612,1.5E-05,0.0001,100000000000000,1E+15,-1.7976931348623157E+308]");
}

TEST(JsonText, WritesOnlyAscii) { EXPECT_EQ(Compact("é/\x01\x7f\xff"), R"("\u00e9/\u0001\u007f\ufffd")"); }

TEST(JsonText, RefusesWhatItCouldNotReadBack) {
  EXPECT_THROW(Compact(std::nan("")), JsonSerializationException);
  EXPECT_THROW(Compact(-HUGE_VAL), JsonSerializationException);
  const auto ring = JsonList::EmptyList();
  ring->push_back(ring);
  EXPECT_THROW(Compact(ring), JsonSerializationException);
  ring->clear();
}

TEST(JsonDom, ConvertsNumbersOrFallsBack) {
  const std::pair<JsonValue, int> rows[] = {{nullptr, 0},
                                            {std::int64_t{7}, 7},
                                            {std::int64_t{1} << 40, -1},
                                            {2.5, 2},
                                            {3.5, 4},
                                            {1e300, -1},
                                            {true, 1},
                                            {" +12 ", 12},
                                            {"1.5", -1},
                                            {"abc", -1},
                                            {JsonList{1}, -1}};
  for (const auto& [value, expected] : rows) {
    EXPECT_EQ((JsonDict{{"n", value}}.GetInt("n", -1)), expected) << value.ToText();
    EXPECT_EQ(JsonList{value}.GetInt(0, -1), expected) << value.ToText();
  }
  const JsonDict dict{{"text", "1.5"}, {"huge", 1e300}};
  EXPECT_EQ(dict.GetFloat("text"), 1.5f);
  EXPECT_EQ(dict.GetFloat("huge", -1), -1);
  EXPECT_EQ(dict.GetInt64("absent", 9), 9);
  EXPECT_THROW(JsonList{1}.GetInt(10), OutOfRangeError);
}

TEST(JsonDom, TellsNullFromMissing) {
  const JsonDict dict{{"null", nullptr}, {"number", 1}};
  EXPECT_EQ(dict.GetString("null", "d"), std::nullopt);
  EXPECT_EQ(dict.GetString("number", "d"), "d");
  EXPECT_EQ(JsonList{nullptr}.GetString(0, "d"), "d");
  EXPECT_FALSE(dict.GetBool("number", false));
}

TEST(JsonDom, NeverSharesEmptyContainers) {
  const auto dict = JsonDict::Deserialize("{}");
  dict->GetOrCreateDict("made")->Add("k", 1);
  dict->GetDict("absent")->Add("k", 1);
  EXPECT_EQ(Compact(dict), R"({"made":{"k":1}})");
  EXPECT_TRUE(JsonDict::Deserialize("{}")->empty());
  EXPECT_TRUE(JsonDict::Deserialize("[1]")->empty());
  EXPECT_EQ(JsonList::ParseString("{}"), nullptr);
  EXPECT_THROW(dict->GetOrCreateList("made"), ArgumentError);
}

}  // namespace
}  // namespace Tevo::Components::Json::Internal
