/*
 * Shows the startup item being refreshed as a line of text and a progress bar. PrepareShow finds
 * the shared state in the navigation context and subscribes to it; a change of item then
 * subscribes the view to that item's error and progress events, whose handlers write to the two
 * widgets.
 */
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
  // Without the state nothing is subscribed, so HandleItemChanged, which uses the pointer
  // unchecked, is never reached.
  if (!_bootstrapItemStateInfo) return;
  _bootstrapItemStateInfo->OnBootstrapItemChanged.Add(WhileShown(), this, &BootstrapLoaderSlice::HandleItemChanged);
  // The event tells of later changes only, so an item set before the view is shown has to be
  // picked up here.
  HandleItemChanged();
}

void BootstrapLoaderSlice::HandleItemChanged() {
  const Handle<BootstrapItem> item = _bootstrapItemStateInfo->BootstrapItem();
  if (!item) return;
  ShowText(Format("Loading {0}...", item->RunTimeType()->ShortName), Color(1, 1, 1, 1));
  item->OnError.Add(WhileShown(), this, &BootstrapLoaderSlice::HandleError);
  item->OnProgress.Add(WhileShown(), this, &BootstrapLoaderSlice::HandleProgress);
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
