/*
 * Declares UI, localization and Vaskor types by name alone, so that headers can mention them
 * without including their definitions. It also makes `Tevo::UI` short for `Tevo::Components::UI`.
 * Code that uses the members of a type needs its full header.
 */
#pragma once

#include "core/fwd.h"
#include "meta/fwd.h"
#include "platform/ui/fwd.h"

namespace Tevo::Components::UI {

class AnimationTargets;
class InteractionBlocker;
class NavigationContext;
class NavigationManager;
class ProgressBar;
class RadioGroup;
class RenderImage;
class Slice;
class SliceManager;
class StateSwitcher;
class TevoButton;
class ToggleButton;
class Transition;
class TransitionConfig;
class UIManager;
class UIRecycleScrolling;
class UIRecycleScrollingElement;
class ViewConfig;
struct StateInfo;

}  // namespace Tevo::Components::UI

namespace Tevo::Components::Localization {

class ILocalizer;
class ITranslationLoader;
class Localization;

}  // namespace Tevo::Components::Localization

namespace Tevo {
namespace UI = Components::UI;
}

namespace Tevo::Vaskor {

class UITimeIndicator;

using Components::Localization::Localization;

}  // namespace Tevo::Vaskor
