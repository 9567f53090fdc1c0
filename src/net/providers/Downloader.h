#pragma once

#include <memory>
#include <optional>
#include <string>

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

using Text = const std::string&;
std::string ForClientManifest(Text hostname, Text game, Text version, Text platform, Text secret);
std::string ForGamedataManifest(Text hostname, Text game, Text key);
std::string ForGamedataObject(Text hostname, Text game, Text key, Text filename);
std::string ForGamedataReference(Text hostname, Text game, Text reference);
/// For logs: the address of a client manifest without its secret, and any other as it is.
std::string Redacted(Text address);

}  // namespace DownloadURL
}  // namespace Tevo::Components::Quarn
