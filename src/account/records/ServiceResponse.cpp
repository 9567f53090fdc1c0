/*
 * Looks up response headers with a fallback, and describes the fields that backend answers share.
 */
#include "account/records/ServiceResponse.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

std::string ServiceResponse::TryGetHeader(std::string_view header, std::string fallback) const {
  // The fallback covers both an answer without headers and headers that lack this one.
  return Headers ? Headers->Find(header).value_or(fallback) : fallback;
}

void MetaResponse::Describe(TypeBuilder<MetaResponse>& type) {
  type.Field("ts", &MetaResponse::ts);
  type.Field("error", &MetaResponse::error);
  type.Field("kind", &MetaResponse::kind);
}

}  // namespace Tevo::Vaskor
