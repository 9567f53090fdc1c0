/*
 * Fetches a JSON list from a fixed path on Host and wraps it in an object, so that it can be read
 * as a GamedataReferenceResponse. One client, held in a module, serves all callers: Instance makes
 * it at first use, and CreateInstance puts another in its place.
 */
#include "account/client/GamedataReferenceServiceHelper.h"

#include "net/ServerSettings.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

struct ReferenceServiceHolder : Module {
  std::shared_ptr<GamedataReferenceServiceHelper> Client;
};

}  // namespace

void GamedataReferenceResponse::Describe(TypeBuilder<GamedataReferenceResponse>& type) {
  type.Field("referenceCollection", &GamedataReferenceResponse::ReferenceCollection);
}

GamedataReferenceServiceHelper::GamedataReferenceServiceHelper(std::shared_ptr<HttpClient> httpClient)
    : ServiceHelper(std::move(httpClient)), Host(ServerSettings::Read().ReferenceHost) {}

GamedataReferenceServiceHelper& GamedataReferenceServiceHelper::Instance() {
  if (!ModuleOf<ReferenceServiceHolder>().Client) CreateInstance(nullptr);
  return *ModuleOf<ReferenceServiceHolder>().Client;
}

void GamedataReferenceServiceHelper::CreateInstance(std::shared_ptr<HttpClient> httpClient) {
  // References that came from Instance earlier are invalid after this. The constructor is private,
  // which rules out make_shared.
  ModuleOf<ReferenceServiceHolder>().Client.reset(new GamedataReferenceServiceHelper(std::move(httpClient)));
}

Task<GamedataReferenceResponse> GamedataReferenceServiceHelper::GetLatestGamedataReferences() {
  // An empty address fails like a server that cannot be reached.
  return Get<GamedataReferenceResponse>(Host.empty() ? "" : "https://" + Host + "/v1.0/yelko/latest.json");
}

std::string GamedataReferenceServiceHelper::WrapResponse(std::string rawResponse) const {
  // A raw text [1, 2] becomes { "referenceCollection": [1, 2]}. The key must match the field name
  // in Describe.
  return "{ \"referenceCollection\": " + rawResponse + '}';
}

}  // namespace Tevo::Vaskor
