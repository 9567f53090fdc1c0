/*
 * Maps the records for personal data requests to their serialized field names, which must match
 * what the backend reads and writes.
 */
#include "account/records/DataProcessingRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void DataProcessingJob::Describe(TypeBuilder<DataProcessingJob>& type) {
  type.Field("kind", &DataProcessingJob::kind);
  type.Field("state", &DataProcessingJob::state);
  type.Field("url", &DataProcessingJob::url);
  type.Field("createdAt", &DataProcessingJob::createdAt);
  type.Field("endedAt", &DataProcessingJob::endedAt);
}

void DataProcessingResponse::Describe(TypeBuilder<DataProcessingResponse>& type) {
  type.Base<MetaResponse>();
  // Optional, so an answer without a job can be told from a job with default values, which would
  // read as a queued Assemble.
  type.Field("job", &DataProcessingResponse::job);
}

void DeleteDataRequest::Describe(TypeBuilder<DeleteDataRequest>& type) {
  type.Field("idfa", &DeleteDataRequest::idfa);
  type.Field("gaid", &DeleteDataRequest::gaid);
}

}  // namespace Tevo::Vaskor
