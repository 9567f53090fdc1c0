/*
 * Derives a short label from the class name of an audio asset.
 */
#include "audio/AudioConstants.h"

#include "audio/assets/AudioAsset.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Audio::AudioConstants {

std::string GetAudioAssetShortName(const AudioAsset& asset) {
  std::string name = Types::ShortNameOf(typeid(asset));
  // Removes every occurrence of both words: "AudioSampleAsset" becomes "Sample".
  for (const std::string_view word : {"Audio", "Asset"})
    for (std::size_t at; (at = name.find(word)) != std::string::npos;) name.erase(at, word.size());
  return name;
}

}  // namespace Tevo::Components::Audio::AudioConstants
