/*
 * Makes the sound types of a run known to the type registry, through one call that takes the enums
 * first and then the classes.
 */
#include "run/sound/RunSoundTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/sound/AnimationClipEventAudioController.h"
#include "run/sound/CharacterAnimationAudio.h"
#include "run/sound/CharacterAudio.h"
#include "run/sound/Footfall.h"
#include "run/sound/GameAudio.h"
#include "run/sound/GameMix.h"
#include "run/sound/TrainAudioSystem.h"

namespace Tevo::Vaskor {

void RegisterRunSoundTypes() {
  // Each enum value is paired by hand with its name as text. The compiler does not check that the
  // two agree or that the list is complete, so a value that is added or renamed in the enum has to
  // be changed here too.
  RegisterEnum<AudioDurationType>({{"OneShot", AudioDurationType::OneShot},
                                   {"LoopStart", AudioDurationType::LoopStart},
                                   {"LoopStop", AudioDurationType::LoopStop}});
  RegisterEnum<AudioClipEventRepeatType>(
      {{"AllowRepeat", AudioClipEventRepeatType::AllowRepeat}, {"NoRepeat", AudioClipEventRepeatType::NoRepeat}});
  RegisterEnum<AudioClipEventInterruptType>({{"None", AudioClipEventInterruptType::None},
                                             {"All", AudioClipEventInterruptType::All},
                                             {"Specific", AudioClipEventInterruptType::Specific}});
  RegisterAll<AudioClipInfo, AudioHandler, AudioFader, CharacterAudio, GameAudio, GameMix, TrainAudioSystem>();
  RegisterAll<KeyFrameAudioEventObject, CharacterAnimationAudio>();
  RegisterAll<AnimationClipEventAudioConfig, AnimationClipEventAudioController, Footfall>();
}

}  // namespace Tevo::Vaskor
