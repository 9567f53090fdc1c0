/*
 * Checks when a wrapper with the RetryIfAuthFailed strategy refreshes the token and repeats
 * itself, judged by the calls that reach the test server.
 */
#include "account/AccountTest.h"
#include "account/requests/FailureStrategies.h"
#include "net/transport/ResponseParsers.h"

namespace Tevo::Vaskor {
namespace {

struct RequestWrappersTest : AccountTest {
  RequestWrappersTest() { SwitchOnAndSignIn(); }

  /// The status with which it ends.
  int SayHello() {
    // The header is built from the token held at this moment. After ExpireIdTokens that token is
    // refused, so a 200 needs a refresh and a repeat.
    const auto request = std::make_shared<PostRequestWrapper>(
        Server.Url() + "/profile/hello",
        Transport::EmptyHttpRequestDescriptor({{"Authorization", "Bearer " + Client().AuthToken()}}));
    request->SetFailureStrategy(RequestFailureHelper::RetryIfAuthFailed);
    return AnswerOf<int>([&](auto done) {
      request->Post(Transport::Parse::String().Into([done](const std::string&) { done(200); }),
                    [done](const Transport::ServiceFailure& failure) { done(static_cast<int>(failure.Status)); });
    });
  }
  auto Refreshes(int count) { return testing::Contains("POST auth/refresh").Times(count); }
};

TEST_F(RequestWrappersTest, OnlyA401CostsARefreshAndOneRepeatWithTheNewToken) {
  Server.ExpireIdTokens();
  EXPECT_EQ(SayHello(), 200);
  EXPECT_THAT(Server.TakeCalls(), Refreshes(1));

  for (const auto& [status, refreshes] : {std::pair(401, 1), {500, 0}}) {
    // The fault stays for every repeat and must be cleared before the next round.
    Server.AddFault({.Kind = Fault::Refuse, .Path = "hello", .Times = Fault::Always, .Status = status});
    EXPECT_EQ(SayHello(), status);
    // Status 500 leaves 4 + 5 * 0 = 4 calls. Status 401 leaves 9: one refresh and twice those 4.
    EXPECT_THAT(Server.TakeCalls(), testing::AllOf(Refreshes(refreshes), SizeIs(4 + 5 * refreshes)));
    Server.ClearFaults();
  }
  EXPECT_EQ(GetRequestWrapper("A", {}).ToString(), "GetRequestWrapper: A.");
}

}  // namespace

}  // namespace Tevo::Vaskor
