#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "backend/Fault.h"
#include "backend/GameDataHost.h"
#include "backend/HttpFront.h"
#include "platform/storage/FileStream.h"

namespace Backend {

/// The stand-in for every service that the game talks to, on this machine alone. Any thread may use it.
class Server {
 public:
  /// Keeps its state in the folder; without one, in memory. A damaged state is set aside. Throws IoError when the
  /// folder cannot be used, and FolderInUseError while another server uses it.
  /// `hasSwitches` opens the addresses below "/control/" to whoever runs on this machine, web pages among them, and
  /// keeps the requests.
  explicit Server(std::string stateFolder = "", bool hasSwitches = true);
  ~Server();

  /// Both end in "/v1.0".
  std::string Url() const;
  std::string SecureUrl() const;
  /// Answers the reachability poll.
  std::string PollUrl() const { return Site() + '/'; }
  /// Where the pages for browsers are, without a closing slash.
  std::string Site() const;
  /// "127.0.0.1:port" of HTTPS: the host of the game data and of the reference list.
  std::string SecureHost() const;
  const std::string& Certificate() const { return _front->Certificate(); }

  std::string PublishGameData(GameDataHost::Files files);

  void AddFault(Fault fault);
  /// Delayed requests go on at once.
  void ClearFaults();
  bool IsDelaying() const { return _delayedCount > 0; }
  void ExpireIdTokens();
  void RevokeRefreshTokens();

  /// The latest requests, oldest first, without the polls.
  std::vector<Request> Requests() const;
  void ForgetRequests();
  /// A copy of what is stored about a user; see Endpoints.h.
  JsonDict User(const std::string& id) const;

 private:
  Answer Respond(const Request& request);
  std::optional<Fault> FaultFor(const Request& request);
  Answer Route(const Request& request);
  JsonDict ServeEndpoint(const Request& request, std::string_view path);
  JsonDict ServeControl(const Request& request, std::string_view action);
  std::optional<std::string> FindPage(const Request& request) const;
  void SaveState();

  const std::string _stateFile;
  const bool _hasSwitches;
  std::optional<FileStream> _claim;
  Endpoints _endpoints;

  /// Requests are served one at a time; only their delays overlap.
  mutable std::recursive_mutex _mutex;
  std::condition_variable_any _delaysEnded;
  std::atomic<int> _delayedCount = 0;
  int _clearedCount = 0;
  bool _isStopping = false;
  JsonDict _state;
  /// What was saved last. A request that fails half-way, or cannot be saved, is undone with it.
  std::string _savedState;
  GameDataHost _gameData;
  std::vector<Fault> _faults;
  std::deque<Request> _requests;

  std::optional<HttpFront> _front;
};

}  // namespace Backend
