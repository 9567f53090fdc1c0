#pragma once

#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "harness/PromptAnswers.h"
#include "platform/network/HttpHeaders.h"

namespace Harness {

struct ServedRequest {
  std::string Method;
  std::string Path;
  /// Without its "?".
  std::string Query;
  Platform::HttpHeaders Headers;
  std::string Body;
};

struct Answer {
  int Status = 200;
  std::string Reason = "OK";
  Platform::HttpHeaders Headers;
  std::string Body;

  /// In the machine's time, before the head is sent.
  int DelayMilliseconds = 0;
  /// Sends the head and so many bytes of the body, then waits for LoopbackServer::Release.
  std::optional<std::size_t> HoldAfter;
  /// Sends the head and so many bytes of the body, then closes the connection.
  std::optional<std::size_t> CutAfter;
  /// Closes the connection without a word.
  bool HangsUp = false;

  static Answer RedirectTo(std::string url, int status = 302) {
    return {status, "Moved", {{"Location", std::move(url)}}};
  }
};

/// An HTTP server on a free port of 127.0.0.1, for as long as this lives. A path without an answer gets 404.
///
///     LoopbackServer server;
///     server.On("/profile", {.Body = "{}"});
///     client.Send(HttpRequest::Get(server.Url("/profile")));
class LoopbackServer {
 public:
  /// Runs on a thread of the server.
  using Responder = std::function<Answer(const ServedRequest&)>;

  LoopbackServer();
  ~LoopbackServer();

  int Port() const { return _port; }
  std::string Url(std::string_view pathAndQuery = "/") const;

  void On(const std::string& path, Answer answer);
  void OnEach(const std::string& path, Responder responder);
  /// Lets every answer that is held, now or later, go on.
  void Release();

  /// All so far, in order of arrival.
  std::vector<ServedRequest> Requests() const;

 private:
  void Accept();
  void Serve(int socket);
  Answer AnswerTo(const ServedRequest& request);
  void Send(int socket, const Answer& answer);

  int _listener = -1;
  int _port = 0;
  std::thread _acceptor;
  std::vector<std::pair<int, std::thread>> _connections;  // The acceptor's own until it has ended.

  mutable std::mutex _mutex;
  std::condition_variable _changed;
  std::map<std::string, Responder> _responders;
  std::vector<ServedRequest> _requests;
  bool _isReleased = false;
  bool _isStopping = false;
  std::atomic<int> _heldCount = 0;
  HoldingServer _holding{[this] { return _heldCount > 0; }};
};

/// A port of 127.0.0.1 that refuses every connection for as long as this lives.
class DeadPort {
 public:
  DeadPort();
  DeadPort(const DeadPort&) = delete;
  ~DeadPort();

  int Port() const { return _port; }
  std::string Url() const;

 private:
  int _socket = -1;
  int _port = 0;
};

}  // namespace Harness
