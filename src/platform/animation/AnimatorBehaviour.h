#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "platform/base/Fnv.h"
#include "platform/fwd.h"

namespace Platform {

class Animator;

/// A parameter or state, by its name or by the hash of its name.
struct AnimatorName {
  constexpr AnimatorName(std::int32_t hash) : Hash(hash) {}
  template <class Text>
  requires std::is_convertible_v<const Text&, std::string_view>
  constexpr AnimatorName(const Text& text) : Hash(HashOf(text)), Spelling(text) {}

  static constexpr std::int32_t HashOf(std::string_view name) { return static_cast<std::int32_t>(Fnv(name)); }

  std::int32_t Hash;
  std::string_view Spelling;  ///< For messages; empty when only the hash was given.
};

struct AnimatorStateInfo {
  std::int32_t ShortNameHash = 0;
  /// Of "Layer.Machine.State".
  std::int32_t FullNameHash = 0;
  /// 1 is one pass through the clip; it counts on from there, looping or not.
  float NormalizedTime = 0;
  /// Of one pass, in seconds.
  float Length = 0;
  bool IsLooping = false;

  bool IsName(AnimatorName name) const { return name.Hash == ShortNameHash || name.Hash == FullNameHash; }
};

/// Code on a state, or on a machine, where it hears of every state inside. Each animator has copies of its own.
/// In a transition both states are updated, and the old one's exit comes at its end.
class AnimatorBehaviour : public std::enable_shared_from_this<AnimatorBehaviour> {
 public:
  static void Describe(TypeBuilder<AnimatorBehaviour>&) {}
  virtual ~AnimatorBehaviour() = default;

  /// Before the machine's entry transitions are tested, so it may choose among them.
  virtual void OnMachineEnter(Animator&, int /*layer*/) {}
  virtual void OnStateEnter(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
  virtual void OnStateUpdate(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
  virtual void OnStateExit(Animator&, const AnimatorStateInfo&, int /*layer*/) {}
};

}  // namespace Platform
