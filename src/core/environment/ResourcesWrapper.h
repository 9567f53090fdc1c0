#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tevo::Components::Utilities::EngineWrappers {

struct TextFileContent {
  std::string Filename;
  std::string Text;
};

/// The built-in texts, for code that must also run against others.
class IResources {
 public:
  virtual ~IResources() = default;

  /// Name and text are empty when there is no such resource.
  virtual TextFileContent ReadAllText(std::string_view filePath) = 0;
  virtual std::vector<TextFileContent> ReadAllTextForAllTextAssets(std::string_view directoryPath) = 0;
  virtual void UnloadUnusedAssets() = 0;
};

class ResourcesWrapper : public IResources {
 public:
  TextFileContent ReadAllText(std::string_view filePath) override;
  std::vector<TextFileContent> ReadAllTextForAllTextAssets(std::string_view directoryPath) override;
  void UnloadUnusedAssets() override;
};

}  // namespace Tevo::Components::Utilities::EngineWrappers
