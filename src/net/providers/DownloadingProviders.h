/*
 * Gives the provider interfaces an implementation that reads from a web host. The base class holds
 * the downloader, the logger and the hostname, and the providers inherit it privately, so its
 * Download stays out of reach for their users. Nothing is remembered between calls: each one
 * downloads again.
 */
#pragma once

#include "net/providers/Downloader.h"
#include "net/providers/Provider.h"

// Each asks its service, and checks the answer before anybody sees it.
namespace Tevo::Components::Quarn {

class DownloadingProvider {
 public:
  struct Configuration {
    /// "host" or "host:port".
    std::string Hostname;
  };

  // The logger is not owned and has to outlive the provider; the downloader is shared and may
  // serve several.
  DownloadingProvider(std::shared_ptr<IDownloader> downloader, IWriteLog* logger, Configuration configuration)
      : _downloader(std::move(downloader)), _logger(NullLogger::Unless(logger)), _config(std::move(configuration)) {}

 protected:
  /// A failure is an error line that names `what`.
  Task<DownloadResult> Download(const char* what, std::string address) const;

  const std::shared_ptr<IDownloader> _downloader;
  IWriteLog& _logger;
  const Configuration _config;
};

class DownloadingClientManifestProvider final : public IClientManifestProvider, DownloadingProvider {
 public:
  using DownloadingProvider::DownloadingProvider;
  Task<ProvideClientManifestResult> ProvideClientManifest(ClientIdentifier client) override;
};

class DownloadingGamedataManifestProvider final : public IGamedataManifestProvider, DownloadingProvider {
 public:
  using DownloadingProvider::DownloadingProvider;
  Task<ProvideGamedataManifestResult> ProvideGamedataManifest(GamedataIdentifier set) override;
};

class DownloadingGamedataObjectProvider final : public IGamedataObjectProvider, DownloadingProvider {
 public:
  using DownloadingProvider::DownloadingProvider;
  Task<ProvideGamedataObjectResult> ProvideGamedataObject(GamedataObjectIdentifier object) override;
};

}  // namespace Tevo::Components::Quarn
