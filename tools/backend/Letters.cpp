/*
 * Works out a user's letters from the clock, the joining date and the friend list, without storing
 * any of them. LettersTo walks through the days still kept, lets a Writer for the crew or for a
 * friend produce the letters due on each, and at the end drops those outside the allowed time.
 * Choices that look random come from People::Luck over a text made of ids and dates. Repeated
 * calls must give the same letters, because reading and claiming refer to them by id.
 */
#include "Letters.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "backend/People.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"

namespace Backend {
namespace {

constexpr int DaysKept = 14;
constexpr const char* Facebook = "1";  // Its number among the social services.

// A null Currency marks an unused slot; Write skips it. That is how a Template with room for two
// gifts can hold one or none.
struct Gift {
  const char* Currency;
  int Amount;
};

struct Template {
  Text Header, Body;
  std::array<Gift, 2> Gifts;
};

constexpr Text Crew{"The crew", "Die Crew", "A turma", "الفريق"};

// clang-format off
constexpr Template Welcome{
    {"Welcome aboard!", "Willkommen an Bord!", "Boas-vindas a bordo!", "أهلًا بك على متن القطار!"},
    {"Here is a little something for your first runs.",
     "Hier ist eine Kleinigkeit für deine ersten Läufe.",
     "Aqui vai uma lembrancinha para suas primeiras corridas.",
     "إليك هدية صغيرة لجولاتك الأولى."},
    {{{"Coins", 500}, {"Keys", 1}}}};

constexpr Template Tip{
    {"Psst...", "Psst ...", "Psiu...", "همسة..."},
    {"Try the promo code WELCOME in the settings.",
     "Probier in den Einstellungen den Aktionscode WELCOME.",
     "Experimente o código promocional WELCOME nos Ajustes.",
     "جرّب الرمز الترويجي WELCOME في الإعدادات."},
    {}};

constexpr Template FromCrew[] = {
    {{"The lost property office is full", "Das Fundbüro ist voll", "O achados e perdidos lotou", "مكتب المفقودات ممتلئ"},
     {"Nobody came for this board. The guard says it is not his.",
      "Dieses Board wollte niemand abholen. Der Schaffner sagt, es sei nicht seins.",
      "Ninguém veio buscar esta prancha. O guarda jura que não é dele.",
      "لم يأتِ أحد لأخذ هذا اللوح. الحارس يقول إنه ليس له."},
     {{{"Hoverboards", 1}}}},
    {{"The 8:15 is late", "Der 8:15er hat Verspätung", "O trem das 8h15 atrasou", "قطار 8:15 متأخر"},
     {"So we had time to empty the ticket machine.",
      "Also hatten wir Zeit, den Fahrkartenautomaten zu leeren.",
      "Deu tempo de esvaziar a máquina de bilhetes.",
      "فكان لدينا وقت لإفراغ آلة التذاكر."},
     {{{"Coins", 400}}}},
    {{"The dog dug up a key", "Der Hund hat einen Schlüssel ausgegraben", "O cachorro desenterrou uma chave", "الكلب نبش مفتاحًا"},
     {"He has no pockets. You have.",
      "Er hat keine Taschen. Du schon.",
      "Ele não tem bolsos. Você tem.",
      "ليس لديه جيوب. أنت لديك."},
     {{{"Keys", 1}}}},
    {{"Spring cleaning", "Großputz", "Faxina geral", "تنظيف شامل"},
     {"Behind the signal box there was still one of these. It works, we think.",
      "Hinter dem Stellwerk lag noch so einer. Er funktioniert, glauben wir.",
      "Atrás da cabine de sinais ainda havia um destes. Funciona, achamos.",
      "وجدنا واحدًا من هذه خلف كشك الإشارات. نظن أنه يعمل."},
     {{{"ScoreBoosters", 1}}}}};

// The {0} in a header becomes the friend's name, so "{0} says hello" from Ann reads "Ann says
// hello". Bodies are not formatted, and a {0} there would stay as it is.
constexpr Template FromFriend[] = {
    {{"A gift from {0}", "Ein Geschenk von {0}", "Um presente de {0}", "هدية من {0}"},
     {"Found on the rails, and thought of you.",
      "Auf den Gleisen gefunden und an dich gedacht.",
      "Achei nos trilhos e me lembrei de você.",
      "وجدتها على السكة فتذكرتك."},
     {{{"Coins", 250}}}},
    {{"{0} says hello", "{0} sagt Hallo", "{0} manda um oi", "{0}: تحية لك"},
     {"One for the road. See you on the ranking!",
      "Eins für unterwegs. Wir sehen uns in der Rangliste!",
      "Uma para a viagem. A gente se vê no ranking!",
      "واحد للطريق. نلتقي في الترتيب!"},
     {{{"Hoverboards", 1}}}}};
// clang-format on

DateTime MondayOf(DateTime day) { return day.AddDays(-((static_cast<int>(day.DayOfWeek()) + 6) % 7)); }

/// One author's letters to one reader.
class Writer {
 public:
  Writer(const Call& call, std::string id, std::string name)
      : _language(call.Language), _id(std::move(id)), _name(std::move(name)) {}

  Letter Write(const std::string& letterId, DateTime sent, const Template& words) const {
    JsonList gifts;
    for (const Gift& gift : words.Gifts)
      if (gift.Currency) gifts.push_back(JsonDict{{"type", "Currency"}, {"id", gift.Currency}, {"value", gift.Amount}});
    return {letterId, sent, _id, _name, Format(words.Header[_language], _name), words.Body[_language], gifts};
  }
  /// One of several, on a day.
  Letter WriteOnDay(DateTime day, std::span<const Template> choices) const {
    // One id for each author and day, which holds only as long as an author writes no more than
    // one such letter a day.
    const std::string id = Format("{0} {1}", _id, day.ToString("yyyy-MM-dd"));
    // Luck has to be below 1, or the index would run past the end. With four choices, 0.6 gives
    // 2.4, cut to index 2, the third letter.
    const auto choice = static_cast<std::size_t>(People::Luck(id) * static_cast<double>(choices.size()));
    // Between 7 and 19 o'clock; a luck of 0.5 gives 13. The added " hour" draws a second number,
    // so that the hour does not depend on which letter was chosen.
    return Write(id, day.AddHours(7 + 12 * People::Luck(id + " hour")), choices[choice]);
  }

 private:
  Language _language;
  std::string _id, _name;
};

bool IsFriend(const Call& call, const People::Friend& person) {
  const auto ids = call.User().GetDict("friends")->GetList(Facebook);
  // Compared as text, so that an id posted as a number matches as well.
  return std::ranges::any_of(*ids, [&](const JsonValue& id) { return id.ToText() == person.Id; });
}

}  // namespace

std::vector<Letter> LettersTo(const Call& call) {
  const DateTime now = Clock::UtcNow(), joined = DateIn(call.User(), "joined");
  const Writer crew(call, "crew", Crew[call.Language]);
  std::vector<Letter> letters{crew.Write("welcome", joined, Welcome), crew.Write("tip", joined, Tip)};
  // Starts at midnight 14 days ago and includes today, which makes 15 days. The first and the last
  // count only in part; the filter at the end sees to that.
  for (DateTime day = now.Date().AddDays(-DaysKept); day <= now; day = day.AddDays(1)) {
    if (day.Day() == 1 || day.Day() == 15) letters.push_back(crew.WriteOnDay(day, FromCrew));
    for (const People::Friend& person : People::Friends) {
      // The same text for all seven days of a week, as MondayOf goes back to its Monday: two days
      // from a Wednesday, six from a Sunday.
      const std::string week = Format("{0} {1}", person.Id, DateText(MondayOf(day)));
      // A luck of 0.5 gives floor(3.5), so 3 days after Monday, a Thursday. As the luck is fixed
      // for the week, exactly one of its days fits.
      const bool isHisDay = MondayOf(day).AddDays(std::floor(7 * People::Luck(week))) == day;
      // The friend list is the present one. Somebody added today also brings the gifts of the past
      // two weeks, as far as they are later than the joining date.
      if (isHisDay && IsFriend(call, person))
        letters.push_back(Writer(call, person.Id, person.Name).WriteOnDay(day, FromFriend));
    }
  }
  // Removes what falls before the joining, what is due later today and what is older than 14 days
  // to the minute. The first two letters are sent exactly at joined, so they pass the first test
  // and go once they are too old.
  std::erase_if(letters, [&](const Letter& letter) {
    return letter.Sent < joined || letter.Sent > now || letter.Sent < now.AddDays(-DaysKept);
  });
  return letters;
}

}  // namespace Backend
