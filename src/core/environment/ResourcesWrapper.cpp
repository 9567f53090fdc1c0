#include "core/environment/ResourcesWrapper.h"

#include "platform/content/Resources.h"

namespace Tevo::Components::Utilities::EngineWrappers {

TextFileContent ResourcesWrapper::ReadAllText(std::string_view filePath) {
  Resources::Text text = Resources::LoadText(filePath).value_or(Resources::Text());
  return {std::move(text.Name), std::move(text.Content)};
}

std::vector<TextFileContent> ResourcesWrapper::ReadAllTextForAllTextAssets(std::string_view directoryPath) {
  std::vector<TextFileContent> files;
  for (Resources::Text& text : Resources::LoadTexts(directoryPath))
    files.push_back({std::move(text.Name), std::move(text.Content)});
  return files;
}

void ResourcesWrapper::UnloadUnusedAssets() { Resources::UnloadUnusedAssets(); }

}  // namespace Tevo::Components::Utilities::EngineWrappers
