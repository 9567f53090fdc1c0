/*
 * Puts content written by a test within reach of the engine's loaders, as entries added to the
 * resource library or as a package in a temporary folder. Both ways throw on mistakes before they
 * install anything.
 */
#include "harness/Content.h"

#include "platform/content/PackagedFiles.h"
#include "platform/content/Resources.h"
#include "platform/content/building/ContentStore.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/packing/Package.h"

namespace Harness {

using namespace Platform;

void AddResource(const std::string& path, const std::string& text, const DocumentReader& reader) {
  // The reader expects a file's place in the content tree, so "Coin" becomes
  // "resources/Coin.json".
  AuthoredContent content({{"resources/" + path + ".json", text}}, reader);
  if (!content.Mistakes.empty()) throw FormatError(ListMistakes(content.Mistakes));
  for (ContentEntry& entry : content.Resources.Entries)
    ModuleOf<ContentStore>().Library.Resources.Add(std::move(entry));
}

TestPackage::TestPackage(const AuthoredFiles& files, const DocumentReader& reader) {
  const Package package(files, reader);
  if (!package.Mistakes.empty()) throw FormatError(ListMistakes(package.Mistakes));
  package.WriteTo(_folder.Path());
  // OpenPackage takes no path, so the folder has to be set first.
  PackagedFiles::SetFolder(_folder.Path());
  Resources::OpenPackage();
}

// This body runs before _folder is destroyed, so the path is replaced while the folder still
// exists.
TestPackage::~TestPackage() { PackagedFiles::SetFolder(""); }

std::string TestPackage::PathOf(const std::string& bundle) const {
  return _folder.Path() / BundleFile::BundlesFolder / bundle;
}

}  // namespace Harness
