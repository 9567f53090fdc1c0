/*
 * Gives tests a game package built from a map of authored files and the bundle system that reads
 * it. Pack or Start comes first, because PathOf and the system need the package; Finish then steps
 * the engine until a request ends.
 */
#pragma once

#include <gmock/gmock.h>

#include "assets/AssetsTypes.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"

namespace Tevo::Vaskor {

/// A game whose package holds the given files.
class BundleTest : public Harness::EngineTest {
 protected:
  BundleTest() { RegisterAssetsTypes(); }

  void Pack(AuthoredFiles files) {
    files["resources/AssetBundleSystem.json"] =
        R"({"type": "Template", "root": {"components": [{"type": "AssetBundleSystem", "config": {}}]}})";
    Package.emplace(files);
  }

  void Start(AuthoredFiles files) {
    Pack(std::move(files));
    System().Initialize();
  }

  static AssetBundleSystem& System() { return *AssetBundleSystem::Instance(); }

  /// Returns it done.
  AssetBundleSystem::Request Finish(AssetBundleSystem::Request request) {
    // EXPECT does not abort, so a request still pending at the limit is returned too, with the
    // failure recorded.
    EXPECT_TRUE(StepUntil([&] { return request->IsDone(); }, 50));
    return request;
  }

  std::optional<Harness::TestPackage> Package;
};

}  // namespace Tevo::Vaskor
