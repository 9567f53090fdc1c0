/*
 * Walks through the settings pages as a player would and checks what each choice changes, from
 * switches and language to consent and personal data. Offline tests start with StartsAtHome, while
 * those that need server answers start online and may add faults to Server. What leaves the game
 * is caught by a ServiceRecorder, so a page counts as opened only if the browser was really
 * called. Restarts show which choices are saved.
 */
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "core/variables/Variables.h"
#include "harness/ServiceRecorder.h"
#include "harness/game/OnlineGameTest.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/content/Resources.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/settings/SupportText.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {
namespace {

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

constexpr const char* Site = R"({"Url": "https://example.org"})";

// Consent reads the state from the controller, so the tests check the stored decision and not just
// the buttons.
class Settings : public OnlineGameTest {
 protected:
  static ConsentStatus Consent() { return Hub().DataProtectionController().DataConsentState()->Consent; }
};

TEST_F(Settings, SwitchesLanguageAndCountryOutlastARestart) {
  ASSERT_TRUE(StartsAtHome());
  // Effects is pressed twice and so ends where it began, while Music and Reminders are switched
  // once.
  ASSERT_TRUE(Presses({"Settings", "Music", "Effects", "Effects", "Reminders"}));
  EXPECT_TRUE(Named<Common::BoolVariable>("MusicMuted")->Value());
  EXPECT_FALSE(Named<Common::BoolVariable>("SoundEffectsMuted")->Value());
  EXPECT_TRUE(Player().Reads("Music/Status", "Off"));
  EXPECT_TRUE(Player().SeesNo("OnlineSave"));

  ASSERT_TRUE(Presses({"Country", "Countries/RecycleSlot - Item 2"}));
  // A new country does not apply at once. Even after the restart below, the current one is still
  // "us" and "de" is the next.
  EXPECT_TRUE(Player().Sees("RecycleSlot - Item 2/Pending"));
  ASSERT_TRUE(Presses({"Back", "Language", "en"}));
  // Choosing the language already in use must ask nothing, and the steps give a question time to
  // appear if it did.
  Step(5);
  EXPECT_EQ(CurrentView(), "701_Language");
  ASSERT_TRUE(Presses({"de", "Negative"}));
  EXPECT_TRUE(Player().Reads("Title", "Language"));
  ASSERT_TRUE(Presses({"de", "Positive"}));
  // The page changes its texts in place, without a restart.
  EXPECT_TRUE(Player().Reads("Title", "Sprache"));
  EXPECT_TRUE(Player().Sees("en/Lettering")) << "A picture of its own name, in every language.";
  EXPECT_TRUE(Player().Sees("de/Chosen"));
  ASSERT_TRUE(Presses({"Back"}));
  // The settings page underneath has to follow the new language as well.
  EXPECT_TRUE(Player().Reads("Music/Status", "Aus"));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Named<Common::BoolVariable>("MusicMuted")->Value());
  EXPECT_FALSE(Hub().LocalStorage().RemindersEnabled);
  EXPECT_EQ(Hub().TopRunController().CurrentCountry(), "us");
  EXPECT_EQ(Hub().TopRunController().NextCountry(), "de");
  EXPECT_TRUE(Player().Reads("Play", "Los"));
}

TEST_F(Settings, AChildInARunGetsTheShortListAndReturnsToThePause) {
  ASSERT_TRUE(StartsRunning());
  // Set before the settings open, so that the page is laid out for a child.
  Hub().DataProtectionController().SetUserAge(12);
  ASSERT_TRUE(Presses({"Pause", "Settings", "Music"}));
  for (const char* hidden : {"Language", "MyData", "Reminders"}) EXPECT_TRUE(Player().SeesNo(hidden));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("802_Pause"));
  ASSERT_TRUE(Presses({"Resume"}));
  EXPECT_TRUE(Shows("800_Game"));
}

TEST_F(Settings, PagesOpenOnlyAfterTheQuestionAndPersonalDataNeedsTheNetwork) {
  // A zone with a negative offset that is not a whole hour, which the support text has to write as
  // -3:30.
  ASSERT_TRUE(StartsAtHome({.Zone = "America/St_Johns"}));
  Harness::ServiceRecorder services;
  ASSERT_TRUE(Presses({"Settings", "Support"}) && Player().Reads("Text", "only opens while you are online") &&
              Presses({"Positive"}));
  EXPECT_THAT(services.Take(), Not(Contains(testing::StartsWith("Browser"))));
  Resources::AddText("Settings/Site", Site);
  // In this question Negative opens the page and Positive stays. That is why the privacy page is
  // recorded and the contact page is not.
  ASSERT_TRUE(Presses({"Support", "Positive", "Privacy", "Negative"}));
  EXPECT_THAT(services.Take(), AllOf(Contains(HasSubstr("/privacy-policy/")), Not(Contains(HasSubstr("/contact/")))));

  ASSERT_TRUE(Presses({"MyData"}));
  EXPECT_TRUE(Player().Reads("Text", "online"));
  ASSERT_TRUE(Presses({"Positive"}));

  auto& owned = Profile().CharacterInfo.OwnedCharacters;
  const auto before = owned;
  // The list breaks after every eleventh entry, so 23 become two full lines and one more entry. A
  // comma and a space follow each entry, even before a break and at the end.
  owned.assign(23, std::make_shared<OwnedCharacterState>(OwnedCharacterState{.ID = "a"}));
  const std::string eleven = "a, a, a, a, a, a, a, a, a, a, a, \n";
  EXPECT_THAT(CollectSupportText(*Named<Common::GameVersion>("GameVersion")),
              AllOf(HasSubstr("GMT -3:30\n\n"), HasSubstr("Online Save Status: Disconnected\n\n"),
                    HasSubstr("Characters Owned: 23\nList of Characters Owned: " + eleven + eleven + "a, \n\nBoards")));
  // The name refers to the profile's own list, so the real characters are put back before the test
  // goes on.
  owned = before;
  ASSERT_TRUE(Presses({"CopyInfo"}));
  EXPECT_THAT(services.Take(), Contains(testing::StartsWith("Clipboard.Write(Client Version: ")));
}

TEST_F(Settings, ConsentIsWithdrawnAndGivenAgainButNotWhileACopyIsGathered) {
  ASSERT_TRUE(StartsOnline());
  ASSERT_TRUE(Presses({"Settings", "WithdrawConsent", "Negative"}));
  EXPECT_EQ(Consent(), ConsentStatus::Given);
  ASSERT_TRUE(Presses({"WithdrawConsent", "Positive", "MyData"}));
  EXPECT_EQ(Consent(), ConsentStatus::Refused);
  // Withdrawing consent does not start a copy; that takes Continue and a confirmed question.
  EXPECT_TRUE(Player().SeesNo("Collecting"));
  ASSERT_TRUE(Presses({"Continue", "Positive"}));
  EXPECT_TRUE(Player().Sees("Collecting"));
  // Consent cannot be given again while the copy is being gathered, so the answer is to try later
  // and the button stays.
  ASSERT_TRUE(Presses({"Close", "ImproveAdverts"}));
  EXPECT_TRUE(Player().Reads("Title", "Try again"));
  ASSERT_TRUE(Presses({"Positive"}));

  // Lets the gathering finish, after which MyData offers the download and consent can be given
  // again.
  Now->Advance(TimeSpan::FromMinutes(2));
  Harness::ServiceRecorder services;
  ASSERT_TRUE(Presses({"MyData", "Download"}));
  EXPECT_THAT(services.Take(), Contains(HasSubstr("/my-data/")));
  ASSERT_TRUE(Presses({"Close", "ImproveAdverts", "Give"}));
  EXPECT_EQ(Consent(), ConsentStatus::Given);
  // The two buttons exclude each other: the one on show matches the consent now in force.
  EXPECT_TRUE(Player().Sees("WithdrawConsent"));
  EXPECT_TRUE(Player().SeesNo("ImproveAdverts"));
}

TEST_F(Settings, OfflineConsentCanBeChangedAndAPromoCodeSaysWhatItLacks) {
  ASSERT_TRUE(StartsAtHome());
  ASSERT_TRUE(Presses({"Settings", "WithdrawConsent", "Positive"}));
  EXPECT_EQ(Consent(), ConsentStatus::Refused);
  ASSERT_TRUE(Presses({"ImproveAdverts", "Give"}));
  EXPECT_EQ(Consent(), ConsentStatus::Given);

  ASSERT_TRUE(Presses({"PromoCode", "Send"}));
  EXPECT_TRUE(Player().Reads("Error", "online"));
  Player().Types(Key::Escape);
  EXPECT_TRUE(Shows("700_Settings"));
}

TEST_F(Settings, ARefusedCopyOrDeletionSaysSoAndADeletionThatSucceedsClosesThePopup) {
  ASSERT_TRUE(StartsOnline());
  // A fault is used up by one call. The deletion below is therefore refused the first time and
  // accepted the second, which makes the two calls counted at the end.
  Server.AddFault({Fault::Refuse, "gdpr/assemble"});
  ASSERT_TRUE(Presses({"Settings", "MyData", "Continue", "Positive"}));
  EXPECT_TRUE(Player().Reads("Title", "Try again"));
  Server.AddFault({Fault::Refuse, "gdpr/anonymize"});
  ASSERT_TRUE(Presses({"Positive", "Delete", "Continue", "Positive"}));
  EXPECT_TRUE(Player().Reads("Title", "Try again"));
  // The popup stayed open after the refusal, so the second try goes on from Continue without
  // pressing Delete again.
  ASSERT_TRUE(Presses({"Positive", "Continue", "Positive"}));
  EXPECT_TRUE(Shows("700_Settings"));
  EXPECT_THAT(Server.TakeCalls(), Contains("POST gdpr/anonymize").Times(2));
}

TEST_F(Settings, TheAgeGateLinksToTheTermsAndReportsIt) {
  // The site is passed at launch because the age gate is the first thing a new player meets.
  Launch({.Save = Harness::Save::None, .Settings = {{"Site", Site}}});
  ASSERT_TRUE(Presses({"AgeSlider", "ConfirmAge"}));
  EXPECT_TRUE(Player().Reads("Links", "Privacy Policy"));
  Harness::ServiceRecorder services;
  const auto links = FindFirstComponent<UI::RichTextClickLink>();
  const std::string text = links->GetComponent<Label>()->Text();
  // Cuts out the id of the first link, from behind the six characters of "<link=" up to the next
  // ">": "<link=abc>" gives "abc".
  const std::size_t start = text.find("<link=") + 6;
  // Raises the click event itself, so the test does not depend on where the link lies within the
  // text.
  links->OnLinkClicked.Raise(text.substr(start, text.find('>', start) - start));
  EXPECT_THAT(services.Take(), Contains(AllOf(testing::StartsWith("Browser"), HasSubstr("/terms-of-service/"))));
  ASSERT_TRUE(Presses({"ConfirmData", "Give"}));
  ASSERT_TRUE(ReachesHome());
  // Following the link is reported before the confirmation, in the order the player acted.
  EXPECT_THAT(Reported("data_handling", "action"), ElementsAre("TermsOfUse", "Confirm"));
}

}  // namespace
}  // namespace Tevo::Vaskor
