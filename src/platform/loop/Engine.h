#pragma once

namespace Platform {

struct EngineOptions {
  /// Frames get their lengths from the caller, and their outcome does not depend on the machine's speed.
  bool IsStepped = true;
  int WorkerCount = 2;
};

/// The frame loop, and the life span of all objects and modules. There is one at a time; its thread is the main thread.
class Engine {
 public:
  explicit Engine(const EngineOptions& options = {});
  Engine(const Engine&) = delete;
  /// Quits, lets the workers finish, destroys every object and ends the modules.
  ~Engine();

  /// One whole frame that is `realSeconds` long.
  void StepFrame(double realSeconds);
  /// Frames in real time until somebody asks the application to quit.
  void Run();
  /// Sends the quit notifications and finishes vital work now instead of at the engine's end.
  void Quit();

 private:
  bool _hasReportedFocus = false;
};

}  // namespace Platform
