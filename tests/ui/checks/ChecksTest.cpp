/*
 * Tests two checks on authored screens: the mistakes listed when files are packed, and the
 * findings of an audit of the instantiated screen. Both start from a string of JSON children,
 * which Page wraps in a canvas; MistakesOf packs the result, while FindingsOf loads, instantiates,
 * audits and destroys it. The small builders above the tests compose those strings, so that a
 * table row shows just what sets it apart.
 */
#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/content/packing/Package.h"
#include "platform/objects/Component.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "ui/UITypes.h"
#include "ui/checks/ContentRules.h"
#include "ui/checks/FieldMarks.h"
#include "ui/checks/ScreenAudit.h"

namespace Tevo::Components::UI {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Gives the content rules one field of each kind to judge: a reference that must be set and a text
// that must be a known key.
struct Signpost : Component {
  static void Describe(TypeBuilder<Signpost>& type) {
    type.Base<Component>();
    type.Field("Target", &Signpost::Target, Required());
    type.Field("Key", &Signpost::Key, TextKey());
  }
  Handle<SceneObject> Target;
  std::string Key;
};

class ScreenChecks : public Harness::EngineTest {
 protected:
  ScreenChecks() {
    RegisterUITypes();
    Register<Signpost>();
    Screen::SetSize(540, 960);
  }

  static std::string Page(const std::string& children) {
    return R"({"type": "Template", "root": {"components": ["Canvas"], "children": [)" + children + "]}}";
  }

  /// The children stand on the second line of their file.
  static std::string MistakesOf(const std::string& children) {
    // "Sign" leaves both fields of its Signpost unset, so a page that uses it has to set them
    // through "#Post".
    const AuthoredFiles files = {
        {"resources/Page.json", Page("\n" + children)},
        {"resources/Sign.json",
         R"({"type": "Template", "root": {"children": [{"name": "Post", "components": ["Signpost"]}]}})"}};
    // The one text key that these rules know is "ui.common.ok".
    return ListMistakes(Package(files, Json::ReadAuthoredText, ContentRules({"ui.common.ok"})).Mistakes);
  }

  // "Page" is added anew for each row, and the instance is destroyed after its audit so that it
  // can't show up in the next one.
  static std::vector<std::string> FindingsOf(const std::string& children) {
    Harness::AddResource("Page", Page(children));
    const Handle<SceneObject> page = Instantiate(Resources::LoadTemplate("Page"));
    const std::vector<std::string> findings = AuditScreen();
    Destroy(page);
    return findings;
  }

  // Place is pasted in after a comma and components after another, so neither may be empty or end
  // in a comma.
  static std::string Part(const char* name, const char* place, const std::string& components,
                          const std::string& children = "") {
    return Join("", {R"({"name": ")", name, R"(", "components": [{"type": "Rectangle", )", place, "}, ", components,
                     R"(], "children": [)", children, "]}"});
  }
  // The text goes into the JSON unescaped, so quotes in it must already be escaped by the caller.
  static std::string Text(const char* place, const std::string& text, const std::string& size = "42") {
    return Part("Text", place, R"({"type": "Label", "text": ")" + text + R"(", "fontSize": )" + size + "}");
  }
  static std::string Cover(const char* name, const char* place, const std::string& colour = "#000000A0") {
    return Part(name, place, R"({"type": "Graphic", "takesHits": true, "color": ")" + colour + R"("})");
  }
  // The margin counts on both sides: a size of 400 by 100 gives a touch area of 424 by 124, which
  // is reported, and 120 by 120 gives 144 by 144, which passes.
  static std::string Knob(const char* place) {
    return Part("Knob", place, R"({"type": "Graphic", "takesHits": true, "touchMargin": 12}, "Button")");
  }
};

TEST_F(ScreenChecks, ThePackerRefusesABrokenScreenWithFileAndLine) {
  // The rows below are variations of this sound child, which is first shown to give no mistakes.
  const std::string sound = R"({"use": "Sign", "set": {"#Post.Target": "#", "#Post.Key": "ui.common.ok"}})";
  EXPECT_EQ(MistakesOf(sound), "");
  // The first row leaves the key unset as well, yet expects just the missing target: an empty key
  // is no mistake.
  const std::pair<std::string, const char*> rows[] = {
      {R"({"use": "Sign"})", R"(Page/Sign/Post: Signpost needs its "Target")"},
      {Replace(sound, "common.ok", "common.okay"), R"(Page/Sign/Post: there is no text "ui.common.okay")"},
      {sound + R"(, {"name": "Go", "components": ["Graphic", "Button"]})",
       "Page/Go: the button has no graphic that takes hits"},
      {sound + R"(, {"name": "Title", "components": ["Label"]})", "Page/Title: the label has no font"},
      {sound + R"(, {"name": "A", "components": ["Rectangle"]}, {"name": "A", "components": ["Rectangle"]})",
       "Page/A: a sibling has the same name"},
  };
  for (const auto& [children, mistake] : rows) {
    RestartEngine();
    // Comparing the whole trimmed text also proves that a row gives one mistake and no more.
    EXPECT_EQ(Trim(MistakesOf(children)), std::string("content/resources/Page.json:2: ") + mistake);
  }
}

TEST_F(ScreenChecks, TheAuditFindsEachFaultAndLetsSoundScreensPass) {
  const char* whole = R"("anchors": "Fill")";
  const char* small = R"("anchors": "Centre", "size": [120, 120])";
  const char* wide = R"("anchors": "Centre", "size": [900, 120])";
  // The canvas is 1080 units wide, so its right edge lies 540 from the centre. With its middle at
  // 545, this part spans 95 to 995 and has more than half of itself outside.
  const char* astride = R"("anchors": "Centre", "size": [900, 120], "offset": [545, 0])";
  // The same placement passes inside a scroll view, where a player can bring the part into sight.
  const std::string list = R"("RectangleClip", {"type": "ScrollView", "content": "#./Knob"})";
  // A null finding stands for a sound screen. Order within a row matters: what comes later lies on
  // top, so "Scrim" and "Card" both cover the knob, but the one that fills the screen passes as a
  // deliberate backdrop.
  const struct {
    std::string Children;
    const char* Finding;
  } rows[] = {
      {Knob(small) + "," + Text(wide, "Run again"), nullptr},
      {Knob(small) + "," + Cover("Scrim", whole), nullptr},
      {Part("List", wide, list, Knob(astride) + "," + Text(astride, "Scrolled away")), nullptr},
      {Text(wide, "Missing key: ui.shop"), "Text: shows \"Missing key: ui.shop\""},
      {Text(wide, "Collect {0} coins"), "Text: shows"},
      {Text(small, "Donaudampfschiff"), "does not fit"},
      {Text(small, "a b c d e f g h i j k l"), "does not fit"},
      {Text(wide, "Small print", "24"), "is too small: size 24"},
      {Text(astride, "Over the edge"), "is cut off"},
      {Knob(R"("anchors": "Centre", "size": [400, 100])"), "Knob: the touch area is only 424 by 124"},
      {Knob(astride), "Knob: the button lies outside the screen"},
      {Knob(small) + "," + Cover("Card", wide), "Knob: the button is covered by Page"},
      {Knob(small) + "," + Cover("Forgotten", whole, "#00000000"), "/Forgotten"},
  };
  for (const auto& row : rows) {
    // ElementsAre with one matcher demands exactly one finding, so a fault may not set off a
    // second rule.
    if (row.Finding)
      EXPECT_THAT(FindingsOf(row.Children), ElementsAre(HasSubstr(row.Finding))) << row.Children;
    else
      EXPECT_THAT(FindingsOf(row.Children), IsEmpty()) << row.Children;
  }
}

}  // namespace
}  // namespace Tevo::Components::UI
