/*
 * Holds the bodies exchanged with the tournament backend: a request names its tournament, and a
 * response brings back a group.
 */
#pragma once

#include "account/records/ServiceResponse.h"
#include "account/records/TopRunGroup.h"

namespace Tevo::Vaskor {

struct TournamentRequest {
  static void Describe(TypeBuilder<TournamentRequest>& type);

  std::string tournamentId;
};

struct SubmitHighScoreRequest : TournamentRequest {
  static void Describe(TypeBuilder<SubmitHighScoreRequest>& type);

  std::string name;
  std::int64_t score = 0;
  std::vector<MetaPlayerSocialID> socialIds;
};

struct TournamentResponse : MetaResponse {
  static void Describe(TypeBuilder<TournamentResponse>& type);

  // Null until a group has been set, so test it before use.
  std::shared_ptr<TopRunGroup> group;
};

}  // namespace Tevo::Vaskor
