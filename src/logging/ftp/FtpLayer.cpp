#include "logging/ftp/FtpLayer.h"

#include "json/settings/SettingsRecords.h"
#include "log/Log.h"
#include "platform/storage/Path.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Logging {

namespace {

constexpr int NoSuchFolder = 550;

/// The host, then the steps of the path.
std::vector<std::string> StepsOf(std::string_view uri) {
  std::vector<std::string> steps = Split(uri, '/', EmptyPieces::Drop);
  if (steps.size() > 1 && steps.front() == "ftp:") steps.erase(steps.begin());
  if (steps.empty()) steps.emplace_back();
  return steps;
}

}  // namespace

FtpLayer::FtpLayer(const LogFTPSettings& settings) : _uri(settings.StoreLogsFtpUri) {
  const std::string host = StepsOf(_uri).front();
  const std::size_t colon = host.find(':');
  _client.Server = host.substr(0, colon);
  if (colon != std::string::npos) _client.Port = TryParseNumber<int>(host.substr(colon + 1)).value_or(_client.Port);
  _client.Username = settings.Username.value_or(_client.Username);
  _client.Password = settings.Password.value_or(_client.Password);
}

FtpLayer::~FtpLayer() {
  if (_worker.joinable()) _worker.join();
}

void FtpLayer::AppendLogFileAsync(const std::string& userID, std::string buffer) {
  {
    const std::lock_guard lock(_lock);
    _pendingLog.push_back(std::move(buffer));
    if (_serverLogFile.empty()) _serverLogFile = GetFtpDestFile(userID);
  }
  SendData();
}

void FtpLayer::SendData() {
  const std::lock_guard lock(_lock);
  if (_pendingLog.empty() || _sendingData.exchange(true)) return;
  if (_worker.joinable()) _worker.join();  // It has cleared the flag, and takes the lock no more.
  _worker = std::thread(&FtpLayer::WorkerSendData, this);
}

int FtpLayer::PendingRequests() const {
  const std::lock_guard lock(_lock);
  return static_cast<int>(_pendingLog.size());
}

std::string FtpLayer::GetFtpDestFile(const std::string& userId) const {
  std::vector<std::string> steps = StepsOf(Format(_uri, LogFolder, userId));
  steps.front().clear();
  steps.push_back(std::to_string((Clock::UtcNow() - DateTime(1601, 1, 1)).Ticks()) + ".txt");
  return Join("/", steps);
}

void FtpLayer::WorkerSendData() {
  const std::string fileName = Path::Name(_serverLogFile);
  try {
    ChangeDirectory(Path::Parent(_serverLogFile));
  } catch (const Error& error) {
    Log::LogSystem.LogErrorFormat("{0}", error.what());  // The log still goes where the server lets it.
  }

  std::unique_lock lock(_lock);
  while (!_pendingLog.empty()) {
    const std::string chunk = _pendingLog.front();
    lock.unlock();
    const bool isSent = TryAppend(fileName, chunk);
    lock.lock();
    if (!isSent) break;
    _pendingLog.pop_front();
  }
  _sendingData = false;
}

void FtpLayer::ChangeDirectory(const std::string& folder) {
  try {
    _client.ChangeDir(folder);
  } catch (const Ftp::FtpException& refusal) {
    if (refusal.ResultCode != NoSuchFolder) throw;
    _client.MakeDir(folder);
    _client.ChangeDir(folder);
  }
}

bool FtpLayer::TryAppend(const std::string& fileName, const std::string& chunk) try {
  _client.AppendFile(fileName, chunk);
  return true;
} catch (const Error& error) {
  Log::LogSystem.LogWarningFormat("Log.FTPLayer exception: {0}", error.what());
  return false;
}

}  // namespace Tevo::Components::Logging
