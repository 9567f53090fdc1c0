#pragma once

#include "platform/loop/Module.h"
#include "platform/objects/Asset.h"

namespace Platform {

/// The one shared asset of a class that needs no fields, made when first asked for.
template <class T>
T& BuiltIn() {
  struct Home : Module {
    Handle<T> Kept;
  };
  Handle<T>& kept = ModuleOf<Home>().Kept;
  if (!kept) kept = CreateAsset<T>("Built-in", [](T& asset) { asset.SetFlags(HideFlags::KeptWhenUnused); });
  return *kept;
}

}  // namespace Platform
