/*
 * Connects the social providers to scripted accounts and checks sign-in, names, friends and
 * pictures. Accounts() is the shared state: flags such as Refuses and Fails are set there and
 * change how the following calls go. Calls records what reaches the services, and taking from it
 * empties it, so tests take once before the part whose calls they count. Providers answer through
 * callbacks or futures, which the helpers turn into plain results.
 */
#include "account/AccountTest.h"
#include "account/providers/FacebookGraph.h"
#include "account/providers/GameCenterSocialProvider.h"
#include "account/providers/GoogleSocialProvider.h"
#include "harness/ServiceRecorder.h"
#include "json/JsonApi.h"
#include "meta/IGameState.h"
#include "platform/loop/Application.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Vaskor {
namespace {

// Lets Game Center be offered at all: without a game state no provider is allowed, as the first
// test shows. The other overrides do nothing.
struct OldEnough : IGameState {
  std::shared_ptr<ProfileState> Profile() const override { return nullptr; }
  void SaveProfileLocally(bool) override {}
  void NotifiyUpgradesChanged() override {}
  void RecordWordStreak(int) override {}
  bool AreSocialProvidersAllowed() const override { return true; }
};

struct SocialProvidersTest : AccountTest {
  SocialProvidersTest() {
    SwitchOnAndSignIn();
    // The name of the second friend carries a colour tag, which must not reach a label as markup.
    Accounts().Friends = {{"a", "Ann"}, {"b", "<color=#00000000>Bo"}, {"c", "Cy"}};
    // With one friend to a page, the three friends take several requests, so a test can break the
    // reading in the middle.
    Accounts().FriendsPerPage = 1;
    // The recorder starts only after the sign-in, so the calls of the sign-in are not in it.
    Calls.emplace();
  }

  bool Connect(const std::shared_ptr<SocialProvider>& provider) {
    return AnswerOf([&](auto done) { provider->Connect(done); });
  }
  // Makes a provider of its own instead of taking one from the SocialManager, and returns it once
  // its initialisation has ended.
  template <class T>
  std::shared_ptr<T> Initialized() {
    const auto provider = std::make_shared<T>();
    Await(provider->InitializeProviderAsync());
    return provider;
  }
  static std::shared_ptr<FriendMetaPlayer> FriendWith(std::string facebookId) {
    const auto player = std::make_shared<FriendMetaPlayer>();
    // There are two ids for the same provider, and the last must win: the name and pictures of "b"
    // are found only if "replaced" is ignored.
    player->socialIds = {{SocialProviderID::Facebook, "replaced"}, {SocialProviderID::Facebook, std::move(facebookId)}};
    return player;
  }
  std::string NameOf(const std::shared_ptr<MetaPlayer>& player) {
    return AnswerOf<std::string>([&](auto receive) { player->GetName(receive); });
  }
  Handle<Texture> PictureOf(const std::shared_ptr<MetaPlayer>& player, ProfileImageSize size) {
    return AnswerOf<Handle<Texture>>([&](auto receive) { player->GetProfileImage(size, receive); });
  }

  SocialManager& Social() { return SocialManager::Instance(); }
  std::optional<Harness::ServiceRecorder> Calls;
};

TEST_F(SocialProvidersTest, ASignInHoldsUntilThePlayerDisconnects) {
  EXPECT_THAT(Social().GetAllowedProviders(), IsEmpty()) << "There is no hub to tell the age.";
  Accounts().Facebook.Refuses = true;
  EXPECT_FALSE(Connect(Provider()));
  Accounts().Facebook.Refuses = false;
  for (const auto& provider : Social().Providers) EXPECT_TRUE(Connect(provider));

  // Switching on again must bring back the connections made above. After the Disconnect below, the
  // same step must leave them closed.
  SwitchOnAndSignIn();
  EXPECT_EQ(Social().GetLocalName(), "Robin");
  EXPECT_THAT(Social().PackSocialIds(), ElementsAre(MetaPlayerSocialID{SocialProviderID::Facebook, "robin"},
                                                    MetaPlayerSocialID{SocialProviderID::PlayGames, "robin"}));
  for (const auto& provider : Social().Providers) provider->Disconnect(nullptr);
  EXPECT_FALSE(Social().IsConnectedToAnySocialProviders());
  SwitchOnAndSignIn();
  EXPECT_FALSE(Social().IsConnectedToAnySocialProviders());
}

TEST_F(SocialProvidersTest, ConnectingAnswersThoughTheGraphCancels) {
  Accounts().CancelsGraphRequests = true;
  EXPECT_TRUE(Connect(Provider()));
}

TEST_F(SocialProvidersTest, APlayerWhoseNameIsNotToldHasNone) {
  Connect(Provider());
  // The name can no longer be read, but the connection made before stays. The start still succeeds
  // and only the name is empty.
  Accounts().Facebook.Fails = true;
  EXPECT_TRUE(Await(Provider()->InitializeProviderAsync()));
  Step(5);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Failed to get name")));
  EXPECT_TRUE(Provider()->IsConnected());
  EXPECT_EQ(Social().GetLocalName(), "");
}

TEST_F(SocialProvidersTest, FriendsComeInPagesAndAFailedPageMarksTheListIncomplete) {
  Connect(Provider());
  const SocialFriends all = Await(Provider()->GetFriendsAsync());
  ASSERT_THAT(all.Profiles, SizeIs(3));
  EXPECT_EQ(all.Profiles[2].Name, "Cy");
  EXPECT_TRUE(all.IsComplete);

  Calls->Take();
  // The reading is started but not awaited, so that the fault can be set while it is under way.
  const Future<SocialFriends> reading = Start(Provider()->GetFriendsAsync());
  // Take empties the recorder at each step, so the calls are summed in asked. Two calls mean that
  // the first page has arrived and the second has been asked for. The failure then hits the second
  // page, which leaves one profile.
  ASSERT_TRUE(StepUntil([&, asked = 0u]() mutable { return (asked += Calls->Take().size()) >= 2; }));
  Accounts().Facebook.Fails = true;
  EXPECT_THAT(Await(reading).Profiles, SizeIs(1));
  EXPECT_FALSE(reading.Result().IsComplete);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Failed to fetch friends")));
}

TEST_F(SocialProvidersTest, IdsAndAddressesFromOutsideCannotSteerTheGraph) {
  Connect(Provider());
  Calls->Take();
  // An id becomes part of a request address. One that brings its own query, a step up the path or
  // nothing at all must be turned down before a request is made.
  for (const char* id : {"a?method=delete", "../me", ""})
    EXPECT_FALSE(PictureOf(FriendWith(id), ProfileImageSize::Small));
  // The first address only begins like the right host, the second names no scheme, and the third
  // is not encrypted.
  for (const char* next :
       {"https://graph.facebook.com.evil.example/me", "//evil.example/", "http://graph.facebook.com/me"})
    EXPECT_NE(Await(FacebookGraph::Query(next)).Error, "");
  EXPECT_THAT(Calls->Take(), IsEmpty());
}

TEST_F(SocialProvidersTest, PlayersGetPlainNamesAndPicturesThatAreFetchedOnce) {
  const auto bo = FriendWith("b");
  // Without a connection the name is empty. This must not be remembered, or the rounds below would
  // get the empty name too.
  EXPECT_EQ(NameOf(bo), "");
  Connect(Provider());
  Calls->Take();
  for (int round = 0; round < 2; ++round) {
    // The angle brackets are replaced by similar characters, so the tag is shown as text instead
    // of colouring the name.
    EXPECT_EQ(NameOf(bo), "‹color=#00000000›Bo");
    EXPECT_EQ(PictureOf(bo, ProfileImageSize::Small)->Width(), 64);
    EXPECT_EQ(PictureOf(bo, ProfileImageSize::Big)->Width(), 256);
  }
  // One name and two picture sizes make three calls. The second round adds none.
  EXPECT_THAT(Calls->Take(), SizeIs(3));

  const auto me = std::make_shared<FriendMetaPlayer>();
  EXPECT_FALSE(PictureOf(me, ProfileImageSize::Small));
  me->IsMe = true;
  // The player's own picture must be fetched anew for each account. If the one of "robin" were
  // kept, "sam" would cause no call and get the wrong picture.
  for (const char* player : {"robin", "sam"}) {
    Accounts().Player.Id = player;
    Provider()->Disconnect(nullptr);
    Connect(Provider());
    Calls->Take();
    EXPECT_TRUE(PictureOf(me, ProfileImageSize::Small));
    EXPECT_THAT(Calls->Take(), SizeIs(1)) << player;
  }

  const auto rival =
      Components::Json::JsonApi::Deserialize<std::shared_ptr<TournamentMetaPlayer>>(R"({"name": "a<br>\nb"})");
  // The tag becomes plain text here too, and the line break after it is dropped.
  EXPECT_EQ(NameOf(rival), "a‹br›b");
}

TEST_F(SocialProvidersTest, GoogleAnswersFromAnotherThread) {
  const auto google = Initialized<GoogleSocialProvider>();
  EXPECT_TRUE(Connect(google));
  EXPECT_EQ(google->UserID(), "robin");
  EXPECT_NE(google->AuthToken(), "");
  google->Disconnect(nullptr);
  Accounts().Google.Fails = true;
  EXPECT_FALSE(Connect(google));
  // The token of the earlier sign-in must not be left after the failed one.
  EXPECT_EQ(google->AuthToken(), "");
}

TEST_F(SocialProvidersTest, GameCenterIsNotOfferedAfterARefusalAndNeverAfterTwo) {
  IGameState::Install(std::make_shared<OldEnough>());
  Accounts().GameCenter.Refuses = true;
  // Each round makes a new provider, as a new start of the game would. One refusal ends the offer
  // for that provider only, while the second also counts for the one made after the loop. The
  // count must therefore outlast the provider.
  for (int run = 0; run < 2; ++run) {
    const auto gameCenter = Initialized<GameCenterSocialProvider>();
    EXPECT_TRUE(gameCenter->IsAllowed());
    EXPECT_FALSE(Connect(gameCenter));
    EXPECT_FALSE(gameCenter->IsAllowed());
  }
  EXPECT_FALSE(Initialized<GameCenterSocialProvider>()->IsAllowed());
}

TEST_F(SocialProvidersTest, GameCenterSignsInWithItsSignatureOnly) {
  const auto gameCenter = Initialized<GameCenterSocialProvider>();
  ASSERT_TRUE(Connect(gameCenter));
  const auto signIn = [&](auto done) { Auth().SignInUsingSocialProviderAsync(gameCenter, done); };
  // Connecting worked, but the sign-in still fails, because the application does not have the
  // identifier set below yet.
  EXPECT_FALSE(AnswerOf(signIn));
  EXPECT_THAT(Lines.TakeErrors(), testing::AllOf(Not(IsEmpty()), Each(HasSubstr("GameCenter not supported"))));

  Application::Current().Identifier = "com.tevogames.yelko";
  EXPECT_TRUE(AnswerOf(signIn));
  // Not even the first eight characters of the signature may appear in the log.
  EXPECT_THAT(Lines.TakeInfos(), Each(Not(HasSubstr(gameCenter->identitySignatureValues->signature.substr(0, 8)))));
  EXPECT_EQ(Await(gameCenter->GetNameAsync("c")), "Cy");
  // The size makes no difference here: both requests give the same picture.
  EXPECT_EQ(Await(gameCenter->GetProfileImageAsync("a", ProfileImageSize::Big)),
            Await(gameCenter->GetProfileImageAsync("a", ProfileImageSize::Small)));
}

}  // namespace

}  // namespace Tevo::Vaskor
