/*
 * Keeps the components of one pass in a list and calls them in order of joining. Each component
 * stores its own index, so leaving only blanks an entry, and the gaps are closed later, when no
 * run is walking the list.
 */
#include "platform/objects/ComponentPass.h"

#include <utility>

#include "platform/console/Console.h"

namespace Platform {

void ComponentPass::Join(Component& component) {
  if (IndexOf(component) != Component::PassPlace::Outside) return;
  // With 10 entries, 6 gaps are closed here but 5 are left, so frequent switching does not grow
  // the list without end.
  if (!_isRunning && _gapCount * 2 > _members.size()) CloseGaps();
  IndexOf(component) = static_cast<std::int32_t>(_members.size());
  _members.push_back(&component);
}

void ComponentPass::Leave(Component& component) {
  if (IndexOf(component) < 0) return;
  _members[std::exchange(IndexOf(component), Component::PassPlace::Outside)] = nullptr;
  ++_gapCount;
}

void ComponentPass::Run() {
  _isRunning = true;
  // Fixed beforehand, so components that join during the run wait for the next one.
  const std::size_t count = _members.size();
  for (std::size_t index = 0; index < count; ++index)
    if (Component* component = _members[index]) Console::Guard([&] { Call(*component); }, component);
  _isRunning = false;
  if (_gapCount > 0) CloseGaps();
}

void ComponentPass::Call(Component& component) const {
  switch (_pass) {
    case Pass::Input: return component.HandleInput();
    case Pass::FixedStep: return component.HandleFixedStep();
    case Pass::Frame: return component.HandleFrame();
    case Pass::LateFrame: return component.HandleLateFrame();
  }
}

void ComponentPass::CloseGaps() {
  std::erase(_members, nullptr);
  for (std::size_t index = 0; index < _members.size(); ++index)
    IndexOf(*_members[index]) = static_cast<std::int32_t>(index);
  _gapCount = 0;
}

}  // namespace Platform
