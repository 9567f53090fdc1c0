/*
 * Follows one bundle from its loader to the open bundle and keeps the list of those who use it.
 * CacheBundle ends the loading stage, while AddReference and RemoveReference change the list,
 * whose length is the reference count. Nothing is unloaded here when the list becomes empty; that
 * is left to the owner of the entry.
 */
#include "assets/bundles/CachedBundle.h"

#include <algorithm>

#include "assets/bundles/AbsLog.h"

namespace Tevo::Vaskor {

using Abs::LogLevels;

void CachedBundle::CacheBundle(const Handle<AssetBundle>& bundle) {
  // This check and the next only report an unexpected state; the new bundle is taken in either
  // case.
  if (!Loader && !Bundle) {
    Abs::Log.LogErrorFormat("The {0} bundle was cached without a loader neither a bundle. Something smells here !!",
                            BundleName);
  }
  if (Loader && Bundle) {
    Abs::Log.LogWarningFormat(
        "The {0} bundle has both loader and bundle instances. This will be automatically fixed but it shouldn't "
        "happen.",
        BundleName);
  }
  if (Loader) {
    Loader = nullptr;
    Abs::Log.LogFormat(
        LogLevels::RuntimeBundleCache,
        "<color=white>Loader</color> for the {0} bundle has been <color=green>successfully discarded</color>.",
        BundleName);
  }
  if (Bundle == bundle) return;
  Bundle = bundle;
  Abs::Log.LogFormat(LogLevels::RuntimeBundleCache,
                     "The {0} <color=white>bundle</color> instance has been <color=green>successfully updated</color>.",
                     BundleName);
}

void CachedBundle::AddReference(const CachedBundleReference& reference) {
  // References are equal when type and name both match. Adding asset "Taxi" twice gives a count of
  // 2, adding the dependent bundle "theme/newyork" twice gives 1.
  const bool isHeld = std::find(_references.begin(), _references.end(), reference) != _references.end();
  if (isHeld && reference.Type == CachedBundleReference::Types::AssetBundle) return;
  _references.push_back(reference);
  Abs::Log.LogFormat(LogLevels::RuntimeBundleCache,
                     "The {0} <color=white>reference</color> has been <color=white>added</color> to the {1} bundle. "
                     "References list:\n{2}",
                     reference, BundleName, GetReferences());
}

void CachedBundle::RemoveReference(const CachedBundleReference& reference) {
  const auto held = std::find(_references.begin(), _references.end(), reference);
  if (held == _references.end()) return;
  // Erases only the first match, so an asset that was loaded twice still holds the bundle after
  // one removal.
  _references.erase(held);
  Abs::Log.LogFormat(
      LogLevels::RuntimeBundleCache,
      "The {0} <color=white>reference</color> has been <color=white>removed</color> from the {1} bundle. "
      "References list:\n{2}",
      reference, BundleName, GetReferences());
}

std::string CachedBundle::GetReferences() const {
  std::string lines;
  for (const CachedBundleReference& reference : _references) lines += reference.ToString() + "\n";
  return lines;
}

}  // namespace Tevo::Vaskor
