#pragma once

#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

#include "logging/ftp/FtpClient.h"

namespace Tevo::Components::Logging {

struct LogFTPSettings;

/// Appends pieces of a log to one file on an FTP server, in order, from a thread of its own. Failures are logged and
/// never reach the caller: the piece waits for the next call of either. Any thread may call. The game makes none.
class FtpLayer {
 public:
  static constexpr const char* LogFolder = "logs";

  /// The address is "ftp://host/folder", also without the scheme or with a port.
  explicit FtpLayer(const LogFTPSettings& settings);
  /// Waits until what can be sent is sent.
  ~FtpLayer();

  /// Returns at once. The first call names the file, by its user and the time.
  void AppendLogFileAsync(const std::string& userID, std::string buffer);
  /// Starts on what waits, if anything does and the thread is idle.
  void SendData();
  bool ActivelySending() const { return _sendingData; }
  int PendingRequests() const;

 private:
  std::string GetFtpDestFile(const std::string& userId) const;
  void WorkerSendData();
  void ChangeDirectory(const std::string& folder);
  bool TryAppend(const std::string& fileName, const std::string& chunk);

  std::string _uri;
  Ftp::FtpClient _client;
  /// Its path on the server, from the root.
  std::string _serverLogFile;

  mutable std::mutex _lock;
  std::deque<std::string> _pendingLog;
  std::atomic<bool> _sendingData = false;
  std::thread _worker;
};

}  // namespace Tevo::Components::Logging
