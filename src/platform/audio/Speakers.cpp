/*
 * Connects the mix to an SDL output device. Open starts SDL's audio, opens the device, has the
 * AudioWorld go live and only then lets the sound run. From there on SDL calls Feed, which has the
 * Mixdown render straight into the device's buffer, until HandleQuit closes the device.
 */
#include "platform/audio/Speakers.h"

#include <SDL.h>
#include <dlfcn.h>

#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/console/Console.h"

namespace Platform::Speakers {
namespace {

/// About 12 ms.
constexpr int FramesPerRequest = 512;

/// Without a sound card the system's sound library prints a dozen lines of its own.
void HushSoundLibrary() {
  using Printer = void (*)(const char*, int, const char*, int, const char*, ...);
  struct Quiet {
    static void Print(const char*, int, const char*, int, const char*, ...) {}
  };
  // The symbol is looked up at run time, so the program needs no link to that library and simply
  // goes on where it is missing.
  if (void* setPrinter = dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler"))
    reinterpret_cast<int (*)(Printer)>(setPrinter)(&Quiet::Print);
}

class Device : public Module {
 public:
  bool Open() {
    if (_id != 0) return true;
    HushSoundLibrary();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    const SDL_AudioSpec wanted{.freq = MixRate,
                               .format = AUDIO_F32SYS,
                               .channels = 2,
                               .samples = FramesPerRequest,
                               .callback = &Device::Feed,
                               .userdata = this};
    // With no room given for an obtained format, SDL converts to whatever the hardware takes, and
    // Feed can count on stereo floats at MixRate.
    _id = SDL_OpenAudioDevice(nullptr, false, &wanted, nullptr, 0);
    if (_id == 0) {
      SDL_QuitSubSystem(SDL_INIT_AUDIO);
      return false;
    }
    // A device opens paused, so Feed cannot run before `_mix` is set. Unpausing first would let it
    // render through a null pointer.
    _mix = &ModuleOf<AudioWorld>().GoLive();
    SDL_PauseAudioDevice(_id, false);
    return true;
  }

  void HandleQuit() override {
    if (_id == 0) return;
    // Closing ends the callbacks before the subsystem goes, and the zeroed `_id` makes a second
    // quit do nothing.
    SDL_CloseAudioDevice(std::exchange(_id, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }

 private:
  static void Feed(void* device, Uint8* bytes, int size) {
    static_cast<Device*>(device)->_mix->Render({reinterpret_cast<StereoFrame*>(bytes), size / sizeof(StereoFrame)});
  }

  SDL_AudioDeviceID _id = 0;
  Mixdown* _mix = nullptr;
};

}  // namespace

bool Open() {
  if (ModuleOf<Device>().Open()) return true;
  Console::Write(MessageType::Warning, "No sound output could be opened, so the game stays silent.", nullptr,
                 StackTraceMode::None);
  return false;
}

}  // namespace Platform::Speakers
