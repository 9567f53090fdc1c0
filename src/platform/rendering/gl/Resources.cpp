/*
 * Wraps OpenGL buffers, textures, framebuffers and programs in objects that create their names
 * when constructed and delete them when destroyed, so a context must be current at both moments.
 * Program puts a prelude before each shader source, and the prelude's input locations are the ones
 * that ReadVerticesFrom and ReadInstancesFrom fill. Target draws into multisampled storage or
 * straight into its texture; Resolve makes the texture complete and readable in either case.
 */
#include "platform/rendering/gl/Resources.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstddef>

#include "platform/base/Errors.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Texture.h"
#include "platform/rendering/WorldBend.h"

namespace Platform::Gl {
namespace {

// InstanceRows takes locations 4 to 6, one for each row of the placement. Multiplying with the
// vector on the left gives its dot product with each row; a last component of 0 leaves the
// translation out for directions. The final #line makes the compiler count from the source's own
// first line.
constexpr const char* VertexPrelude = R"(#version 300 es
#define VERTEX
#define VARYING out
layout(location = 0) in vec3 Position;
layout(location = 1) in vec3 Normal;
layout(location = 2) in vec2 Uv;
layout(location = 3) in vec4 VertexTint;
layout(location = 4) in mat3x4 InstanceRows;
layout(location = 7) in vec4 InstanceTint;
uniform mat4 _ViewProjection;
vec3 PlacePoint(vec3 point) { return vec4(point, 1.0) * InstanceRows; }
vec3 PlaceDirection(vec3 direction) { return vec4(direction, 0.0) * InstanceRows; }
)" PLATFORM_TEXT_OF(PLATFORM_BEND_POINT) "\n#line 1\n";

constexpr const char* FragmentPrelude = R"(#version 300 es
#define FRAGMENT
#define VARYING in
precision highp float;
out vec4 Result;
#line 1
)";

constexpr GLuint FirstInstanceInput = 4, InstanceInputs = 4;

/// Returns the compiler's complaints; none when it succeeded.
std::string Attach(GLuint program, GLenum stage, const char* prelude, const std::string& source) {
  const GLuint shader = glCreateShader(stage);
  const char* parts[] = {prelude, source.c_str()};
  glShaderSource(shader, 2, parts, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  // Stays empty on success, which is how Program tells compile errors from link errors. Longer
  // logs are cut off.
  char complaints[1024] = "";
  if (!compiled) glGetShaderInfoLog(shader, sizeof complaints, nullptr, complaints);
  glAttachShader(program, shader);
  // Only marks the shader; it lives on until the program it is attached to is deleted.
  glDeleteShader(shader);
  return complaints;
}

void SetSampling(GLint shrinking, GLint growing, GLint wrap) {
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrinking);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, growing);
  for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, axis, wrap);
}

// Reads from the array buffer bound now. Bytes are normalised, so 255 arrives as 1. Inputs from 4
// on advance once per instance, the others once per vertex.
void SetInput(GLuint input, GLint size, GLenum type, GLsizei stride, std::size_t offset) {
  glEnableVertexAttribArray(input);
  glVertexAttribPointer(input, size, type, type == GL_UNSIGNED_BYTE, stride, reinterpret_cast<const void*>(offset));
  glVertexAttribDivisor(input, input >= FirstInstanceInput);
}

}  // namespace

Buffer::Buffer(unsigned kind) : _kind(kind) { glGenBuffers(1, &_name); }
Buffer::~Buffer() { glDeleteBuffers(1, &_name); }
void Buffer::Bind() const { glBindBuffer(_kind, _name); }

// Replaces the whole contents and leaves the buffer bound.
void Buffer::Fill(const void* bytes, std::size_t size, bool changesOften) {
  Bind();
  glBufferData(_kind, GLsizeiptr(size), bytes, changesOften ? GL_STREAM_DRAW : GL_STATIC_DRAW);
}

Picture::Picture() { glGenTextures(1, &_name); }
Picture::~Picture() { glDeleteTextures(1, &_name); }

void Picture::Fill(const Texture& texture) {
  static const Pixels transparent(1, 1);
  const Pixels& data = texture.Data();
  const bool complete =
      !data.Bytes.empty() && data.Bytes.size() >= std::size_t(data.Width) * data.Height * data.BytesPerPixel();
  // Too few bytes would make glTexImage2D read past their end: 64 by 64 pixels of 4 bytes need
  // 16384. Such a texture, or an empty one, is sent as a single pixel instead.
  const Pixels& pixels = complete ? data : transparent;
  const bool alphaOnly = pixels.Format == PixelFormat::Alpha8;
  const bool mipmapped = texture.Filter == TextureFilter::Mipmapped;
  const GLint growing = texture.Filter == TextureFilter::Sharp ? GL_NEAREST : GL_LINEAR;
  glBindTexture(GL_TEXTURE_2D, _name);
  SetSampling(mipmapped ? GL_LINEAR_MIPMAP_LINEAR : growing, growing,
              texture.Wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE);
  // Alpha alone is stored in the red channel and read back as white with that alpha: a byte of 128
  // becomes about (1, 1, 1, .5). Both cases are set, since a refill may bring another format.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_R, alphaOnly ? GL_ONE : GL_RED);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, alphaOnly ? GL_ONE : GL_GREEN);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, alphaOnly ? GL_ONE : GL_BLUE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, alphaOnly ? GL_RED : GL_ALPHA);

  // Rows are packed without padding. With the default alignment of 4, a row of 5 alpha bytes would
  // be read as 8.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  const auto send = [&](const Pixels& copy, GLint level) {
    glTexImage2D(GL_TEXTURE_2D, level, alphaOnly ? GL_R8 : GL_RGBA8, copy.Width, copy.Height, 0,
                 alphaOnly ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, copy.Bytes.data());
  };
  send(pixels, 0);
  if (!mipmapped) return;
  // A driver without a graphics card takes ten times as long to make the smaller copies.
  Pixels copy;
  // Goes on until the longer side is 1, as a mipmapped texture is incomplete without its full
  // chain: 8 by 2 gets levels 1 to 3. Each copy is halved from the one before.
  for (GLint level = 1; std::max(pixels.Width, pixels.Height) >> level > 0; ++level) {
    copy = (level == 1 ? pixels : copy).Halved();
    send(copy, level);
  }
}

void Picture::Reserve(int width, int height) {
  glBindTexture(GL_TEXTURE_2D, _name);
  // This storage cannot be resized, so a new size takes a new Picture. It has one level, hence the
  // filter without mipmaps.
  glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
  SetSampling(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE);
}

Target::Target(int width, int height, int samples) : _width(width), _height(height), _samples(samples) {
  _result.Reserve(width, height);
  glGenFramebuffers(1, &_resultFrame);
  glBindFramebuffer(GL_FRAMEBUFFER, _resultFrame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _result.Name(), 0);
  if (samples > 0) {
    glGenFramebuffers(1, &_sampledFrame);
    glBindFramebuffer(GL_FRAMEBUFFER, _sampledFrame);
    glGenRenderbuffers(1, &_sampledColor);
    AttachStorage(_sampledColor, GL_RGBA8, GL_COLOR_ATTACHMENT0);
  }
  // Goes to whichever framebuffer was bound last: the sampled one if there is one, otherwise the
  // result's.
  glGenRenderbuffers(1, &_depth);
  AttachStorage(_depth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

Target::~Target() {
  const GLuint frames[] = {_resultFrame, _sampledFrame}, storage[] = {_sampledColor, _depth};
  // OpenGL ignores a name of 0 in these lists.
  glDeleteFramebuffers(2, frames);
  glDeleteRenderbuffers(2, storage);
}

void Target::AttachStorage(unsigned storage, unsigned format, unsigned attachment) const {
  glBindRenderbuffer(GL_RENDERBUFFER, storage);
  // With 0 samples this gives ordinary storage, so one call serves both kinds.
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, _samples, format, _width, _height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, storage);
}

bool Target::Is(int width, int height, int samples) const {
  return width == _width && height == _height && samples == _samples;
}

void Target::BindForDrawing() const {
  glBindFramebuffer(GL_FRAMEBUFFER, _samples > 0 ? _sampledFrame : _resultFrame);
  glViewport(0, 0, _width, _height);
}

void Target::Resolve() const {
  // A scissor left over from the last call would cut the blit.
  glDisable(GL_SCISSOR_TEST);
  if (_samples > 0) {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _sampledFrame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _resultFrame);
    glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  }
  // Done with or without samples, for whoever reads next. With samples the drawing side has moved
  // as well, so drawing on needs BindForDrawing again.
  glBindFramebuffer(GL_READ_FRAMEBUFFER, _resultFrame);
}

Program::Program(const std::string& source) : _name(glCreateProgram()) {
  std::string complaints = Attach(_name, GL_VERTEX_SHADER, VertexPrelude, source);
  complaints += Attach(_name, GL_FRAGMENT_SHADER, FragmentPrelude, source);
  glLinkProgram(_name);
  GLint linked = 0, count = 0;
  glGetProgramiv(_name, GL_LINK_STATUS, &linked);
  char text[1024] = "";
  if (!linked) {
    glGetProgramInfoLog(_name, sizeof text, nullptr, text);
    // The destructor does not run when a constructor throws, so the program is deleted here.
    glDeleteProgram(_name);
    throw Error(complaints.empty() ? text : complaints);
  }
  // Lists only uniforms that the linked program really uses, so SetUniforms spends no work on the
  // rest.
  glGetProgramiv(_name, GL_ACTIVE_UNIFORMS, &count);
  for (GLint i = 0; i < count; ++i) {
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(_name, i, sizeof text, nullptr, &size, &type, text);
    _uniforms.push_back({text, glGetUniformLocation(_name, text), type});
  }
}

Program::~Program() { glDeleteProgram(_name); }
void Program::Use() const { glUseProgram(_name); }

void ReadVerticesFrom(std::size_t first) {
  // OpenGL ES 3.0 has no base vertex for a draw, so the start is built into the offsets of the
  // inputs.
  const std::size_t start = first * sizeof(Vertex);
  SetInput(0, 3, GL_FLOAT, sizeof(Vertex), start + offsetof(Vertex, Position));
  SetInput(1, 3, GL_FLOAT, sizeof(Vertex), start + offsetof(Vertex, Normal));
  SetInput(2, 2, GL_FLOAT, sizeof(Vertex), start + offsetof(Vertex, Uv));
  SetInput(3, 4, GL_UNSIGNED_BYTE, sizeof(Vertex), start + offsetof(Vertex, Tint));
}

void ReadInstancesFrom(std::size_t first) {
  // The loop takes the instance as four vectors without padding. At 16 bytes each, input 5 of
  // instance 3 starts at 3 * 64 + 16 = 208.
  static_assert(sizeof(Instance) == InstanceInputs * sizeof(Vector4));
  for (GLuint i = 0; i < InstanceInputs; ++i)
    SetInput(FirstInstanceInput + i, 4, GL_FLOAT, sizeof(Instance), first * sizeof(Instance) + i * sizeof(Vector4));
}

}  // namespace Platform::Gl
