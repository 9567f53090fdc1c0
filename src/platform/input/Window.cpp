/*
 * Opens the window and translates SDL's events into injected input and into focus, pause and quit
 * calls on the application. Open hands the surface to Graphics and registers an EventPump as an
 * input source; at each call the pump drains SDL's queue and then measures the drawable again.
 * Positions are first made shares of the window, so that window units and drawable pixels may
 * differ, and are flipped to count from the bottom.
 */
#include "platform/input/Window.h"

#include <SDL.h>

#include <algorithm>
#include <vector>

#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/gl/Surface.h"

namespace Platform::Window {
namespace {

namespace Inject = Input::Inject;

constexpr int MouseFinger = 0;

std::optional<Key> KeyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_AC_BACK: return Key::Escape;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_LSHIFT:
    case SDLK_RSHIFT: return Key::Shift;
    case SDLK_LCTRL:
    case SDLK_RCTRL: return Key::Control;
    case SDLK_LALT:
    case SDLK_RALT: return Key::Alt;
    // SDL calls the keys above "Return" or "Left Shift", which ParseKey does not know. A key whose
    // name it cannot read is ignored.
    default: return ParseKey(SDL_GetKeyName(code));
  }
}

/// Passes on what the system tells the window.
class EventPump {
 public:
  explicit EventPump(SDL_Window* window) : _window(window) { MeasureScreen(); }

  void operator()() {
    for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
    // Comes after the events, so that a resize among them counts from here on; the positions just
    // handled used the size measured before.
    MeasureScreen();
  }

 private:
  void MeasureScreen() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    Screen::SetSize(width, height);
  }

  // SDL counts down from the top. On a screen 800 high, a share of 0.25 from the top gives (1 -
  // 0.25) * 800 = 600 from the bottom.
  static Vector2 FromShares(float fromLeft, float fromTop) { return Vector2(fromLeft, 1 - fromTop) * Screen::Size(); }

  Vector2 FromMouse(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(_window, &width, &height);
    // The half aims at the middle of a window unit: x = 0 in a window 100 wide is the share 0.005,
    // or pixel 1 of a drawable 200 wide.
    return FromShares((x + .5f) / width, (y + .5f) / height);
  }

  void Handle(const SDL_Event& event) {
    switch (event.type) {
      case SDL_QUIT: return Application::Current().Close();
      case SDL_WINDOWEVENT: return HandleWindow(event.window);
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP: return HandleButton(event.button);
      case SDL_MOUSEMOTION: return HandleMotion(event.motion);
      case SDL_MOUSEWHEEL: return Inject::Scroll({event.wheel.preciseX, event.wheel.preciseY});
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP: return HandleFinger(event.tfinger);
      case SDL_KEYDOWN:
      case SDL_KEYUP: return HandleKey(event.key);
      case SDL_TEXTINPUT: return Inject::Text(event.text.text);
    }
  }

  static void HandleWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
      case SDL_WINDOWEVENT_FOCUS_GAINED: return Application::Current().SetFocus(true);
      // Without focus the window may not hear of releases, so held keys and touches are ended
      // first.
      case SDL_WINDOWEVENT_FOCUS_LOST: Inject::ReleaseAll(); return Application::Current().SetFocus(false);
      case SDL_WINDOWEVENT_MINIMIZED: return Application::Current().SetPaused(true);
      case SDL_WINDOWEVENT_MAXIMIZED:
      case SDL_WINDOWEVENT_RESTORED: return Application::Current().SetPaused(false);
    }
  }

  void HandleButton(const SDL_MouseButtonEvent& event) const {
    const auto touch = event.state == SDL_PRESSED ? Inject::TouchDown : Inject::TouchUp;
    if (event.button == SDL_BUTTON_LEFT) touch(MouseFinger, FromMouse(event.x, event.y));
    // The middle button stands for a touch with three fingers, which opens developers' tools. They lie beside the
    // screen, where they press nothing.
    if (event.button == SDL_BUTTON_MIDDLE)
      for (const int finger : {101, 102, 103}) touch(finger, {-1, -1});
  }

  void HandleMotion(const SDL_MouseMotionEvent& event) const {
    if (event.state & SDL_BUTTON_LMASK)
      Inject::TouchMove(MouseFinger, FromMouse(event.x, event.y));
    else
      Inject::Hover(FromMouse(event.x, event.y));
  }

  static void HandleKey(const SDL_KeyboardEvent& event) {
    if (const std::optional<Key> key = KeyOf(event.keysym.sym))
      (event.state == SDL_PRESSED ? Inject::KeyDown : Inject::KeyUp)(*key);
  }

  /// The system's finger ids are huge; ours are places in a list, counted after the mouse.
  void HandleFinger(const SDL_TouchFingerEvent& event) {
    // A known finger keeps its place; a new one takes the first empty place, or one added at the
    // end. Lifting empties a place without erasing it, because erasing would renumber the fingers
    // behind it. With fingers 1 and 2 down, lifting 1 leaves the other as 2, and the next to come
    // down is 1 again.
    auto place = std::find(_fingers.begin(), _fingers.end(), event.fingerId);
    if (place == _fingers.end()) place = std::find(_fingers.begin(), _fingers.end(), std::nullopt);
    // Adds an empty place; the returned iterator replaces the old one, which growth invalidates.
    if (place == _fingers.end()) place = _fingers.emplace(place);
    *place = event.type == SDL_FINGERUP ? std::nullopt : std::optional(event.fingerId);

    const auto inject = event.type == SDL_FINGERDOWN ? Inject::TouchDown
                        : event.type == SDL_FINGERUP ? Inject::TouchUp
                                                     : Inject::TouchMove;
    // SDL already gives finger positions as shares, so the window's size is not needed.
    inject(MouseFinger + 1 + int(place - _fingers.begin()), FromShares(event.x, event.y));
  }

  SDL_Window* _window;
  std::vector<std::optional<SDL_FingerID>> _fingers;
};

}  // namespace

void Open(const std::string& title, bool keepsScreenSize) {
  auto surface = std::make_unique<Gl::Surface>(title);
  // Taken before the surface is moved away below. The pump keeps this bare pointer and does not
  // own the window.
  SDL_Window* window = surface->Window();
  if (keepsScreenSize) {
    // Must come before the pump is made, whose constructor overwrites the screen's size with the
    // window's.
    SDL_SetWindowSize(window, Screen::Width(), Screen::Height());
    SDL_SetWindowPosition(window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
  }
  ModuleOf<Graphics>().DrawInto(std::move(surface));
  Input::AddSource(EventPump(window));
  float density = 0;
  if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &density, nullptr, nullptr) == 0)
    Screen::SetDensity(density);
}

}  // namespace Platform::Window
