/*
 * Registers the fields by which reflection fills a tournament row and its two scores.
 */
#include "account/players/TournamentMetaPlayer.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void TournamentScoreSet::Describe(TypeBuilder<TournamentScoreSet>& type) {
  type.Field("current", &TournamentScoreSet::current);
  type.Field("past", &TournamentScoreSet::past);
}

// The two brackets are not registered, so loading a row through these fields leaves them at None.
void TournamentMetaPlayer::Describe(TypeBuilder<TournamentMetaPlayer>& type) {
  type.Base<MetaPlayer>();
  type.Field("name", &TournamentMetaPlayer::name);
  type.Field("scores", &TournamentMetaPlayer::scores);
}

}  // namespace Tevo::Vaskor
