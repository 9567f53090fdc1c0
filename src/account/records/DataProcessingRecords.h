#pragma once

#include <optional>
#include <string>

#include "account/records/ServiceResponse.h"

namespace Tevo::Vaskor {

enum class DataProcessingJobKind { Assemble = 0, Delete = 1 };
enum class DataProcessingJobState { Queued = 0, Done = 1 };

/// The backend's work on a player's request to download or delete personal data.
struct DataProcessingJob {
  static void Describe(TypeBuilder<DataProcessingJob>& type);

  DataProcessingJobKind kind = DataProcessingJobKind::Assemble;
  DataProcessingJobState state = DataProcessingJobState::Queued;
  /// Where the assembled data can be fetched.
  std::string url;
  DateTime createdAt;
  DateTime endedAt;
};

struct DataProcessingResponse : MetaResponse {
  static void Describe(TypeBuilder<DataProcessingResponse>& type);

  std::optional<DataProcessingJob> job;
};

/// The device's advertising identifiers, whose data is to go as well.
struct DeleteDataRequest {
  static void Describe(TypeBuilder<DeleteDataRequest>& type);

  std::optional<std::string> idfa;
  std::optional<std::string> gaid;
};

}  // namespace Tevo::Vaskor
