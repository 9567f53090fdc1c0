#pragma once

#include <memory>

namespace Tevo::Vaskor {

/// A piece of loading that is stepped once a frame until it returns false.
class IEnumeratorLoader {
 public:
  IEnumeratorLoader() = default;
  IEnumeratorLoader(const IEnumeratorLoader&) = delete;
  virtual ~IEnumeratorLoader() = default;

  /// True: step again in the next frame. The step that gives false has finished the loader, once.
  bool MoveNext() {
    if (_isDone) return false;
    const bool mayGoOn = !_firstIteration || FirstIterationValidation();
    _firstIteration = false;
    if (mayGoOn && MoveNextInternal()) return true;
    _isDone = true;
    FinalizeLoader();
    return false;
  }
  bool IsDone() const { return _isDone; }

 protected:
  /// Starts the work; false when it cannot.
  virtual bool FirstIterationValidation() { return true; }
  virtual bool MoveNextInternal() = 0;
  virtual void FinalizeLoader() {}

 private:
  bool _firstIteration = true;
  bool _isDone = false;
};

}  // namespace Tevo::Vaskor
