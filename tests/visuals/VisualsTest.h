#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/animation/Animator.h"
#include "platform/content/Resources.h"
#include "platform/content/bundles/AssetBundle.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Text.h"
#include "visuals/VisualsTypes.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterConfig.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

/// The game's own content, and characters dressed from their bundles.
class VisualsTest : public Harness::EngineTest {
 protected:
  struct Dressed {
    SceneObject* Root;
    CharacterGraphics* Model;
    CharacterPropsController* Props;
    CharacterEffectsController* Effects;
    Platform::Animator* Animator;
  };

  VisualsTest() {
    RegisterVisualsTypes();
    Harness::OpenGameContent();
  }

  static SceneObject* Template(const std::string& name) { return Resources::LoadTemplate(name); }

  /// Makes an object of the root that is written here.
  SceneObject* Make(const std::string& root) {
    const std::string name = "Made" + std::to_string(++_madeCount);
    Harness::AddResource(name, R"({"type": "Template", "root": )" + root + "}");
    return Instantiate(Template(name));
  }

  CharacterConfig& Character(const std::string& bundleId) {
    Handle<AssetBundle>& bundle = _bundles[bundleId];
    if (!bundle) bundle = AssetBundle::Open("AssetBundles/android/character/" + ToLower(bundleId));
    return *Handle(dynamic_cast<CharacterConfig*>(bundle->LoadAsset(bundleId)));
  }

  Dressed Dress(const std::string& bundleId = "Dexlin", const std::string& outfitId = "default",
                OutfitVisualMode mode = OutfitVisualMode::Run) {
    SceneObject* root = Instantiate(Template("characters/DressedCharacter"));
    auto* model = root->GetComponentInChildren<CharacterGraphics>();
    const Dressed dressed{root, model, root->GetComponent<CharacterPropsController>(),
                          root->GetComponent<CharacterEffectsController>(), model->Animator()};
    Character(bundleId).GetOutfit(outfitId)->ApplyToCharacter(*model, mode, true);
    if (mode == OutfitVisualMode::Run) model->UseRunAnimations();
    dressed.Props->CharacterAttachPoints = dressed.Effects->CharacterAttachPoints = model->AttachPoints();
    return dressed;
  }

 private:
  int _madeCount = 0;
  Dictionary<std::string, Handle<AssetBundle>> _bundles;
};

}  // namespace Tevo::Vaskor
