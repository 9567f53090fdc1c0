#include "platform/rendering/gl/Surface.h"

#include <SDL.h>

#include <algorithm>
#include <memory>
#include <utility>

#include "platform/base/Errors.h"

#ifdef __SANITIZE_ADDRESS__
// The software driver can lose the first smoothed target of a process after we have deleted it, and never a later one.
extern "C" const char* __lsan_default_suppressions() { return "leak:swrast_dri.so"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
#endif

namespace Platform::Gl {
namespace {

/// `driver` is used unless the environment names one.
bool StartVideo(const char* driver) {
  if (SDL_WasInit(SDL_INIT_VIDEO)) return true;
  SDL_SetHint(SDL_HINT_VIDEODRIVER, driver);
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

}  // namespace

Surface::Surface(const std::string& title) {
  // Left to itself the library would settle for a window that nobody can see, and Wayland complains when it is absent.
  if (!StartVideo(SDL_getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11,kmsdrm"))
    throw Error("There is no display to open the game's window on; start it from a desktop, or with --headless.");
  SDL_Rect desktop{0, 0, 1920, 1080};
  SDL_GetDisplayUsableBounds(0, &desktop);
  const int unit = std::clamp(desktop.h * 9 / 10 / 16, 20, 80);
  Open(title.c_str(), 9 * unit, 16 * unit, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
  SDL_SetWindowMinimumSize(_window, 180, 320);
  SDL_GL_SetSwapInterval(1);
}

Surface& Surface::Offscreen() {
  static Surface* const surface = [] {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    if (!SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (!StartVideo("offscreen")) throw Error(std::string("Drawing without a display failed: ") + SDL_GetError() + ".");
    std::unique_ptr<Surface> opened(new Surface);
    opened->Open("", 16, 16, SDL_WINDOW_HIDDEN);
    return opened.release();
  }();
  return *surface;
}

Surface::~Surface() {
  if (_context) SDL_GL_DeleteContext(_context);
  if (_window) SDL_DestroyWindow(_window);
}

void Surface::Open(const char* title, int width, int height, unsigned flags) {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
    SDL_GL_SetAttribute(channel, 8);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // Frames are drawn elsewhere and only copied here.

  _window =
      SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags | SDL_WINDOW_OPENGL);
  if (_window) _context = SDL_GL_CreateContext(_window);
  if (_context) return;
  const std::string reason = SDL_GetError();
  if (_window) SDL_DestroyWindow(std::exchange(_window, nullptr));
  throw Error("This machine's graphics driver does not offer OpenGL ES 3 (" + reason + ").");
}

void Surface::MakeCurrent() { SDL_GL_MakeCurrent(_window, _context); }

void Surface::Swap() {
  if (SDL_GetWindowFlags(_window) & SDL_WINDOW_HIDDEN) SDL_ShowWindow(_window);
  SDL_GL_SwapWindow(_window);
}

}  // namespace Platform::Gl
