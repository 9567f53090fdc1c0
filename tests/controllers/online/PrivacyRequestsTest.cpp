/*
 * Exercises data download, deletion and job status of the data protection controller against the
 * test backend. The fixture starts the game, gives an age and turns each callback request into a
 * plain return value. The tests then compare that answer with the calls the backend recorded, and
 * with the account that is signed in afterwards.
 */
#include "controllers/online/OnlineTest.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "platform/device/Device.h"

namespace Tevo::Vaskor {
namespace {

struct PrivacyRequestsTest : OnlineTest {
  PrivacyRequestsTest() {
    StartGame();
    Privacy().SetUserAge(30);
  }

  static BaseDataProtectionMetaController& Privacy() { return Hub().DataProtectionController(); }
  bool Download() {
    return AnswerOf([](auto done) { Privacy().RequestDataDownload(done); });
  }
  // Keeps the status alone; the callback's bool is dropped.
  JobRequestStatus Delete() {
    return AnswerOf<JobRequestStatus>(
        [](auto done) { Privacy().DeleteMyData([done](bool, JobRequestStatus status) { done(status); }); });
  }
  std::optional<DataProcessingJob> Job() {
    return AnswerOf<std::optional<DataProcessingJob>>([](auto done) { Privacy().GetDataProcessingJobStatus(done); });
  }
};

TEST_F(PrivacyRequestsTest, OneJobAtATimeAlsoAcrossARestart) {
  EXPECT_FALSE(Job());
  // With no job known, the question is answered without a request to the backend.
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());
  EXPECT_TRUE(Download());

  StartGame();
  EXPECT_FALSE(Download());
  EXPECT_EQ(Delete(), JobRequestStatus::ServersBusy);
  // Both refusals rest on the queued job's status, so neither the second download nor the deletion
  // reaches the backend as a new job.
  EXPECT_THAT(Server.TakeCalls(), Each("GET gdpr/status"));

  Pass(TimeSpan::FromMinutes(1));
  const std::optional<DataProcessingJob> job = Job();
  ASSERT_TRUE(job);
  EXPECT_EQ(job->state, DataProcessingJobState::Done);
  EXPECT_NE(job->url, "");
  EXPECT_TRUE(Download());
}

TEST_F(PrivacyRequestsTest, NoDownloadIsAskedForWhileADeletionIsQueued) {
  AnswerOf([](auto done) { Privacy().RequestDataDeletion([done](bool isAsked, JobRequestStatus) { done(isAsked); }); });
  Server.ForgetRequests();
  EXPECT_FALSE(Download());
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("GET gdpr/status"));
}

TEST_F(PrivacyRequestsTest, DeletingEmptiesTheAccountAndGoesOnWithANewOne) {
  Device::SetFacts({.AdvertisingId = "ad-7"});
  PlayRun(10);
  Connect();
  const std::string oldUser = *Auth().UserId();
  // A 412 means busy and a 500 an error; neither may sign the player out or lose the data.
  for (const auto& [status, outcome] :
       {std::pair(412, JobRequestStatus::ServersBusy), {500, JobRequestStatus::Error}}) {
    Server.AddFault({.Kind = Fault::Refuse, .Path = "anonymize", .Status = status});
    EXPECT_EQ(Delete(), outcome);
  }
  // The identifier that the device lacks goes out as an explicit null, not as a missing key.
  EXPECT_EQ(Server.Requests().back().Body, R"({"idfa":null,"gaid":"ad-7"})");

  EXPECT_EQ(Delete(), JobRequestStatus::Success);
  EXPECT_FALSE(Server.User(oldUser).ContainsKey("profile"));
  EXPECT_NE(Auth().UserId(), oldUser);
  // The 300 coins of a new player plus the 10 from the run: progress moves to the new account.
  EXPECT_EQ(Coins(), 310);

  // A refused status request also yields no job, so the deletion flag has to survive it. The next
  // request is answered, and that clears the flag.
  Server.AddFault({Fault::Refuse});
  EXPECT_FALSE(Job());
  EXPECT_TRUE(Privacy().DataConsentState()->AskedForDeletion);
  EXPECT_FALSE(Job()) << "The new user has none.";
  EXPECT_FALSE(Privacy().DataConsentState()->AskedForDeletion);
}

TEST_F(PrivacyRequestsTest, ADeletedAccountStaysGoneThoughTheNewSignInFails) {
  for (const bool closesTheGame : {false, true}) {
    const std::optional<std::string> oldUser = Auth().UserId();
    Server.AddFault({Fault::HangUp, "auth/register"});
    // The hang-up hits the registration that follows the deletion. The player then gets a new
    // account either by asking again or through the next start-up.
    EXPECT_EQ(Delete(), JobRequestStatus::Error);
    if (closesTheGame)
      StartGame();
    else
      EXPECT_EQ(Delete(), JobRequestStatus::Success);
    EXPECT_TRUE(Auth().IsSignedIn());
    EXPECT_NE(Auth().UserId(), oldUser);
    Pass(TimeSpan::FromMinutes(1));
  }
}

}  // namespace

}  // namespace Tevo::Vaskor
