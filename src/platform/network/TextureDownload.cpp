/*
 * Downloads a picture, decodes it on a worker and makes a texture of it, as a coroutine that
 * awaits first the answer and then the decoding. A failure at either stage is told in the
 * response, and leaves the picture null.
 */
#include "platform/network/TextureDownload.h"

#include <utility>

#include "platform/network/HttpClient.h"
#include "platform/rendering/Texture.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Workers.h"

namespace Platform {
namespace {

HttpCall Fetch(std::string url, PictureLimits limits) {
  HttpRequest request = HttpRequest::Get(std::move(url));
  request.MostResponseBytes = limits.MostBytes;
  // A fresh client has no default headers, and brings its standard time-out.
  return HttpClient().Send(std::move(request));
}

Future<std::optional<Pixels>> Decode(std::string file, PictureLimits limits) {
  return RunOnWorker([file = std::move(file), limits] { return Pixels::Decode(file, limits.LongestSide); });
}

}  // namespace

Task<TextureDownload> DownloadTexture(std::string url, PictureLimits limits) {
  TextureDownload download;
  const HttpCall call = Fetch(std::move(url), limits);
  download.Response = co_await call;
  // Taken out before the check, so that a failed response is returned without its bytes as well.
  std::string file = std::exchange(download.Response.Bytes, {});
  if (!download.Response.IsSuccess()) co_return download;

  const auto decoding = Decode(std::move(file), limits);
  std::optional<Pixels> pixels = co_await decoding;
  if (pixels) {
    download.Picture = Texture::Create(std::move(*pixels));
  } else {
    // The status stays as it came: a 200 whose body cannot be decoded has failed all the same.
    download.Response.Failure = NetworkFailure::Other;
    download.Response.FailureText = "The answer is no picture, or too large a one";
  }
  co_return download;
}

}  // namespace Platform
