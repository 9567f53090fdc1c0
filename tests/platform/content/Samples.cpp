/*
 * Gives the sample types their place in the engine's type system. A Describe method tells a
 * TypeBuilder the base type and the names under which fields and operations are reached, and the
 * ContentTest constructor registers the enum and the types before a test body runs. The written
 * name may differ from the member, as "_text" does for Lamp::Text, so renaming a member leaves the
 * written content as it is.
 */
#include "Samples.h"

#include "harness/GameLayers.h"
#include "platform/content/AuthoredForm.h"
#include "platform/physics/LayerNames.h"
#include "platform/types/TypeBuilder.h"

namespace Samples {

void Prize::Describe(TypeBuilder<Prize>& type) { type.Field("Amount", &Prize::Amount); }

void KeyPrize::Describe(TypeBuilder<KeyPrize>& type) {
  type.Base<Prize>();
  type.Field("Door", &KeyPrize::Door);
}

void Span::Describe(TypeBuilder<Span>& type) {
  type.Field("Min", &Span::Min);
  type.Field("Max", &Span::Max);
  // A bare number sets both ends: 4 gives the range 4 to 4, not 4 to the default 9. For another
  // form it returns false before touching the span.
  type.Attributes(AuthoredForm::Of<Span>([](ValueReader& reader, Span& span, const Document& written) {
    if (!written.IsNumber()) return false;
    reader.Read(span.Min, written);
    span.Max = span.Min;
    return true;
  }));
}

void Lamp::Describe(TypeBuilder<Lamp>& type) {
  type.Base<Component>();
  type.Field("Brightness", &Lamp::Brightness);
  type.Field("_text", &Lamp::Text);
  type.Field("Flicker", &Lamp::Flicker);
  type.Field("Target", &Lamp::Target);
  type.Field("Look", &Lamp::Look);
  type.Field("_onPressed", &Lamp::OnPressed);
  type.Operation("Dim", &Lamp::Dim);
  type.Operation("Rename", &Lamp::Rename);
  type.Operation("Follow", &Lamp::Follow);
}

void Crate::Describe(TypeBuilder<Crate>& type) {
  type.Base<Asset>();
  type.Field("IsOpen", &Crate::IsOpen);
  type.Field("Count", &Crate::Count);
  type.Field("Weight", &Crate::Weight);
  type.Field("_label", &Crate::Label);
  type.Field("Hinge", &Crate::Hinge);
  type.Field("Mask", &Crate::Mask, LayerNames());
  type.Field("Layer", &Crate::Layer, LayerNames());
  type.Field("Size", &Crate::Size);
  type.Field("Turn", &Crate::Turn);
  type.Field("Paint", &Crate::Paint);
  type.Field("Bounce", &Crate::Bounce);
  type.Field("Reach", &Crate::Reach);
  type.Field("Limit", &Crate::Limit);
  type.Field("Prizes", &Crate::Prizes);
  type.Field("Loads", &Crate::Loads);
  type.Field("Inside", &Crate::Inside);
  type.Field("Light", &Crate::Light);
  type.Field("Model", &Crate::Model);
}

void Crate::HandleLoad() {
  // An empty handle arrives here as null and is passed over before IsLoaded is asked. The count is
  // taken once, so a crate that finishes loading later does not raise it.
  ReadyInside =
      std::count_if(Inside.begin(), Inside.end(), [](const Crate* inner) { return inner && inner->IsLoaded(); });
}

void Oven::Describe(TypeBuilder<Oven>& type) { type.Base<Crate>(); }

ContentTest::ContentTest() {
  RegisterEnum<Side>({{"Left", Side::Left}, {"Right", Side::Right}}, EnumKind::Flags);
  RegisterAll<Crate, Oven, Lamp, KeyPrize>();
  Harness::UseGameLayers();
}

}  // namespace Samples
