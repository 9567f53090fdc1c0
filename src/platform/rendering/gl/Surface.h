#pragma once

#include <string>

struct SDL_Window;

namespace Platform::Gl {

/// A window of the system with an OpenGL ES 3 context. Failures to open one are Errors of one plain sentence.
class Surface {
 public:
  /// A resizable window, 9 by 16 and as tall as the desktop comfortably allows. It appears with its first picture.
  explicit Surface(const std::string& title);
  /// The process's one surface that needs no display. It stays open, for graphics drivers leak when they are unloaded.
  static Surface& Offscreen();

  Surface(const Surface&) = delete;
  ~Surface();

  SDL_Window* Window() const { return _window; }
  void MakeCurrent();
  void Swap();

 private:
  Surface() = default;
  void Open(const char* title, int width, int height, unsigned flags);

  SDL_Window* _window = nullptr;
  void* _context = nullptr;
};

}  // namespace Platform::Gl
