#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "net/records/NullLogger.h"
#include "net/records/Result.h"
#include "platform/network/fwd.h"
#include "platform/text/TimeSpan.h"

namespace Tevo::Components::Quarn {

enum class DownloadError { None, Timeout, NotFound, Offline, Unknown };
using DownloadResult = Result<std::string, DownloadError>;

class IDownloader {
 public:
  virtual ~IDownloader() = default;
  /// One GET, without retries. Trouble with the network is a result, never an exception.
  virtual Task<DownloadResult> Download(std::string address, std::optional<TimeSpan> timeout) = 0;
};

class HttpClientDownloader final : public IDownloader {
 public:
  struct Configuration {
    static Configuration Default() { return {TimeSpan::FromSeconds(1)}; }
    /// For downloads that bring none of their own.
    TimeSpan Timeout;
  };

  explicit HttpClientDownloader(std::shared_ptr<HttpClient> client, IWriteLog* logger = nullptr,
                                Configuration configuration = Configuration::Default())
      : _client(std::move(client)), _logger(NullLogger::Unless(logger)), _config(configuration) {}

  const Configuration& Config() const { return _config; }
  Task<DownloadResult> Download(std::string address, std::optional<TimeSpan> timeout) override;

 private:
  const std::shared_ptr<HttpClient> _client;
  IWriteLog& _logger;
  const Configuration _config;
};

/// The addresses of the game-data services. Names come from downloaded manifests, so they are escaped.
namespace DownloadURL {

std::string ForClientManifest(std::string_view hostname, std::string_view game, std::string_view version,
                              std::string_view platform, std::string_view secret);
std::string ForGamedataManifest(std::string_view hostname, std::string_view game, std::string_view key);
std::string ForGamedataObject(std::string_view hostname, std::string_view game, std::string_view key,
                              std::string_view filename);
std::string ForGamedataReference(std::string_view hostname, std::string_view game, std::string_view reference);
/// For logs: the address of a client manifest without its secret, and any other as it is.
std::string Redacted(std::string_view address);

}  // namespace DownloadURL
}  // namespace Tevo::Components::Quarn
