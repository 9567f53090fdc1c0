#pragma once

#include <string>
#include <string_view>

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/network/TcpConnection.h"

namespace Tevo::Components::Logging::Ftp {

struct FtpReply {
  int Code = 0;
  /// Of its last line, without the code.
  std::string Text;
};

/// The server has refused something, or cannot be understood.
struct FtpException : Error {
  explicit FtpException(const std::string& message, int resultCode = -1) : Error(message), ResultCode(resultCode) {}
  static FtpException FromResult(const FtpReply& reply) { return FtpException(reply.Text, reply.Code); }

  int ResultCode;
};

/// The lines between a client and a server of RFC 959. After a failure of the socket or a reply that cannot be read it
/// is closed, as nobody knows which reply would come next.
class FtpControlConnection {
 public:
  FtpControlConnection(const std::string& server, int port, TimeSpan timeout, bool isVerbose);

  bool IsOpen() const { return _socket.IsOpen(); }
  /// Throws ArgumentError, and sends nothing, for a line that would be more than one.
  FtpReply Send(const std::string& command);
  /// A reply of several lines is read to its end.
  FtpReply ReadReply();
  /// Asks for passive mode, and connects to where the server says.
  TcpConnection OpenDataConnection();

 private:
  std::string ReadLine();

  TcpConnection _socket;
  TimeSpan _timeout;
  bool _isVerbose;
  /// What has arrived beyond the last line that was read.
  std::string _received;
};

}  // namespace Tevo::Components::Logging::Ftp
