/*
 * Answers the game's HTTP requests from one state held as JSON. Each request enters at Respond,
 * which applies a planned fault and passes it to Route; that chooses by path between the poll, the
 * control switches, the game data, the endpoints and the pages. One mutex guards what the requests
 * share, and a request lets go of it only while it is delayed. A POST to an endpoint is saved when
 * it succeeds, and an endpoint that throws has its changes undone from the last saved text.
 */
#include "Server.h"

#include <cstdio>

#include "backend/Pages.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Backend {
namespace {

constexpr std::string_view ApiRoot = "/v1.0/";
// Begins with ApiRoot too, so Route has to test for this one first.
constexpr std::string_view GameDataRoot = "/v1.0/yelko/";
constexpr std::string_view ControlRoot = "/control/";
constexpr std::size_t MostLoggedRequests = 2000;

bool IsPoll(const Request& request) { return request.Path == "/" || request.Path == "/v1.0"; }

// The lock lasts as long as the stream that is returned. The constructor takes it before it reads
// the state, as _claim is declared before _state.
std::optional<FileStream> Claim(const std::string& folder) {
  if (folder.empty()) return std::nullopt;
  Folders::Create(folder);
  FileStream claim(folder + "/in-use", FileMode::OpenOrCreate);
  if (!claim.TryLock(true)) throw FolderInUseError("Other servers keep their state in '" + folder + "'.");
  return claim;
}

JsonDict ReadState(const std::string& file) {
  if (file.empty() || !Files::Exists(file)) return NewState();
  const auto state = JsonDict::Deserialize(Files::ReadText(file));
  // A state without a dictionary of users counts as damaged. Its file is moved aside, so that the
  // next save does not overwrite it.
  if (state->ValueOr("users").AsDict()) return *state;
  std::fprintf(stderr, "The game's servers start anew: what they had stored was damaged, and is now '%s'.\n",
               Files::SetAside(file).c_str());
  return NewState();
}

Answer Stamped(int status, JsonDict fields) {
  fields["ts"] = DateText(Clock::UtcNow());
  return {status, fields.Serialize()};
}

/// Without its body, its token and the client secret, which is a step of the path of a client manifest.
JsonDict WithoutSecrets(const Request& request) {
  std::vector<std::string> steps = Split(request.Path, '/');
  if (request.Path.starts_with(GameDataRoot) && steps.size() == 7) steps[5] = "(hidden)";
  JsonDict headers;
  for (const auto& [name, value] : request.Headers)
    headers[name] = EqualsIgnoringCase(name, "Authorization") ? "(hidden)" : value;
  return {{"method", request.Method}, {"path", Join("/", steps)}, {"headers", headers}};
}

}  // namespace

Server::Server(std::string stateFolder, bool hasSwitches)
    : _stateFile(stateFolder.empty() ? "" : stateFolder + "/state.json"),
      _hasSwitches(hasSwitches),
      _claim(Claim(stateFolder)),
      _state(ReadState(_stateFile)) {
  for (const auto add : {AddAuthEndpoints, AddProfileEndpoints, AddFriendsEndpoints, AddTournamentEndpoints,
                         AddPrivacyEndpoints, AddGiftEndpoints})
    add(_endpoints);
  // A request may arrive as soon as the front exists. It waits in Respond for this lock until
  // _front is set, which Site needs, and by then _savedState is filled, from which a failed
  // request is undone.
  const std::lock_guard lock(_mutex);
  _savedState = _state.Serialize();
  _front.emplace([this](const Request& request) { return Respond(request); });
}

Server::~Server() {
  {
    // Under the lock, so that a delay cannot check the flag just before it changes and then sleep
    // through the wake-up.
    const std::lock_guard lock(_mutex);
    _isStopping = true;
  }
  _delaysEnded.notify_all();
  // Without the lock, as requests still in Respond need it to finish.
  _front.reset();
}

std::string Server::Site() const { return Format("http://127.0.0.1:{0}", _front->HttpPort()); }

std::string Server::Url() const { return PollUrl() + "v1.0"; }

std::string Server::SecureHost() const { return Format("127.0.0.1:{0}", _front->HttpsPort()); }

std::string Server::SecureUrl() const { return "https://" + SecureHost() + "/v1.0"; }

std::string Server::PublishGameData(GameDataHost::Files files) {
  const std::lock_guard lock(_mutex);
  return _gameData.Publish(std::move(files));
}

void Server::AddFault(Fault fault) {
  const std::lock_guard lock(_mutex);
  _faults.push_back(std::move(fault));
}

void Server::ClearFaults() {
  const std::lock_guard lock(_mutex);
  _faults.clear();
  // A count and not a flag, because each delay compares it with the count at its own start: a
  // delay that began at 3 ends when it becomes 4, and one that begins at 4 waits for the next
  // clearing.
  ++_clearedCount;
  _delaysEnded.notify_all();
}

void Server::ExpireIdTokens() {
  const std::lock_guard lock(_mutex);
  _state.Remove("idTokens");
  // Saved at once, as a later failure would otherwise bring the tokens back from _savedState.
  SaveState();
}

void Server::RevokeRefreshTokens() {
  const std::lock_guard lock(_mutex);
  _state.Remove("refreshTokens");
  SaveState();
}

std::vector<Request> Server::Requests() const {
  const std::lock_guard lock(_mutex);
  return {_requests.begin(), _requests.end()};
}

void Server::ForgetRequests() {
  const std::lock_guard lock(_mutex);
  _requests.clear();
}

JsonDict Server::User(const std::string& id) const {
  const std::lock_guard lock(_mutex);
  return *JsonDict::Deserialize(_state.GetDict("users")->GetDict(id)->Serialize());  // Plain copies share their parts.
}

Answer Server::Respond(const Request& request) {
  // The wait below releases the recursive mutex just once, so Respond must not be called by a
  // thread that holds it already.
  std::unique_lock lock(_mutex);
  if (_hasSwitches && !IsPoll(request)) _requests.push_back(request);
  if (_requests.size() > MostLoggedRequests) _requests.pop_front();

  // A copy, since the list may be cleared during the delay.
  const std::optional<Fault> fault = FaultFor(request);
  if (fault && fault->Kind == Fault::Delay) {
    ++_delayedCount;
    _delaysEnded.wait_for(lock, std::chrono::milliseconds(fault->Milliseconds),
                          [this, cleared = _clearedCount] { return _isStopping || _clearedCount != cleared; });
    --_delayedCount;
  }
  if (_isStopping || (fault && fault->Kind == Fault::HangUp)) return {.Delivery = Delivery::Nothing};
  if (fault && fault->Kind == Fault::Refuse) return {fault->Status, fault->Body};

  Answer answer = Route(request);
  // By now the request has been served, unlike with HangUp, so a client that tries again meets the
  // changes of its first try.
  if (fault && fault->Kind == Fault::Unanswered) answer.Delivery = Delivery::Nothing;
  if (fault && fault->Kind == Fault::CutBody) answer.Delivery = Delivery::HalfOfBody;
  return answer;
}

std::optional<Fault> Server::FaultFor(const Request& request) {
  // The switches stay free of faults, or a fault that strikes them could not be cleared by a
  // request.
  if (request.Path.starts_with(ControlRoot)) return std::nullopt;
  for (Fault& fault : _faults)
    if (fault.Strikes(IsPoll(request) ? "/" : request.Path)) return fault;
  return std::nullopt;
}

// Turns exceptions into answers: a Refusal keeps its own status, malformed input gives 400 and
// other standard exceptions give 500.
Answer Server::Route(const Request& request) try {
  const std::string_view path = request.Path;
  if (IsPoll(request)) return Stamped(200, {});
  // Without the switches such a path goes on to the pages like any other.
  if (_hasSwitches && path.starts_with(ControlRoot))
    return Stamped(200, ServeControl(request, path.substr(ControlRoot.size())));
  if (path.starts_with(GameDataRoot)) {
    if (const auto text = _gameData.Find(Split(path.substr(GameDataRoot.size()), '/'), SecureUrl()))
      return {200, *text};
  } else if (path.starts_with(ApiRoot)) {
    return Stamped(200, ServeEndpoint(request, path.substr(ApiRoot.size())));
  } else if (const std::optional<std::string> page = FindPage(request)) {
    return {.Body = *page, .Type = "text/html"};
  }
  throw Refusal{404, "There is no such file."};
} catch (const Refusal& refusal) {
  return Stamped(refusal.Status, {{"error", refusal.Error}, {"kind", refusal.Kind}});
} catch (const FormatError&) {
  return Stamped(400, {{"error", "The request is malformed."}});
} catch (const std::exception& error) {
  return Stamped(500, {{"error", error.what()}});
}

JsonDict Server::ServeEndpoint(const Request& request, std::string_view path) {
  const auto found = _endpoints.find(request.Method + ' ' + std::string(path));
  if (found == _endpoints.end()) throw Refusal{404, "There is no such endpoint."};
  const Language language = LanguageOf(request.Headers.Find("Accept-Language").value_or(""));
  Call call{_state, *JsonDict::Deserialize(request.Body), "", language, Site()};
  if (found->second.NeedsSignIn) {
    constexpr std::string_view scheme = "Bearer ";
    const std::string authorization = request.Headers.Find("Authorization").value_or("");
    call.UserId = UserOfToken(_state, authorization.starts_with(scheme) ? authorization.substr(scheme.size()) : "");
  }
  // A failed save lands here too. SaveState replaces _savedState only after the file is written,
  // so the text still holds the last state that was saved.
  try {
    const JsonDict fields = found->second.Serve(call);
    if (request.Method == "POST") SaveState();
    return fields;
  } catch (const std::exception&) {
    _state = *JsonDict::Deserialize(_savedState);
    throw;
  }
}

std::optional<std::string> Server::FindPage(const Request& request) const {
  constexpr std::string_view choice = "language=", personalData = "/my-data/";
  // A choice at the start of the query wins over the browser's header.
  const Language language =
      LanguageOf(request.Query.starts_with(choice) ? request.Query.substr(choice.size())
                                                   : request.Headers.Find("Accept-Language").value_or(""));
  if (request.Path.starts_with(personalData))
    return FindPersonalData(_state, request.Path.substr(personalData.size()), language);
  return Pages::Find(request.Path, language);
}

// Runs with the mutex held by Respond; AddFault and the others lock it a second time, which a
// recursive mutex allows.
JsonDict Server::ServeControl(const Request& request, std::string_view action) {
  const std::string name = request.Method + ' ' + std::string(action);
  if (name == "GET requests") {
    JsonList requests;
    for (const Request& logged : _requests) requests.push_back(WithoutSecrets(logged));
    return {{"requests", requests}};
  }
  if (name == "POST fault")
    AddFault(Fault::FromJson(*JsonDict::Deserialize(request.Body)));
  else if (name == "POST clear-faults")
    ClearFaults();
  else if (name == "POST expire-tokens")
    ExpireIdTokens();
  else
    throw Refusal{404, "There is no such switch."};
  return {};
}

// The caller must hold the mutex.
void Server::SaveState() {
  std::string text = _state.Serialize();
  if (!_stateFile.empty()) Files::Write(_stateFile, text, {.Privacy = FilePrivacy::OwnerOnly});
  _savedState = std::move(text);
}

}  // namespace Backend
