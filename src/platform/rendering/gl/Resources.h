#pragma once

#include <string>
#include <vector>

#include "platform/rendering/Geometry.h"
#include "platform/rendering/fwd.h"

// Things on the graphics card. All need their context to be current, also when they are destroyed.
namespace Platform::Gl {

struct Unique {
  Unique() = default;
  Unique(const Unique&) = delete;
};

class Buffer : Unique {
 public:
  /// `kind` is the binding point.
  explicit Buffer(unsigned kind);
  ~Buffer();

  void Bind() const;
  template <class T>
  void Fill(const std::vector<T>& items, bool changesOften) {
    Fill(items.data(), items.size() * sizeof(T), changesOften);
  }

 private:
  void Fill(const void* bytes, std::size_t size, bool changesOften);

  unsigned _kind, _name = 0;
};

class Picture : Unique {
 public:
  Picture();
  ~Picture();

  unsigned Name() const { return _name; }
  void Fill(const Texture& texture);
  void Reserve(int width, int height);

 private:
  unsigned _name = 0;
};

/// Colour and depth to draw into, with smoothed edges when it has samples.
class Target : Unique {
 public:
  Target(int width, int height, int samples);
  ~Target();

  bool Is(int width, int height, int samples) const;
  void BindForDrawing() const;
  /// Brings what was drawn into `Result`, and leaves that bound for reading.
  void Resolve() const;
  const Picture& Result() const { return _result; }

 private:
  void AttachStorage(unsigned storage, unsigned format, unsigned attachment) const;

  int _width, _height, _samples;
  Picture _result;
  unsigned _resultFrame = 0, _sampledFrame = 0, _sampledColor = 0, _depth = 0;
};

class Program : Unique {
 public:
  struct Uniform {
    std::string Name;
    int Location;
    unsigned Type;
  };

  /// Throws Error with the compiler's words.
  explicit Program(const std::string& source);
  ~Program();

  void Use() const;
  const std::vector<Uniform>& Uniforms() const { return _uniforms; }

 private:
  unsigned _name = 0;
  std::vector<Uniform> _uniforms;
};

/// Point the inputs that every program has at the buffer that is bound, starting with this item.
void ReadVerticesFrom(std::size_t first);
void ReadInstancesFrom(std::size_t first);

}  // namespace Platform::Gl
