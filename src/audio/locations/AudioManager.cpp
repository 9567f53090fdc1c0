/*
 * Keeps the registries of playables, locations and tickables, and builds the default location when
 * it is first needed. Initialize does its work once, and the lookup by config calls it, so callers
 * need not do so beforehand. A playable is held by a shared pointer from its registration;
 * unregistering moves that pointer to a second list, which the late frame empties. Tickables are
 * noted here and passed on to the scheduler, whose change event is relayed to the manager's own
 * listeners.
 */
#include "audio/locations/AudioManager.h"

#include <algorithm>

#include "audio/AudioLog.h"
#include "audio/assets/AudioAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioLocationConfig.h"
#include "audio/playables/AudioPlayable.h"
#include "core/singletons/ResourcePathAttribute.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

namespace {

using Utilities::Tickable::TickableScheduler;

// The size is taken as a signed number, so a negative index compares correctly. With three entries
// 0 to 2 pass, while -1 and 3 throw. The reference points into the vector and does not survive a
// change to it.
template <class T>
const T& EntryAt(const std::vector<T>& registry, int index) {
  if (index < 0 || index >= std::ssize(registry)) throw OutOfRangeError(Format("Nothing is registered at {0}.", index));
  return registry[index];
}

// Takes out one entry at most and keeps the order of the rest. What was registered twice must be
// unregistered twice, and an unknown entry changes nothing.
template <class T>
void EraseFirst(std::vector<T>& registry, const auto* entry) {
  const auto found = std::find(registry.begin(), registry.end(), entry);
  if (found != registry.end()) registry.erase(found);
}

}  // namespace

void AudioManager::Describe(TypeBuilder<AudioManager>& type) {
  type.Base<SingletonComponent>();
  type.Attributes(Utilities::ResourcePathAttribute("AudioManager"));
  type.Field("OnRegisteredAudioPlayablesChanged", &AudioManager::OnRegisteredAudioPlayablesChanged);
  type.Field("OnRegisteredTickablesChanged", &AudioManager::OnRegisteredTickablesChanged);
  type.Field("_audioLibrary", &AudioManager::_audioLibrary);
}

SceneObject* AudioManager::CreateSceneObjectSafe(std::string name, SceneObject* parent) {
  Log::Audio.LogFormat(LogLevelRare, "AudioManager.CreateSceneObjectSafe() name={0}", name);
  return SceneObject::Create(std::move(name), parent);
}

void AudioManager::DestroySafe(Object* object) {
  Log::Audio.LogFormat(LogLevelRare, "AudioManager.DestroySafe() obj={0}", object);
  Destroy(object);
}

void AudioManager::Initialize() {
  // The flag is set before the work starts, so a call that comes back here from one of the steps
  // below returns at once.
  if (std::exchange(_isSubclassInitialized, true)) return;
  Log::Audio.LogFormat(LogLevelMedium, "{0}.Initialize()", ClassOf(*this));
  UnregisterAllTickables();
  UnregisterAllAudioPlayables();
  // RegisterTickable quietly does nothing without a scheduler, so one is made here.
  TickableScheduler::Instantiate();
  Owner()->SetPosition({});

  // Old location objects go before new ones are made under the same owner; in the other order the
  // new ones could go with them.
  AudioLocation::DestroyAudioLocationsObjects(Owner());
  if (!_audioLibrary || !_audioLibrary->DefaultAudioLocationConfig)
    throw MissingObjectError("_audioLibrary.DefaultAudioLocationConfig cannot be null.");
  _audioLocations2D = AudioLocation::CreateAudioLocations({_audioLibrary->DefaultAudioLocationConfig}, Owner());
}

// Not a plain query: it builds the default location if that is still to be done, and passes on
// what Initialize throws.
bool AudioManager::CheckIsInitialized() {
  Initialize();
  return _isSubclassInitialized;
}

// The default location and the initialized flag are kept, so Initialize does not build again after
// the manager is re-enabled.
void AudioManager::HandleDisable() {
  UnregisterAllAudioLocations();
  UnregisterAllTickables();
  UnregisterAllAudioPlayables();
}

void AudioManager::ReleaseOnDestroy() {
  Log::Audio.LogFormat(LogLevelRare, "AudioManager.OnDestroy()");
  SingletonComponent::ReleaseOnDestroy();
}

AudioLocation* AudioManager::GetAudioLocationByType(const AudioLocationConfig* config) {
  Initialize();
  // Configs are compared by address, so another config with equal values does not match.
  for (AudioLocation* location : _audioLocations2D)
    if (location && location->AudioLocationConfig() == config) return location;
  return nullptr;
}

AudioLocation* AudioManager::GetDefaultAudioLocation() {
  // Without a library the answer is null, and Initialize, which would throw for it on its first
  // run, is not called.
  return _audioLibrary ? GetAudioLocationByType(_audioLibrary->DefaultAudioLocationConfig) : nullptr;
}

void AudioManager::SetIsPaused(bool isPaused) {
  // Set before the playables are told, so a listener that asks IsPaused gets the new value.
  _isPaused = isPaused;
  Log::Audio.LogFormat(LogLevelCommon, "{0}.IsPaused={1}", ClassOf(*this), isPaused);
  // By index, as a listener may make or dispose playables.
  for (std::size_t i = 0; i < _registeredAudioPlayables.size(); ++i) {
    // The reference stays good even if a listener disposes this playable, as unregistering keeps
    // it alive until the late frame.
    AudioPlayable& playable = *_registeredAudioPlayables[i];
    const AudioLocation* location = playable.AudioLocation();
    if (location && location->AudioLocationConfig()->PauseBehavior == PauseBehavior::AutoPause)
      playable.SetIsPausedIfAccepted(isPaused);
  }
}

void AudioManager::RegisterAudioPlayable(std::shared_ptr<AudioPlayable> audioPlayable) {
  // Null is refused here because the loops over the registry dereference its entries unchecked.
  if (!audioPlayable) throw ArgumentNullError("There is no playable to register.");
  LogFormat(LogLevelRare, "{0}.RegisterAudioPlayable() AFTER Count={1}", ClassOf(*this),
            RegisteredAudioPlayablesCount());
  // Stored before the event, so listeners already find it. The parameter keeps its own share,
  // which holds the playable through the event even if a listener unregisters it.
  _registeredAudioPlayables.push_back(audioPlayable);
  OnRegisteredAudioPlayablesChanged.Raise(audioPlayable.get());
}

void AudioManager::UnregisterAudioPlayable(AudioPlayable* audioPlayable) {
  const auto entry = std::ranges::find_if(_registeredAudioPlayables,
                                          [=](const auto& registered) { return registered.get() == audioPlayable; });
  const bool isRegistered = entry != _registeredAudioPlayables.end();
  LogFormat(LogLevelRare, "{0}.UnregisterAudioPlayable() BEFORE Count={1} HasRegisteredAudioPlayable={2}",
            ClassOf(*this), RegisteredAudioPlayablesCount(), isRegistered);
  // A playable that is unknown, or already unregistered, raises no event, so a repeated call does
  // no harm.
  if (!isRegistered) return;
  // The share is moved out before the erase. Otherwise the erase could drop the last one, and the
  // event below would hand out a dangling pointer.
  _unregisteredThisFrame.push_back(std::move(*entry));
  _registeredAudioPlayables.erase(entry);
  OnRegisteredAudioPlayablesChanged.Raise(audioPlayable);
}

void AudioManager::UnregisterAllAudioPlayables() {
  LogFormat(LogLevelRare, "{0}.UnregisterAllAudioPlayables() BEFORE Count={1}.", ClassOf(*this),
            RegisteredAudioPlayablesCount());
  // Walks a copy, since disposing a playable may unregister it and so change the registry during
  // the loop. The copy also keeps them all alive until the end. The newest goes first, and the
  // clear removes any that did not unregister themselves.
  const std::vector all = _registeredAudioPlayables;
  for (auto playable = all.rbegin(); playable != all.rend(); ++playable) (*playable)->FinishAndDispose();
  _registeredAudioPlayables.clear();
  OnRegisteredAudioPlayablesChanged.Raise(nullptr);
}

std::shared_ptr<AudioPlayable> AudioManager::GetRegisteredAudioPlayable(const AudioAsset* audioAsset,
                                                                        const AudioLocation* audioLocation,
                                                                        const AudioSource* audioSource) const {
  for (const auto& playable : _registeredAudioPlayables)
    if (playable->AudioAsset() == audioAsset && playable->AudioLocation() == audioLocation &&
        (!audioSource || playable->AudioSourceCurrent() == audioSource))
      return playable;
  return nullptr;
}

bool AudioManager::HasRegisteredAudioPlayable(const AudioAsset* audioAsset, const AudioLocation* audioLocation,
                                              const AudioSource* audioSource) const {
  const bool hasOne = GetRegisteredAudioPlayable(audioAsset, audioLocation, audioSource) != nullptr;
  Log::Audio.LogFormat(LogLevelCommon, "{0}.HasRegisteredAudioPlayable(): {1}", audioAsset, hasOne);
  return hasOne;
}

const std::shared_ptr<AudioPlayable>& AudioManager::GetRegisteredAudioPlayable(int index) const {
  return EntryAt(_registeredAudioPlayables, index);
}

// Stops at the first one that plays; an empty registry gives false.
bool AudioManager::IsPlayingAnyRegisteredAudioPlayable() const {
  return std::ranges::any_of(_registeredAudioPlayables, &AudioPlayable::IsPlaying);
}

void AudioManager::RegisterAudioLocation(AudioLocation* audioLocation) {
  _registeredAudioLocations.emplace_back(audioLocation);
}

void AudioManager::UnregisterAudioLocation(const AudioLocation* audioLocation) {
  EraseFirst(_registeredAudioLocations, audioLocation);
}

// Only the list is emptied: unlike the playables, the locations are not disposed, and no event is
// raised.
void AudioManager::UnregisterAllAudioLocations() {
  LogFormat(9, "{0}.UnregisterAllAudioLocations() BEFORE Count={1}.", ClassOf(*this), RegisteredAudioLocationCount());
  _registeredAudioLocations.clear();
}

bool AudioManager::HasRegisteredAudioLocation(const AudioLocation* audioLocation) const {
  return std::find(_registeredAudioLocations.begin(), _registeredAudioLocations.end(), audioLocation) !=
         _registeredAudioLocations.end();
}

bool AudioManager::HasRegisteredAudioLocation(int index) const {
  // The range test has to come first, as the lookup throws outside it. An index within range still
  // gives false when its handle is empty.
  return index >= 0 && index < RegisteredAudioLocationCount() && GetRegisteredAudioLocation(index);
}

AudioLocation* AudioManager::GetRegisteredAudioLocation(int index) const {
  return EntryAt(_registeredAudioLocations, index);
}

void AudioManager::RegisterTickable(ITickable* tickable) {
  const Handle<TickableScheduler> scheduler = TickableScheduler::Instance();
  // Without a scheduler the tickable is not noted here either, so the count does not include it.
  if (!scheduler) return;
  // Remembers which scheduler is already being listened to. Three tickables on one scheduler add
  // one listener; without this, each change would be relayed three times. A new scheduler gets a
  // listener of its own.
  if (std::exchange(_relayedScheduler, scheduler) != scheduler)
    scheduler->OnRegisteredTickablesChanged.Add(
        this, [this](ITickable* changed) { OnRegisteredTickablesChanged.Raise(changed); });
  _registeredTickables.push_back(tickable);
  scheduler->RegisterTickable(tickable);
}

void AudioManager::UnregisterTickable(ITickable* tickable) {
  // The entry goes even when there is no scheduler any more, which UnregisterAllTickables needs in
  // order to end.
  EraseFirst(_registeredTickables, tickable);
  if (TickableScheduler::IsInstantiated() && TickableScheduler::Instance()->HasRegisteredTickable(tickable))
    TickableScheduler::Instance()->UnregisterTickable(tickable);
}

// Each pass removes one entry, though not always the last: with A, B, A the first A goes, then the
// other A, then B.
void AudioManager::UnregisterAllTickables() {
  while (!_registeredTickables.empty()) UnregisterTickable(_registeredTickables.back());
}

}  // namespace Tevo::Components::Audio
