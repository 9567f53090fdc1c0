/*
 * Checks the HTTP client against a real server on the loopback address. A test tells the server
 * how to answer a path, sends a request through the shared client, then looks at the response and
 * at what the server recorded. Whatever goes wrong on the way comes back as a value in the
 * response, while a status such as 404 is an ordinary answer. Other tests cover waiting:
 * time-outs, aborting, progress, threads, and an engine that quits while requests are under way. A
 * path without a prepared answer gets 404 but is still recorded, which several tests use.
 */
#include <gmock/gmock.h>

#include <thread>

#include "harness/EngineTest.h"
#include "harness/LoopbackServer.h"
#include "platform/base/ScopeExit.h"
#include "platform/device/Environment.h"
#include "platform/loop/Application.h"
#include "platform/network/HttpClient.h"
#include "platform/network/Network.h"
#include "platform/network/TextureDownload.h"
#include "platform/rendering/Texture.h"
#include "platform/tasks/Workers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

using Harness::Answer;
using Harness::ServedRequest;
using testing::ElementsAre;
using testing::IsEmpty;

// In milliseconds, and longer than the 20 seconds the fixture's client waits, so an answer delayed
// this long does not arrive in time.
constexpr int Forever = 60'000;

// Fetch blocks the calling thread until the response is there. The server is declared before the
// client and so outlives it when the fixture is torn down.
class Http : public Harness::EngineTest {
 protected:
  HttpRequest Get(std::string_view path) const { return HttpRequest::Get(Server.Url(path)); }
  HttpResponse Fetch(HttpRequest request) const { return Client.Send(std::move(request)).WaitForResponse(); }
  // Needs at least one recorded request, since back() on an empty list is undefined.
  ServedRequest LastServed() const { return Server.Requests().back(); }

  Harness::LoopbackServer Server;
  HttpClient Client{TimeSpan::FromSeconds(20)};
};

TEST_F(Http, EveryStatusComesWithReasonHeadersAndBody) {
  // The length is given because the text holds a zero byte, at which a plain literal would end.
  const std::string body("a\0\xFF", 3);
  for (const int status : {200, 201, 300, 401, 503}) {
    Server.On("/", {status, "Just so", {{"X-Tag", " one"}, {"x-tag", "two"}, {"Content-Type", "a/b"}}, body});
    const HttpResponse response = Fetch(Get("/"));
    EXPECT_FALSE(response.HasFailed()) << response.FailureText;
    // Status 300 and above is no success, yet HasFailed stays false because an answer did arrive.
    EXPECT_EQ(response.IsSuccess(), status < 300);
    EXPECT_EQ(response.Status, status);
    EXPECT_EQ(response.Reason, "Just so");
    EXPECT_EQ(response.Bytes, body);
    EXPECT_EQ(response.Headers.Find("content-type"), "a/b");
    // Repeated headers stay apart, in order and with their own spelling, and the blank before
    // "one" is trimmed. The connection header is the server's own.
    EXPECT_THAT(response.Headers.WithoutContentHeaders(),
                ElementsAre(HttpHeader{"X-Tag", "one"}, HttpHeader{"x-tag", "two"}, HttpHeader{"Connection", "close"}));
  }
}

TEST_F(Http, BodiesArriveAsGivenAndNoBodyHasNoType) {
  const std::string url = Server.Url("/in?a=1");
  const std::string large(3 << 20, '\0');
  // Fields left out of a row mean no content type and an empty body. In the form, a space becomes
  // %20 and not a plus, a real plus becomes %2B, and é becomes its two UTF-8 bytes, %C3%A9.
  const struct {
    HttpRequest Request;
    std::string Method;
    std::optional<std::string> Type;
    std::string Body;
  } rows[] = {
      {HttpRequest::Get(url), "GET"},
      {HttpRequest::Post(url), "POST"},
      {HttpRequest::Put(url), "PUT"},
      {HttpRequest::Post(url, HttpBody::Json("{}")), "POST", "application/json", "{}"},
      {HttpRequest::Put(url, HttpBody{"a/b", large}), "PUT", "a/b", large},
      {HttpRequest::Post(url, HttpBody::Form({{"z z", "a&b=é"}, {"a", "+~"}})), "POST",
       "application/x-www-form-urlencoded", "z%20z=a%26b%3D%C3%A9&a=%2B~"},
  };
  for (const auto& row : rows) {
    const HttpCall call = Client.Send(row.Request);
    EXPECT_EQ(call.WaitForResponse().Status, 404);
    const ServedRequest served = LastServed();
    EXPECT_EQ(served.Method, row.Method);
    EXPECT_EQ(served.Query, "a=1");
    EXPECT_EQ(served.Headers.Find("Content-Type"), row.Type);
    // Comparing inside EXPECT_TRUE keeps a failure from printing three megabytes; the first 80
    // bytes are enough to recognise the body.
    EXPECT_TRUE(served.Body == row.Body) << served.Body.substr(0, 80);
    EXPECT_EQ(call.UploadedBytes(), std::ssize(row.Body));
  }
}

TEST_F(Http, DefaultHeadersAreReplacedByNameAndYieldToTheRequestsOwn) {
  Client.ReplaceDefaultHeader("X-Version", "1");
  Client.ReplaceDefaultHeader("x-version", "2");
  Client.ReplaceDefaultHeader("X-Mood", "calm");
  HttpRequest request = Get("/");
  request.Headers = {{"x-mood", "bold"}, {"X-Empty", ""}};
  Fetch(request);
  // The list is exact, so the client adds nothing of its own besides Host. The second version
  // replaced the first despite its other spelling, the request's mood won over the default, and
  // the empty header was sent too.
  EXPECT_THAT(LastServed().Headers, ElementsAre(testing::Field(&HttpHeader::Name, "Host"), HttpHeader{"x-version", "2"},
                                                HttpHeader{"x-mood", "bold"}, HttpHeader{"X-Empty", ""}));
}

TEST(HttpText, IsReadInTheNamedCharacterSetElseAsUtf8) {
  // Without a named character set, or with an unknown one, bytes are read as UTF-8: a leading byte
  // order mark is dropped, and a lone E9 becomes the replacement character. The UTF-16 row gives
  // its length because it contains a zero byte.
  const std::tuple<std::string, std::string, std::string> rows[] = {
      {"text/plain", "caf\xC3\xA9", "café"},
      {"text/plain", "\xEF\xBB\xBF{}", "{}"},
      {"text/plain", "caf\xE9", "caf\uFFFD"},
      {"text/plain; Charset=\"ISO-8859-1\"", "caf\xE9", "café"},
      {"text/plain;charset=utf-16", std::string("\xFF\xFE\xE9\0", 4), "é"},
      {"text/plain; charset=../nonsense", "caf\xC3\xA9", "café"},
  };
  for (const auto& [type, bytes, text] : rows)
    EXPECT_EQ((HttpResponse{.Headers = {{"Content-Type", type}}, .Bytes = bytes}.Text()), text) << type;
}

TEST_F(Http, FailuresAreValues) {
  const Harness::DeadPort dead;
  // The connection ends after 4 of the 10 bytes promised. The status had already arrived, so it is
  // kept while the partial body is not handed out.
  Server.On("/cut", {.Body = "0123456789", .CutAfter = 4});
  Server.On("/mute", {.HangsUp = true});
  // One byte more than the limit of 1000 used in the loop below.
  Server.On("/large", {.Body = std::string(1001, 'x')});
  Server.On(
      "/heady",
      {.Headers = {{"A", std::string(90'000, 'x')}, {"B", std::string(90'000, 'x')}, {"C", std::string(90'000, 'x')}}});
  // A redirect must not lead from the network to local files. The status is then 0 and not that of
  // the redirect.
  Server.On("/file", Answer::RedirectTo("file:///etc/hostname"));
  Server.On("/away", Answer::RedirectTo(dead.Url()));
  const std::tuple<std::string, NetworkFailure, int> rows[] = {
      {"http://nobody.invalid/", NetworkFailure::NameLookup, 0},
      {dead.Url(), NetworkFailure::Connect, 0},
      {Server.Url("/away"), NetworkFailure::Connect, 0},
      {Replace(Server.Url(), "http", "https"), NetworkFailure::Tls, 0},
      {"", NetworkFailure::Other, 0},
      {"/profile", NetworkFailure::Other, 0},
      {Replace(Server.Url(), "http://", ""), NetworkFailure::Other, 0},
      {Server.Url("/a b\r\nX: y"), NetworkFailure::Other, 0},
      {"file:///etc/hostname", NetworkFailure::Other, 0},
      {Server.Url("/file"), NetworkFailure::Other, 0},
      {Server.Url("/mute"), NetworkFailure::Other, 0},
      {Server.Url("/cut"), NetworkFailure::Other, 200},
      {Server.Url("/large"), NetworkFailure::Other, 200},
      {Server.Url("/heady"), NetworkFailure::Other, 200},
  };
  for (const auto& [url, failure, status] : rows) {
    SCOPED_TRACE(url);
    // The request's own time-out is long, so that no row ends as a time-out when the machine is
    // slow.
    const HttpResponse response = Fetch({.Url = url, .Timeout = TimeSpan::FromSeconds(60), .MostResponseBytes = 1000});
    EXPECT_EQ(response.Failure, failure) << response.FailureText;
    EXPECT_EQ(response.Status, status);
    EXPECT_FALSE(response.IsSuccess());
    EXPECT_NE(response.FailureText, "");
    EXPECT_EQ(response.Bytes, "");
  }
  // The limit itself is still allowed: 1001 bytes pass with a limit of 1001.
  EXPECT_TRUE(Fetch({.Url = Server.Url("/large"), .MostResponseBytes = 1001}).IsSuccess());
}

TEST_F(Http, AHeaderCannotSmuggleInAnother) {
  // A line break in a value or in a name would start a header of its own. Both requests fail
  // before anything reaches the server, as the empty list shows.
  for (const HttpHeader& header : {HttpHeader{"X-Name", "Al\r\nX-Admin: yes"}, HttpHeader{"X-Admin: yes\nX", "1"}})
    EXPECT_EQ(Fetch({.Url = Server.Url(), .Headers = {header}}).Failure, NetworkFailure::Other);
  EXPECT_THAT(Server.Requests(), IsEmpty());
}

TEST_F(Http, TheRequestsTimeOutHoldsOverTheClients) {
  EXPECT_EQ(HttpClient().Timeout(), TimeSpan::FromSeconds(100));
  // The answer begins in time and stalls after two bytes, so the time-out has to cover the body
  // and not only the wait for its start.
  Server.On("/stalls", {.Body = "0123", .HoldAfter = 2});
  Server.On("/slow", {.DelayMilliseconds = 150});
  Client.SetTimeout(TimeSpan::FromMilliseconds(50));
  EXPECT_EQ(Fetch(Get("/stalls")).Failure, NetworkFailure::Timeout);
  // The answer takes 150 milliseconds, too long for the client's 50 but well within the request's
  // own 20 seconds.
  EXPECT_TRUE(Fetch({.Url = Server.Url("/slow"), .Timeout = TimeSpan::FromSeconds(20)}).IsSuccess());
}

TEST_F(Http, AbortingOneRequestLeavesTheOthers) {
  Server.On("/", {.Body = "01", .HoldAfter = 1});
  const HttpCall aborted = Client.Send(Get("/")), kept = Client.Send(Get("/"));
  // Both requests must have reached the server first, or the abort might hit one that had not yet
  // been sent.
  ASSERT_TRUE(StepUntil([&] { return Server.Requests().size() == 2; }, 1'000'000));
  aborted.Abort();
  EXPECT_EQ(aborted.WaitForResponse().Failure, NetworkFailure::Cancelled);
  // Lets the held answers go on; until then the kept request cannot end.
  Server.Release();
  EXPECT_EQ(kept.WaitForResponse().Bytes, "01");
}

TEST_F(Http, SteppedFramesWaitForAStalledRequestOnlyOnce) {
  Server.On("/", {.Body = "01", .HoldAfter = 1});
  const HttpCall call = Client.Send(Get("/"));
  const auto start = std::chrono::steady_clock::now();
  // If every call waited its full tenth of a second, the loop would take ten seconds. Staying
  // below five shows that a request which has already stalled is not waited for again.
  for (int frame = 0; frame < 100; ++frame) Network::WaitForAnswers(.1);
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
  EXPECT_FALSE(call.IsDone());
  Server.Release();
  Network::WaitForAnswers(60);
  EXPECT_TRUE(call.IsDone());
}

TEST_F(Http, APolledRequestShowsItsProgress) {
  Server.On("/", {.Body = std::string(1000, 'x'), .HoldAfter = 250});
  const HttpCall call = Client.Send(Get("/"));
  ASSERT_TRUE(StepUntil([&] { return call.DownloadedBytes() == 250; }, 1'000'000));
  // 250 of the 1000 announced bytes have arrived.
  EXPECT_EQ(call.DownloadProgress(), 0.25f);
  // Asking for the response too early is an error of the caller, so it throws and does not wait.
  EXPECT_THROW(call.Response(), InvalidOperationError);
  Server.Release();
  ASSERT_TRUE(StepUntil([&] { return call.IsDone(); }));
  EXPECT_EQ(call.DownloadProgress(), 1);
  EXPECT_EQ(call.DownloadedBytes(), 1000);
}

TEST_F(Http, RedirectsAreFollowedUpToTheLimit) {
  // Status 307 keeps the method and the body, which is why the last stop must still receive "[1]".
  Server.On("/first", Answer::RedirectTo("/second", 307));
  Server.On("/second", Answer::RedirectTo("/last", 307));
  Server.On("/last", {.Body = "here"});
  HttpRequest request = HttpRequest::Put(Server.Url("/first"), HttpBody::Json("[1]"));
  request.RedirectLimit = 2;
  const HttpResponse response = Fetch(request);
  EXPECT_EQ(response.Bytes, "here");
  EXPECT_EQ(response.Headers.Find("Location"), std::nullopt);
  EXPECT_EQ(LastServed().Body, "[1]");
  // The way has two hops, so a limit of one is a failure and does not hand out the redirect
  // itself.
  request.RedirectLimit = 1;
  EXPECT_EQ(Fetch(request).Failure, NetworkFailure::Other);
}

TEST_F(Http, AuthorizationStaysWithItsHost) {
  Harness::LoopbackServer stranger;
  Server.On("/near", Answer::RedirectTo("/here"));
  Server.On("/other-port", Answer::RedirectTo(stranger.Url()));
  // This leads back to the same server under another name. A different name alone, like a
  // different port alone, is enough to withhold the header.
  Server.On("/other-name", Answer::RedirectTo(Replace(Server.Url("/there"), "127.0.0.1", "localhost")));
  Client.ReplaceDefaultHeader("authorization", "Bearer secret");

  Fetch(Get("/near"));
  EXPECT_EQ(LastServed().Headers.Find("Authorization"), "Bearer secret");
  Fetch(Get("/other-port"));
  EXPECT_EQ(stranger.Requests().at(0).Headers.Find("Authorization"), std::nullopt);
  Fetch(Get("/other-name"));
  EXPECT_EQ(LastServed().Path, "/there");
  EXPECT_EQ(LastServed().Headers.Find("Authorization"), std::nullopt);
}

TEST_F(Http, TheEnvironmentsProxyIsIgnored) {
  const Harness::DeadPort dead;
  const auto proxy = Environment::Get("http_proxy"), exceptions = Environment::Get("no_proxy");
  // Restores both variables however the test ends, since they belong to the whole process.
  const ScopeExit restore([&] {
    Environment::Set("http_proxy", proxy);
    Environment::Set("no_proxy", exceptions);
  });
  Environment::Set("http_proxy", dead.Url());
  // Names a different host, so that an exception for the loopback address cannot hide the use of a
  // proxy. Through the dead proxy the request could not get its 404.
  Environment::Set("no_proxy", "nobody.invalid");
  EXPECT_EQ(Fetch(Get("/")).Status, 404);
}

TEST_F(Http, ANetworkThatWasCutOffCarriesNothing) {
  EXPECT_EQ(Network::CurrentReachability(), Reachability::ViaLocalNetwork);
  Network::SetReachability(Reachability::NotReachable);
  EXPECT_EQ(Network::CurrentReachability(), Reachability::NotReachable);
  EXPECT_EQ(Fetch(Get("/")).Failure, NetworkFailure::Connect);
  Network::SetReachability(Reachability::ViaCarrier);
  EXPECT_EQ(Fetch(Get("/")).Status, 404);
  // Only the request sent after the network came back was recorded; the one before it did not get
  // out.
  EXPECT_EQ(Server.Requests().size(), 1u);
}

TEST_F(Http, ManyThreadsShareOneClient) {
  Server.OnEach("/echo", [](const ServedRequest& request) { return Answer{.Body = request.Body}; });
  // The threads join when this vector goes, at the end of the test body and so before the server
  // and the client they use.
  std::vector<std::jthread> threads;
  for (int thread = 0; thread < 6; ++thread)
    threads.emplace_back([this, thread] {
      for (int i = 0; i < 8; ++i) {
        // Each text is unique, such as 305 for thread 3 and round 5, so an answer handed to the
        // wrong thread would be noticed. The default header changes meanwhile to disturb the sends
        // of the others.
        const std::string text = std::to_string(thread * 100 + i);
        Client.ReplaceDefaultHeader("X-Last", text);
        EXPECT_EQ(Fetch(HttpRequest::Post(Server.Url("/echo"), HttpBody::Json(text))).Bytes, text);
      }
    });
}

// The request is taken by value because the task outlives the call that starts it. The client and
// the status are pointers and must stay alive until the task ends.
Task<> Upload(const HttpClient* client, HttpRequest request, int* status) {
  // Puts the sending off by a frame. No frame is stepped before the restart, so the upload begins
  // only while the engine is already closing.
  co_await NextFrame();
  const HttpCall call = client->Send(request);
  const HttpResponse response = co_await call;
  *status = response.Status;
}

TEST_F(Http, QuittingLetsAVitalUploadEnd) {
  Server.On("/", {.DelayMilliseconds = 50});
  int status = 0;
  Application::Current().MarkAsVital(Start(Upload(&Client, HttpRequest::Post(Server.Url()), &status)));
  RestartEngine();
  EXPECT_EQ(status, 200);
}

TEST_F(Http, QuittingFreesAThreadThatWaits) {
  Server.On("/", {.DelayMilliseconds = Forever});
  std::vector<NetworkFailure> failures;
  RunOnOwnThread([&] {
    // The first fetch is waiting when the engine quits. The second begins after that and has to be
    // cancelled as well, or the thread would be stuck again.
    for (int i = 0; i < 2; ++i) failures.push_back(Fetch(Get("/")).Failure);
  });
  ASSERT_TRUE(StepUntil([&] { return !Server.Requests().empty(); }, 1'000'000));
  RestartEngine();
  // The list is read without a lock, so the restart must have ended the thread by now.
  EXPECT_THAT(failures, ElementsAre(NetworkFailure::Cancelled, NetworkFailure::Cancelled));
}

TEST_F(Http, APictureBecomesATextureWithinItsLimits) {
  Pixels pixels(8, 4);
  // A single marked corner makes a flipped or mirrored picture differ from the original.
  pixels.Set(7, 0, {1, 2, 3, 255});
  Server.On("/icon", {.Body = pixels.EncodePng()});
  Server.On("/gone", {.Status = 404, .Body = pixels.EncodePng()});
  Server.On("/page", {.Body = "<html>"});

  const TextureDownload icon = Await(DownloadTexture(Server.Url("/icon")));
  ASSERT_TRUE(icon.Picture);
  EXPECT_EQ(icon.Picture->Data().Bytes, pixels.Bytes);

  // A valid picture with status 404, a page that is no picture, a file above 20 bytes and a side
  // of 8 above the limit of 7 are refused alike: no picture, and a response that counts as failed
  // even where the server said 200.
  const std::pair<std::string, PictureLimits> refused[] = {
      {"/gone", {}}, {"/page", {}}, {"/icon", {.MostBytes = 20}}, {"/icon", {.LongestSide = 7}}};
  for (const auto& [path, limits] : refused) {
    const TextureDownload download = Await(DownloadTexture(Server.Url(path), limits));
    EXPECT_FALSE(download.Picture) << path;
    EXPECT_FALSE(download.Response.IsSuccess()) << path;
  }
}

}  // namespace
}  // namespace Platform
