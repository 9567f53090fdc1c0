/*
 * Checks the small parts under the gamedata client one at a time: how manifests and references are
 * parsed, how keys and cipher texts are read, how names become file names and addresses, and how
 * translations, overrides and built-in resources are served. Most tests feed a part both good and
 * malformed input and look at the value it returns. Where bad input is passed over instead of
 * refused, the recorded warnings or errors show that it was noticed.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "meta/data/ServiceData.h"
#include "net/NetTypes.h"
#include "net/gamedata/ClientManifestOverrideHandler.h"
#include "net/gamedata/GamedataReferenceIdentifier.h"
#include "net/gamedata/QuarnTranslationLoader.h"
#include "net/providers/BuiltinGamedata.h"
#include "net/providers/Downloader.h"
#include "net/records/Dataset.h"
#include "net/records/StripNullSerializer.h"
#include "net/storage/PersistentStorage.h"
#include "platform/content/Resources.h"
#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/text/Culture.h"
#include "platform/types/TypeBuilder.h"
#include "ui/texts/Localization.h"

namespace {

using namespace Tevo;
using namespace Tevo::Quarn;
using namespace testing;
using Key = AES256Encrypter::EncryptionKey;

class GamedataRecords : public Harness::EngineTest {
 protected:
  GamedataRecords() { RegisterNetTypes(); }
};

TEST_F(GamedataRecords, AClientManifestNeedsALifecycleAndHidesItsSecret) {
  // The closing brace is left off, so that the same text can be ended as it is or go on with a
  // lifecycle.
  const std::string identity = R"({"game": "yelko", "secret": "hush", "version": "1", "platform": "android")";
  EXPECT_FALSE(ClientManifest::Parse(identity + "}"));
  const auto manifest = ClientManifest::Parse(identity + R"(, "lifecycle": "qa"})");
  ASSERT_TRUE(manifest);
  EXPECT_THAT(manifest->ToString(), AllOf(HasSubstr("\"qa\""), Not(HasSubstr("hush"))));
  // The hash runs over game, version, platform and secret, in this order and without separators.
  EXPECT_EQ(ClientIdentifier::Of(*manifest).Hash(), Digest::Sha1Hex("yelko1androidhush"));
}

TEST_F(GamedataRecords, KeysHaveATextFormAndWrongCipherTextsGiveNothing) {
  const Key key = Key::Create("password", "salt", 2);
  // The derived bytes fill the IV first and the key after it. The 40 hex digits are 20 bytes: all
  // 16 of the IV and the first 4 of the key.
  EXPECT_EQ(ToHex(key.IV + key.Key).substr(0, 40), "ea6c014dc72d6f8ccd1ed92ace1d41f0d8de8957");  // RFC 6070.
  EXPECT_EQ(Key::Decode(Key::Encode(key)), key);
  // In turn: nothing at all, a text that is not Base64, an IV one byte short, and a good key with
  // one more separator behind it.
  for (const std::string& text : {std::string(), std::string("?"), Key::Encode({key.IV.substr(1), key.Key}),
                                  ToBase64(FromBase64(Key::Encode(key)) + ",")})
    EXPECT_FALSE(Key::Decode(text)) << text;

  const AES256Encrypter encrypter(key);
  EXPECT_EQ(encrypter.Decrypt(encrypter.Encrypt("Grüße")), "Grüße");
  EXPECT_FALSE(encrypter.Decrypt("not Base64"));
  // This is valid Base64 but decodes to three bytes, less than one AES block of 16. The line above
  // fails one stage earlier, at the Base64.
  EXPECT_FALSE(encrypter.Decrypt(ToBase64("cut")));
}

TEST_F(GamedataRecords, NamesFromAManifestStayInTheirFolderAndTheirPath) {
  PersistentStorage storage(AppFolders::Persistent() + "/store");
  // The slash becomes an underscore, so the name cannot lead out of the folder. Fetch maps names
  // in the same way and is asked with the original one.
  ASSERT_TRUE(storage.Store("../escape", "text"));
  EXPECT_TRUE(Files::Exists(storage.Directory() + "/.._escape"));
  EXPECT_EQ(storage.Fetch("../escape")->Data, "text");
  // Unescaped, the slash would add a path segment, the question mark would start a query and the
  // hash sign a fragment.
  EXPECT_EQ(DownloadURL::ForGamedataObject("host", "a/b", "key", "x.json?y#z"),
            "https://host/v1.0/a%2Fb/key/x.json%3Fy%23z");
}

TEST_F(GamedataRecords, AReferenceSplitsIntoBranchAndVersion) {
  const std::string hash(40, 'A');
  // A bare hash is taken as a version of master and shown with the given "7". With a branch in
  // front, the reference's own last part wins, and the split is at the last slash: "feature/x/3"
  // is branch "feature/x", version "3".
  const std::pair<std::string, std::string> cases[] = {
      {hash, "master/7"}, {"develop/" + hash, "develop/" + hash}, {"feature/x/3", "feature/x/3"}};
  for (const auto& [reference, text] : cases)
    EXPECT_EQ(Vaskor::GamedataReferenceIdentifier(reference, "7").ToString(), text);
  EXPECT_EQ(Vaskor::GamedataReferenceIdentifier("feature/x/3", "7").Branch(), "feature/x");
  EXPECT_FALSE(Vaskor::GamedataReferenceIdentifier::Empty().Branch());
  // The whole test leaves a single error line, so the well-formed references above are accepted
  // silently.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("non-valid format")));
}

TEST_F(GamedataRecords, TranslationsSkipAnUnknownLanguageAndTakeTheLaterOfTwo) {
  using Vaskor::Meta::Data::LocalizationDataCollection;
  const LocalizationDataCollection section{{{"de", {{"hi", "Tag"}}}, {"no such", {}}, {"de", {{"hi", "Hallo"}}}}};
  Vaskor::Localization& texts = Vaskor::Localization::Instance();
  Vaskor::QuarnTranslationLoader loader(texts, std::make_shared<LocalizationDataCollection>(section));
  EXPECT_THAT(loader.SupportedLanguages(), SizeIs(2));
  loader.LoadIetfLanguage("de");
  // No entry has this language. The failed load costs a warning but leaves the German texts in
  // place, as the next check shows.
  loader.LoadIetfLanguage("fr");
  EXPECT_EQ(texts.GetString("hi"), "Hallo");
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("'no such'"), "Failed to load language: fr"));
}

TEST_F(GamedataRecords, AnOverrideIsSavedButNeverApplied) {
  Vaskor::ClientManifestOverrideHandler handler;
  handler.SaveOverride({.GameData = "develop"});
  EXPECT_TRUE(handler.ClientManifestOverride()->IsEnabled());
  EXPECT_THAT(Files::ReadBytes(AppFolders::Persistent() + "/quarn/manifestoverride"),
              AllOf(StartsWith("{"), ContainsRegex("\"gameData\" *: *\"develop\"")));
  // "develop" has been saved and is enabled by now, yet the manifest comes back with its own
  // value.
  EXPECT_EQ(handler.OverrideManifest({.Gamedata = "old"}).Gamedata, "old");
}

// Two optional fields, which let a test tell a value that is written from a null that is left out.
struct Sparse {
  static void Describe(TypeBuilder<Sparse>& type) {
    type.Field("here", &Sparse::Here);
    type.Field("gone", &Sparse::Gone);
  }
  std::optional<int> Here, Gone;
};

TEST_F(GamedataRecords, ResourcesServeOnlyTheirOwnSet) {
  const std::string hash = Digest::Sha1Hex("5");
  Resources::AddText("Gamedata/manifest", R"({"game": "yelko", "version": "1"})");
  Resources::AddText("Gamedata/here", "5");
  ResourcesBuiltinGamedataProvider source("Gamedata", nullptr);
  // The key comes from the source's own manifest. The hash is that of the text "5", the content of
  // the object.
  const GamedataObjectIdentifier object{"yelko", source.ProvideManifest()->Identifier.Key, "here", "here.json", hash};
  // Name, file and hash all fit; the foreign set key alone is enough to get nothing.
  EXPECT_FALSE(Await(source.ProvideObject({"yelko", "other", "here", "here.json", hash})));

  Register<Sparse>();
  auto context = StripNullSerializer<Sparse>::SuitiableContext();
  // Without whitespace the output can be compared as one exact text.
  context.RemoveWhitespace = true;
  const GamedataObjects objects({{object, Await(source.ProvideObject(object)).value()}, {{.Name = "gone"}, "6"}});
  // The text has no "gone" in it, not even as a null.
  EXPECT_EQ(Components::Json::JsonApi::Serialize(objects.DeserializeJson<Sparse>(&context), &context), R"({"here":5})");
}

}  // namespace
