/*
 * Makes the figure types known to the type system. Enums are entered as pairs of text and value, a
 * small struct through a description of its fields, and the larger classes through one list. Text
 * and enumerator are separate in a pair, so renaming one in the code leaves the other as it was. A
 * new enumerator has no text name from here until it gets a pair.
 */
#include "art/figures/FigureTypes.h"

#include "art/figures/Chasers.h"
#include "art/figures/FigureClip.h"
#include "art/figures/FigureMesh.h"
#include "art/figures/FigurePortrait.h"
#include "art/figures/FigureRig.h"
#include "art/figures/FlyerMount.h"
#include "art/figures/GearMesh.h"
#include "art/figures/KeepsakeMesh.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void RegisterFigureTypes() {
  // Each pair carries its own value, so the order of the pairs does not decide which value a name
  // gets.
  RegisterEnum<HeadShape>({{"Goggles", HeadShape::Goggles},
                           {"ChefsHat", HeadShape::ChefsHat},
                           {"DivingHelmet", HeadShape::DivingHelmet},
                           {"LizardHood", HeadShape::LizardHood},
                           {"Garland", HeadShape::Garland},
                           {"Robot", HeadShape::Robot},
                           {"Lighthouse", HeadShape::Lighthouse},
                           {"PaperCrown", HeadShape::PaperCrown},
                           {"Bunches", HeadShape::Bunches},
                           {"FoxHood", HeadShape::FoxHood},
                           {"Veil", HeadShape::Veil},
                           {"Sprout", HeadShape::Sprout},
                           {"Feelers", HeadShape::Feelers},
                           {"Cloud", HeadShape::Cloud},
                           {"BobbleHat", HeadShape::BobbleHat}});
  // These sixteen kinds are the ones that AnchorOf and PartsOf switch over. A kind added here but
  // not there would have no parts and a zero anchor, since both functions end in an empty result.
  RegisterEnum<FlyerKind>({{"Scarf", FlyerKind::Scarf},
                           {"ApronStrings", FlyerKind::ApronStrings},
                           {"Hose", FlyerKind::Hose},
                           {"Tail", FlyerKind::Tail},
                           {"Braid", FlyerKind::Braid},
                           {"WindUpKey", FlyerKind::WindUpKey},
                           {"Cape", FlyerKind::Cape},
                           {"Kite", FlyerKind::Kite},
                           {"Brush", FlyerKind::Brush},
                           {"Bees", FlyerKind::Bees},
                           {"Vine", FlyerKind::Vine},
                           {"Wings", FlyerKind::Wings},
                           {"Rainbow", FlyerKind::Rainbow},
                           {"Bolt", FlyerKind::Bolt},
                           {"Bunting", FlyerKind::Bunting},
                           {"Bubbles", FlyerKind::Bubbles}});
  // None has a pair as well, so the lack of a trim can be given by name like the other kinds.
  RegisterEnum<TrimKind>({{"None", TrimKind::None},
                          {"Satchel", TrimKind::Satchel},
                          {"Apron", TrimKind::Apron},
                          {"Breastplate", TrimKind::Breastplate},
                          {"Belly", TrimKind::Belly},
                          {"Sash", TrimKind::Sash},
                          {"Star", TrimKind::Star},
                          {"Buttons", TrimKind::Buttons},
                          {"Drum", TrimKind::Drum},
                          {"Dungarees", TrimKind::Dungarees},
                          {"Ruff", TrimKind::Ruff},
                          {"SwimRing", TrimKind::SwimRing}});
  // Dipped is described in place by a lambda that names its two fields.
  Register<Dipped>([](TypeBuilder<Dipped>& type) {
    type.Field("Paint", &Dipped::Paint);
    type.Field("Dip", &Dipped::Dip);
  });
  RegisterEnum<Physique>({{"Runner", Physique::Runner}, {"Guard", Physique::Guard}, {"Dog", Physique::Dog}});
  // The same three kinds are the cases of GearMesh::Generate. A further one would give a mesh
  // without levels until it has a case there.
  RegisterEnum<GearKind>({{"SuperSneakers", GearKind::SuperSneakers},
                          {"HeelWings", GearKind::HeelWings},
                          {"SprayCan", GearKind::SprayCan}});
  RegisterEnum<Keepsake>({{"Letter", Keepsake::Letter},
                          {"Whisk", Keepsake::Whisk},
                          {"Anchor", Keepsake::Anchor},
                          {"IceCream", Keepsake::IceCream},
                          {"Fan", Keepsake::Fan},
                          {"Spanner", Keepsake::Spanner},
                          {"Pinwheel", Keepsake::Pinwheel},
                          {"Drumstick", Keepsake::Drumstick},
                          {"Sceptre", Keepsake::Sceptre},
                          {"Lantern", Keepsake::Lantern},
                          {"HoneyDipper", Keepsake::HoneyDipper},
                          {"WateringCan", Keepsake::WateringCan},
                          {"Moon", Keepsake::Moon},
                          {"Umbrella", Keepsake::Umbrella},
                          {"SkiPole", Keepsake::SkiPole}});
  // FigurePortrait, GearMesh, FigureRig and FlyerMount bring a static Describe, which names their
  // base and their fields.
  RegisterAll<FigureMesh, FigurePortrait, GearMesh, KeepsakeMesh, GuardMesh, DogMesh, FigureClip, FigureRig,
              FlyerMount>();
  // FigurePartMesh stands apart from the list, with Mesh given beside it as a type argument.
  RegisterDerived<FigurePartMesh, Mesh>();
}

}  // namespace Tevo::Art
