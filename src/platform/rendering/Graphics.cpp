/*
 * Keeps the enabled renderers and, once a frame, plans all cameras and then the overlay into one
 * DrawList. The plan is made with or without pixels; a device is created on first need and draws
 * it. In the Effects phase the running effects advance, and in the Draw phase the frame is
 * planned, drawn and shown before wanted captures are written.
 */
#include "platform/rendering/Graphics.h"

#include <algorithm>
#include <utility>

#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/CameraPasses.h"
#include "platform/rendering/DrawList.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/Renderer.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/gl/Device.h"
#include "platform/storage/Files.h"
#include "platform/tasks/MainThread.h"

namespace Platform {

Graphics::Graphics() : _drawList(std::make_unique<DrawList>()) {}
Graphics::~Graphics() = default;

void Graphics::DrawOffscreen() {
  // Made now, because `DrawFrame` uses `_device` directly once pixels are drawn.
  Device();
  _drawsPixels = true;
}

void Graphics::DrawInto(std::unique_ptr<Gl::Surface> window) {
  // The device holds on to its surface, so it must go before the old window does.
  _device.reset();
  _window = std::move(window);
  Device();
  _drawsPixels = true;
}

Gl::Device& Graphics::Device() {
  if (!_device) {
    Gl::Surface& surface = _window ? *_window : Gl::Surface::Offscreen();
    surface.MakeCurrent();
    _device = std::make_unique<Gl::Device>(surface, Settings, Globals);
  }
  return *_device;
}

// Asking does not create a device; until there is one the name is "None".
GraphicsCard Graphics::Card() const { return _device ? _device->Card() : GraphicsCard{"None"}; }

const FramePlan& Graphics::LastFrame() {
  if (_isPlanDue) Plan(false);
  return _drawList->Plan();
}

void Graphics::Add(Renderer& renderer) {
  renderer._placeAmongEnabled = int(_renderers.size());
  _renderers.push_back(&renderer);
}

// Fills the gap with the last renderer, which takes over its place: removing B from A, B, C, D
// leaves A, D, C. The order of renderers therefore means nothing.
void Graphics::Remove(Renderer& renderer) {
  Renderer* last = _renderers.back();
  last->_placeAmongEnabled = renderer._placeAmongEnabled;
  _renderers[renderer._placeAmongEnabled] = last;
  _renderers.pop_back();
}

void Graphics::RunPhase(FramePhase phase) {
  if (phase == FramePhase::Effects) AdvanceEffects();
  if (phase == FramePhase::Draw) DrawFrame();
}

void Graphics::AdvanceEffects() {
  // Handles are gathered first, since an effect may change the list of renderers while it
  // advances; one that is gone by its turn is skipped.
  _advancingEffects.clear();
  for (Renderer* renderer : _renderers)
    if (renderer->IsEffect()) _advancingEffects.emplace_back(renderer);
  for (const Handle<Renderer>& effect : _advancingEffects)
    if (effect && effect->IsRunning()) Console::Guard([&] { effect->AdvanceEffect(Time::DeltaTime()); }, effect);
}

void Graphics::ShiftEffects(Vector3 offset) {
  for (Renderer* renderer : _renderers) renderer->ShiftEffect(offset);
}

void Graphics::DrawFrame() {
  // With no pixels to draw, the plan can wait until `LastFrame` asks for it.
  _isPlanDue = PlansOnlyWhenAsked && !_drawsPixels;
  if (!_isPlanDue) Plan(_drawsPixels);
  if (_drawsPixels) _device->Draw(LastFrame(), Screen::Width(), Screen::Height(), 1);
  if (_window) _device->Present();
  // The list is emptied before the loop, so a capture asked for meanwhile waits for the next
  // frame. Each one plans and draws anew, hence after the window was presented.
  for (const WantedCapture& wanted : std::exchange(_wantedCaptures, {}))
    Console::Guard([&] { Files::Write(wanted.Path, Capture(wanted.Scale).EncodePng(), {.CreateFolders = true}); });
}

Pixels Graphics::Capture(int scale) {
  // Whole division rounds down: a limit of 16384 and a longer side of 1920 allow a scale of 8.
  const int largestScale =
      std::min(Device().Card().LargestTexture, Pixels::MaxSide) / std::max(Screen::Width(), Screen::Height());
  if (scale < 1 || scale > largestScale)
    throw OutOfRangeError("The screen cannot be captured at " + std::to_string(scale) + " times its size.");
  // Planned again, as the frame's own plan may have been made without pixels.
  Plan(true);
  _device->Draw(LastFrame(), Screen::Width(), Screen::Height(), scale);
  return _device->ReadPixels();
}

void Graphics::Plan(bool forPixels) {
  MainThread::Assert();
  _isPlanDue = false;
  _camerasByDepth.clear();
  const auto drawsEarlier = [](const Camera* a, const Camera* b) { return a->Depth < b->Depth; };
  for (Camera* camera : _cameras)
    _camerasByDepth.insert(std::upper_bound(_camerasByDepth.begin(), _camerasByDepth.end(), camera, drawsEarlier),
                           camera);

  const auto collectBatches = [this](const Camera* camera) {
    // Counts by index, so the loop holds no iterator that a source added meanwhile could
    // invalidate.
    for (std::size_t i = 0; i < _batchSources.size(); ++i)
      Console::Guard([&] { _batchSources[i]->CollectBatches(camera, *_drawList); });
  };
  _drawList->BeginPlan(forPixels, Settings.Quality);
  for (const Camera* camera : _camerasByDepth) {
    PlanCamera(*camera, _renderers, *_drawList);
    // The camera's pass is still open, so its batches land there, on top of its meshes.
    collectBatches(camera);
  }
  BeginOverlay(*_drawList);
  // A null camera stands for the overlay, which comes last and so covers every camera.
  collectBatches(nullptr);
}

}  // namespace Platform
