#pragma once

namespace Platform {

/// An asset with more to do before its first use than a frame can hold. A load that is spread over frames has that
/// done by workers, and does not end before them. After any other load the asset does it when it is first used.
class IPreparable {
 public:
  virtual ~IPreparable() = default;

  /// The first call begins the work. True once it is over.
  virtual bool Prepare() = 0;
};

}  // namespace Platform
