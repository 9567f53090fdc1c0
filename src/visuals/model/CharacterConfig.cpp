/*
 * Loads characters and leads from an outfit id and a visual mode to the config that dresses the
 * model. ReadCharacter first fills the fields from content and links each outfit to its four mode
 * configs. HandleLoad then completes the visuals of each outfit and imports the outfit into those
 * configs. After that, GetOutfit finds an outfit and ApplyToCharacter passes the graphics on to
 * the config of the wanted mode.
 */
#include "visuals/model/CharacterConfig.h"

#include "platform/animation/AnimatorController.h"
#include "platform/content/AuthoredForm.h"
#include "platform/content/building/ValueReader.h"
#include "platform/types/TypeBuilder.h"
#include "visuals/eyes/CharacterEyesConfig.h"

namespace Tevo::Vaskor {
namespace {

bool ReadCharacter(ValueReader& reader, CharacterConfig& character, const Document& written) {
  reader.ReadFields(TypeOf<CharacterConfig>(), &character, written, {"type", "name"});
  // The loops here, in HandleLoad and in GetOutfit use each outfit without a null check, so code
  // that fills Outfits in another way must keep nulls out too.
  std::erase(character.Outfits, nullptr);
  for (const auto& outfit : character.Outfits) {
    // Generic, because the four handles have three different types and each must be read as its
    // own. The ids have to be read by now, as the name is built from them: character A with outfit
    // B gives @A_B_Run.
    const auto link = [&](auto& config, OutfitVisualMode mode) {
      Document name = Document::OfText(Format("@{0}_{1}_{2}", character.CharacterId, outfit->OutfitId, mode));
      // The name is made up here and has no line in the content, so it takes that of the
      // character.
      name.Line = written.Line;
      // A config that the content names itself wins over the one found by name.
      if (!config) reader.Read(config, name);
    };
    link(outfit->Run, OutfitVisualMode::Run);
    link(outfit->Idle, OutfitVisualMode::Idle);
    link(outfit->Menu, OutfitVisualMode::Menu);
    link(outfit->Thumbnail, OutfitVisualMode::Thumbnail);
  }
  return true;
}

}  // namespace

void CharacterOutfitMenu::Describe(TypeBuilder<CharacterOutfitMenu>& type) {
  type.Field("MenuOverrides", &CharacterOutfitMenu::MenuOverrides);
  type.Field("IdleOverrides", &CharacterOutfitMenu::IdleOverrides);
  type.Field("IdleAnimator", &CharacterOutfitMenu::IdleAnimator);
  type.Field("PoseAnimator", &CharacterOutfitMenu::PoseAnimator);
  type.Field("AnimatorIndexParameter", &CharacterOutfitMenu::AnimatorIndexParameter);
  type.Field("Props", &CharacterOutfitMenu::Props);
  type.Field("IconForeground", &CharacterOutfitMenu::IconForeground);
  type.Field("IconBackground", &CharacterOutfitMenu::IconBackground);
  type.Field("HighscoreAnimationOverrideTrigger", &CharacterOutfitMenu::HighscoreAnimationOverrideTrigger);
}

void CharacterOutfit::Describe(TypeBuilder<CharacterOutfit>& type) {
  type.Field("OutfitId", &CharacterOutfit::OutfitId);
  type.Field("Run", &CharacterOutfit::Run);
  type.Field("Idle", &CharacterOutfit::Idle);
  type.Field("Menu", &CharacterOutfit::Menu);
  type.Field("Thumbnail", &CharacterOutfit::Thumbnail);
  type.Field("Visuals", &CharacterOutfit::Visuals);
  type.Field("EyeConfig", &CharacterOutfit::EyeConfig);
  type.Field("MenuConfig", &CharacterOutfit::MenuConfig);
}

void CharacterOutfit::ApplyToCharacter(ICharacterGraphics& graphics, bool usePoseAnimator) {
  ApplyToCharacter(graphics, OutfitVisualMode::Menu, usePoseAnimator);
}

void CharacterOutfit::ApplyToCharacter(ICharacterGraphics& graphics, OutfitVisualMode visualMode,
                                       bool usePoseAnimator) {
  // A mode without a config leaves the graphics as they are.
  if (OutfitBaseConfig* config = ConfigFor(visualMode)) config->ApplyToCharacter(graphics, usePoseAnimator);
}

OutfitBaseConfig* CharacterOutfit::ConfigFor(OutfitVisualMode visualMode) const {
  switch (visualMode) {
    case OutfitVisualMode::Run: return Run;
    case OutfitVisualMode::Menu: return Menu;
    case OutfitVisualMode::Idle: return Idle;
    case OutfitVisualMode::Thumbnail: return Thumbnail;
  }
  // Reached only by a number outside the enum, since each named mode has its case.
  return nullptr;
}

void CharacterConfig::Describe(TypeBuilder<CharacterConfig>& type) {
  type.Base<Asset>();
  type.Attributes(AuthoredForm::Of<CharacterConfig>(&ReadCharacter));
  type.Field("CharacterId", &CharacterConfig::CharacterId);
  type.Field("Outfits", &CharacterConfig::Outfits);
}

void CharacterConfig::HandleLoad() {
  using enum OutfitVisualMode;
  for (const auto& outfit : Outfits) {
    // All three sets of visuals take their meshes before ImportContent is handed the outfit, so
    // the configs do not import half-filled visuals.
    outfit->Visuals.TakeMeshesFromLook();
    outfit->MenuConfig.MenuOverrides.TakeMeshesFromLook();
    outfit->MenuConfig.IdleOverrides.TakeMeshesFromLook();
    for (const OutfitVisualMode mode : {Run, Menu, Idle, Thumbnail})
      if (OutfitBaseConfig* config = outfit->ConfigFor(mode)) config->ImportContent(*outfit);
  }
}

// With duplicate ids the first match wins. Because of the fallback, a result does not prove that
// the id exists; a caller who needs to know must compare OutfitId.
std::shared_ptr<CharacterOutfit> CharacterConfig::GetOutfit(std::string_view id) const {
  for (const auto& outfit : Outfits)
    if (outfit->OutfitId == id) return outfit;
  return Outfits.empty() ? nullptr : Outfits.front();
}

}  // namespace Tevo::Vaskor
