/*
 * Tests the characters and boards that menus show: the figure itself, its poses and board
 * previews, the picture drawn from it and the container for a board alone. Outfits and boards
 * arrive some steps after they are asked for, so tests step until the selection system is idle
 * before they look. The helpers act on the figure placed last; a test with several figures has to
 * choose one first.
 */
#include <gmock/gmock.h>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "harness/HubTest.h"
#include "harness/Pictures.h"
#include "platform/animation/Animator.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "run/boards/HoverboardAnimationData.h"
#include "run/boards/HoverboardSystem.h"
#include "screens/ScreensTypes.h"
#include "screens/common/figures/CharacterRenderImage.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/figures/MenuHoverboardContainer.h"
#include "ui/widgets/RenderImage.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {
namespace {

class MenuFigures : public Harness::HubTest {
 protected:
  MenuFigures() {
    RegisterScreensTypes();
    Harness::OpenGameContent();
    // Comes after the content is open, and before a figure asks for its outfit.
    AssetBundleSystem::Instance()->Initialize();
  }

  static Handle<CharacterSelectionSystem> Characters() {
    return Resources::Load<CharacterSelectionSystem>("characters/CharacterSelectionSystem");
  }

  void WaitForCharacters() {
    // A figure asks for its character only once it starts. Without this step the system would not
    // be busy yet and the wait would end before the load began.
    Step();
    // A failure here leaves only this helper; the test itself goes on.
    ASSERT_TRUE(StepUntil([] { return !Characters()->IsBusy(); }));
  }

  /// It is twice as large as in a run, and loads Dexlin by itself.
  MenuCharacter* Place() {
    Figure = Instantiate(Resources::LoadTemplate("characters/MenuCharacter"))->GetComponent<MenuCharacter>();
    Figure->Owner()->SetLocalScale(Vector3(2));
    // Set before the first step, because the figure reads these fields when it starts.
    Harness::SetField(Figure, "_initializeOnStart", true);
    Harness::SetField<std::string>(Figure, "_characterBundle", "Dexlin");
    return Figure;
  }

  void PutOnBoard(const std::string& board) {
    Place();
    // The board goes to a figure that is already dressed, since the preview plays on the animator
    // of its graphics.
    WaitForCharacters();
    Figure->PrepareForHoverboardPreview();
    Figure->ShowHoverboard(Resources::LoadTemplate(board));
  }

  void Preview(const std::string& clip, bool force = false) {
    // The intro is played first and then gives way to the idle "BoardRideTall".
    Figure->PlayHoverboardPreviewAnimation({"Intro", {{clip}}}, {"Idle", {{"BoardRideTall"}}}, force);
  }

  Animator& Moves() const { return *Figure->CharacterGraphics()->Animator(); }
  // The board's clips are read from layer 1 of the animator. One has to be playing there, as the
  // list is not checked for being empty.
  std::string BoardClip() const { return Moves().CurrentClips(1).front().Clip->Name(); }
  Renderer& Body() const { return *Figure->CharacterGraphics()->GetComponent<SkinnedMeshRenderer>(); }

  Handle<MenuCharacter> Figure;
};

TEST_F(MenuFigures, AFigureIsHiddenUntilItsOutfitArrivesAndOneThatIsGoneHearsNothing) {
  int initialized = 0;
  const Handle doomed = Place();
  // Adds ten where the other adds one, so the sum tells who was heard: 1 is the living figure
  // once, 11 would be both.
  doomed->OnInitializeComplete.Add([&] { initialized += 10; });
  Place()->OnInitializeComplete.Add([&] { ++initialized; });
  Harness::SetField(Figure, "_defaultPose", MenuCharacter::PoseType::Scroll);
  // Lets both figures start loading, so that the first is destroyed with its request still open.
  Step();
  EXPECT_FALSE(Body().IsEnabled());
  Destroy(doomed->Owner());
  WaitForCharacters();
  Step();
  EXPECT_EQ(initialized, 1);
  EXPECT_TRUE(Body().IsEnabled() && Moves().CurrentState().IsName("Pose"));
}

TEST_F(MenuFigures, OnlyAnOutfitWithAnotherIndexIsAnnounced) {
  Place();
  // The default outfit is the one he already wears, so he stays idle; the seaside one has another
  // index and makes him twirl.
  for (const auto& [outfit, state] : {std::pair("default", "Idle"), std::pair("seaside", "Twirl")}) {
    Characters()->RequestCharacterOutfit<ICharacterOutfitConfig>(
        "Dexlin", outfit, OutfitVisualMode::Idle,
        [&](const Handle<ICharacterOutfitConfig>& config) { Figure->ShowOutfitIdles(config); });
    WaitForCharacters();
    Step(10);
    EXPECT_TRUE(Moves().CurrentState().IsName(state)) << state;
  }
}

TEST_F(MenuFigures, AnIntroThatIsPlayingStartsOverOnlyWhenForcedAndLeadsToTheBoardsIdle) {
  PutOnBoard("boards/MenuBoard");
  Preview("BoardShowSpin");
  Step(15);
  EXPECT_EQ(BoardClip(), "BoardShowSpin");
  // The intro is under way, so neither this request nor the replay starts it again. The parameter,
  // which a start sets, stays false.
  Preview("BoardShowSpin");
  Figure->ReplayCurrentPreviewAnimation();
  EXPECT_FALSE(Moves().GetBool("PlayHoverboardPreview"));
  Preview("BoardShowSpin", true);
  EXPECT_TRUE(Moves().GetBool("PlayHoverboardPreview"));
  // Long enough for the forced intro to end and the idle to take over.
  StepSeconds(1.2);
  EXPECT_EQ(BoardClip(), "BoardRideTall");
}

TEST_F(MenuFigures, ATeleportBoardTakesHimAwayAndAnotherBoardBringsHimBackAtHisSize) {
  PutOnBoard("boards/MenuTeleportBoard");
  // Kept to tell his own material from one that the warp puts on him in the meantime.
  const Handle<Material> own = Body().SharedMaterial();
  // The warp touches three things: whether he is visible, his material and his size. He is back
  // only when the three are as before, the size being the 2 that `Place` gave him.
  const auto isBack = [&] {
    return Body().IsEnabled() && Body().SharedMaterial() == own && Figure->Owner()->LocalScale() == Vector3(2);
  };
  Preview("BoardShowTeleport");
  StepSeconds(.7);
  EXPECT_FALSE(Body().IsEnabled());
  StepSeconds(.5);
  EXPECT_TRUE(isBack());
  // At 1.4 seconds the next warp has already begun to change him. The new board comes in the
  // middle of it and has to undo what it left.
  StepSeconds(.2);
  EXPECT_FALSE(isBack());
  Figure->ShowHoverboard(Resources::LoadTemplate("boards/MenuBoard"));
  Step(10);
  EXPECT_TRUE(isBack());
}

TEST_F(MenuFigures, SimpleWarpsStepTheColourWithEveryStartAndTheBoardLendsHimSneakers) {
  // A board made on the spot from the menu board, with a warp object for each direction and four
  // colours.
  Harness::AddResource("Prism", R"({"type": "Template", "extends": "MenuBoard", "root": {"components": [
    {"type": "ColorChangingMenuTeleportEffectController", "HoverboardRenderers": ["#Deck"], "StartWarp": "#In", "EndWarp": "#Out", "ColorCount": 4},
    {"type": "MenuHoverboardController", "TeleportVFX": "#", "ShowSneakers": true}], "children": [{"name": "In"}, {"name": "Out"}]}})");
  PutOnBoard("Prism");
  SceneObject& board = *Figure->Hoverboard();
  const SceneObject& sneakers = *Figure->CharacterGraphics()->Owner()->FindChild("Sneakers");
  const Material& deck = *board.GetComponentInChildren<MeshRenderer>()->SharedMaterial();
  // Four colours make steps of a quarter along the texture: 0.25, 0.5, 0.75, then round to 0 and
  // on to 0.25.
  for (const float offset : {.25f, .5f, .75f, 0.f, .25f}) {
    board.Broadcast("TeleportStart", {});
    EXPECT_EQ(deck.GetTextureOffset("_MainTex").x, offset);
  }
  // The start hides him at once and shows the way in, but not yet the way out.
  EXPECT_TRUE(!Body().IsEnabled() && board.FindChild("In")->IsActive() && !board.FindChild("Out")->IsActive());
  board.Broadcast("TeleportEnd", {});
  Step(11);
  EXPECT_TRUE(Body().IsEnabled() && board.FindChild("Out")->IsActive() && sneakers.IsActive());
  // Switching the board off takes back what it changed: the colour returns to offset 0 and the
  // sneakers are off again.
  board.SetActive(false);
  EXPECT_TRUE(deck.GetTextureOffset("_MainTex").x == 0 && !sneakers.IsActive());
}

TEST_F(MenuFigures, APictureLoadsOnceAndShowsOnlyWhatWasAskedForLast) {
  const Handle picture =
      Instantiate(Resources::LoadTemplate("characters/CharacterPicture"))->GetComponent<CharacterRenderImage>();
  const auto* image = picture->Owner()->GetComponentInChildren<Components::UI::RenderImage>();
  SceneObject* shared = SceneObject::Create();
  picture->SetRenderElements(nullptr, shared);
  std::vector<int> loaded;
  picture->OnCharacterLoaded.Add(
      [&](MenuCharacter* model) { loaded.push_back(model->CharacterGraphics()->OutfitIndex()); });
  const auto show = [&](const char* character) {
    picture->ShowCharacter(CharacterOutfitIdentifier(character, "copper"), OutfitVisualMode::Menu, true);
  };

  // Three requests without a step between them. Bram is overtaken and the second for Tink asks for
  // nothing new, so one load is announced.
  for (const char* character : {"bram", "tink", "tink"}) show(character);
  WaitForCharacters();
  EXPECT_THAT(loaded, testing::ElementsAre(3)) << "Tink, in his first outfit.";
  // The target that the image draws lives under the shared object and not under the picture.
  EXPECT_TRUE(image->IsEnabled() && image->Target()->IsWithin(shared));

  picture->Cleanup();
  EXPECT_FALSE(image->IsEnabled() || shared->ChildCount() > 0);
  // After the cleanup the same character is no longer taken for loaded, so this is a second load.
  show("tink");
  WaitForCharacters();
  EXPECT_EQ(loaded.size(), 2);
  // An unknown id is reported and loads nothing.
  show("nobody");
  EXPECT_THAT(Lines.TakeErrors(), testing::ElementsAre("CharacterRenderImage: No character found with id nobody"));
  // The picture owns what it put under the shared object and takes it along.
  Destroy(picture->Owner());
  EXPECT_EQ(shared->ChildCount(), 0);
}

TEST_F(MenuFigures, TheStagesShowTheirFiguresWhole) {
  Harness::AddResource(
      "Stages",
      R"({"type": "Template", "root": {"components": ["Rectangle", "Canvas", {"type": "Graphic", "color": "@Sky"}], "children": [
    {"name": "Cheering", "use": "CharacterStage", "set": {"#.anchors": "0 0 0.25 1 0.5 0.5",
      "#Figure.InitializeOnStart": true, "#Figure.CharacterBundle": "Odalie"}},
    {"name": "Riding", "use": "RiderStage", "set": {"#.anchors": "0.25 0 0.52 1 0.5 0.5",
      "#Figure.InitializeOnStart": true, "#Figure.CharacterBundle": "Suri"}},
    {"name": "Teleporting", "use": "RiderStage", "set": {"#.anchors": "0.52 0 0.8 1 0.5 0.5",
      "#Figure.InitializeOnStart": true, "#Figure.CharacterBundle": "Dexlin"}},
    {"name": "Picture", "use": "CharacterPicture", "set": {"#.anchors": "0.8 0 1 1 0.5 0.5"}}]}})");
  // The size is set before the stages are made, because their anchors divide its width between
  // them.
  Screen::SetSize(1100, 360);
  SceneObject* stages = Instantiate(Resources::LoadTemplate("Stages"));
  stages->GetComponentInChildren<CharacterRenderImage>()->ShowCharacter(CharacterOutfitIdentifier("raptorio"),
                                                                        OutfitVisualMode::Menu, true);
  SceneObject* board = nullptr;
  Resources::Load<HoverboardSystem>("boards/HoverboardSystem")
      ->RequestBoardVariation<IHoverboardVariationConfig>(
          "default", "default", BoardVisualMode::Menu,
          [&](const Handle<IHoverboardVariationConfig>& variation) { board = variation->BoardTemplate(); });
  WaitForCharacters();
  // The board comes through the callback, so it has to be waited for as well as the characters.
  ASSERT_TRUE(StepUntil([&] { return board; }));

  const auto figures = stages->GetComponentsInChildren<MenuCharacter>();
  const auto ride = [&](MenuCharacter* rider, SceneObject* model, const char* intro) {
    // `Preview` acts on `Figure`, so the rider has to be put there first.
    Figure = rider;
    rider->PrepareForHoverboardPreview();
    rider->ShowHoverboard(model);
    Preview(intro);
  };
  ride(figures[2], Resources::LoadTemplate("boards/MenuTeleportBoard"), "BoardShowTeleport");
  // The teleporting rider gets 30 steps ahead of the others. After 17 more he is at step 47 of his
  // intro and the other rider at step 17; fixed counts keep the moment the same as in the stored
  // picture.
  Step(30);
  figures[0]->TopRunCelebration();
  figures[0]->SetStarParticlesActive(true);
  ride(figures[1], board, "BoardShowKickflip");
  Step(17);
  EXPECT_TRUE(Harness::MatchesStoredPicture(Screen::Capture(), "tests/screens/common/figures/pictures/Stages.png"));
}

TEST_F(MenuFigures, AContainerShowsOneBoardOnItsParentsLayer) {
  Harness::AddResource(
      "Shelf", R"({"type": "Template", "root": {"layer": "3DUI", "children": [{"name": "Container", "layer": "Default",
    "components": [{"type": "MenuHoverboardContainer", "ModelRoot": "#.", "HoverboardSystem": "@HoverboardSystem"}]}]}})");
  SceneObject* shelf = Instantiate(Resources::LoadTemplate("Shelf"));
  // The second board replaces the first, so one child is left.
  for (const char* upgrade : {"", "vanity"})
    shelf->GetComponentInChildren<MenuHoverboardContainer>()->ShowHoverboard("default", upgrade);
  Step(30);
  ASSERT_EQ(shelf->Child(0)->ChildCount(), 1);
  // The container itself lies on the default layer. The board must take that of the shelf above
  // it, "3DUI".
  EXPECT_EQ(shelf->GetComponentInChildren<MeshRenderer>()->Owner()->Layer(), shelf->Layer());
}

}  // namespace

}  // namespace Tevo::Vaskor
