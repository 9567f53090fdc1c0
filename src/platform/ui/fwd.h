/*
 * Forward declarations of the interface's types, so that headers can name them by pointer or
 * reference without including their definitions.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

class Button;
class Canvas;
class CanvasGroup;
class DropDown;
class Font;
class Graphic;
class GridLayout;
class Image;
class Label;
class LayoutElement;
class PointerRelay;
class Rectangle;
class RectanglePart;
class ScrollView;
class Slider;
class TextField;
class Toggle;
struct GraphicMesh;
struct PointerEvent;

}  // namespace Platform
