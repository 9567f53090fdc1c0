/*
 * Registers the audio enums and classes with the type system, through the one entry point
 * `RegisterAudioTypes`. It first registers the event and asset types, then the audio enums, and
 * the audio classes last. The enums get a table that pairs each name with its value.
 */
#include "audio/AudioTypes.h"

#include "assets/AssetsTypes.h"
#include "audio/assets/AudioContainerAsset.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioLocationConfig.h"
#include "audio/locations/AudioManager.h"
#include "audio/mixer/AudioMixerTrigger.h"
#include "audio/mixer/AudioMixerTriggerUI.h"
#include "audio/mixer/AudioSnapshotsTrigger.h"
#include "audio/mixer/AudioSnapshotsTriggerUI.h"
#include "audio/settings/AudioSettingsAsset.h"
#include "audio/triggers/AudioPlayableMultiTrigger.h"
#include "audio/triggers/ChannelEventType.h"
#include "events/EventsTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

// The names are written out by hand, so a new or renamed enumerator has to be entered here too.
void RegisterAudioEnums() {
  using namespace Components::Audio;
  RegisterEnum<InterruptType>({{"Always", InterruptType::Always}, {"Never", InterruptType::Never}});
  RegisterEnum<VariationType>({{"ChooseNext", VariationType::ChooseNext},
                               {"ChooseNextWrap", VariationType::ChooseNextWrap},
                               {"ChooseAny", VariationType::ChooseAny},
                               {"ChooseAnyWithoutRepeatAny", VariationType::ChooseAnyWithoutRepeatAny},
                               {"ChooseAnyWithoutRepeatPrevious", VariationType::ChooseAnyWithoutRepeatPrevious}});
  // The names keep the leading underscore of the enumerators, which C++ needs because an
  // identifier cannot begin with a digit.
  RegisterEnum<AudioDimension>({{"_1D", AudioDimension::_1D},
                                {"_2D", AudioDimension::_2D},
                                {"_3D", AudioDimension::_3D},
                                {"_Custom", AudioDimension::_Custom}});
  RegisterEnum<PauseBehavior>({{"AutoPause", PauseBehavior::AutoPause}, {"NoAutoPause", PauseBehavior::NoAutoPause}});
  RegisterEnum<ActionType>({{"Play", ActionType::Play},
                            {"Pause", ActionType::Pause},
                            {"Unpause", ActionType::Unpause},
                            {"Stop", ActionType::Stop}});
}

}  // namespace

void RegisterAudioTypes() {
  using namespace Components::Audio;
  RegisterEventsTypes();
  RegisterAssetsTypes();
  RegisterAudioEnums();
  RegisterAll<AudioSampleAsset, AudioVariationAsset, PlayAudioSettingsAsset, StopAudioSettingsAsset>();
  // The composition and the track are each registered together with `AudioContainerAsset`, in a
  // call of their own.
  RegisterDerived<AudioCompositionAsset, AudioContainerAsset>();
  RegisterDerived<AudioTrackAsset, AudioContainerAsset>();
  RegisterAll<AudioManager, AudioLibrary, AudioLocation, AudioLocationConfig>();
  // `ChannelEventType` goes in with the classes here and not with the enums above, whatever its
  // name suggests.
  RegisterAll<AudioPlayableMultiTrigger, AudioPlayableTrigger, AudioPlayableTriggerToggler, ChannelEventType>();
  RegisterAll<AudioMixerTrigger, AudioSnapshotsTrigger, AudioMixerTriggerUI, AudioSnapshotsTriggerUI>();
}

}  // namespace Tevo
