/*
 * Maps a count to the index of the plural form that a language uses for it. A constant table pairs
 * rule numbers with a form count, a function and the language codes it serves. Callers get a
 * reference to a table row, either by number or by culture, and then call the row's function with
 * their count. Cultures that no row lists fall back to rule 1, which tells one from everything
 * else.
 */
#include "ui/texts/PluralRule.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Localization {

namespace {

constexpr bool In(long value, long low, long high) { return value >= low && value <= high; }
constexpr bool EndsInOne(long n) { return n % 10 == 1 && n % 100 != 11; }
constexpr bool EndsInFew(long n) { return In(n % 10, 2, 4) && !In(n % 100, 12, 14); }

// For example 21 gives 0, 23 gives 1, and 12 gives 2, because the teens are excluded from the
// first two forms.
int SlavicForm(long n) { return EndsInOne(n) ? 0 : EndsInFew(n) ? 1 : 2; }

// Counts 1 and 2 give 0 and 1, and zero has the last form, 5. Above that the last two digits
// decide: 103 gives 2, 111 gives 3, and 102 gives 4.
int ArabicForm(long n) {
  if (n <= 2) return n == 0 ? 5 : int(n - 1);
  return In(n % 100, 3, 10) ? 2 : n % 100 >= 11 ? 3 : 4;
}

// Numbers in the tens, seventies and nineties skip the last-digit forms: 21 gives 0, but 71 gives
// 4. Whole millions give 3, while zero gives 4.
int BretonForm(long n) {
  const long tens = n % 100 / 10, last = n % 10;
  if (tens != 1 && tens != 7 && tens != 9) {
    if (last == 1 || last == 2) return int(last - 1);
    if (last == 3 || last == 4 || last == 9) return 2;
  }
  return n > 0 && n % 1'000'000 == 0 ? 3 : 4;
}

// clang-format off
constexpr PluralRule PluralRules[] = {
    {0, 1, [](long) { return 0; }, "zho jpn kor fas tur tha lao"},
    {1, 2, [](long n) { return n == 1 ? 0 : 1; }, ""},
    {2, 2, [](long n) { return n <= 1 ? 0 : 1; }, "fra lin"},
    {3, 3, [](long n) { return n % 10 == 0 ? 0 : EndsInOne(n) ? 1 : 2; }, "lav ltg"},
    {4, 4, [](long n) { return n == 1 || n == 11 ? 0 : n == 2 || n == 12 ? 1 : In(n, 3, 19) ? 2 : 3; }, "gla"},
    {5, 3, [](long n) { return n == 1 ? 0 : n == 0 || In(n % 100, 1, 19) ? 1 : 2; }, "ron"},
    {6, 3, [](long n) { return EndsInOne(n) ? 0 : n % 10 == 0 || In(n % 100, 11, 19) ? 1 : 2; }, "lit"},
    {7, 3, SlavicForm, "bel rus ukr"},
    {8, 3, [](long n) { return n == 1 ? 0 : In(n, 2, 4) ? 1 : 2; }, "slk ces"},
    {9, 3, [](long n) { return n == 1 ? 0 : EndsInFew(n) ? 1 : 2; }, "pol"},
    {10, 4, [](long n) { return n % 100 == 1 ? 0 : n % 100 == 2 ? 1 : In(n % 100, 3, 4) ? 2 : 3; }, "slv wen"},
    {11, 5, [](long n) { return n == 1 ? 0 : n == 2 ? 1 : In(n, 3, 6) ? 2 : In(n, 7, 10) ? 3 : 4; }, "gle"},
    {12, 6, ArabicForm, "ara"},
    {13, 4, [](long n) { return n == 1 ? 0 : n == 0 || In(n % 100, 1, 10) ? 1 : In(n % 100, 11, 19) ? 2 : 3; }, "mlt"},
    {15, 2, [](long n) { return EndsInOne(n) ? 0 : 1; }, "isl mkd"},
    {16, 5, BretonForm, "bre"},
    {17, 2, [](long n) { return n == 0 ? 0 : 1; }, "jiv"},
    {18, 6, [](long n) { return n <= 3 ? int(n) : n == 6 ? 4 : 5; }, "cym"},
    {19, 3, SlavicForm, "bos hrv srp"}};
// clang-format on

}  // namespace

// Searches by number instead of indexing, because the numbers have a gap: rule 15 stands at
// position 14.
const PluralRule& PluralRule::Numbered(int number) {
  const auto found = std::ranges::find(PluralRules, number, &PluralRule::Number);
  if (found == std::end(PluralRules)) throw OutOfRangeError(Format("There is no plural rule {0}.", number));
  return *found;
}

const PluralRule& PluralRule::Of(const Culture& culture) {
  if (culture.Name() == "pt-BR") return Numbered(2);
  const std::string code = culture.ThreeLetterCode();
  // The list is searched as text, so the length check keeps a shorter code such as "ra" from
  // matching inside "fra".
  for (const PluralRule& rule : PluralRules)
    if (code.size() == 3 && Contains(rule.Languages, code)) return rule;
  return Numbered(1);
}

}  // namespace Tevo::Components::Localization
