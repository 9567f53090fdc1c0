#pragma once

#include "platform/network/HttpResponse.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

struct PictureLimits {
  std::size_t MostBytes = std::size_t(8) << 20;
  int LongestSide = 2048;
};

struct TextureDownload {
  /// Without its bytes. An answer that is no PNG or JPEG within the limits has failed.
  HttpResponse Response;
  /// Null unless the response is a success. It is the caller's to destroy.
  Handle<Texture> Picture;
};

/// Fetches a picture and decodes it on a worker. It sends none of the headers of the game's own clients.
Task<TextureDownload> DownloadTexture(std::string url, PictureLimits limits = {});

}  // namespace Platform
