#pragma once

#include "net/providers/DownloadingProviders.h"

namespace Tevo::Components::Quarn {

enum class ResolveGamedataIdentifierError { None, NotFound, Invalid, Unknown };
using ResolveGamedataIdentifierResult = Result<GamedataIdentifier, ResolveGamedataIdentifierError>;

class IGamedataIdentifierResolver {
 public:
  virtual ~IGamedataIdentifierResolver() = default;
  virtual Task<ResolveGamedataIdentifierResult> ResolveGamedataIdentifier(GamedataIdentifier identifier) = 0;
};

/// Turns a named reference, such as a branch, into the hash that it stands for. Each name is asked for once.
class ReferenceGamedataIdentifierResolver final : public IGamedataIdentifierResolver, DownloadingProvider {
 public:
  using DownloadingProvider::DownloadingProvider;
  Task<ResolveGamedataIdentifierResult> ResolveGamedataIdentifier(GamedataIdentifier identifier) override;

 private:
  Dictionary<std::string, std::string> _cache;
};

}  // namespace Tevo::Components::Quarn
