/*
 * Stores a mute switch and a volume for each of three mixer parameters, and passes changes on to
 * the mixer. The setters go through Change and field edits through HandleFieldsChanged, and both
 * end in Refresh.
 */
#pragma once

#include "audio/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Audio {

/// Writes a mixer's "MasterVolume", "SFXVolume" and "MusicVolume", whenever one of its values is set and never before.
/// Volumes go from 0 to 1, evenly in decibels.
class AudioMixerTrigger : public Component {
 public:
  static void Describe(TypeBuilder<AudioMixerTrigger>& type);

  bool MasterIsMuted() const { return _masterIsMuted; }
  float MasterVolume() const { return _masterVolume; }
  bool SFXIsMuted() const { return _sfxIsMuted; }
  float SFXVolume() const { return _sfxVolume; }
  bool MusicIsMuted() const { return _musicIsMuted; }
  float MusicVolume() const { return _musicVolume; }

  void SetMasterIsMuted(bool isMuted) { Change(_masterIsMuted, isMuted); }
  void SetMasterVolume(float volume) { Change(_masterVolume, volume); }
  void SetSFXIsMuted(bool isMuted) { Change(_sfxIsMuted, isMuted); }
  void SetSFXVolume(float volume) { Change(_sfxVolume, volume); }
  void SetMusicIsMuted(bool isMuted) { Change(_musicIsMuted, isMuted); }
  void SetMusicVolume(float volume) { Change(_musicVolume, volume); }

  void Refresh();
  // Edited fields are already stored and have bypassed Change, so only the writing is left to do.
  void HandleFieldsChanged() override { Refresh(); }

 private:
  // Stores first, because Refresh reads the fields. The old value is not compared, so setting the
  // same value again still writes to the mixer. Volumes are not clamped here.
  template <class T>
  void Change(T& setting, T value) {
    setting = value;
    Refresh();
  }

  Handle<AudioMixer> _audioMixer;
  bool _masterIsMuted = false;
  float _masterVolume = 1;
  bool _sfxIsMuted = false;
  float _sfxVolume = 1;
  bool _musicIsMuted = false;
  float _musicVolume = 1;
};

}  // namespace Tevo::Components::Audio
