/*
 * Turns authored JSON texts into assets and templates and checks the objects that come out. All
 * tests but one add their texts with AddResource and then load by name; texts that refer to each
 * other are all added before the first load. EachMistakeIsNamedWithItsLine instead packs its files
 * directly and reads the list of mistakes. In the texts, "@" refers to a resource by name and "#"
 * to an object of the same template, and much of what is checked is which object such a reference
 * ends at.
 */
#include "Samples.h"
#include "platform/content/packing/Package.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/physics/LayerTable.h"
#include "platform/types/TypeBuilder.h"

namespace Samples {

// Adds nothing to Lamp, so each field it shows after a replacement was declared by the base.
struct Lantern : Lamp {};

namespace {

using Harness::AddResource;
using testing::ElementsAre;
using testing::HasSubstr;
using Authoring = ContentTest;

// Builds a package from just these files and returns its mistakes as text, so a case depends on
// nothing that was added to Resources.
std::string MistakesOf(const AuthoredFiles& files) {
  return ListMistakes(Package(files, Tevo::Components::Json::ReadAuthoredText).Mistakes);
}

// Neither lookup is checked: the path must lead to an object that has a Lamp.
Lamp& LampAt(const SceneObject* root, std::string_view path) { return *root->FindChild(path)->GetComponent<Lamp>(); }

TEST_F(Authoring, ReadsEveryKindOfValue) {
  // Field names are written here with a small or a capital first letter, and both must find the
  // field. The "//" after "Crate" starts a comment, while the one inside "a // b" belongs to the
  // string.
  AddResource("Things/Box", R"({"type": "Crate",  // A "comment".
    "isOpen": true, "Weight": 2, "label": "a // b", "Hinge": ["Left", "Right"], "Mask": ["UI", "Ground"],
    "Layer": "Ground", "Size": [1, 2.5, 3], "Turn": [0, 90, 0], "Paint": "#FF0000", "Bounce": [[0, 5], [2, 7]],
    "Reach": 4, "Limit": null, "Prizes": [{"Amount": 5}, {"type": "KeyPrize", "Door": "Vault"}, null],
    "Loads": {"Right": 8, "Left": 9}})");
  const Crate& crate = *Resources::Load<Crate>("Things/Box");

  EXPECT_EQ(crate.Name(), "Box");
  EXPECT_TRUE(crate.IsOpen);
  // Count does not stand in the text, so the 7 must come from the class itself.
  EXPECT_EQ(crate.Count, 7);
  EXPECT_EQ(crate.Weight, 2);
  EXPECT_EQ(crate.Label, "a // b");
  // A list of names is combined into one value, here Left and Right into 3.
  EXPECT_EQ(static_cast<int>(crate.Hinge), 3);
  EXPECT_EQ(crate.Layer, LayerTable::IndexOf("Ground"));
  EXPECT_EQ(crate.Mask, MaskOfLayer(crate.Layer) | MaskOfLayer(LayerTable::IndexOf("UI")));
  EXPECT_EQ(crate.Size, Vector3(1, 2.5f, 3));
  EXPECT_EQ(crate.Turn, FromEuler(0, 90, 0));
  EXPECT_EQ(crate.Paint, Colors::Red);
  // Each pair in Bounce is a point of the curve, so at 2 it gives the 7 of [2, 7].
  EXPECT_EQ(crate.Bounce.Evaluate(2), 7);
  EXPECT_EQ(crate.Reach.Max, 4);
  EXPECT_FALSE(crate.Limit);
  ASSERT_EQ(crate.Prizes.size(), 3u);
  EXPECT_EQ(crate.Prizes[0]->Amount, 5);
  // An entry with a "type" becomes that derived class, one without it takes the class of the
  // field, and null leaves an empty place in the list.
  EXPECT_EQ(dynamic_cast<KeyPrize&>(*crate.Prizes[1]).Door, "Vault");
  EXPECT_FALSE(crate.Prizes[2]);
  EXPECT_EQ(crate.Loads, (Dictionary<Side, int>{{Side::Right, 8}, {Side::Left, 9}}));
}

TEST_F(Authoring, AssetsAreSharedAndLoadAfterThoseTheyReferTo) {
  // Top and Middle stand before Bottom although they refer to it, so the counts below hold only if
  // loading follows the references and not the order of the text. Ring refers to itself and must
  // still load, with the reference ending at Ring.
  AddResource("Crates", R"({"type": "Crate", "assets": [
    {"name": "Top", "Inside": ["@Bottom", "@Middle", {"name": "Own", "Inside": ["@Bottom"]}]},
    {"name": "Middle", "Inside": ["@Bottom"]}, "Bottom", {"name": "Ring", "Inside": ["@Ring"]}]})");
  const Crate& top = *Resources::Load<Crate>("Top");

  EXPECT_EQ(top.Inside[0].Get(), Resources::LoadObject("Bottom"));
  EXPECT_EQ(top.ReadyInside, 3);
  EXPECT_EQ(top.Inside[1]->ReadyInside, 1);
  EXPECT_EQ(top.Inside[2]->ReadyInside, 1);
  EXPECT_EQ(top.Inside[2]->Name(), "Own");
  EXPECT_EQ(Resources::Load<Crate>("Ring")->Inside[0].Get(), Resources::LoadObject("Ring"));
}

TEST_F(Authoring, TheAssetsOfOneFileShareFields) {
  // What an asset writes itself wins over "each": Light keeps its 2 while Plain gets the 5. Colour
  // names another type than the file does and must still load.
  AddResource("Crates", R"({"type": "Crate", "each": {"Weight": 5, "label": "same"}, "assets": [
    "Plain", {"name": "Light", "Weight": 2}, {"name": "Colour", "type": "NamedColor", "value": "#FF8000"}]})");
  EXPECT_EQ(Resources::Load<Crate>("Plain")->Weight, 5);
  EXPECT_EQ(Resources::Load<Crate>("Light")->Weight, 2);
  EXPECT_EQ(Resources::Load<Crate>("Light")->Label, "same");
  EXPECT_TRUE(Resources::LoadObject("Colour"));
}

TEST_F(Authoring, ANameFindsWhatFitsTheField) {
  AddResource("Models/Post", R"({"type": "Template", "root": {"components": ["Lamp"]}})");
  // Two resources end in "Post", so the type of the field decides. Model takes the template, Light
  // takes the Lamp on that template, and Inside takes this crate itself.
  AddResource("Data/Post", R"({"type": "Crate", "Light": "@Post", "Model": "@Post", "Inside": ["@Post", "@Made"]})");
  // Added by code before the load, because "@Made" is looked up while the crate is read.
  Resources::Add("Made", *CreateAsset<Crate>("Made"));
  const Handle<Crate> crate = Resources::Load<Crate>("Data/Post");

  EXPECT_EQ(crate->Model, Resources::LoadTemplate("Models/Post"));
  EXPECT_EQ(crate->Light->Owner(), crate->Model.Get());
  // The reference leads to the component on the template, not to one on a copy, and a template's
  // components do not wake.
  EXPECT_FALSE(crate->Light->IsAwake());
  EXPECT_THAT(crate->Inside, ElementsAre(crate, Resources::Load<Crate>("Made")));
  // A full path to a resource of another type gives nothing.
  EXPECT_FALSE(Resources::Load<Crate>("Models/Post"));
}

TEST_F(Authoring, TemplatesAreBuiltOnTemplates) {
  // A lone "#" means the root of the template in which it is written, so the Target of Label's
  // Lamp is the Button object and not Label.
  AddResource("Button", R"({"type": "Template", "root": {"tag": "Button", "scale": 2,
    "components": [{"type": "Lamp", "Target": "#Label", "Look": {"type": "Crate"}, "Brightness": 3}],
    "children": [{"name": "Label", "components": [{"type": "Lamp", "text": "plain", "Target": "#"}]}]}})");
  // A use without a name takes the name of its template, hence the path "Body/Button" below.
  AddResource("Page", R"({"type": "Template", "root": {"layer": "UI",
    "children": [{"name": "Body", "children": [{"use": "Button"}]}]}})");
  // "into" hangs Resume below the Body that Page brought. The keys of "set" reach into the used
  // template, with the component named after a colon where wanted. In "#./.." the dot is the using
  // object, so the path ends at Resume's parent, Body.
  AddResource("Pause", R"({"type": "Template", "extends": "Page", "root": {"children": [
    {"name": "Resume", "into": "Body", "use": "@Button", "position": [0, 5, 0], "active": false,
     "components": [{"type": "Lamp", "text": "own", "enabled": false}],
     "set": {"#Label.text": "resume", "#Label:Lamp.Flicker.Min": 2, "#Label.Target": "#./..", "#Label.scale": 4}}]}})");
  const SceneObject* page = Instantiate(Resources::LoadTemplate("Pause"));
  const SceneObject* resume = page->FindChild("Body/Resume");
  const Lamp& changed = LampAt(page, "Body/Resume");
  const Lamp& untouched = LampAt(page, "Body/Button");

  EXPECT_EQ(page->Name(), "Pause(Clone)");
  EXPECT_EQ(resume->Tag(), "Button");
  EXPECT_EQ(resume->LocalPosition(), Vector3(0, 5, 0));
  // Button scales by 2 and the set value scales Label by 4, which makes 8 in the world.
  EXPECT_EQ(resume->Child(0)->WorldScale(), Vector3(8));
  // The layer is written only on the root of Page and comes down through Body and Resume to Label.
  EXPECT_EQ(resume->Child(0)->Layer(), LayerTable::IndexOf("UI"));
  EXPECT_FALSE(resume->IsActiveSelf());
  // The Lamp entry written at the use changes the Lamp that Button brought and adds no second one,
  // so Brightness stays 3 while the text becomes "own".
  EXPECT_EQ(resume->Components().size(), 1u);
  EXPECT_EQ(changed.Text, "own");
  EXPECT_EQ(changed.Brightness, 3);
  EXPECT_FALSE(changed.IsEnabled());
  EXPECT_EQ(changed.Target.Get(), resume->Child(0));
  // The crate written inside Button is one shared asset; neither the two uses nor the instantiated
  // copy get their own.
  EXPECT_EQ(changed.Look, untouched.Look);
  EXPECT_EQ(LampAt(resume, "Label").Text, "resume");
  EXPECT_EQ(LampAt(resume, "Label").Flicker.Min, 2);
  EXPECT_EQ(LampAt(resume, "Label").Target.Get(), resume->Parent());
  // Settings made for Resume must not leak into the other use of the same template.
  EXPECT_EQ(LampAt(page, "Body/Button/Label").Text, "plain");
  EXPECT_EQ(LampAt(page, "Body/Button/Label").Target.Get(), untouched.Owner());
}

TEST_F(Authoring, AUserAmendsAnObjectThatItsBaseBrought) {
  AddResource("Page", R"({"type": "Template", "root": {"children": [{"name": "Body", "children": [
    {"name": "Title", "components": [{"type": "Lamp", "text": "plain", "Brightness": 3}]}]}]}})");
  // An amended object is found by name at any depth: Title lies below Body, yet its entry stands
  // beside Body's. Amending adds no child, and fields that the entry leaves out keep the value of
  // the base, such as the Brightness of 3.
  AddResource("Pause", R"({"type": "Template", "extends": "Page", "root": {"children": [
    {"amend": "Body", "components": [{"type": "Lamp", "Target": "#./Title"}]},
    {"amend": "Title", "components": [{"type": "Lamp", "text": "own"}]}]}})");
  const SceneObject* page = Instantiate(Resources::LoadTemplate("Pause"));

  EXPECT_EQ(page->ChildCount(), 1);
  EXPECT_EQ(LampAt(page, "Body").Target.Get(), page->FindChild("Body/Title"));
  EXPECT_EQ(LampAt(page, "Body/Title").Text, "own");
  EXPECT_EQ(LampAt(page, "Body/Title").Brightness, 3);
}

TEST_F(Authoring, AUserCannotChangeWhatTheNamesOfItsBaseMean) {
  AddResource("Sign", R"({"type": "Template", "root": {"components": [{"type": "Lamp", "Target": "#Label"}],
    "children": [{"name": "Face", "children": [{"name": "Label"}]}]}})");
  // Both uses bring another Label. The one in A lies nearer to the root than Face/Label, so a
  // search made only after the children were joined could end at it. "#Label" must keep the
  // meaning it had within Sign.
  AddResource("Street", R"({"type": "Template", "root": {"children": [
    {"name": "A", "use": "Sign", "children": [{"name": "Label"}]},
    {"name": "B", "use": "Sign", "children": [{"name": "Back", "children": [{"name": "Label"}]}]}]}})");
  const SceneObject* street = Resources::LoadTemplate("Street");

  EXPECT_EQ(LampAt(street, "A").Target.Get(), street->FindChild("A/Face/Label"));
  EXPECT_EQ(LampAt(street, "B").Target.Get(), street->FindChild("B/Face/Label"));
}

TEST_F(Authoring, APathMayPassOverLevels) {
  // The path skips Row above Buy and Face above Label. Below Buy there are two Labels, and the one
  // under Tag comes first in the text but lies deeper, so the nearer one is taken. The Label of
  // Sell is not below Buy and does not count.
  AddResource("Shelf", R"({"type": "Template", "root": {"components": [{"type": "Lamp", "Target": "#Buy/Label"}],
    "children": [{"name": "Row", "children": [
      {"name": "Buy", "children": [{"name": "Face", "children": [{"name": "Tag", "children": [{"name": "Label"}]}, {"name": "Label"}]}]},
      {"name": "Sell", "children": [{"name": "Label"}]}]}]}})");
  const SceneObject* shelf = Resources::LoadTemplate("Shelf");

  EXPECT_EQ(shelf->GetComponent<Lamp>()->Target.Get(), shelf->FindChild("Row/Buy/Face/Label"));
}

TEST_F(Authoring, ADerivedClassTakesThePlaceOfTheComponentThatABaseBrought) {
  // The text can name Lantern only after this registration.
  RegisterDerived<Lantern, Lamp>();
  AddResource("Post", R"({"type": "Template", "root": {"components": [{"type": "Lamp", "Brightness": 3}]}})");
  // Lantern derives from the Lamp of the base, so it takes that component's place and its values
  // instead of standing beside it. The base template keeps its plain Lamp, as the last check
  // shows.
  AddResource("OldPost", R"({"type": "Template", "extends": "Post", "root": {
    "components": [{"type": "Lantern", "text": "old"}]}})");
  const SceneObject* post = Resources::LoadTemplate("OldPost");

  ASSERT_EQ(post->Components().size(), 1u);
  EXPECT_EQ(post->GetComponent<Lantern>()->Brightness, 3);
  EXPECT_EQ(post->GetComponent<Lantern>()->Text, "old");
  EXPECT_EQ(Resources::LoadTemplate("Post")->GetComponent<Lantern>(), nullptr);
}

TEST_F(Authoring, AColourMayBeNamed) {
  AddResource("Colours", R"({"type": "NamedColor", "assets": [{"name": "Rust", "value": "#FF8000"}]})");
  // A percentage after the name sets the alpha: 40% of 255 is 102, which is 66 in hexadecimal.
  AddResource("Crates", R"({"type": "Crate", "assets": [
    {"name": "Solid", "Paint": "@Rust"}, {"name": "Faint", "Paint": "@Rust 40%"}]})");

  EXPECT_EQ(ToHexRgba(Resources::Load<Crate>("Solid")->Paint), "FF8000FF");
  EXPECT_EQ(ToHexRgba(Resources::Load<Crate>("Faint")->Paint), "FF800066");
}

TEST_F(Authoring, BindingsCallTheOperationsOfTheCopy) {
  // A binding lists an object, an operation and, if wanted, a constant. Rename takes a text, so
  // "@pressed" arrives as it stands and is not looked up as a resource.
  AddResource("Switch", R"({"type": "Template", "root": {
    "components": [{"type": "Lamp", "OnPressed": [["#", "Rename", "@pressed"]]}]}})");
  // The bindings under "on" join those that Switch brought; the Rename must still run. "#Left" is
  // an object of Room, although it stands in a later sibling of the use. SetActive is an operation
  // of the object and not of its Lamp.
  AddResource("Room", R"({"type": "Template", "root": {"children": [
    {"use": "Switch", "on": {"OnPressed": [["#Left", "Dim"], ["#Right", "Dim", 0.5], ["#Right", "Follow", "#Left"],
                                           ["#Left", "SetActive", false]]}},
    {"name": "Wall", "children": [{"name": "Left", "components": ["Lamp"]}, {"name": "Right", "components": ["Lamp"]}]}]}})");
  const SceneObject* room = Instantiate(Resources::LoadTemplate("Room"));
  // Dim without a constant receives the raised 7, while the constant 0.5 takes the place of the 7
  // for Right.
  LampAt(room, "Switch").OnPressed.Raise(7);

  EXPECT_EQ(LampAt(room, "Switch").Text, "@pressed");
  EXPECT_EQ(LampAt(room, "Wall/Left").Brightness, 7);
  EXPECT_EQ(LampAt(room, "Wall/Right").Brightness, 0.5f);
  EXPECT_EQ(LampAt(room, "Wall/Right").Target.Get(), room->FindChild("Wall/Left"));
  EXPECT_FALSE(room->FindChild("Wall/Left")->IsActive());
}

TEST_F(Authoring, TheRunningGameWritesOneErrorForAllMistakesAndGoesOn) {
  AddResource("Box", "{\"type\": \"Crate\",\n\"Model\": \"@Gone\",\n\"Count\": 300,\n\"Weight\": 4}");
  const Crate& crate = *Resources::Load<Crate>("Box");

  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("The content has mistakes:\n"
                                              "content/resources/Box.json:2: no resource is named \"Gone\"\n"
                                              "content/resources/Box.json:3: 300 is out of this field's range"));
  EXPECT_FALSE(crate.Model);
  EXPECT_EQ(crate.Count, 7);
  EXPECT_EQ(crate.Weight, 4);
}

TEST_F(Authoring, EachMistakeIsNamedWithItsLine) {
  const std::string crate = "{\"type\": \"Crate\",\n";
  const std::string root = "{\"type\": \"Template\", \"root\": {\"components\": [\"Lamp\"],\n";
  // On the left is the text of Wrong.json, on the right a part of the message it must cause.
  const std::pair<std::string, std::string> cases[] = {
      {crate + R"("Weight": })", "a value is expected"},
      {crate + R"("Weight": 1} x)", "goes on after its end"},
      {crate + R"("Weight": 1, "Weight": 2})", "\"Weight\" stands twice"},
      {crate + R"("Size": )" + std::string(200, '['), "nested too deeply"},
      {"{\n\"type\": \"Lamp\"}", "no Asset class is registered as \"Lamp\""},
      {crate + R"("Wieght": 1})", "Crate has no field \"Wieght\"; it has: IsOpen, Count"},
      {crate + R"("Weight": "heavy"})", "\"Weight\" must be a number, not \"heavy\""},
      {crate + R"("Count": 1.5})", "must be a whole number"},
      {crate + R"("Count": -1})", "out of this field's range"},
      {crate + R"("Layer": "Sky"})", "a layer's name, not \"Sky\""},
      {crate + R"("Count": "Ground"})", "must be a whole number, not \"Ground\""},
      {crate + R"("Loads": {"Up": 1}})", "\"Up\" is no Side, which are: Left, Right"},
      {crate + R"("Size": [1, 2]})", "has 3 values, not 2"},
      {crate + R"("Paint": "#12"})", "must be a Color"},
      {crate + R"("Paint": "@Other"})", "must be the name of a colour"},
      {crate + R"("Prizes": [{"type": "Crate"}]})", "no Prize class"},
      {crate + R"("Model": "@Other"})", "\"Other\" is a Crate, not a SceneObject"},
      {crate + R"("Light": "@Empty"})", "the object \"Empty\" has no Lamp"},
      {crate + R"("Model": "#Child"})", "not part of a template"},
      {crate + R"("Inside": ["Other"]})", "must be \"@Name\""},
      {crate + R"("Inside": ["@Twin"]})", "may be any of @A/Twin, @B/Twin"},
      {crate + R"("Inside": ["@Bundled"]})", "no resource is named \"Bundled\""},
      {crate + R"("assets": ["Other"]})", "\"Other\" is also in content/resources/Other.json"},
      {root + R"("childs": []}})", "an object has no \"childs\""},
      {root + R"("layer": 32}})", "must be a layer"},
      {root + R"("children": [{"use": "Wrong"}]}})", "would contain itself"},
      {root + R"("use": "Other"}})", "is no authored template"},
      {root + R"("set": {"#Gone.active": true}}})", "there is no object \"#Gone\""},
      {root + R"("set": {"Colour": 1}}})", "has a field \"Colour\""},
      {root + R"("set": {"Brightness.x": 1}}})", "there is no \"x\" to change"},
      {root + R"("on": {"Brightness": []}}})", "is no designer event"},
      {root + R"("on": {"OnPressed": [["#", "Shine"]]}}})", "has no operation \"Shine\""},
      {root + R"("on": {"OnPressed": [["#", "Dim", "low"]]}}})", "does not take this constant"},
  };
  // The other files give the cases something to refer to: an asset of the wrong type, a template
  // without a Lamp, two assets with one name, and an asset in a bundle, which a resource cannot
  // see.
  for (const auto& [text, expected] : cases) {
    const std::string mistakes = MistakesOf({{"resources/Wrong.json", text},
                                             {"resources/Other.json", R"({"type": "Crate"})"},
                                             {"resources/Empty.json", R"({"type": "Template"})"},
                                             {"resources/A/Twin.json", R"({"type": "Crate"})"},
                                             {"resources/B/Twin.json", R"({"type": "Crate"})"},
                                             {"bundles/extra/Bundled.json", R"({"type": "Crate"})"}});
    EXPECT_THAT(mistakes, testing::StartsWith("content/resources/Wrong.json:2: ")) << text;
    EXPECT_THAT(mistakes, HasSubstr(expected));
    // A line break would mean a second mistake, so each case must cause exactly one.
    EXPECT_THAT(mistakes, testing::Not(HasSubstr("\n")));
  }
}

TEST_F(Authoring, TemplatesCannotMultiplyWithoutEnd) {
  // The end of the chain, which T39 refers to.
  AddResource("T40", R"({"type": "Template"})");
  for (int i = 0; i < 40; ++i) {
    // Doubled braces come out of Format as single ones, so only {0} is replaced.
    AddResource(
        Format("T{0}", i),
        Format(R"({{"type": "Template", "root": {{"children": [{{"use": "T{0}"}}, {{"use": "T{0}"}}]}}}})", i + 1));
  }
  // Each template uses the next one twice, so T0 would hold 2 to the power of 40 copies of T40.
  // Building has to stop at a limit, and with a single error.
  Resources::LoadTemplate("T0");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("grows too large")));
}

}  // namespace
}  // namespace Samples
