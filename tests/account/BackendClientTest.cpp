/*
 * Runs the backend client and the reference helper against a local test server and checks both
 * ends: what the server recorded and what the caller got. The fixture has signed in before a test
 * body starts. A test queues a fault, awaits a call and then reads the recorded requests;
 * TakeCalls and ForgetRequests also empty that record, so their place decides which calls the next
 * check counts. A call that gets no usable answer does not throw but ends with status 502.
 */
#include "account/AccountTest.h"
#include "account/client/GamedataReferenceServiceHelper.h"

namespace Tevo::Vaskor {
namespace {

struct BackendClientTest : AccountTest {
  BackendClientTest() { SwitchOnAndSignIn(); }
};

TEST_F(BackendClientTest, RequestsCarryTheHeadersAndTheirRecordAsJson) {
  Client().SetClientVersionHeader("1.2.3");
  PostMetricsRequest metrics;
  metrics.AddMetric(Metric::Highscore, 7);
  metrics.AddMetric(Metric::NumOfRuns, 35);
  // The second Highscore replaces the 7 instead of adding to it or making a second entry: the body
  // below has a single record for id 0, with 5000000000. That value is above 4294967295, so it
  // also shows that no 32-bit number is used on the way.
  metrics.AddMetric(Metric::Highscore, 5'000'000'000);
  const MetaResponse response = Await(Client().PostMetrics(metrics));
  Await(Client().SayHello());
  Await(Client().StoreProfileSafe({.previous = "abc", .profile = "{}"}));

  EXPECT_TRUE(response.IsSuccess);
  // This compares exactly, so the server's time stamp must agree with the clock the test reads.
  EXPECT_EQ(response.ts.ToUniversalTime(), Clock::UtcNow());
  EXPECT_EQ(response.TryGetHeader("date", ""), "Wed, 10 Mar 2027 11:00:00 GMT");
  const std::vector<Backend::Request> requests = Server.Requests();
  ASSERT_THAT(requests, SizeIs(3));
  EXPECT_EQ(requests[0].Body, R"({"metrics":{"0":{"id":0,"value":5000000000},"1":{"id":1,"value":35}}})");
  EXPECT_EQ(requests[0].Headers.Find("Client-Version"), "1.2.3");
  EXPECT_EQ(requests[0].Headers.Find("TokenVerifier"), "auth");
  EXPECT_EQ(requests[0].Headers.Find("Content-Type"), "application/json");
  // The hello has no body, so it must not announce a content type either.
  EXPECT_EQ(requests[1].Headers.Find("Content-Type"), std::nullopt);
  // The field that was not set is written as null, not left out.
  EXPECT_EQ(requests[2].Body, R"({"unacknowledged":null,"previous":"abc","profile":"{}"})");
}

TEST_F(BackendClientTest, WhateverGoesWrongIsAStatusAndAtMostOneLine) {
  // Refuse with status 200 is how a row gets a normal status with a body of its own choice.
  const auto answer = [](int status, std::string body) {
    return Fault{.Kind = Fault::Refuse, .Status = status, .Body = body};
  };
  // Status and Kind are what the caller must see, and Warning is a part of the one expected log
  // line, or null for none. The huge body is 5 << 20, that is 5242880 spaces. The row with the
  // list in "updated" expects kind 0 although 3 was read before it: an answer that breaks halfway
  // is dropped whole.
  const struct {
    const char* Name;
    Fault Trouble;
    int Status, Kind;
    const char* Warning;
  } cases[] = {
      {"no answer", {Fault::HangUp}, 502, 0, nullptr},
      {"cut body", {Fault::CutBody}, 502, 0, "broke off"},
      {"huge body", answer(200, std::string(5 << 20, ' ')), 502, 0, "too large"},
      {"error with a body", answer(409, R"({"error": "no", "kind": 3})"), 409, 3, nullptr},
      {"error page", answer(500, "<html>"), 500, 0, nullptr},
      {"empty body", answer(200, ""), 200, 0, nullptr},
      {"list", answer(200, "[1]"), 200, 0, "cannot be read"},
      {"wrong kind after a good field", answer(200, R"({"kind": 3, "hash": "h", "updated": []})"), 200, 0,
       "cannot be read"},
      {"body that claims success", answer(404, R"({"IsSuccess": true, "StatusCode": 200})"), 404, 0, nullptr},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.Name);
    // A fault is queued for each call, which is why the same one is added again before GetProfile.
    Server.AddFault(each.Trouble);
    const MetaResponse hello = Await(Client().SayHello());
    EXPECT_EQ(hello.StatusCode, each.Status);
    EXPECT_THAT(Server.TakeCalls(), SizeIs(1));
    // Only the warnings of the second call are judged, so those of the first are dropped here.
    Lines.TakeWarnings();

    if (each.Trouble.Kind == Fault::HangUp) continue;  // A GET may be sent again.
    Server.AddFault(each.Trouble);
    const GetProfileResponse response = Await(Client().GetProfile());
    Server.ForgetRequests();
    EXPECT_EQ(response.StatusCode, each.Status);
    // Success follows the HTTP status alone. The 404 whose body claims success is still a failure,
    // and an unreadable body with status 200 still counts as a success.
    EXPECT_EQ(response.IsSuccess, each.Status == 200);
    EXPECT_EQ(response.kind, each.Kind);
    EXPECT_EQ(response.hash, "");
    // Headers are there whenever a whole answer arrived. The cut and the huge body have none,
    // because they end as 502.
    EXPECT_EQ(response.Headers.has_value(), each.Status != 502);
    if (each.Warning)
      EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr(each.Warning)));
    else
      EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
  }
}

TEST_F(BackendClientTest, APostArrivesOnceThoughAnOpenConnectionIsAtHand) {
  // This call leaves an open connection behind, which the POST can then use.
  Await(Client().GetMail());
  Server.AddFault({Fault::Unanswered});
  EXPECT_EQ(Await(Client().RedeemPromoCode({"WELCOME"})).StatusCode, 502);
  // A single POST in the list shows that it was not sent again after the silence. The server may
  // have acted on it already, and a repeat could redeem the code twice.
  EXPECT_THAT(Server.TakeCalls(), ElementsAre("GET mail", "POST promocode/redeem"));
}

TEST_F(BackendClientTest, NothingIsSentWhileTheNetworkIsKnownToBeDown) {
  // The poll uses up this fault, so the hello would succeed if it were sent. The same holds for
  // the second fault below, and therefore the third poll succeeds without any clearing.
  Server.AddFault({.Kind = Fault::Refuse, .Path = "/"});
  Poll();
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 502);
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());

  Server.AddFault({.Kind = Fault::Refuse, .Path = "/"});
  Online->UpdateNetworkReachability();
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 502) << "The call waits for the answer to the poll.";
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());

  Online->UpdateNetworkReachability();
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);
}

TEST_F(BackendClientTest, TokensGoOnlyOverHttpsOrToThisMachine) {
  // The colon stays in the text: an address that ends in ":8080" gives ":8080", ready to be put
  // after a host.
  const std::string port = Server.Url().substr(Server.Url().rfind(':'));
  // Each of these would reach the server.
  for (const std::string host : {"127.1", "127.0.0.1:1@127.0.0.1", "localhost.localhost"}) {
    // In the second host, what stands before the @ is user info and the real host follows it. A
    // check that looks only at the start of the address would be fooled.
    Client().SetMetaServiceUrl("http://" + host + port);
    EXPECT_EQ(Await(Client().SayHello()).StatusCode, 502) << host;
  }
  EXPECT_THAT(Lines.TakeWarnings(), SizeIs(3));

  Client().SetMetaServiceUrl(Server.SecureUrl());
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 502) << "The certificate is a stranger's so far.";
  // This covers the three plain addresses above as well, since nobody has taken the calls since
  // then.
  EXPECT_THAT(Server.TakeCalls(), IsEmpty());
  Server.Trust();
  EXPECT_TRUE(Await(Client().SayHello()).IsSuccess);

  Server.ForgetRequests();
  // The body holds the plain address to which the call is redirected. It belongs to the same
  // server, so following it would show as a second call below.
  Server.AddFault({.Kind = Fault::Refuse, .Status = 307, .Body = Server.Url() + "/profile/hello"});
  EXPECT_EQ(Await(Client().SayHello()).StatusCode, 502) << "A redirect never leaves HTTPS.";
  EXPECT_THAT(Server.TakeCalls(), SizeIs(1));
}

TEST_F(BackendClientTest, TheReferenceListIsABareArrayAndNeedsNoToken) {
  const std::string key = Server.PublishGameData({{"manifest.json", R"({"version": "7"})"}});
  Server.Trust();
  GamedataReferenceServiceHelper::CreateInstance(Http);
  auto& references = GamedataReferenceServiceHelper::Instance();
  EXPECT_EQ(Await(references.GetLatestGamedataReferences()).StatusCode, 502) << "No host is set.";

  // The host is read at the time of the call, so setting it after CreateInstance is enough.
  references.Host = Server.SecureHost();
  const GamedataReferenceResponse response = Await(references.GetLatestGamedataReferences());
  ASSERT_THAT(response.ReferenceCollection, testing::Optional(SizeIs(1)));
  EXPECT_EQ(response.ReferenceCollection->front().Reference, key);
  EXPECT_EQ(response.ReferenceCollection->front().Version, "7");
  EXPECT_EQ(response.RawResponse.front(), '[');
  // The player is signed in, yet no token goes along. Index 0 is this request because the call
  // without a host sent nothing.
  EXPECT_EQ(Server.Requests().at(0).Headers.Find("Authorization"), std::nullopt);
}

TEST_F(BackendClientTest, TheDataHostsServeWhatWasPublishedLast) {
  Server.PublishGameData({{"manifest.json", "old"}});
  const std::string key = Server.PublishGameData({{"manifest.json", "new"}, {"shop.json", "goods"}});
  Server.Trust();
  const auto download = [&](const std::string& path) {
    return Http->Send(HttpRequest::Get(Server.SecureUrl() + "/yelko/" + path)).WaitForResponse();
  };
  // Two sets were published, and the answer must name the key of the second.
  EXPECT_THAT(download("1.0.0/android/hush/manifest.json").Bytes, HasSubstr(key));
  EXPECT_EQ(download("master").Bytes, key);
  EXPECT_EQ(download(key + "/shop.json").Bytes, "goods");
  EXPECT_EQ(download(key + "/other.json").Status, 404);
  const std::string log = Http->Send(HttpRequest::Get(Server.PollUrl() + "control/requests")).WaitForResponse().Bytes;
  // The download path above contained "hush", but the log must not repeat that part.
  EXPECT_THAT(log, testing::AllOf(HasSubstr("shop.json"), Not(HasSubstr("hush"))));
  const Backend::Server forPlayer("", false);
  EXPECT_EQ(Http->Send(HttpRequest::Get(forPlayer.PollUrl() + "control/requests")).WaitForResponse().Status, 404);
  EXPECT_TRUE(forPlayer.Requests().empty()) << "Nobody can ask for them, and each save would stay in memory.";
}

}  // namespace

}  // namespace Tevo::Vaskor
