/*
 * Makes the sound types known by name, so that authored text and numbers can be turned into them.
 * Enum values go by their names, glides and phrases have a text form that is parsed and written
 * back, and the larger types are registered with the fields that they describe themselves.
 */
#include "art/sound/SoundTypes.h"

#include "art/sound/SynthEffect.h"
#include "art/sound/SynthSong.h"
#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

// Takes a bare number as a glide that stands still: 440 becomes 440 to 440. False means that the
// value is no number at all. A number of 0 or less still returns true, but leaves the glide as it
// was.
bool ReadPlainNumber(ValueReader& reader, Glide& glide, const Document& written) {
  if (!written.IsNumber()) return false;
  if (reader.Expect(written.Number() > 0, written, "a number above 0")) glide = {written.Number(), written.Number()};
  return true;
}

}  // namespace

void Instrument::Describe(TypeBuilder<Instrument>& type) {
  type.Base<Asset>();
  type.Field("Tones", &Instrument::Tones);
}

void RegisterSoundTypes() {
  RegisterEnum<Generator>({{"Sine", Generator::Sine},
                           {"Triangle", Generator::Triangle},
                           {"Saw", Generator::Saw},
                           {"Pulse", Generator::Pulse},
                           {"Modulated", Generator::Modulated},
                           {"Noise", Generator::Noise},
                           {"String", Generator::String},
                           {"Tongue", Generator::Tongue},
                           {"Bar", Generator::Bar},
                           {"Block", Generator::Block},
                           {"Tub", Generator::Tub},
                           {"Coin", Generator::Coin},
                           {"Bell", Generator::Bell},
                           {"Tin", Generator::Tin}});
  Register<Glide>([](TypeBuilder<Glide>& type) {
    type.TextForm<&Glide::Parse, &Glide::ToString>();
    type.Attributes(AuthoredForm::Of<Glide>(&ReadPlainNumber));
  });
  Register<Phrase>([](TypeBuilder<Phrase>& type) { type.TextForm<&Phrase::Parse, &Phrase::ToString>(); });
  RegisterAll<Instrument, SynthEffect, SynthSong, SynthCover>();
}

}  // namespace Tevo::Art
