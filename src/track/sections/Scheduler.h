#pragma once

#include "track/sections/SectionConfig.h"

namespace Tevo::Vaskor {

/// Decides which section comes next. All its distances count from the start of the route, so a world reset does not
/// change them.
class Scheduler : public Asset {
 public:
  static void Describe(TypeBuilder<Scheduler>& type);

  virtual void OnPrepare(Common::TevoRandom&) {}
  /// While it has, the route is built on past its usual horizon.
  virtual bool HasQueuedSection() const = 0;
  /// `requestedPosition` becomes the distance at which the section is to be inserted, or 0 to append it.
  virtual SectionConfig* GetNextSection(int distance, Common::TevoRandom& random, float& requestedPosition) = 0;
  /// The distance for which the landing that it served last was asked.
  virtual float ServedLanding() const { return 0; }
  /// The chunks to preload.
  virtual std::vector<Handle<Chunk>> GetAllChunkTemplates() const = 0;
};

}  // namespace Tevo::Vaskor
