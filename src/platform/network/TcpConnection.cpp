/*
 * Makes a non-blocking IPv4 socket behave like a blocking one. Connecting, sending and receiving
 * all go through WaitFor, which polls in short slices so that a time-out or the end of the
 * application can break the wait. A socket of -1 marks a closed connection, and waiting on one
 * throws.
 */
#include "platform/network/TcpConnection.h"

#include <netdb.h>
#include <poll.h>
#include <unistd.h>

#include <chrono>
#include <system_error>
#include <utility>

#include "platform/loop/Application.h"
#include "platform/network/Network.h"
#include "platform/text/Format.h"

namespace Platform {
namespace {

/// How often a wait looks whether the application quits.
constexpr int WaitSliceMilliseconds = 20;

sockaddr_in AddressOf(const std::string& host, int port) {
  if (port < 1 || port > 65535) throw SocketError(NetworkFailure::Other, Format("There is no port {0}.", port));
  // Asking for AF_INET alone is what makes the cast to sockaddr_in below correct.
  const addrinfo wanted{.ai_family = AF_INET, .ai_socktype = SOCK_STREAM};
  addrinfo* found = nullptr;
  if (getaddrinfo(host.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0)
    throw SocketError(NetworkFailure::NameLookup, Format("The host '{0}' is not known.", host));
  // Copied out, because freeing the list frees the address too.
  const sockaddr_in address = *reinterpret_cast<const sockaddr_in*>(found->ai_addr);
  freeaddrinfo(found);
  return address;
}

// The code is a parameter so that errno is read at the call, before formatting the message can
// change it.
[[noreturn]] void Throw(NetworkFailure failure, std::string_view what, int code) {
  throw SocketError(failure, Format("{0} failed: {1}.", what, std::system_category().message(code)));
}

// A socket may have nothing to give although poll reported it ready, and a signal may interrupt a
// call. Neither means that the connection is broken.
bool IsWorthAnotherTry(int code) { return code == EAGAIN || code == EINTR; }

}  // namespace

TcpConnection::TcpConnection(const std::string& host, int port, TimeSpan timeout) : TcpConnection(timeout) {
  if (Network::IsCutOff()) Throw(NetworkFailure::Connect, "Connecting", ENETUNREACH);
  const sockaddr_in address = AddressOf(host, port);
  _socket = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  if (_socket < 0) Throw(NetworkFailure::Other, "Making a socket", errno);

  // A non-blocking connect usually reports EINPROGRESS and goes on in the background. errno counts
  // only after a failure, as success does not reset it.
  int code = connect(_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 ? 0 : errno;
  if (code == EINPROGRESS) {
    // The socket becomes writable when the attempt ends, well or badly; SO_ERROR then tells which,
    // with 0 for success.
    WaitFor(POLLOUT, timeout);
    socklen_t size = sizeof code;
    getsockopt(_socket, SOL_SOCKET, SO_ERROR, &code, &size);
  }
  if (code != 0) Throw(NetworkFailure::Connect, "Connecting", code);
}

// The source is left with -1, so its destructor does not close the socket that now belongs here.
TcpConnection::TcpConnection(TcpConnection&& other) noexcept
    : _socket(std::exchange(other._socket, -1)),
      _sendTimeout(other._sendTimeout),
      _receiveTimeout(other._receiveTimeout) {}

void TcpConnection::Send(std::string_view bytes) {
  while (!bytes.empty()) {
    // Each round waits anew, as send may take only part of the bytes. The time-out thus limits one
    // wait, not the whole Send.
    WaitFor(POLLOUT, _sendTimeout);
    // Without MSG_NOSIGNAL, sending to a side that has closed would raise SIGPIPE, which by
    // default ends the process.
    const ssize_t sent = send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent >= 0)
      bytes.remove_prefix(sent);
    else if (!IsWorthAnotherTry(errno))
      Throw(NetworkFailure::Other, "Sending", errno);
  }
}

std::string TcpConnection::Receive(std::size_t mostBytes) {
  std::string bytes(mostBytes, '\0');
  while (true) {
    WaitFor(POLLIN, _receiveTimeout);
    const ssize_t received = recv(_socket, bytes.data(), bytes.size(), 0);
    // Ask for at least one byte: with mostBytes 0 the result is empty too, and looks like the
    // other side's closing.
    if (received >= 0) return bytes.substr(0, received);
    if (!IsWorthAnotherTry(errno)) Throw(NetworkFailure::Other, "Receiving", errno);
  }
}

void TcpConnection::Close() {
  if (IsOpen()) close(std::exchange(_socket, -1));
}

void TcpConnection::WaitFor(short events, TimeSpan timeout) const {
  if (!IsOpen()) throw SocketError(NetworkFailure::Other, "The connection is closed.");
  const auto start = std::chrono::steady_clock::now();
  pollfd watched{_socket, events, 0};
  // Both an expired slice (0) and an interrupted poll (-1) lead to the checks. With 20 ms slices,
  // a time-out of 50 ms is noticed after about 60. An error on the socket also ends the wait, and
  // the next call on the socket reports it.
  while (poll(&watched, 1, WaitSliceMilliseconds) <= 0) {
    if (Application::IsQuitting()) throw SocketError(NetworkFailure::Cancelled, "The application quits.");
    const std::chrono::duration<double> waited = std::chrono::steady_clock::now() - start;
    if (timeout > TimeSpan() && waited.count() >= timeout.TotalSeconds())
      throw SocketError(NetworkFailure::Timeout, "The other side did not answer in time.");
  }
}

}  // namespace Platform
