#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/loop/Module.h"
#include "platform/maths/Rect.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/ShaderValues.h"

namespace Platform {

namespace Gl {
class Device;
class Surface;
}  // namespace Gl

struct GraphicsCard {
  std::string Name, Vendor, Version;
  int LargestTexture = 0;
};

/// Draws every frame. Until a window is opened or `DrawOffscreen` is called it does all but the pixels: it culls,
/// sorts and batches, and `LastFrame` tells what would have been drawn.
class Graphics : public Module {
 public:
  Graphics();
  ~Graphics() override;

  RenderSettings Settings;
  ShaderValues Globals;
  /// Leaves out, while no pixels are drawn, all frames that nobody asks `LastFrame` for.
  bool PlansOnlyWhenAsked = false;

  /// From now on every frame is drawn, on a surface that needs no display.
  void DrawOffscreen();
  /// From now on every frame is drawn and shown in this window; see `Window::Open`.
  void DrawInto(std::unique_ptr<Gl::Surface> window);
  /// Named "None" while nothing has been drawn with pixels.
  GraphicsCard Card() const;

  /// Sources are asked in the order added. Each must be removed before it ends.
  void AddBatchSource(BatchSource& source) { _batchSources.push_back(&source); }
  void RemoveBatchSource(BatchSource& source) { std::erase(_batchSources, &source); }

  /// Those switched on, in the order they were.
  std::span<Camera* const> Cameras() const { return _cameras; }
  const FramePlan& LastFrame();

  /// For when the whole world has been moved: trails and particles in world space follow it.
  void ShiftEffects(Vector3 offset);

  /// See `Screen`.
  Pixels Capture(int scale);
  void SaveCapture(std::string path, int scale) { _wantedCaptures.push_back({std::move(path), scale}); }

  void RunPhase(FramePhase phase) override;

 private:
  friend class Camera;
  friend class Renderer;

  struct WantedCapture {
    std::string Path;
    int Scale;
  };

  void Add(Camera& camera) { _cameras.push_back(&camera); }
  void Remove(Camera& camera) { std::erase(_cameras, &camera); }
  void Add(Renderer& renderer);
  void Remove(Renderer& renderer);

  void AdvanceEffects();
  void DrawFrame();
  void Plan(bool forPixels);
  Gl::Device& Device();

  std::vector<Camera*> _cameras, _camerasByDepth;
  std::vector<Renderer*> _renderers;
  std::vector<Handle<Renderer>> _advancingEffects;
  std::vector<BatchSource*> _batchSources;
  std::vector<WantedCapture> _wantedCaptures;
  std::unique_ptr<DrawList> _drawList;
  std::unique_ptr<Gl::Surface> _window;
  std::unique_ptr<Gl::Device> _device;
  bool _drawsPixels = false, _isPlanDue = false;
};

}  // namespace Platform
