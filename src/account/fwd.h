/*
 * Declares the account types by name alone, so that headers can use them in pointers, references
 * and signatures without including their definitions.
 */
#pragma once

#include "net/fwd.h"

namespace Tevo::Vaskor {

class AuthenticationHelper;
class FriendMetaPlayer;
class LeaderboardMetaPlayer;
class MetaPlayer;
class MetaServiceHelper;
class SocialManager;
class SocialProvider;
class TournamentMetaPlayer;
class EventChannelSocialProvider;
struct AuthSocialRequest;
struct DataProcessingJob;
struct FriendMetrics;
struct Mail;
struct MetaResponse;
struct SocialProfile;
struct TopRunGroup;

}  // namespace Tevo::Vaskor
