#pragma once

#include "platform/maths/Color.h"
#include "ui/navigation/Slice.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

class ConnectSocialProviderWidget;

/// Says what connecting Facebook brings and on which terms. Every way to connect it leads through here.
class FacebookConnectSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<FacebookConnectSlice>& type);

  void Initialize() override;
  void PrepareShow() override;
  void Close();

 private:
  Handle<ConnectSocialProviderWidget> _connectFacebookWidget;
  Handle<Label> _termsOfServiceText;
  Color _linkColor{0, 0, 1, 1};
  Handle<UI::RichTextClickLink> _clickLink;
  /// Takes the widget's place while Facebook is not available.
  Handle<SceneObject> _offlineNote;
};

}  // namespace Tevo::Vaskor
