#pragma once

#include "platform/rendering/FramePlan.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/ShaderValues.h"
#include "platform/rendering/gl/AssetCache.h"
#include "platform/rendering/gl/Surface.h"

namespace Platform {
struct GraphicsCard;
}

namespace Platform::Gl {

/// Turns frame plans into pixels. A window and a run without a display share all of it but the last copy.
class Device {
 public:
  /// The surface must be current, and outlive the device.
  Device(Surface& surface, const RenderSettings& settings, const ShaderValues& globals);
  ~Device();

  /// Draws a plan made for a screen of this size, `scale` times as large.
  void Draw(const FramePlan& plan, int width, int height, int scale);
  /// Both work on what was drawn last.
  void Present();
  Pixels ReadPixels();

  GraphicsCard Card() const;

 private:
  int Samples() const;
  void DrawWorldSmaller(const FramePlan& plan, const RenderPass& pass, int scale);
  /// `scale` is the target's pixels for each one of the plan.
  void DrawPass(const FramePlan& plan, const RenderPass& pass, const Target& target, float scale);
  void UseLookOf(const DrawCall& call, const RenderPass& pass);
  void SetUniforms(const Program& program, const DrawCall& call, const RenderPass& pass);
  Vector4 ValueOf(std::string_view name, const Material* material, const RenderPass& pass) const;
  Texture& TextureOf(std::string_view name, const DrawCall& call) const;
  void DrawTriangles(const DrawCall& call);

  Surface& _surface;
  const RenderSettings& _settings;
  const ShaderValues& _globals;
  AssetCache _cache;
  Program _plainProgram;
  Buffer _instances, _vertices, _indices;
  std::optional<Target> _screen, _smallWorld;
  int _width = 0, _height = 0;
};

}  // namespace Platform::Gl
