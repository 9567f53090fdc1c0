/*
 * Checks plain TCP connections against the loopback server, with HTTP requests written by hand
 * where an answer is needed. Unlike the HTTP client, a connection reports trouble by throwing a
 * SocketError, whose kind the tests compare. They also check that quitting frees a blocked thread
 * and that the machine's own addresses fit its reachability.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/LoopbackServer.h"
#include "platform/network/Network.h"
#include "platform/network/TcpConnection.h"
#include "platform/tasks/Workers.h"

namespace Platform {
namespace {

class Tcp : public Harness::EngineTest {
 protected:
  // Turns a thrown SocketError into its kind, and no exception into None. Other exceptions pass
  // through and fail the test.
  static NetworkFailure FailureOf(const std::function<void()>& work) {
    try {
      work();
      return NetworkFailure::None;
    } catch (const SocketError& error) {
      return error.Failure;
    }
  }

  Harness::LoopbackServer Server;
};

TEST_F(Tcp, CarriesBytesBothWaysUntilTheOtherSideCloses) {
  Server.On("/", {.Body = "thanks"});
  const std::string body(8 << 20, 'x');  // More than one send takes.
  TcpConnection connection("localhost", Server.Port());
  connection.Send("PUT / HTTP/1.1\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body);

  // Takes just the first byte of "HTTP/1.1"; the remainder has to stay readable for the loop
  // below.
  EXPECT_EQ(connection.Receive(1), "H");
  std::string rest;
  // An empty result means that the other side has closed, so it ends the loop.
  for (std::string more; !(more = connection.Receive(512)).empty();) rest += more;
  EXPECT_THAT(rest, testing::EndsWith("thanks"));
  EXPECT_EQ(Server.Requests().at(0).Body.size(), body.size());

  // The system would end the process for this, had it not been asked not to.
  EXPECT_EQ(FailureOf([&] { connection.Send(body + body); }), NetworkFailure::Other);
}

TEST_F(Tcp, FailuresSayWhatKindTheyAre) {
  const Harness::DeadPort dead;
  EXPECT_EQ(FailureOf([] { TcpConnection("nobody.invalid", 21); }), NetworkFailure::NameLookup);
  EXPECT_EQ(FailureOf([&] { TcpConnection("127.0.0.1", dead.Port()); }), NetworkFailure::Connect);
  // Cut down to 16 bits this would be the server's real port and the connection would succeed, so
  // the number has to be checked before it is narrowed.
  EXPECT_EQ(FailureOf([&] { TcpConnection("127.0.0.1", Server.Port() + 65536); }), NetworkFailure::Other);

  // The server waits for a request and sends nothing by itself, which leaves the receive to its
  // time-out.
  TcpConnection silent("127.0.0.1", Server.Port());
  silent.SetReceiveTimeout(TimeSpan::FromMilliseconds(30));
  EXPECT_EQ(FailureOf([&] { silent.Receive(1); }), NetworkFailure::Timeout);
  silent.Close();
  EXPECT_EQ(FailureOf([&] { silent.Send("x"); }), NetworkFailure::Other);

  Network::SetReachability(Reachability::NotReachable);
  EXPECT_EQ(FailureOf([&] { TcpConnection("127.0.0.1", Server.Port()); }), NetworkFailure::Connect);
}

TEST_F(Tcp, QuittingFreesAThreadThatWaits) {
  TcpConnection silent("127.0.0.1", Server.Port(), TimeSpan::FromSeconds(20));
  NetworkFailure failure = NetworkFailure::None;
  // With nothing sent, only the restart can end this receive before a time-out does. The result is
  // read afterwards without a lock, so the thread must be finished by then.
  RunOnOwnThread([&] { failure = FailureOf([&] { silent.Receive(1); }); });
  RestartEngine();
  EXPECT_EQ(failure, NetworkFailure::Cancelled);
}

TEST_F(Tcp, TheMachineIsReachableWhenItHasMoreThanItsLoopbackAddress) {
  RestartEngine({.IsStepped = false});
  const std::vector<std::string> addresses = Network::OwnAddresses();
  const auto isShared = [](const std::string& address) { return !address.starts_with("127."); };
  ASSERT_THAT(addresses, testing::Contains("127.0.0.1"));
  if (std::none_of(addresses.begin(), addresses.end(), isShared)) GTEST_SKIP() << "This machine has no network.";
  // Addresses that other machines can use come before the loopback address.
  EXPECT_TRUE(isShared(addresses.front()));
  EXPECT_NE(Network::CurrentReachability(), Reachability::NotReachable);
}

}  // namespace
}  // namespace Platform
