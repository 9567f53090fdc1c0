#pragma once

#include <algorithm>
#include <vector>

#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// A set, in order of joining, that everybody who knows the asset shares.
template <class T>
class RuntimeSet : public Asset {
 public:
  static void Describe(TypeBuilder<RuntimeSet>& type) { type.template Base<Asset>(); }

  int Count() const { return static_cast<int>(_elements.size()); }
  const std::vector<T>& Elements() const { return _elements; }
  void Add(const T& element) {
    if (std::find(_elements.begin(), _elements.end(), element) == _elements.end()) _elements.push_back(element);
  }
  void Remove(const T& element) { std::erase(_elements, element); }

 protected:
  RuntimeSet() = default;

 private:
  std::vector<T> _elements;
};

class SceneObjectRuntimeSet : public RuntimeSet<Handle<SceneObject>> {
 public:
  static void Describe(TypeBuilder<SceneObjectRuntimeSet>& type);
};

/// Keeps its object in a set while it is enabled.
class SceneObjectRuntimeSetElement : public Component {
 public:
  static void Describe(TypeBuilder<SceneObjectRuntimeSetElement>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;

  Handle<SceneObjectRuntimeSet> _runtimeSet;
};

}  // namespace Tevo::Common
