/*
 * Carries out a frame plan with OpenGL ES: it uploads the frame's instances, vertices and indices
 * once, then runs the passes in order, each into a texture's target, the screen target or a
 * smaller world target. Within a pass, UseLookOf sets state and uniforms when the look changes,
 * and DrawTriangles points the inputs at the right buffers. Draw ends by resolving the screen
 * target, which stays bound for reading; Present and ReadPixels depend on that binding and on the
 * size that Draw stored.
 */
#include "platform/rendering/gl/Device.h"

#include <GLES3/gl3.h>

#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/Texture.h"

namespace Platform::Gl {
namespace {

constexpr int SmoothingSamples = 4;

// Used for calls without a shader and for shaders that do not compile. Its result is
// premultiplied, as the blend function expects: a texel with alpha .5 has its colour halved,
// unless _MainTexPremultiplied is 1, when max leaves the colour as it is.
constexpr const char* PlainSource = R"(
VARYING vec2 uv;
VARYING vec4 tint;
#ifdef VERTEX
uniform vec4 _Color;
uniform vec2 _MainTexOffset;
void main() {
  uv = Uv + _MainTexOffset;
  tint = VertexTint * InstanceTint * _Color;
  tint.rgb *= tint.a;
  gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0);
}
#else
uniform sampler2D _MainTex;
uniform float _MainTexPremultiplied;
void main() {
  vec4 texel = texture(_MainTex, uv, -0.5);  // Leaning to the larger copy keeps icons sharp in a small window.
  Result = tint * vec4(texel.rgb * max(texel.a, _MainTexPremultiplied), texel.a);
}
#endif
)";

void Switch(GLenum feature, bool on) { on ? glEnable(feature) : glDisable(feature); }

Vector4 ToVector(Color color) { return {color.r, color.g, color.b, color.a}; }

std::string DriverText(GLenum name) { return reinterpret_cast<const char*>(glGetString(name)); }

// glClear obeys both the scissor and the depth mask, so this has to come before a clear.
void AllowDrawingEverywhere() {
  glDisable(GL_SCISSOR_TEST);
  glDepthMask(GL_TRUE);
}

void Clear(std::optional<Color> color, bool depth) {
  // Premultiplied like everything drawn: red with alpha .5 clears to (.5, 0, 0, .5).
  if (color) glClearColor(color->r * color->a, color->g * color->a, color->b * color->a, color->a);
  glClear((color ? GL_COLOR_BUFFER_BIT : 0) | (depth ? GL_DEPTH_BUFFER_BIT : 0));
}

void ClipTo(const std::optional<Rect>& clip, float scale) {
  Switch(GL_SCISSOR_TEST, clip.has_value());
  if (!clip) return;
  // The clamp keeps the conversion to int within range, also for very large clips.
  const auto toPixel = [&](Vector2 point) { return glm::ivec2(glm::round(glm::clamp(point * scale, 0.f, 1e6f))); };
  // The corners are rounded, not the size, so clips that share an edge share its pixel too. At
  // scale 2, 10.4 to 20.4 becomes 21 to 41, a size of 20. An inverted clip gets size 0, since
  // glScissor refuses negative ones.
  const glm::ivec2 min = toPixel(clip->Min()), size = glm::max(toPixel(clip->Max()) - min, 0);
  glScissor(min.x, min.y, size.x, size.y);
}

}  // namespace

Device::Device(Surface& surface, const RenderSettings& settings, const ShaderValues& globals)
    : _surface(surface),
      _settings(settings),
      _globals(globals),
      _plainProgram(PlainSource),
      _instances(GL_ARRAY_BUFFER),
      _vertices(GL_ARRAY_BUFFER),
      _indices(GL_ELEMENT_ARRAY_BUFFER) {
  // With LEQUAL a later call at exactly the same depth still draws.
  glDepthFunc(GL_LEQUAL);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// The members delete their OpenGL objects after this body has run, and need the context current
// for it.
Device::~Device() { _surface.MakeCurrent(); }

GraphicsCard Device::Card() const {
  GLint largestTexture = 0;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largestTexture);
  return {DriverText(GL_RENDERER), DriverText(GL_VENDOR), DriverText(GL_VERSION), largestTexture};
}

int Device::Samples() const { return _settings.Quality.SmoothsEdges ? SmoothingSamples : 0; }

void Device::Draw(const FramePlan& plan, int width, int height, int scale) {
  _cache.Sweep();
  _width = width * scale;
  _height = height * scale;
  if (!_screen || !_screen->Is(_width, _height, Samples())) _screen.emplace(_width, _height, Samples());
  _screen->BindForDrawing();
  AllowDrawingEverywhere();
  Clear(Colors::Black, true);

  // The calls pick their parts of these three buffers by offset, so one upload serves all passes.
  _instances.Fill(plan.Instances, true);
  _vertices.Fill(plan.Vertices, true);
  _indices.Fill(plan.Indices, true);
  for (const RenderPass& pass : plan.Passes) {
    if (pass.Target) {
      const Target& target = _cache.TargetOf(*pass.Target, Samples());
      DrawPass(plan, pass, target, 1);
      // Resolved at once, so that a later pass can sample the finished picture.
      target.Resolve();
    } else if (pass.IsWorld && _settings.Quality.WorldScale < 1 && Samples() == 0) {
      // Only without smoothing, because OpenGL ES 3.0 cannot blit into a multisampled framebuffer.
      DrawWorldSmaller(plan, pass, scale);
    } else {
      DrawPass(plan, pass, *_screen, scale);
    }
  }
  _screen->Resolve();
}

void Device::DrawWorldSmaller(const FramePlan& plan, const RenderPass& pass, int scale) {
  // At least a tenth, and below at least one pixel. A share of .5 turns 1920 by 1080 into 960 by
  // 540.
  const float share = std::max(_settings.Quality.WorldScale, .1f);
  const int width = std::max(1, int(_width * share)), height = std::max(1, int(_height * share));
  if (!_smallWorld || !_smallWorld->Is(width, height, 0)) _smallWorld.emplace(width, height, 0);
  DrawPass(plan, pass, *_smallWorld, scale * share);
  // This binds the screen for both reading and drawing; Resolve then moves only the reading side
  // to the small world and turns off the scissor, which a blit obeys. The other way round the
  // screen would be copied onto itself. Depth is not copied, so later passes do not find the
  // world's depth on the screen.
  _screen->BindForDrawing();
  _smallWorld->Resolve();
  glBlitFramebuffer(0, 0, width, height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

void Device::DrawPass(const FramePlan& plan, const RenderPass& pass, const Target& target, float scale) {
  if (pass.CallCount == 0 && !pass.ClearColor && &pass == &plan.Passes.back()) return;  // Nobody needs its depth.
  AllowDrawingEverywhere();
  target.BindForDrawing();
  Clear(pass.ClearColor, pass.ClearDepth);

  // Starts at null in each pass, so the first call always sets the uniforms, among them this
  // pass's matrix. Calls after it reuse them while material and main texture stay the same, so a
  // uniform must not depend on anything else in the call.
  const DrawCall* previous = nullptr;
  for (const DrawCall& call : std::span(plan.Calls).subspan(pass.FirstCall, pass.CallCount)) {
    if (!previous || previous->Material != call.Material || previous->MainTexture != call.MainTexture)
      UseLookOf(call, pass);
    ClipTo(call.Clip, scale);
    DrawTriangles(call);
    previous = &call;
  }
}

void Device::UseLookOf(const DrawCall& call, const RenderPass& pass) {
  Shader* shader = call.Material ? call.Material->Shader.Get() : nullptr;
  const Program* program = shader ? _cache.ProgramOf(*shader, _settings.Quality.SimpleShading) : nullptr;
  // Without a shader a call is blended, drawn from both sides and writes no depth; it tests depth
  // only if it has a material. A shader that failed to compile still decides these states, though
  // the plain program draws it.
  Switch(GL_BLEND, !shader || shader->Blend == BlendMode::Blended);
  Switch(GL_CULL_FACE, shader && !shader->TwoSided);
  Switch(GL_DEPTH_TEST, shader ? shader->TestsDepth : bool(call.Material));
  glDepthMask(shader && shader->WritesDepth);
  SetUniforms(program ? *program : _plainProgram, call, pass);
}

void Device::SetUniforms(const Program& program, const DrawCall& call, const RenderPass& pass) {
  program.Use();
  int textureUnit = 0;
  for (const auto& [name, location, type] : program.Uniforms()) {
    if (type == GL_FLOAT_MAT4) {
      // Any matrix under another name receives the inverse.
      const Matrix4 matrix = name == "_ViewProjection" ? pass.ViewProjection : glm::inverse(pass.ViewProjection);
      glUniformMatrix4fv(location, 1, GL_FALSE, &matrix[0][0]);
    } else if (type == GL_SAMPLER_2D) {
      // The unit is chosen first because PictureOf may upload, which binds the texture to the
      // active unit. Otherwise it would displace the texture of the sampler before.
      glActiveTexture(GL_TEXTURE0 + textureUnit);
      glBindTexture(GL_TEXTURE_2D, _cache.PictureOf(TextureOf(name, call)).Name());
      glUniform1i(location, textureUnit++);
    } else if (name == "_MainTexPremultiplied") {
      glUniform1f(location, TextureOf("_MainTex", call).IsPremultiplied);
    } else {
      const Vector4 value = ValueOf(name, call.Material.Get(), pass);
      if (type == GL_FLOAT) glUniform1f(location, value.x);
      if (type == GL_FLOAT_VEC2) glUniform2f(location, value.x, value.y);
      if (type == GL_FLOAT_VEC3) glUniform3f(location, value.x, value.y, value.z);
      if (type == GL_FLOAT_VEC4) glUniform4f(location, value.x, value.y, value.z, value.w);
    }
  }
}

Vector4 Device::ValueOf(std::string_view name, const Material* material, const RenderPass& pass) const {
  if (name == "_Color") return ToVector(material ? material->MainColor() : Colors::White);
  if (name == "_Eye") return {pass.Eye, 1};
  if (name == "_Ambient") return ToVector(_settings.AmbientColor);
  if (name == "_FogColor") return ToVector(_settings.FogColor);
  if (name == "_FogRange") {
    // The shader gets the start and one over the length: fog from 100 to 300 gives (100, .005),
    // and 0 in place of .005 switches it off. The minimum avoids dividing by zero when start and
    // end meet.
    const float length = std::max(_settings.FogEndDistance - _settings.FogStartDistance, 1e-3f);
    return {_settings.FogStartDistance, _settings.Fog ? 1 / length : 0, 0, 0};
  }
  const bool litBySky = _settings.Ambient == AmbientMode::Skybox && _settings.Skybox;
  const ShaderValues* sources[] = {material ? &material->Values() : nullptr, &_globals,
                                   litBySky ? &_settings.Skybox->Values() : nullptr};
  // The first source that has the name wins: the material, then the globals, then the skybox if it
  // gives the ambient light.
  for (const ShaderValues* source : sources)
    if (const auto value = source ? source->Find(name) : std::nullopt) return *value;
  return material ? material->GetVector(name) : Vector4();
}

Texture& Device::TextureOf(std::string_view name, const DrawCall& call) const {
  if (name == "_MainTex" && call.MainTexture) return *call.MainTexture;
  const Handle<Texture> texture = call.Material ? call.Material->GetTexture(name) : nullptr;
  // White leaves a colour that is multiplied by it unchanged.
  return texture ? *texture : *Texture::White();
}

void Device::DrawTriangles(const DrawCall& call) {
  // Fetched before any binding below, since filling the buffers binds them. A posed mesh takes its
  // vertices from the frame's buffer but keeps its own indices; a call without a mesh takes both
  // from the frame.
  const AssetCache::MeshBuffers* mesh = call.Mesh ? &_cache.BuffersOf(*call.Mesh, call.Level) : nullptr;
  (mesh && !call.PosedStart ? mesh->Vertices : _vertices).Bind();
  // Each Read call ties its inputs to the array buffer bound at that moment, so it must directly
  // follow its Bind.
  ReadVerticesFrom(call.PosedStart.value_or(0));
  _instances.Bind();
  ReadInstancesFrom(call.FirstInstance);
  (mesh ? mesh->Indices : _indices).Bind();

  // Mirroring reverses the winding of a triangle, so the front side is swapped to keep culling
  // right.
  glFrontFace(call.Mirrored ? GL_CCW : GL_CW);
  // Mesh indices take 2 bytes and the frame's 4: First 300 is byte 600 or 1200.
  const std::size_t firstByte = call.Indices.First * (mesh ? sizeof(std::uint16_t) : sizeof(std::uint32_t));
  glDrawElementsInstanced(GL_TRIANGLES, GLsizei(call.Indices.Count), mesh ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT,
                          reinterpret_cast<const void*>(firstByte), GLsizei(call.InstanceCount));
}

void Device::Present() {
  // Changes only the drawing side; the screen's result stays bound for reading.
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  _surface.Swap();
}

Pixels Device::ReadPixels() {
  Pixels pixels(_width, _height);
  glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
  // glGetError also returns errors recorded earlier, so a failure while drawing can surface here.
  if (const GLenum problem = glGetError())
    throw Error("The graphics driver reported error " + std::to_string(problem) + ".");
  // Blending leaves partial alpha behind; the picture handed out is opaque.
  for (std::size_t alpha = 3; alpha < pixels.Bytes.size(); alpha += 4) pixels.Bytes[alpha] = 255;
  return pixels;
}

}  // namespace Platform::Gl
