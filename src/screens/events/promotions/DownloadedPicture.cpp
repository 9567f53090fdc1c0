/*
 * Keeps one component on the image's object, added at the first address, which runs the download
 * and holds the texture and the sprite made from it.
 */
#include "screens/events/promotions/DownloadedPicture.h"

#include "platform/network/TextureDownload.h"
#include "platform/rendering/Sprite.h"
#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"

namespace Tevo::Vaskor {

void DownloadedPicture::Describe(TypeBuilder<DownloadedPicture>& type) { type.Base<Component>(); }

void DownloadedPicture::Show(Image& image, const std::string& address) {
  DownloadedPicture* picture = image.GetComponent<DownloadedPicture>();
  if (picture) picture->_download.Cancel();
  if (address.empty()) return;
  if (!picture) picture = image.Owner()->AddComponent<DownloadedPicture>();
  picture->_download = Start(picture, picture->Download(&image, address));
}

Task<> DownloadedPicture::Download(Handle<Image> image, std::string address) {
  Task<TextureDownload> request = DownloadTexture(address);
  const TextureDownload download = co_await request;
  if (!download.Picture) co_return;
  // The old pair is destroyed only now that a new texture is here, so a failed download leaves the
  // earlier picture in place. After an empty address, too, it stays owned until the next picture
  // comes or the component is detached.
  Release();
  _texture = download.Picture;
  _sprite = Sprite::Create(_texture);
  _sprite->Pivot = {0, 0};
  image->SetSprite(_sprite);
}

void DownloadedPicture::Release() {
  Destroy(_sprite);
  Destroy(_texture);
}

}  // namespace Tevo::Vaskor
