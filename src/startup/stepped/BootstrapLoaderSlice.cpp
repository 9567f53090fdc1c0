#include "startup/stepped/BootstrapLoaderSlice.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Components::Bootstraps {

void BootstrapLoaderSlice::Describe(TypeBuilder<BootstrapLoaderSlice>& type) {
  type.Base<Slice>();
  type.Field("_progressBar", &BootstrapLoaderSlice::_progressBar, UI::Required());
  type.Field("_loadingText", &BootstrapLoaderSlice::_loadingText, UI::Required());
}

void BootstrapLoaderSlice::PrepareShow() {
  Slice::PrepareShow();
  _bootstrapItemStateInfo = NavigationContext()->TryGet<BootstrapItemStateInfo>();
  if (!_bootstrapItemStateInfo) return;
  _bootstrapItemStateInfo->OnBootstrapItemChanged.Add(this, &BootstrapLoaderSlice::HandleItemChanged);
  HandleItemChanged();
}

void BootstrapLoaderSlice::PrepareHide() {
  Slice::PrepareHide();
  if (_bootstrapItemStateInfo)
    _bootstrapItemStateInfo->OnBootstrapItemChanged.Remove(this, &BootstrapLoaderSlice::HandleItemChanged);
  ListenTo(nullptr);
}

void BootstrapLoaderSlice::HandleItemChanged() {
  ListenTo(_bootstrapItemStateInfo->BootstrapItem());
  if (_bootstrapItem) ShowText(Format("Loading {0}...", _bootstrapItem->RunTimeType()->ShortName), Color(1, 1, 1, 1));
}

void BootstrapLoaderSlice::ListenTo(Handle<BootstrapItem> item) {
  if (_bootstrapItem) {
    _bootstrapItem->OnError.Remove(this, &BootstrapLoaderSlice::HandleError);
    _bootstrapItem->OnProgress.Remove(this, &BootstrapLoaderSlice::HandleProgress);
  }
  _bootstrapItem = item;
  if (!item) return;
  item->OnError.Add(this, &BootstrapLoaderSlice::HandleError);
  item->OnProgress.Add(this, &BootstrapLoaderSlice::HandleProgress);
}

void BootstrapLoaderSlice::HandleProgress(const Handle<BootstrapItem>&, float progress, const std::string& message) {
  if (!message.empty()) ShowText(message, ErrorColor);
  _progressBar->SetValue(progress);
  _progressBar->UpdateVisualsImmediate();
}

void BootstrapLoaderSlice::ShowText(const std::string& text, Color color) {
  _loadingText->SetText(text);
  _loadingText->SetColor(color);
}

}  // namespace Tevo::Components::Bootstraps
