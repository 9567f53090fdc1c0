#include "Connection.h"

#include <openssl/ssl.h>
#include <sys/socket.h>

#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Backend {

using namespace Platform;

namespace {

constexpr timeval LongestSilence{.tv_sec = 30, .tv_usec = 0};
constexpr std::size_t MostHeadBytes = 64 << 10;
constexpr std::int64_t MostBodyBytes = 4 << 20;
constexpr std::string_view EndOfHead = "\r\n\r\n";

std::optional<Request> ParseHead(std::string_view head) {
  const std::vector<std::string> lines = Split(head, "\r\n");
  const std::vector<std::string> words = Split(lines.front(), ' ');
  if (words.size() != 3 || !words[2].starts_with("HTTP/1.")) return std::nullopt;
  const std::size_t mark = words[1].find('?');
  Request request{words[0], words[1].substr(0, mark), mark == head.npos ? "" : words[1].substr(mark + 1), {}, ""};
  for (std::size_t i = 1; i < lines.size(); ++i)
    if (const auto header = HttpHeader::Parse(lines[i])) request.Headers.Add(header->Name, header->Value);
  return request;
}

std::string HeadOf(const Answer& answer) {
  std::string head = Format("HTTP/1.1 {0} \r\nDate: {1}\r\n", answer.Status,
                            Clock::UtcNow().ToString("ddd, dd MMM yyyy HH:mm:ss 'GMT'"));
  if (answer.Status / 100 == 3) head += Format("Location: {0}\r\n", answer.Body);
  return head +
         Format("Content-Type: {0}; charset=utf-8\r\nContent-Length: {1}\r\n\r\n", answer.Type, answer.Body.size());
}

}  // namespace

Connection::Connection(int socket, SSL_CTX* security) : _socket(socket) {
  for (const int direction : {SO_RCVTIMEO, SO_SNDTIMEO})
    setsockopt(socket, SOL_SOCKET, direction, &LongestSilence, sizeof LongestSilence);
  if (!security) return;
  _session.reset(SSL_new(security), SSL_free);
  SSL_set_fd(_session.get(), socket);
  SSL_set_accept_state(_session.get());  // The handshake comes with the first read.
}

std::optional<Request> Connection::Receive() {
  std::string bytes;
  while (!Contains(bytes, EndOfHead))
    if (bytes.size() > MostHeadBytes || !ReceiveMore(bytes)) return std::nullopt;

  const std::size_t headSize = bytes.find(EndOfHead);
  std::optional<Request> request = ParseHead(std::string_view(bytes).substr(0, headSize));
  if (!request) return std::nullopt;
  const auto bodySize = TryParseNumber<std::int64_t>(request->Headers.Find("Content-Length").value_or("0"));
  if (!bodySize || *bodySize < 0 || *bodySize > MostBodyBytes) return std::nullopt;
  request->Body = bytes.substr(headSize + EndOfHead.size());
  while (std::ssize(request->Body) < *bodySize)
    if (!ReceiveMore(request->Body)) return std::nullopt;
  return request;
}

bool Connection::Send(const Answer& answer) {
  if (answer.Delivery == Delivery::Nothing) return false;
  const std::string head = HeadOf(answer);
  if (answer.Delivery == Delivery::Whole) return SendAll(head + answer.Body);
  SendAll(head + answer.Body.substr(0, answer.Body.size() / 2));
  return false;
}

bool Connection::ReceiveMore(std::string& bytes) {
  char buffer[16384];
  const ssize_t count =
      _session ? SSL_read(_session.get(), buffer, sizeof buffer) : recv(_socket, buffer, sizeof buffer, 0);
  if (count > 0) bytes.append(buffer, count);
  return count > 0;
}

bool Connection::SendAll(std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t sent = _session ? SSL_write(_session.get(), bytes.data(), static_cast<int>(bytes.size()))
                                  : send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (sent <= 0) return false;
    bytes.remove_prefix(sent);
  }
  return true;
}

}  // namespace Backend
