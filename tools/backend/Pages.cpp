/*
 * Builds the game's web pages as complete HTML texts in four languages. Find looks up a page by
 * its path in the table Site and turns its paragraphs into content; PersonalData makes content
 * from the data it is given. Both hand it to Document, which adds the head, the style, the links
 * to the pages and the links to the languages. Address writes the language into each link, so that
 * the choice survives a click. Nothing is kept between calls.
 */
#include "Pages.h"

#include <algorithm>
#include <span>

#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Backend::Pages {

using namespace Platform;

namespace {

// The texts go into the HTML as they stand, without Escaped, so an ampersand or an angle bracket
// in them has to be written as an entity.
struct Page {
  // Compared whole by Find, slashes included: "/news/" is found, "/news" is not.
  const char* Path;
  // Any CSS colour. Document puts it into the variable --line, which colours the stripe beside the
  // paragraphs and the link to the page that is open.
  const char* Color;  // Of its line on the map.
  // Serves three times: as the label of the link, as the title of the window and as the heading.
  Text Title;
  // Find writes out all four, so each has to be filled in; one left out would be an array of null
  // pointers.
  std::array<Text, 4> Paragraphs;
};

// clang-format off
constexpr Page Site[] = {
    {"/contact/", "#ffc93c", {"Help", "Hilfe", "Ajuda", "المساعدة"},
     {{{"Change lanes with ← and →, jump with ↑, roll with ↓. Press Space twice for a hoverboard. Or swipe and tap.",
        "Wechsle die Spur mit ← und →, spring mit ↑, roll mit ↓. Zweimal Leertaste bringt dein Board. Wischen und Tippen geht auch.",
        "Troque de trilho com ← e →, pule com ↑ e dê uma cambalhota com ↓. Aperte Espaço duas vezes para usar a prancha. Deslizar e tocar também funciona.",
        "غيّر المسار بالسهمين ← و→، واقفز بالسهم ↑، وتدحرج بالسهم ↓. اضغط مفتاح المسافة مرتين لركوب اللوح. السحب واللمس يعملان أيضًا."},
       {"Run up what is mint, take what is golden, jump over coral and roll under violet.",
        "Lauf hinauf, was minzgrün ist, nimm, was golden ist, spring über Koralle und roll unter Violett durch.",
        "Suba no que é verde-menta, pegue o que é dourado, pule o coral e passe por baixo do violeta.",
        "اصعد على ما لونه نعناعي، والتقط الذهبي، واقفز فوق المرجاني، وتدحرج تحت البنفسجي."},
       {"Your progress is saved after every run, on this computer. If something is stuck, close the game and open it again.",
        "Dein Fortschritt wird nach jedem Lauf auf diesem Computer gespeichert. Wenn etwas klemmt, schließ das Spiel und öffne es wieder.",
        "Seu progresso é salvo neste computador depois de cada corrida. Se algo travar, feche o jogo e abra de novo.",
        "يُحفظ تقدمك على هذا الحاسوب بعد كل جولة. إذا تعطل شيء فأغلق اللعبة وافتحها من جديد."},
       {"Have you tried the promo code WELCOME? It goes into the settings.",
        "Kennst du schon den Aktionscode WELCOME? Er gehört in die Einstellungen.",
        "Já usou o código promocional WELCOME? Ele vai nos Ajustes.",
        "هل جرّبت الرمز الترويجي WELCOME؟ أدخله في الإعدادات."}}}},

    {"/news/", "#7ccbf0", {"News", "Neuigkeiten", "Novidades", "الأخبار"},
     {{{"The Top Run is open. It starts anew every Monday, and everybody begins with nothing. Your best run of the week counts.",
        "Der Top-Lauf ist offen. Er beginnt jeden Montag neu, und alle fangen bei null an. Es zählt dein bester Lauf der Woche.",
        "O Torneio está aberto. Ele recomeça toda segunda-feira, e todo mundo parte do zero. Vale a sua melhor corrida da semana.",
        "البطولة مفتوحة. تبدأ من جديد كل يوم اثنين، والجميع يبدأ من الصفر. تُحتسب أفضل جولة لك في الأسبوع."},
       {"The crew writes on the 1st and on the 15th of the month. Look into your mail.",
        "Die Crew schreibt am 1. und am 15. jedes Monats. Schau in deine Post.",
        "A turma escreve no dia 1º e no dia 15 de cada mês. Dê uma olhada no correio.",
        "يكتب إليك الفريق في اليوم الأول والخامس عشر من كل شهر. تفقّد بريدك."},
       {"Friends run every day, and each of them sends a gift once a week.",
        "Deine Freunde laufen jeden Tag, und alle schicken einmal in der Woche ein Geschenk.",
        "Seus amigos correm todo dia, e cada um manda um presente por semana.",
        "أصدقاؤك يركضون كل يوم، وكل واحد منهم يرسل هدية مرة في الأسبوع."},
       {"Every day of the week has an event of its own. Today's is on the home screen.",
        "Jeder Wochentag hat sein eigenes Event. Das von heute steht auf dem Startbildschirm.",
        "Cada dia da semana tem seu próprio evento. O de hoje está na tela inicial.",
        "لكل يوم من أيام الأسبوع حدثه الخاص. حدث اليوم على الشاشة الرئيسية."}}}},

    {"/terms-of-service/", "#ff6b57", {"Terms of Use", "Nutzungsbedingungen", "Termos de Uso", "شروط الاستخدام"},
     {{{"Sundash runs on your own computer. So do its servers: they start and end with the game.",
        "Sundash läuft auf deinem eigenen Computer. Seine Server auch: Sie starten und enden mit dem Spiel.",
        "O Sundash roda no seu próprio computador. Os servidores também: começam e terminam com o jogo.",
        "تعمل Sundash على حاسوبك أنت، وكذلك خوادمها: تبدأ مع اللعبة وتنتهي معها."},
       {"Nothing in it costs money. Coins and keys are earned by running, and are worth nothing outside the game.",
        "Nichts darin kostet Geld. Münzen und Schlüssel verdienst du beim Laufen, und außerhalb des Spiels sind sie nichts wert.",
        "Nada nele custa dinheiro. Moedas e chaves se ganham correndo e não valem nada fora do jogo.",
        "لا شيء فيها يكلف مالًا. تكسب العملات والمفاتيح بالركض، ولا قيمة لها خارج اللعبة."},
       {"The adverts are made up. So are the friends, the rivals and their letters.",
        "Die Werbung ist erfunden. Die Freunde, die Rivalen und ihre Briefe auch.",
        "Os anúncios são de mentirinha. Os amigos, os rivais e as cartas deles também.",
        "الإعلانات من نسج الخيال، وكذلك الأصدقاء والمنافسون ورسائلهم."},
       {"Real trains cannot dodge you. Never play on real tracks.",
        "Echte Züge können nicht ausweichen. Spiel niemals auf echten Gleisen.",
        "Trens de verdade não desviam. Nunca brinque em trilhos de verdade.",
        "القطارات الحقيقية لا تستطيع تفاديك. لا تلعب أبدًا على سكك حقيقية."}}}},

    {"/privacy-policy/", "#3dd6b0", {"Privacy Policy", "Datenschutzerklärung", "Política de Privacidade", "سياسة الخصوصية"},
     {{{"Your age, your progress and your settings stay in the game's folder on this computer. Nothing is sent over the internet.",
        "Dein Alter, dein Fortschritt und deine Einstellungen bleiben im Ordner des Spiels auf diesem Computer. Nichts davon geht ins Internet.",
        "Sua idade, seu progresso e seus ajustes ficam na pasta do jogo neste computador. Nada é enviado pela internet.",
        "عمرك وتقدمك وإعداداتك تبقى في مجلد اللعبة على هذا الحاسوب. لا يُرسل شيء عبر الإنترنت."},
       {"An account here is for practice. Facebook and the other services are imitated, and learn nothing about you.",
        "Ein Konto hier ist zum Üben. Facebook und die anderen Dienste sind nachgestellt und erfahren nichts über dich.",
        "A conta aqui é de treino. O Facebook e os outros serviços são imitados e não ficam sabendo nada sobre você.",
        "الحساب هنا للتدريب. فيسبوك والخدمات الأخرى مجرد محاكاة، ولا تعرف عنك شيئًا."},
       {"The game notes how it is played, in a file in the same folder. It is sent to nobody.",
        "Das Spiel notiert, wie es gespielt wird, in einer Datei im selben Ordner. Sie geht an niemanden.",
        "O jogo anota como é jogado em um arquivo na mesma pasta. Ele não é enviado a ninguém.",
        "تسجل اللعبة طريقة اللعب في ملف داخل المجلد نفسه، ولا تُرسله إلى أحد."},
       {"In the settings, “My data” gives you a copy of what the servers keep, or deletes it.",
        "In den Einstellungen bekommst du unter „Meine Daten“ eine Kopie von dem, was die Server speichern, oder löschst es.",
        "Nos Ajustes, “Meus dados” entrega uma cópia do que os servidores guardam ou apaga tudo.",
        "في الإعدادات يعطيك خيار «بياناتي» نسخة مما تحفظه الخوادم، أو يحذفه."}}}}};

// With AllWeKeep the fixed part of PersonalData. It is no entry of Site, so the navigation has no
// link to it.
constexpr Text MyData{"My data", "Meine Daten", "Meus dados", "بياناتي"};
constexpr Text AllWeKeep{
    "This is all that the game's servers keep about you. They run on this computer.",
    "Das ist alles, was die Server des Spiels über dich speichern. Sie laufen auf diesem Computer.",
    "Isto é tudo o que os servidores do jogo guardam sobre você. Eles rodam neste computador.",
    "هذا كل ما تحفظه خوادم اللعبة عنك، وهي تعمل على هذا الحاسوب."};

// In the order of the enum Language, which is the index. These codes go into the lang attribute
// and into the links. LanguageOf compares only beginnings, so "pt-BR" is read back as Portuguese.
constexpr Text LanguageCodes{"en", "de", "pt-BR", "ar"};
// Each in its own language, whatever the page is in, so that readers who landed in the wrong one
// can find theirs.
constexpr Text LanguageNames{"English", "Deutsch", "Português", "العربية"};

// Paragraphs have padding but no margin, so their stripes join into one line, with a ring as a
// stop at each paragraph. For Arabic the rules under dir=rtl move stripe and rings to the right.
// The pre block stays left to right in every language, because it shows raw data.
constexpr const char* Style = R"(
html { background: #fff4e0 }
body { margin: 0; background: linear-gradient(#7ccbf0, #fff4e0 24rem); color: #17324d;
       font: 700 1.1rem/1.6 Manrope, "Noto Sans Arabic", sans-serif }
main, nav { max-width: 40rem; margin: 0 auto; padding: 1rem }
nav { display: flex; flex-wrap: wrap; gap: .6rem }
a { color: #17324d; background: #fffbf3; border-radius: 1rem; padding: .35rem 1rem; text-decoration: none; box-shadow: 0 4px #ddbe8c }
a.here { background: var(--line); box-shadow: 0 4px #17324d40 }
h1 { font: 700 2.6rem Comfortaa, "Noto Sans Arabic", sans-serif; margin: 1.5rem 0 }
section { background: #fffbf3; border-radius: 1.4rem; box-shadow: 0 8px #ddbe8c; padding: .6rem 1.6rem }
p { margin: 0; padding: 1rem 0 1rem 2.6rem; position: relative }
p::before { content: ""; position: absolute; left: .5rem; top: 0; bottom: 0; width: .6rem; background: var(--line) }
p::after { content: ""; position: absolute; left: 0; top: 1.25rem; width: 1rem; height: 1rem; border: .3rem solid #17324d; border-radius: 1rem; background: #fff4e0 }
[dir=rtl] p { padding: 1rem 2.6rem 1rem 0 }
[dir=rtl] p::before { left: auto; right: .5rem }
[dir=rtl] p::after { left: auto; right: 0 }
pre { direction: ltr; text-align: left; white-space: pre-wrap; overflow-wrap: anywhere; font-size: .8rem })";
// clang-format on

std::string Escaped(std::string_view text) {
  // The ampersand has to go first. In the other order "a<b" would first get its entity, and then
  // the ampersand of that entity would be escaped again and show up on the page. Quotes stay as
  // they are, so the result fits between tags but not inside an attribute.
  return Replace(Replace(Replace(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

std::string LinkTo(const std::string& address, const char* name, bool isHere) {
  // The class brings its own leading space, so that nothing is left over in the tag of an ordinary
  // link.
  return Format(R"(<a href="{0}"{1}>{2}</a>)", address, isHere ? R"( class="here")" : "", name);
}

// The path only decides which link is marked as the present one. An empty path matches no page, so
// none is marked. The content must be finished HTML, as it is not escaped here.
std::string Document(const char* path, const char* title, const char* color, const std::string& content,
                     Language language) {
  std::string pages, languages;
  // One side is wrapped in a string_view to compare the characters; two plain pointers would be
  // compared by address.
  for (const Page& page : Site)
    pages += LinkTo(Address(page.Path, language), page.Title[language], std::string_view(page.Path) == path);
  // With an empty path the address is only "?language=de" or the like. A browser resolves that
  // against the page it shows, so the reader changes the language and stays on the same page, the
  // personal data included.
  for (const Language other : {English, German, Portuguese, Arabic})
    languages += LinkTo(Address("", other), LanguageNames[other], other == language);
  // The direction set here is what the dir=rtl rules in Style respond to.
  std::string html = Format(R"(<!doctype html><html lang="{0}" dir="{1}"><meta charset="utf-8">)",
                            LanguageCodes[language], language == Arabic ? "rtl" : "ltr");
  html += Format(R"(<meta name="viewport" content="width=device-width"><title>{0} · Sundash</title><style>)", title);
  // Appended as it is and not passed through Format, which marks its placeholders with braces, and
  // the style is full of them.
  html += Style;
  // Closes the style element that the piece before the style has opened. The variable is set on
  // the body, so that everything within inherits it.
  html += Format(R"(</style><body style="--line: {0}"><nav>{1}</nav>)", color, pages);
  // HTML lets the end tags of body and html be left out, so the text may stop after the second
  // nav.
  html += Format("<main><h1>{0}</h1><section>{1}</section></main><nav>{2}</nav>", title, content, languages);
  return html;
}

}  // namespace

// "/news/" in German becomes "/news/?language=de". The path must not have a query of its own,
// since the question mark is added in any case.
std::string Address(std::string_view path, Language language) {
  return Format("{0}?language={1}", path, LanguageCodes[language]);
}

std::optional<std::string> Find(std::string_view path, Language language) {
  // The projection turns each Path into a string_view, so the search goes by characters. The
  // pointer it gives leads into the constant table and stays valid.
  const Page* page = std::ranges::find(Site, path, [](const Page& each) { return std::string_view(each.Path); });
  // An unknown path is no error here; the caller gets an empty optional and decides on the answer.
  if (page == std::end(Site)) return std::nullopt;
  std::string content;
  for (const Text& paragraph : page->Paragraphs) content += Format("<p>{0}</p>", paragraph[language]);
  return Document(page->Path, page->Title[language], page->Color, content, language);
}

// For data that is not known beforehand, unlike the texts of the table. Hence it is escaped, and
// the pre element keeps its line breaks and indentation.
std::string PersonalData(std::string_view data, Language language) {
  const std::string content = Format("<p>{0}</p><pre>{1}</pre>", AllWeKeep[language], Escaped(data));
  // The empty path leaves all page links unmarked, and the colour is one that no page of the table
  // has.
  return Document("", MyData[language], "#6c5ce7", content, language);
}

}  // namespace Backend::Pages
