#include "logging/ftp/FtpControlConnection.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Logging::Ftp {

namespace {

constexpr std::size_t MostLineBytes = 8192;
constexpr int MostReplyLines = 1000;

TcpConnection Connect(const std::string& host, int port, TimeSpan timeout, const char* failure) try {
  return TcpConnection(host, port, timeout);
} catch (const Error& error) {
  Console::WriteException(error);
  throw FtpException(failure);
}

}  // namespace

FtpControlConnection::FtpControlConnection(const std::string& server, int port, TimeSpan timeout, bool isVerbose)
    : _socket(Connect(server, port, timeout, "Couldn't connect to remote server")),
      _timeout(timeout),
      _isVerbose(isVerbose) {}

FtpReply FtpControlConnection::Send(const std::string& command) {
  if (command.find_first_of(std::string_view("\r\n\0", 3)) != std::string::npos)
    throw ArgumentError("An FTP command must be one line.");
  if (_isVerbose) Console::WriteInfo("[FtpClient] {0}", command.starts_with("PASS ") ? "PASS ********" : command);
  try {
    _socket.Send(command + "\r\n");
  } catch (const Error&) {
    _socket.Close();
    throw;
  }
  return ReadReply();
}

FtpReply FtpControlConnection::ReadReply() try {
  std::string line = ReadLine();
  const std::string code = line.substr(0, 3);
  const std::optional<int> number = code.size() == 3 ? TryParseNumber<int>(code) : std::nullopt;
  if (!number) throw FtpException("Malformed reply: " + line);
  // "220-" opens a reply of several lines, which may say anything, and "220 " closes it.
  for (int count = 1; line != code && !line.starts_with(code + ' '); ++count) {
    if (count == MostReplyLines) throw FtpException("The reply has no end.");
    line = ReadLine();
  }
  return {*number, line.size() > 4 ? line.substr(4) : ""};
} catch (const Error&) {
  _socket.Close();
  throw;
}

std::string FtpControlConnection::ReadLine() {
  while (!Contains(_received, "\n")) {
    if (_received.size() > MostLineBytes) throw FtpException("The reply has no end.");
    const std::string more = _socket.Receive(512);
    if (more.empty()) throw FtpException("The server has closed the connection.");
    _received += more;
  }
  const std::size_t end = _received.find('\n');
  const std::string line(TrimEnd(std::string_view(_received).substr(0, end), "\r"));
  _received.erase(0, end + 1);
  if (_isVerbose) Console::WriteInfo("[FtpClient] {0}", line);
  return line;
}

TcpConnection FtpControlConnection::OpenDataConnection() {
  const FtpReply reply = Send("PASV");
  if (reply.Code != 227) throw FtpException(reply.Text);
  // "(127,0,0,1,19,137)": the four bytes of the address, then the two of the port.
  const std::size_t start = reply.Text.find('('), end = reply.Text.find(')', start);
  const std::string list = end == std::string::npos ? "?" : reply.Text.substr(start + 1, end - start - 1);
  if (list.find_first_not_of("0123456789,") != std::string::npos)
    throw FtpException("Malformed PASV result: " + reply.Text);
  std::vector<int> bytes;
  for (const std::string& digits : Split(list, ',')) bytes.push_back(TryParseNumber<int>(digits).value_or(256));
  if (bytes.size() != 6 || std::ranges::max(bytes) > 255)
    throw FtpException("Malformed PASV result (not supported?): " + reply.Text);
  const std::string host = Format("{0}.{1}.{2}.{3}", bytes[0], bytes[1], bytes[2], bytes[3]);
  return Connect(host, bytes[4] * 256 + bytes[5], _timeout, "Can't connect to remote server");
}

}  // namespace Tevo::Components::Logging::Ftp
