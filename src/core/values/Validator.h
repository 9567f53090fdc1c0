#pragma once

namespace Tevo::Components::Utilities {

template <class T>
class Validator {
 public:
  virtual ~Validator() = default;

  virtual bool IsValid(T value) = 0;
  /// The value made valid.
  virtual T Validate(T value) = 0;

  bool IsEnabled = true;
};

}  // namespace Tevo::Components::Utilities
