/*
 * Loads each bundle that the manifest names, reads all of its assets and unloads it before the
 * next, so that a bundle with an incomplete dependency list cannot borrow from one loaded earlier.
 */
#include <gmock/gmock.h>

#include "app/GameTypes.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/bundles/AssetBundle.h"
#include "platform/content/bundles/BundleManifest.h"

namespace Tevo::Vaskor {
namespace {

using ShippedContent = Harness::EngineTest;

// The packer runs no hooks, so only this shows that every asset also loads without an error line.
TEST_F(ShippedContent, EachBundleLoadsWithNothingButItsDependencies) {
  RegisterGameTypes();
  Harness::OpenGameContent();
  const Handle<AssetBundleSystem> system = AssetBundleSystem::Instance();
  system->Initialize();
  const std::vector<std::string> bundles = FindAssets<BundleManifest>().at(0)->AllBundles();
  // With an empty manifest the loop below would check nothing and pass.
  ASSERT_THAT(bundles, testing::Contains("theme/newyork"));

  for (const std::string& name : bundles) {
    const AssetBundleSystem::Request request = system->LoadAssetBundleAsync(name);
    Await(request->WaitForRequest());
    ASSERT_TRUE(request->IsSuccess()) << name;
    // Covers whatever bundles are in memory, so dependencies brought in by the request are read
    // too.
    for (AssetBundle* bundle : FindAssets<AssetBundle>()) EXPECT_FALSE(bundle->LoadAllAssets().empty()) << name;
    EXPECT_TRUE(system->UnloadAssetBundle(name, true, true));
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
