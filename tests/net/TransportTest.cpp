/*
 * Sends requests through both transports, the shared ServiceApi and a requestor built on engine
 * web requests, to a loopback server. A request gives a promise; Follow hangs handlers on it,
 * steps frames until it has ended and returns as plain texts what they heard. On that basis the
 * tests check retries, headers, aborts, time-outs and handlers that are attached late or fail.
 */
#include <gmock/gmock.h>

#include <atomic>

#include "harness/EngineTest.h"
#include "harness/LoopbackServer.h"
#include "meta/data/ServiceData.h"
#include "net/NetTypes.h"
#include "net/transport/JsonTransport.h"
#include "net/transport/ServiceApi.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"

namespace Tevo::Components::TevoNetServiceTransport {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using Vaskor::Meta::Data::LeaderboardEntryData;

struct TransportTest : Harness::EngineTest {
  TransportTest() { RegisterNetTypes(); }

  /// Notes all that the promise reports, until it has ended.
  std::vector<std::string> Follow(const std::shared_ptr<IServicePromise>& promise) {
    std::vector<std::string> heard;
    promise->Then(Parse::String().Into([&](const std::string& text) { heard.push_back(text); }))
        .Catch([&](const ServiceFailure& failure) {
          heard.push_back(Format("{0}|{1}|{2}", failure.Reason, failure.Status, failure.Body));
        });
    // EnginePath belongs to the fixture and is driven only by the tests, so without Update its
    // requests would neither advance nor time out.
    EXPECT_TRUE(StepUntil([&] {
      EnginePath.Update();
      return !promise->IsInProgress();
    }));
    return heard;
  }

  /// Counts its answers in their bodies, and fails so often first.
  void FailFirst(int failures) {
    // The count sits behind a shared pointer, so that copies of the handler go on counting
    // together. A new call of FailFirst starts from zero.
    Site.OnEach("/", [failures, count = std::make_shared<std::atomic<int>>()](const Harness::ServedRequest&) {
      const int number = ++*count;
      // Since the body is the number of the attempt, the text a test hears tells how many attempts
      // were made.
      return Harness::Answer{.Status = number > failures ? 200 : 500, .Body = std::to_string(number)};
    });
  }

  Harness::LoopbackServer Site;
  StandardHttpRequestor EnginePath{StandardHttpRequestor::MakeEngineWebRequestController};
};

TEST_F(TransportTest, RetriesUpToTheLimitAndReportsTheLastAttempt) {
  // The limit counts retries, not attempts. With limit 3, two failures lead to success at attempt
  // 3, while nine failures end at attempt 4, the first plus three retries. Limit 0 leaves one
  // attempt. The two transports word the reason differently, but both report the last attempt's
  // status and body.
  const struct {
    StandardHttpRequestor* Requestor;
    int Failures, RetryLimit;
    const char* Heard;
  } cases[] = {{ServiceApi::Instance().Get(), 2, 3, "3"},
               {ServiceApi::Instance().Get(), 9, 3, "4|500|4"},
               {ServiceApi::Instance().Get(), 9, 0, "1|500|1"},
               {&EnginePath, 9, 1, "Error: HTTP Status 500 ()|500|2"}};
  for (const auto& each : cases) {
    FailFirst(each.Failures);
    const TevoNetServiceTransportSettings settings{.RetryLimit = each.RetryLimit};
    EXPECT_THAT(Follow(each.Requestor->Post(Site.Url(), {}, settings)), ElementsAre(each.Heard));
  }
}

TEST_F(TransportTest, OwnHeadersReplaceOrSuppressGlobalOnesForOneRequest) {
  Site.On("/", {});
  const auto api = ServiceApi::Instance();
  api->SetGlobalHeader("A", "global");
  api->SetGlobalHeader("B", "global");
  // For this request "A" gets a value of its own, and "B", named without a value, is left out
  // altogether. The second request names neither and must find the global value of "A" unchanged.
  Follow(
      api->Put(Site.Url(), HttpRequestJsonDescriptor(LeaderboardEntryData{"Zoë", 7}, nullptr, {{"A", "own"}, {"B"}})));
  Follow(api->Post(Site.Url(), HttpRequestSimpleFormDescriptor({{"q", "a&b"}})));
  const auto requests = Site.Requests();
  ASSERT_THAT(requests, SizeIs(2));
  EXPECT_EQ(requests[0].Method, "PUT");
  EXPECT_EQ(requests[0].Headers.Find("Content-Type"), "application/json");
  EXPECT_EQ(requests[0].Headers.Find("A"), "own");
  EXPECT_EQ(requests[0].Headers.Find("B"), std::nullopt);
  EXPECT_EQ(requests[1].Headers.Find("A"), "global");
  // The ampersand inside the value is escaped; otherwise it would begin a second form field.
  EXPECT_EQ(requests[1].Body, "q=a%26b");
  // An empty address fails while the request is being built, so the caller gets an exception and
  // no promise.
  EXPECT_THROW(api->Get(""), HttpRequestBuildException);
}

TEST_F(TransportTest, AbortAndTimeOutEndTheAttemptAndAllRetries) {
  Site.On("/", {.Body = "late", .HoldAfter = 0});
  const auto aborted = ServiceApi::Instance()->Post(Site.Url(), {});
  // Waits for the request to reach the server, so that the abort hits a running attempt and not
  // one still waiting to be sent.
  ASSERT_TRUE(StepUntil([&] { return !Site.Requests().empty(); }));
  EXPECT_TRUE(aborted->Abort());
  // The second abort finds nothing left to end and says so.
  EXPECT_FALSE(aborted->Abort());
  // An abort is neither success nor failure: no handler hears of it.
  EXPECT_THAT(Follow(aborted), IsEmpty());
  EXPECT_TRUE(StepUntil([] { return !Network::IsBusy(); }));
  // Two more frames give a wrongly scheduled retry the chance to show up as network traffic.
  Step(2);
  EXPECT_FALSE(Network::IsBusy());

  const auto slow = EnginePath.Get(Site.Url());
  StepSeconds(9.9);
  // Still in progress just before ten seconds. Follow then goes on updating until the time-out
  // strikes.
  EnginePath.Update();
  EXPECT_TRUE(slow->IsInProgress());
  // No answer arrived, so the status is -1 and the body is empty.
  EXPECT_THAT(Follow(slow), ElementsAre("Service Request timed out.|-1|"));
  EXPECT_TRUE(StepUntil([] { return !Network::IsBusy(); }, 50));
}

TEST_F(TransportTest, LateHandlersHearWhatTheyMissedAndAThrowingOneFailsThePromise) {
  // The body is valid JSON but holds no record, so it can be read as text or bytes and fails only
  // in the last handler.
  Site.On("/", {.Headers = {{"Date", "today"}, {"Content-Type", "text/plain"}}, .Body = "null"});
  const auto promise = ServiceApi::Instance()->Get(Site.Url());
  EXPECT_THAT(Follow(ServiceApi::Instance()->Get(Site.Url())), ElementsAre("null"));
  ASSERT_TRUE(StepUntil([&] { return !promise->IsInProgress(); }));

  std::vector<std::string> heard;
  // The promise has already ended, so these handlers run while they are being attached, in the
  // order of the chain. That is why the result can be checked without another step.
  promise->Notify([&](float progress) { heard.push_back(Format("{0}", progress)); })
      .Then(Parse::All(Parse::Bytes(), Parse::Headers())
                .Into([&](const std::string& bytes, const ResponseHeaders& headers) {
                  heard.push_back(bytes + headers.ValueOr("Date") + headers.ValueOr("Content-Type"));
                }))
      .Then(Parse::Json<LeaderboardEntryData>().Into([&](const auto&) { heard.push_back("record"); }));
  // The Content-Type that the server sent is not found among the headers, so nothing follows
  // "today". "record" is missing because its parser failed before the handler was reached.
  EXPECT_THAT(heard, ElementsAre("1", "nulltoday"));
  // The failure sticks to the promise: a handler attached even later hears it instead of the text,
  // although the request itself ended with 200.
  EXPECT_THAT(Follow(promise), ElementsAre("Response handling failed for handler: JsonResponseParser|200|"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("ResponseParsingException")));
}

}  // namespace

}  // namespace Tevo::Components::TevoNetServiceTransport
