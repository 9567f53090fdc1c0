/*
 * Replaces the model held by the MetaClient singleton as the component starts; the mock has no
 * splits, so only the component's name is logged.
 */
#include "meta/splits/MetaClient.h"

#include "log/Log.h"

namespace Tevo::Components::Meta {

void MetaClientExample::HandleStart() {
  MetaClientModel& model = MetaClient::Instance().MetaClientModel;
  model = MockMetaClientModelFactory::CreateMockMetaClientModel();
  Log::Meta.LogFormat("MetaClientExample");
  for (const auto& [data, split] : model.GameDataSplits) Log::Meta.LogFormat("{0} = {1}", data, split);
}

}  // namespace Tevo::Components::Meta
