#pragma once

#include <optional>
#include <vector>

#include "account/client/ServiceHelper.h"
#include "meta/data/ServiceData.h"

namespace Tevo::Vaskor {

struct GamedataReferenceResponse : ServiceResponse {
  static void Describe(TypeBuilder<GamedataReferenceResponse>& type);

  std::optional<std::vector<Meta::Data::GamedataReference>> ReferenceCollection;
};

/// Fetches the list of the published sets of game data, for the debug screen. It needs no sign-in.
class GamedataReferenceServiceHelper : public ServiceHelper {
 public:
  /// Before CreateInstance it has an HTTP client of its own.
  static GamedataReferenceServiceHelper& Instance();
  static void CreateInstance(std::shared_ptr<HttpClient> httpClient);

  Task<GamedataReferenceResponse> GetLatestGamedataReferences();

  /// Starts as the settings say.
  std::string Host;

 private:
  explicit GamedataReferenceServiceHelper(std::shared_ptr<HttpClient> httpClient);

  std::string WrapResponse(std::string rawResponse) const override;
};

}  // namespace Tevo::Vaskor
