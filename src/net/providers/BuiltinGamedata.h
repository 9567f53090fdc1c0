#pragma once

#include <optional>
#include <string>

#include "net/records/GamedataManifest.h"
#include "net/records/NullLogger.h"
#include "platform/tasks/Task.h"

// The places in the package where a set of game data can ship. Main thread only.
namespace Tevo::Components::Quarn {

struct BuiltinGamedataManifest {
  GamedataIdentifier Identifier;
  GamedataManifest Manifest;
  std::string Raw;
};

class IBuiltinGamedataProvider {
 public:
  virtual ~IBuiltinGamedataProvider() = default;
  /// Null when none ships. It is read once, also when that fails.
  virtual const BuiltinGamedataManifest* ProvideManifest() = 0;
  /// `nullopt` unless an object with exactly this hash is shipped.
  virtual Task<std::optional<std::string>> ProvideObject(GamedataObjectIdentifier object) = 0;
};

class NullBuiltinGamedataProvider final : public IBuiltinGamedataProvider {
 public:
  const BuiltinGamedataManifest* ProvideManifest() override { return nullptr; }
  Task<std::optional<std::string>> ProvideObject(GamedataObjectIdentifier) override { co_return std::nullopt; }
};

/// What the two real sources share.
class FolderOfBuiltinGamedata : public IBuiltinGamedataProvider {
 public:
  FolderOfBuiltinGamedata(const std::string& folder, IWriteLog* logger);

  const BuiltinGamedataManifest* ProvideManifest() override;

 protected:
  /// How the log speaks of the source.
  struct Wording {
    const char *Place, *KindOfPath;
  };

  virtual Wording Words() const = 0;
  virtual std::string PathOf(const std::string& filename) const = 0;
  virtual std::optional<std::string> Read(const std::string& path) const = 0;
  std::optional<std::string> IfHashIsRight(const GamedataObjectIdentifier& object, std::string text) const;

  const std::string _folder;
  IWriteLog& _logger;

 private:
  bool _isLoaded = false;
  std::optional<BuiltinGamedataManifest> _manifest;
};

/// Packaged files, whose paths are all in lower case. It also serves those objects of another set that are unchanged.
class StreamingAssetsBuiltinGamedataProvider final : public FolderOfBuiltinGamedata {
 public:
  using FolderOfBuiltinGamedata::FolderOfBuiltinGamedata;
  Task<std::optional<std::string>> ProvideObject(GamedataObjectIdentifier object) override;

 private:
  Wording Words() const override { return {"streaming assets", "streaming asset path"}; }
  std::string PathOf(const std::string& filename) const override;
  std::optional<std::string> Read(const std::string& path) const override;
};

/// Text resources. It serves only its own set.
class ResourcesBuiltinGamedataProvider final : public FolderOfBuiltinGamedata {
 public:
  using FolderOfBuiltinGamedata::FolderOfBuiltinGamedata;
  Task<std::optional<std::string>> ProvideObject(GamedataObjectIdentifier object) override;

 private:
  Wording Words() const override { return {"resources", "resource path"}; }
  std::string PathOf(const std::string& filename) const override;
  std::optional<std::string> Read(const std::string& path) const override;
};

}  // namespace Tevo::Components::Quarn
