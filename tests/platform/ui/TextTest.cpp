/*
 * Checks text from markup to mesh at two levels. Shape, WidthOf and LinesOf go straight from
 * parsing through shaping to layout, while LabelOf puts a label under Root whose size, lines,
 * links and vertices are then read. Both levels take their font from Body, so a test that wants
 * another font or other fallbacks sets them before it shapes or labels. Widths measured without a
 * box are in ems, which is why the boxes below are written as a width times a font size.
 */
#include "InterfaceTest.h"
#include "harness/AllocationCounter.h"
#include "platform/text/Unicode.h"
#include "platform/ui/fonts/FontLibrary.h"
#include "platform/ui/graphics/Label.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class TextTest : public InterfaceTest {
 protected:
  static Font* FontOf(const char* file, std::vector<std::string> languages = {}) {
    return CreateAsset<Font>(file, [&](Font& font) {
      font.File = file;
      font.Languages = languages;
    });
  }

  // Member initialisers run before this body, so Body is already set although it is declared last.
  TextTest() { Body->Fallbacks = {FontOf("truetype/noto/NotoSansArabic-Bold.ttf")}; }

  ShapedText Shape(std::string_view text, DigitStyle digits = {}) {
    return ShapedText::Of(RichText::Parse(text), ModuleOf<FontLibrary>().FacesOf(Body), digits);
  }
  // With no box given nothing limits the line, and the result is in ems: times 30 it is the width
  // at font size 30.
  float WidthOf(std::string_view text, DigitStyle digits = {}) {
    return TextLayout::Of(Shape(text, digits), {}).Size.x;
  }

  /// The lines of a text in a box as wide as `widest`.
  std::vector<std::string> LinesOf(std::string_view text, std::string_view widest) {
    // Kept in a variable because the glyphs of the layout hold only indices into it.
    const ShapedText shaped = Shape(text);
    // The slack of 0.1 em lets `widest` itself fit in spite of rounding.
    const TextLayout layout = TextLayout::Of(shaped, {.Size = {WidthOf(widest) + 0.1f, 100}});
    // A line without glyphs keeps its empty string, so blank lines show up in the result.
    std::vector<std::string> lines(layout.LineCount);
    for (const TextLayout::Glyph& glyph : layout.Glyphs) {
      AppendCodePoint(lines[static_cast<int>(-glyph.Pen.y / 1.2f)],
                      shaped.Source.Characters[shaped.Glyphs[glyph.Index].Character]);
    }
    return lines;
  }

  Label* LabelOf(const std::string& text, Rect place) {
    auto* label = Add<Label>(Root, place);
    label->SetFont(Body);
    label->SetText(text);
    return label;
  }

  static constexpr const char* OtherArabic = "truetype/noto/NotoNaskhArabic-Bold.ttf";
  Font* Body = FontOf("truetype/manrope/Manrope-ExtraBold.ttf");
};

TEST_F(TextTest, OnlyKnownTagsAreTakenOut) {
  // A tag with a value that cannot be read stays as text, yet its closing tag still goes. Closing
  // tags without an opening one go too, a carriage return before a line feed is dropped, and a
  // byte that is not UTF-8 becomes the replacement character.
  const std::pair<const char*, const char*> cases[] = {{"a<color=#FF000080>b</color><br>c", "ab\nc"},
                                                       {"1 < 2 <color='red'>> 0", "1 < 2 > 0"},
                                                       {"<color=nonsense>a</color>", "<color=nonsense>a"},
                                                       {"<b>a</b> <link=x", "<b>a</b> <link=x"},
                                                       {"</link></color>a\r\n", "a\n"},
                                                       {"\xFF<", "\uFFFD<"}};
  for (const auto& [text, shown] : cases) EXPECT_EQ(ToUtf8(RichText::Parse(text).Characters), shown);
  // Plain does not look for tags, so the markup stays part of the text.
  EXPECT_EQ(RichText::Plain("<color=red>a").Characters, U"<color=red>a");
}

TEST_F(TextTest, NestedColoursTintGlyphsAndFadeWithTheLabel) {
  Label* label = LabelOf("a<color=#FF0000>b<color=#00FF0080>c</color>d</color>e", {0, 0, 600, 100});
  label->SetColor({0, 0, 1, 0.5f});
  Step();
  std::vector<Color32> tints;
  // A glyph has four vertices of one tint, so the first of each four is enough.
  for (size_t i = 0; i < label->Mesh().Vertices.size(); i += 4) tints.push_back(label->Mesh().Vertices[i].Tint);
  const Color32 own(0, 0, 255, 128), red(255, 0, 0, 128);
  // A tag replaces the label's colour but is multiplied by its alpha: 0x80 is 128, and half of
  // that is 64 for the c. After a closing tag the colour around it returns, so d is red again.
  EXPECT_THAT(tints, ElementsAre(own, red, Color32(0, 255, 0, 64), red, own));
}

TEST_F(TextTest, LinesBreakWhereTheirScriptAllows) {
  // Both blanks at a break vanish, while the empty line between two line feeds is kept.
  EXPECT_THAT(LinesOf("mind the  gap\n\nplease", "mind the"), ElementsAre("mind the", "gap", "", "please"));
  // A hyphen between letters allows a break after it, but a minus stays with its number, even
  // where "known -2" would have fitted.
  EXPECT_THAT(LinesOf("well-known -25", "known -2"), ElementsAre("well-", "known", "-25"));
  // A word wider than the box has no place to break and is cut between letters.
  EXPECT_THAT(LinesOf("mmmmm", "mm"), ElementsAre("mm", "mm", "m"));
  // Four characters would fit, but the full stop may not begin a line, so it takes the character
  // before it along.
  EXPECT_THAT(LinesOf("再跑一次。开始", "再跑一次"), ElementsAre("再跑一", "次。开始"));
}

TEST_F(TextTest, ArabicIsBrokenInTheOrderOfReadingAndThenDrawnFromTheRight) {
  // Turns the characters round, since LinesOf returns right-to-left text from left to right.
  const auto turned = [](std::string_view text) {
    const std::u32string characters = ToUtf32(text);
    return ToUtf8(std::u32string(characters.rbegin(), characters.rend()));
  };
  // The first line holds the words read first. Turning the whole text before breaking it would put
  // the last word there.
  EXPECT_THAT(LinesOf("اركض مرة أخرى", "اركض مرة"), ElementsAre(turned("اركض مرة"), turned("أخرى")));
  // The leading mark makes the whole text run from right to left. The Arabic word therefore stands
  // at the right, while the Latin word to its left keeps its own order.
  EXPECT_THAT(LinesOf("\u200Fمع Play Games", "مع Play"), ElementsAre("Play " + turned("مع"), "Games"));
}

TEST_F(TextTest, AWrappingTextThatIsAlignedLeftStartsWhereItsScriptDoes) {
  const auto startOf = [&](const std::string& text, bool wraps) {
    return TextLayout::Of(Shape(text), {.Size = {100, 100}, .Wraps = wraps}).Glyphs.front().Pen.x;
  };
  // The word ends at the right edge of the 100 ems, so its leftmost glyph starts at 100 less its
  // width.
  EXPECT_NEAR(startOf("اركض", true), 100 - WidthOf("اركض"), 1e-3);
  EXPECT_EQ(startOf("اركض", false), 0);
  EXPECT_EQ(startOf("Run", true), 0);
}

TEST_F(TextTest, ACaretStandsWhereTheTextGoesOnInEitherDirection) {
  for (const char* text : {"run", "ركض"}) {
    Label* label = LabelOf(text, {0, 0, 600, 100});
    // Three characters have four caret places, the last one behind the text. Looking up the place
    // of a caret must give back the character it was made from.
    for (int character = 0; character <= 3; ++character)
      EXPECT_EQ(label->CharacterAfter(label->PlaceBefore(character).x), character) << text;
    // In Arabic the caret before the first character stands to the right of the one behind the
    // last.
    EXPECT_EQ(label->PlaceBefore(0).x < label->PlaceBefore(3).x, text[0] == 'r');
  }
}

TEST_F(TextTest, ALongWordShrinksBelowTheSmallestSizeSoonerThanBeCut) {
  // The word fits on one line up to size 30.5, which gives the whole size 30, although the range
  // set below starts at 40.
  Label* label = LabelOf("Herausforderungen", {0, 0, WidthOf("Herausforderungen") * 30.5f, 300});
  label->SetAutoSizeRange(40, 50);
  label->SetAutoSizes(true);
  EXPECT_EQ(label->FontSize(), 30);
  EXPECT_EQ(label->LineCount(), 1);
}

TEST_F(TextTest, PairsAreKernedAndCountingNumbersKeepTheirWidth) {
  EXPECT_LT(WidthOf("AV"), WidthOf("A") + WidthOf("V") - 0.02f);
  EXPECT_LT(WidthOf("111"), WidthOf("000"));
  EXPECT_FLOAT_EQ(WidthOf("111", {.EqualWidths = true}), 3 * 0.66f);
  // Seven digits of 0.66 em and two gaps of 0.2 em, as in 1 284 300.
  EXPECT_FLOAT_EQ(WidthOf("1284300", {true, true}), 7 * 0.66f + 2 * 0.2f);
  // The slash ends a number, so neither half has more than three digits and no gap is added.
  EXPECT_FLOAT_EQ(WidthOf("100/100", {.Grouped = true}), WidthOf("100/100"));
}

TEST_F(TextTest, TheLanguageChoosesAmongFallbacks) {
  FontLibrary& fonts = ModuleOf<FontLibrary>();
  fonts.AddFallback(FontOf(OtherArabic, {"fa"}));
  const Label* label = LabelOf("ب", {0, 0, 100, 100});
  Step();
  // Copied, as the mesh is built anew after the change of language. Another place in the sheet
  // then shows that the glyph comes from another font.
  const Vector2 arabic = label->Mesh().Vertices.at(0).Uv;
  fonts.SetLanguage("fa_IR");
  Step();
  EXPECT_NE(label->Mesh().Vertices.at(0).Uv, arabic);
}

TEST_F(TextTest, AnOptionalFontIsAskedLastAndMayBeAbsent) {
  Body->Fallbacks = {FontOf("truetype/None.ttf"), FontOf(OtherArabic)};
  for (Font* fallback : Body->Fallbacks) fallback->IsOptional = true;
  const ShapedText shaped = Shape("aب");
  // The body font and its two fallbacks make three faces, and the second character is expected
  // from the last of them.
  ASSERT_EQ(shaped.Faces.size(), 3u);
  EXPECT_EQ(shaped.Glyphs.at(1).Face, 2);
}

TEST_F(TextTest, AFontThatCannotBeReadIsReportedOnceAndTheTextStillShows) {
  for (const char* file : {"truetype/None.ttf", "../../../etc/passwd"}) {
    Body = FontOf(file);
    // A second label with the same font, so that an error reported per label would show up twice.
    LabelOf("a", {});
    const Label* label = LabelOf("b", {0, 0, 100, 100});
    Step(2);
    EXPECT_EQ(label->Mesh().Vertices.size(), 4u);
    EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr(file)));
  }
}

TEST_F(TextTest, AutoSizeShrinksAFifthBeforeItWrapsAlsoWhileInactive) {
  Label* label = LabelOf("Run again", {});
  // No step follows in this test, so size and line count have to be worked out when they are asked
  // for.
  label->Owner()->SetActive(false);
  label->SetAutoSizeRange(20, 100);
  label->SetAutoSizes(true);
  const float ems = WidthOf("Run again");
  // One line is kept down to 80, a fifth below the largest size, so 85 does not wrap. At 70 it
  // would be too small, and two lines of 1.2 ems in a height of 217 give 217 / 2.4, so 90. In a
  // height of 60 two lines would reach only 25, so one line at 50 wins. The last box is too small
  // even for size 20, where the shrinking ends.
  const struct {
    Vector2 Box;
    float Size;
    int Lines;
  } cases[] = {{{ems * 200, 300}, 100, 1},
               {{ems * 85.5f, 300}, 85, 1},
               {{ems * 70, 217}, 90, 2},
               {{ems * 50.5f, 60}, 50, 1},
               {{ems * 19, 5}, 20, 2}};
  for (const auto& [box, size, lines] : cases) {
    label->Area().SetSizeDelta(box);
    EXPECT_EQ(label->FontSize(), size);
    EXPECT_EQ(label->LineCount(), lines) << size;
  }
}

TEST_F(TextTest, ACountingNumberDoesNotAllocate) {
  Label* score = LabelOf("1234567890", {0, 0, 170, 100});
  score->SetAutoSizes(true);
  // This first build makes room for the text and its glyphs before counting starts. The text has
  // all ten digits, and the next one has the same length and needs no new ones.
  score->ForceRebuild();
  const Harness::AllocationCounter counter;
  score->SetText("1234567891");
  score->WishAlong(0);
  score->ForceRebuild();
  EXPECT_EQ(counter.Count(), 0);
}

TEST_F(TextTest, AFixedSizeDoesNotKeepALabelSmallTheNextTimeItSizesItself) {
  Label* label = LabelOf("0000000", {0, 0, 170, 100});
  // Returns the size the label finds for itself and then fixes it at that size, which must not
  // become the upper limit of the next search.
  const auto resize = [&] {
    label->SetAutoSizes(true);
    const float size = label->FontSize();
    label->SetAutoSizes(false);
    label->SetFontSize(size);
    return size;
  };
  EXPECT_LT(resize(), 42);
  label->SetText("0");
  EXPECT_EQ(resize(), 42);
}

TEST_F(TextTest, LinksAreFoundUnderTheirText) {
  Label* label = LabelOf("<link=\"terms\">Terms</link> and\n<link=privacy>privacy</link>", {100, 100, 400, 200});
  label->SetAlignment(Alignment::TopLeft);
  EXPECT_THAT(label->LinkIds(), ElementsAre("terms", "privacy"));
  // The label's top is at 300 and a line is about 50 high, so 275 lies in the first line, 225 in
  // the second and 150 below the text. The result is the index into LinkIds, or -1 where there is
  // no link.
  EXPECT_EQ(label->LinkAt({110, 275}, nullptr), 0);
  EXPECT_EQ(label->LinkAt({100 + 42 * WidthOf("Terms a"), 275}, nullptr), -1);
  EXPECT_EQ(label->LinkAt({110, 225}, nullptr), 1);
  EXPECT_EQ(label->LinkAt({110, 150}, nullptr), -1);
}

TEST_F(TextTest, GlyphsAreDrawnPixelForPixelAtAnyScreenSize) {
  Root->GetComponent<Canvas>()->SetReferenceSize({1080, 1920});
  const Label* label = LabelOf("H", {13.3f, 7.7f, 101, 99});
  for (const int width : {333, 1080, 1500}) {
    Screen::SetSize(width, 4000);
    Step();
    const std::vector<FlatVertex>& quad = label->Mesh().Vertices;
    // With a reference width of 1080 one unit covers width / 1080 pixels. Vertices 0 and 2 are
    // opposite corners of the glyph.
    const Vector2 onScreen = (quad.at(2).Position - quad[0].Position) * (width / 1080.f);
    const Vector2 inSheet = (quad[2].Uv - quad[0].Uv) * static_cast<float>(label->DrawnTexture()->Width());
    EXPECT_LT(glm::distance(onScreen, inSheet), 0.01f);
    // A capital is 0.72 em high: at width 333 that is 0.72 * 42 * 333 / 1080, about 9.3 pixels.
    // The tolerance leaves room for rounding to whole pixels.
    EXPECT_NEAR(onScreen.y, 0.72f * 42 * width / 1080, 1.5f);
  }
}

TEST_F(TextTest, AFullSheetIsClearedOrGrownWithoutLosingAGlyph) {
  const Label* steady = LabelOf("a", {0, 0, 100, 100});
  Label* huge = LabelOf("", {0, 0, 600, 800});
  huge->SetFontSize(400);
  // Adds up the alpha inside the label's first glyph on the sheet. Its place is read from the mesh
  // each time, as it may have moved in the meantime.
  const auto inkOf = [](const Label* label) {
    const Pixels& sheet = label->DrawnTexture()->Data();
    const glm::ivec2 low(label->Mesh().Vertices.at(0).Uv * float(sheet.Width)),
        high(label->Mesh().Vertices[2].Uv * float(sheet.Width));
    int ink = 0;
    for (int y = low.y; y < high.y; ++y)
      for (int x = low.x; x < high.x; ++x) ink += sheet.At(x, y).a;
    return ink;
  };
  Step();
  const int ink = inkOf(steady);

  // Seven letters of size 400 at a time use up the sheet. It must be cleared for the next seven,
  // which raises the generation but keeps the first width.
  for (const char* text : {"ABCDEFG", "HKLMNOP", "RSTUVWX"}) {
    huge->SetText(text);
    Step(3);
    EXPECT_EQ(huge->Mesh().Vertices.size(), 7 * 4u);
  }
  EXPECT_GT(ModuleOf<FontLibrary>().Atlas().Generation(), 0);
  EXPECT_EQ(steady->DrawnTexture()->Width(), GlyphAtlas::FirstSide);
  // All 21 letters are now needed at once, so clearing alone does not make room for them.
  huge->SetText("ABCDEFGHKLMNOPRSTUVWX");
  Step();
  EXPECT_EQ(huge->Mesh().Vertices.size(), 21 * 4u);
  EXPECT_EQ(inkOf(steady), ink);
}

}  // namespace
}  // namespace Platform
