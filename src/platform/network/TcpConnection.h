#pragma once

#include <string>
#include <string_view>

#include "platform/network/NetworkFailure.h"
#include "platform/text/TimeSpan.h"

namespace Platform {

/// A stream to another machine, over IPv4. Every operation blocks, so it belongs on a worker. Failures are
/// SocketErrors; a wait also ends with one when the application quits.
class TcpConnection {
 public:
  /// Connects to the first address of the host. The time-out holds for this, and for each later wait.
  TcpConnection(const std::string& host, int port, TimeSpan timeout = TimeSpan::FromSeconds(100));
  TcpConnection(TcpConnection&& other) noexcept;
  ~TcpConnection() { Close(); }

  /// Zero or less is no limit.
  void SetReceiveTimeout(TimeSpan timeout) { _receiveTimeout = timeout; }

  void Send(std::string_view bytes);
  /// Waits for at least one byte; empty when the other side has closed.
  std::string Receive(std::size_t mostBytes);

  bool IsOpen() const { return _socket >= 0; }
  void Close();

 private:
  /// Makes the object whole before connecting, so that a failure closes the socket.
  explicit TcpConnection(TimeSpan timeout) : _sendTimeout(timeout), _receiveTimeout(timeout) {}
  void WaitFor(short events, TimeSpan timeout) const;

  int _socket = -1;
  TimeSpan _sendTimeout;
  TimeSpan _receiveTimeout;
};

}  // namespace Platform
