/*
 * Runs each enabled view through the frame's input and then lets it paint. RunFrame picks the
 * events, Send puts a Layout before each so that the handler's second round of calls finds the
 * places recorded by the first, and the painter keeps the result until CollectBatches asks for it.
 * Views join the shared list when enabled and leave it when disabled; its order decides who gets
 * events and hands over batches first.
 */
#include "platform/ui/immediate/ImmediateView.h"

#include "platform/console/Console.h"
#include "platform/input/Input.h"
#include "platform/rendering/Graphics.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/Typing.h"
#include "platform/ui/graphics/Canvases.h"

namespace Platform {

/// Sends the running views their events, after the late callbacks, and hands what they paint to the renderer.
class ImmediateViews : public Module, private BatchSource {
 public:
  ImmediateViews() {
    ModuleOf<Canvases>();  // Asked first, so drawn below.
    ModuleOf<Graphics>().AddBatchSource(*this);
  }
  ~ImmediateViews() override { ModuleOf<Graphics>().RemoveBatchSource(*this); }

  std::vector<Handle<ImmediateView>> Views;

  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Effects) return;
    // A copy, since a handler may enable or disable views and so change the list.
    for (const Handle<ImmediateView>& view : std::vector(Views)) {
      if (view) Console::Guard([&] { RunFrame(*view); }, view);
    }
  }

 private:
  // Down, drag and up go out in this order, so a tap that begins and ends within one frame is
  // still complete. Painting comes last and shows what the events changed. While the view runs, a
  // frame without input calls the handler twice, and one with just a press and its release six
  // times.
  static void RunFrame(ImmediateView& view) {
    view._painter.BeginFrame();
    const bool hasMoved = Input::TouchCount() > 0 && Input::Touches().front().Delta != Vector2();
    if (Input::PrimaryWentDown()) Send(view, ImmediateEvent::PointerDown);
    if (hasMoved) Send(view, ImmediateEvent::PointerDrag);
    // A cancelled touch sends no PointerUp, so it cannot complete a button's press.
    if (Input::PrimaryWentUp() && !WasCancelled()) Send(view, ImmediateEvent::PointerUp);
    if (SomethingIsTyped()) Send(view, ImmediateEvent::Typing);
    if (Input::ScrollDelta() != Vector2()) Send(view, ImmediateEvent::Wheel);
    Send(view, ImmediateEvent::Paint);
  }

  static bool WasCancelled() {
    return Input::TouchCount() > 0 && Input::Touches().front().Phase == TouchPhase::Cancelled;
  }

  static void Send(ImmediateView& view, ImmediateEvent event) {
    for (const ImmediateEvent step : {ImmediateEvent::Layout, event}) {
      if (!view.IsRunning()) return;  // It may close itself; its memory lasts until the frame ends.
      view._controls.BeginEvent(step);
      view.HandleImmediateEvent(view._controls);
    }
  }

  void CollectBatches(const Camera* camera, BatchSink& sink) override {
    // Only the collection without a camera is answered, so that a view is not drawn again for each
    // camera.
    if (camera) return;
    for (const Handle<ImmediateView>& view : Views) view->_painter.HandOver(sink);
  }
};

void ImmediateView::Describe(TypeBuilder<ImmediateView>& type) { type.Base<Component>(); }

void ImmediateView::HandleEnable() { ModuleOf<ImmediateViews>().Views.emplace_back(this); }

void ImmediateView::HandleDisable() {
  std::erase(ModuleOf<ImmediateViews>().Views, Handle(this));
  // What was painted goes too, so a view that is enabled again has nothing old to hand over before
  // its next Paint.
  _painter.Discard();
}

void ImmediateStyle::Describe(TypeBuilder<ImmediateStyle>& type) {
  type.Field("Background", &ImmediateStyle::Background);
  type.Field("PressedBackground", &ImmediateStyle::PressedBackground);
  type.Field("BackgroundColor", &ImmediateStyle::BackgroundColor);
  type.Field("Border", &ImmediateStyle::Border);
  type.Field("Margin", &ImmediateStyle::Margin);
  type.Field("Inset", &ImmediateStyle::Inset);
  type.Field("FixedWidth", &ImmediateStyle::FixedWidth);
  type.Field("FixedHeight", &ImmediateStyle::FixedHeight);
  type.Field("Font", &ImmediateStyle::Font);
  type.Field("FontSize", &ImmediateStyle::FontSize);
  type.Field("IsBold", &ImmediateStyle::IsBold);
  type.Field("TextColor", &ImmediateStyle::TextColor);
  type.Field("Align", &ImmediateStyle::Align);
  type.Field("Wraps", &ImmediateStyle::Wraps);
  type.Field("Clips", &ImmediateStyle::Clips);
}

// The shared colours and UsualSize are constants of the type, not fields of a skin, so they are
// not listed.
void ImmediateSkin::Describe(TypeBuilder<ImmediateSkin>& type) {
  type.Field("VerticalScrollbar", &ImmediateSkin::VerticalScrollbar);
  type.Field("VerticalThumb", &ImmediateSkin::VerticalThumb);
  type.Field("HorizontalScrollbar", &ImmediateSkin::HorizontalScrollbar);
  type.Field("HorizontalThumb", &ImmediateSkin::HorizontalThumb);
  type.Field("Slider", &ImmediateSkin::Slider);
  type.Field("SliderThumb", &ImmediateSkin::SliderThumb);
}

}  // namespace Platform
