/*
 * Lists the serialized fields of the tournament requests and of the response, where a derived type
 * names its base before its own fields.
 */
#include "account/records/TournamentRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void TournamentRequest::Describe(TypeBuilder<TournamentRequest>& type) {
  type.Field("tournamentId", &TournamentRequest::tournamentId);
}

void SubmitHighScoreRequest::Describe(TypeBuilder<SubmitHighScoreRequest>& type) {
  // Brings in tournamentId, which is therefore not listed again here.
  type.Base<TournamentRequest>();
  type.Field("name", &SubmitHighScoreRequest::name);
  type.Field("score", &SubmitHighScoreRequest::score);
  type.Field("socialIds", &SubmitHighScoreRequest::socialIds);
}

void TournamentResponse::Describe(TypeBuilder<TournamentResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("group", &TournamentResponse::group);
}

}  // namespace Tevo::Vaskor
