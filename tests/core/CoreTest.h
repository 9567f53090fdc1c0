#pragma once

#include <gmock/gmock.h>

#include "core/CoreTypes.h"
#include "harness/EngineTest.h"
#include "harness/Fields.h"
#include "platform/objects/Component.h"
#include "platform/types/Types.h"

namespace Tevo {

using Harness::Field;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class CoreTest : public Harness::EngineTest {
 protected:
  CoreTest() { RegisterCoreTypes(); }

  /// A new object with one T, which `configure` sets up before it wakes.
  template <class T>
  static Handle<T> Spawn(const std::function<void(T&)>& configure = [](T&) {}) {
    return SceneObject::Create("Subject")->AddComponent<T>(configure);
  }

  /// A listener that notes a word in `Heard`.
  auto Note(std::string word) {
    return [this, word] { Heard.push_back(word); };
  }

  std::vector<std::string> Heard;
};

}  // namespace Tevo
