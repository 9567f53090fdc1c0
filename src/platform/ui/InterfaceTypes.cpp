/*
 * Enters the interface's enumerations, structs and components into the type table, so that generic
 * code can find them by name. RegisterInterfaceTypes runs four groups in turn. Enumerations and
 * Padding are spelled out here, while the other types are only listed, some together with their
 * base class.
 */
#include "platform/ui/InterfaceTypes.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/HoleMask.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/graphics/Outline.h"
#include "platform/ui/immediate/ImmediateView.h"
#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/LayoutGroups.h"
#include "platform/ui/pointers/PointerRelay.h"
#include "platform/ui/widgets/Blocker.h"
#include "platform/ui/widgets/Buttons.h"
#include "platform/ui/widgets/DropDown.h"
#include "platform/ui/widgets/ScrollView.h"
#include "platform/ui/widgets/Slider.h"
#include "platform/ui/widgets/TextField.h"

namespace Platform {
namespace {

void RegisterLayoutTypes() {
  using enum Alignment;
  // The names are plain strings beside the values, so a new or renamed enumerator must be changed
  // here too. SpareRoomBefore depends on the order in the enum's declaration, not on the order of
  // this list.
  RegisterEnum<Alignment>({{"TopLeft", TopLeft},
                           {"Top", Top},
                           {"TopRight", TopRight},
                           {"Left", Left},
                           {"Centre", Centre},
                           {"Right", Right},
                           {"BottomLeft", BottomLeft},
                           {"Bottom", Bottom},
                           {"BottomRight", BottomRight}});
  // Padding has no Describe of its own, so its fields are described here; a new field must be
  // added to this list as well.
  Register<Padding>([](TypeBuilder<Padding>& type) {
    type.CopiedWhole();
    type.Field("Left", &Padding::Left);
    type.Field("Right", &Padding::Right);
    type.Field("Top", &Padding::Top);
    type.Field("Bottom", &Padding::Bottom);
  });
  RegisterAll<Rectangle, LayoutElement, SizeFitter, GridLayout>();
  // The first argument is the type, the second its base class.
  RegisterDerived<HorizontalLayout, LineLayout>();
  RegisterDerived<VerticalLayout, LineLayout>();
}

void RegisterGraphicTypes() {
  // An enumeration cannot have a Describe function, so its RegisterType is null and a field that
  // uses it cannot queue it. Each one has to be registered by hand, or UsedButNotRegistered
  // reports the fields that need it.
  RegisterEnum<ImageMode>({{"Simple", ImageMode::Simple},
                           {"Sliced", ImageMode::Sliced},
                           {"Filled", ImageMode::Filled},
                           {"Tiled", ImageMode::Tiled}});
  RegisterEnum<FillMethod>(
      {{"Horizontal", FillMethod::Horizontal}, {"Vertical", FillMethod::Vertical}, {"Radial", FillMethod::Radial}});
  RegisterAll<Font, Canvas, CanvasGroup, Graphic, Image, TextureImage, Label, HoleMask, Outline>();
  RegisterDerived<RectangleClip, RectanglePart>();
}

void RegisterWidgetTypes() {
  RegisterAll<Button, Toggle, Slider, ScrollView, DropDown, TextField, ImmediateSkin, ImmediateView>();
  RegisterDerived<Blocker, Component>();
}

void RegisterPointerTypes() {
  using enum PointerEventKind;
  // `using enum` is confined to this function, which keeps short names such as Up and Enter out of
  // the other groups.
  RegisterEnum<PointerEventKind>({{"Enter", Enter},
                                  {"Exit", Exit},
                                  {"Down", Down},
                                  {"Up", Up},
                                  {"Click", Click},
                                  {"BeginDrag", BeginDrag},
                                  {"Drag", Drag},
                                  {"EndDrag", EndDrag},
                                  {"Wheel", Wheel},
                                  {"PressLost", PressLost}});
  Register<PointerRelay>();
}

}  // namespace

// Must run before any worker starts, because the table is read without locks. The order of the
// calls shows in Types::All(), which lists types as they were entered.
void RegisterInterfaceTypes() {
  RegisterLayoutTypes();
  RegisterGraphicTypes();
  RegisterPointerTypes();
  RegisterWidgetTypes();
}

}  // namespace Platform
