#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/tasks/Task.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Fetches a picture for the image on its object, and owns it.
class DownloadedPicture : public Component {
 public:
  static void Describe(TypeBuilder<DownloadedPicture>& type);

  /// The image stays as it is until the picture has come, and for good when it does not. Each call ends the one
  /// before it; an empty address does only that.
  static void Show(Image& image, const std::string& address);

 protected:
  void HandleDetach() override { Release(); }

 private:
  Task<> Download(Handle<Image> image, std::string address);
  void Release();

  Future<void> _download;
  Handle<Texture> _texture;
  Handle<Sprite> _sprite;
};

}  // namespace Tevo::Vaskor
