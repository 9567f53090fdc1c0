/*
 * Answers HTTP requests over real loopback sockets. An acceptor thread gives each connection a
 * thread of its own, which reads one request, records it, asks the responder for its path and
 * sends the answer, possibly late, cut or in two parts. One mutex guards the responders, the
 * recorded requests and the two flags, and one condition variable wakes the threads that hold an
 * answer. Destruction ends the acceptor before it touches the connections, because the acceptor
 * alone changes their list.
 */
#include "harness/LoopbackServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "platform/base/Errors.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Harness {
using namespace Platform;

namespace {

/// Returns the socket.
int BindFreePort(int& port) {
  const int bound = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  // The port stays 0 here, which lets the system choose a free one; getsockname then tells which.
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof address;
  auto* general = reinterpret_cast<sockaddr*>(&address);
  if (bind(bound, general, size) != 0 || getsockname(bound, general, &size) != 0)
    throw IoError("There is no free port on 127.0.0.1.");
  port = ntohs(address.sin_port);
  return bound;
}

// False when the client has closed its side or the socket failed; the callers then give up the
// request.
bool ReceiveMore(int socket, std::string& bytes) {
  char buffer[16384];
  const ssize_t count = recv(socket, buffer, sizeof buffer, 0);
  if (count > 0) bytes.append(buffer, count);
  return count > 0;
}

// A single send may take only part of the bytes, so the rest is sent again until none is left or
// an error comes. MSG_NOSIGNAL turns a client that has gone into such an error, where a signal
// would end the test's process.
void SendAll(int socket, std::string_view bytes) {
  for (ssize_t sent = 0; sent >= 0 && !bytes.empty();)
    if (sent = send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL); sent > 0) bytes.remove_prefix(sent);
}

std::optional<ServedRequest> ParseHead(std::string_view head) {
  const std::vector<std::string> lines = Split(head, "\r\n");
  const std::vector<std::string> words = Split(lines.front(), ' ');
  if (words.size() != 3) return std::nullopt;
  // "GET /a?b=1 HTTP/1.1" gives the path "/a" and the query "b=1"; without a "?" the whole target
  // is the path.
  const std::size_t mark = words[1].find('?');
  ServedRequest request{words[0], words[1].substr(0, mark), mark == head.npos ? "" : words[1].substr(mark + 1)};
  for (std::size_t i = 1; i < lines.size(); ++i)
    if (const auto header = HttpHeader::Parse(lines[i])) request.Headers.Add(header->Name, header->Value);
  return request;
}

/// Nothing when the client goes first, or speaks no HTTP.
std::optional<ServedRequest> ReceiveRequest(int socket) {
  constexpr std::string_view EndOfHead = "\r\n\r\n";
  std::string bytes;
  // A TLS client, for one, begins with the byte 22, which is no letter. Without that check the
  // thread would go on waiting for an end of head that never comes.
  while (!Contains(bytes, EndOfHead))
    if (!ReceiveMore(socket, bytes) || !IsAsciiLetter(bytes.front())) return std::nullopt;

  const std::size_t headSize = bytes.find(EndOfHead);
  std::optional<ServedRequest> request = ParseHead(bytes.substr(0, headSize));
  if (!request) return std::nullopt;
  // The last read may have brought part of the body along. With a Content-Length of 10 and 4 bytes
  // here, the loop below waits for 6 more.
  request->Body = bytes.substr(headSize + EndOfHead.size());
  const auto bodySize = TryParseNumber<std::int64_t>(request->Headers.Find("Content-Length").value_or("0"));
  while (std::ssize(request->Body) < bodySize.value_or(0))
    if (!ReceiveMore(socket, request->Body)) return std::nullopt;
  return request;
}

std::string HeadOf(const Answer& answer) {
  std::string head = Format("HTTP/1.1 {0} {1}\r\n", answer.Status, answer.Reason);
  for (const auto& [name, value] : answer.Headers) head += name + ": " + value + "\r\n";
  // The length is that of the full body even when CutAfter sends less, so the client can tell that
  // something is missing.
  return head + Format("Content-Length: {0}\r\nConnection: close\r\n\r\n", answer.Body.size());
}

}  // namespace

LoopbackServer::LoopbackServer() {
  _listener = BindFreePort(_port);
  listen(_listener, SOMAXCONN);
  // Started last, when the socket listens and all members exist.
  _acceptor = std::thread([this] { Accept(); });
}

LoopbackServer::~LoopbackServer() {
  {
    // Set under the lock, so that a thread between testing its condition and falling asleep can't
    // miss the notification.
    const std::lock_guard lock(_mutex);
    _isStopping = true;
  }
  _changed.notify_all();
  // Makes the blocked accept4 fail, which ends the acceptor's loop. After the join the list of
  // connections no longer changes.
  shutdown(_listener, SHUT_RDWR);
  _acceptor.join();
  for (auto& [socket, thread] : _connections) {
    // Wakes a thread that is blocked in recv. The socket is closed only after the join, so its
    // number can't pass to something else while the thread still uses it.
    shutdown(socket, SHUT_RDWR);
    thread.join();
    close(socket);
  }
  close(_listener);
}

std::string LoopbackServer::Url(std::string_view pathAndQuery) const {
  return Format("http://127.0.0.1:{0}{1}", _port, pathAndQuery);
}

void LoopbackServer::On(const std::string& path, Answer answer) {
  OnEach(path, [answer = std::move(answer)](const ServedRequest&) { return answer; });
}

void LoopbackServer::OnEach(const std::string& path, Responder responder) {
  const std::lock_guard lock(_mutex);
  _responders[path] = std::move(responder);
}

void LoopbackServer::Release() {
  const std::lock_guard lock(_mutex);
  _isReleased = true;
  _changed.notify_all();
}

std::vector<ServedRequest> LoopbackServer::Requests() const {
  const std::lock_guard lock(_mutex);
  return _requests;
}

void LoopbackServer::Accept() {
  for (int socket; (socket = accept4(_listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;)
    _connections.emplace_back(socket, [this, socket] { Serve(socket); });
}

void LoopbackServer::Serve(int socket) {
  if (const std::optional<ServedRequest> request = ReceiveRequest(socket)) Send(socket, AnswerTo(*request));
  // Only ends the connection; the destructor closes the socket, since it still uses the number.
  shutdown(socket, SHUT_RDWR);
}

Answer LoopbackServer::AnswerTo(const ServedRequest& request) {
  std::unique_lock lock(_mutex);
  // Requests that get a 404 are recorded too.
  _requests.push_back(request);
  const auto found = _responders.find(request.Path);
  if (found == _responders.end()) return {404, "Not Found"};
  // Copied and called without the lock, so a responder may itself call On or Requests, and a slow
  // one doesn't block other connections.
  const Responder responder = found->second;
  lock.unlock();
  return responder(request);
}

void LoopbackServer::Send(int socket, const Answer& answer) {
  std::unique_lock lock(_mutex);
  if (answer.DelayMilliseconds > 0) {
    ++_heldCount;
    // Only destruction cuts the delay short; Release doesn't. The raised count meanwhile tells
    // PromptAnswers to let the frames go on.
    _changed.wait_for(lock, std::chrono::milliseconds(answer.DelayMilliseconds), [&] { return _isStopping; });
    --_heldCount;
  }
  if (_isStopping) return;
  lock.unlock();
  if (answer.HangsUp) return;

  // For a body of 10 bytes with CutAfter 6 and HoldAfter 2, the client gets 2 bytes, after the
  // release 4 more, and then the end of the connection.
  const std::string body = answer.Body.substr(0, answer.CutAfter.value_or(std::string::npos));
  const std::string beginning = body.substr(0, answer.HoldAfter.value_or(std::string::npos));
  SendAll(socket, HeadOf(answer) + beginning);
  if (!answer.HoldAfter) return;

  lock.lock();
  ++_heldCount;
  _changed.wait(lock, [&] { return _isReleased || _isStopping; });
  --_heldCount;
  // Woken by destruction alone, the rest of the body is dropped.
  if (!_isReleased) return;
  lock.unlock();
  SendAll(socket, body.substr(beginning.size()));
}

// The port is bound but never listened on, so connections are refused while no other program can
// take it.
DeadPort::DeadPort() { _socket = BindFreePort(_port); }
DeadPort::~DeadPort() { close(_socket); }
std::string DeadPort::Url() const { return Format("http://127.0.0.1:{0}/", _port); }

}  // namespace Harness
