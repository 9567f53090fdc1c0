/*
 * Registers the types of the user interface with the type system, in one call that runs at a fixed
 * order. RegisterUITypes first has other modules register theirs, then goes through the groups
 * below, and ends with the kit. The groups are private to this code and differ only in subject;
 * where a group has enums, they come before its classes. A type that is not listed in a group or
 * in one of the called modules is not registered by this call.
 */
#include "ui/UITypes.h"

#include "art/ArtTypes.h"
#include "assets/AssetsTypes.h"
#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/layout/Rectangle.h"
#include "statemachines/StateMachinesTypes.h"
#include "ui/checks/TemplateConnectionBreaker.h"
#include "ui/effects/MeshEffects.h"
#include "ui/effects/Movers.h"
#include "ui/effects/Propagators.h"
#include "ui/kit/KitTypes.h"
#include "ui/lists/ScrollListSnapping.h"
#include "ui/lists/ScrollingGridController.h"
#include "ui/lists/ScrollingSelector.h"
#include "ui/lists/ScrollingSelectorElement.h"
#include "ui/lists/UIRecycleScrolling.h"
#include "ui/lists/UIRecycleScrollingElement.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/Navigation.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/Slice.h"
#include "ui/navigation/SliceEventTrigger.h"
#include "ui/navigation/SliceManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/navigation/ViewConfigLibrary.h"
#include "ui/panels/ChangeLanguagePopupSlice.h"
#include "ui/panels/TabbedSlice.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/panels/UIDialogWindow.h"
#include "ui/panels/UserWarning.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/UILocalized.h"
#include "ui/transitions/AnimationTargets.h"
#include "ui/transitions/AnimatorTransition.h"
#include "ui/transitions/InstantTransition.h"
#include "ui/transitions/ScriptedTransitions.h"
#include "ui/widgets/DescriptionTextPairContainer.h"
#include "ui/widgets/FilledSlicedImage.h"
#include "ui/widgets/LabelHelpers.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/RadioGroup.h"
#include "ui/widgets/RenderImage.h"
#include "ui/widgets/SafeAreaAnchoring.h"
#include "ui/widgets/StateSwitcher.h"
#include "ui/widgets/TabController.h"
#include "ui/widgets/TapAreas.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/ToggleButton.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo {
namespace {

// Covers slices, their managers and the behaviours that navigate from a state machine. Names from
// the Vaskor and Common namespaces are spelled out, because only UI is opened here.
void RegisterNavigation() {
  using namespace UI;
  using Components::VisualStateMachine::Instance::StateBehaviour;
  // Each pair ties a text to a value. The compiler does not notice a value that is left out, so a
  // new enumerator has to be added to its list by hand.
  RegisterEnum<Slice::CacheType>({{"Uncached", Slice::CacheType::Uncached}, {"Cached", Slice::CacheType::Cached}});
  // The texts are plain strings and do not follow a renamed enumerator. Changing one changes the
  // name under which the value is known to the type system.
  RegisterEnum<SliceEventTriggerType>({{"OnInitialize", SliceEventTriggerType::OnInitialize},
                                       {"OnPrepareShow", SliceEventTriggerType::OnPrepareShow},
                                       {"OnShown", SliceEventTriggerType::OnShown},
                                       {"OnUpdateContext", SliceEventTriggerType::OnUpdateContext},
                                       {"OnViewFullyShown", SliceEventTriggerType::OnViewFullyShown},
                                       {"OnPrepareHide", SliceEventTriggerType::OnPrepareHide},
                                       {"OnHidden", SliceEventTriggerType::OnHidden},
                                       {"OnCleanup", SliceEventTriggerType::OnCleanup}});
  Register<DefaultNavigationContextBase>();
  Register<InteractionBlocker>();
  RegisterAll<ViewConfig, Slice, SlicePanel, SliceEventTrigger, SliceManager, NavigationManager, UIManager>();
  RegisterAll<Navigation, Vaskor::ViewConfigLibrary, Common::UINavigationBehaviour,
              Common::TemplateInstantiationBehaviour>();
  // The second argument names the base class, here the StateBehaviour that the using declaration
  // above brings in.
  RegisterDerived<Common::UINavigationGoBackBehaviour, StateBehaviour>();
}

// Transition configs come in two forms here: those listed by themselves, and those listed together
// with their base.
void RegisterTransitions() {
  using namespace UI;
  RegisterEnum<SlideDirection>({{"Left", SlideDirection::Left},
                                {"Right", SlideDirection::Right},
                                {"Up", SlideDirection::Up},
                                {"Down", SlideDirection::Down}});
  RegisterAll<AnimationTargets, AnimationTargetEvents, SlideTransitionConfig, AnimatorTransitionConfig,
              AnimatorTransitionTrigger>();
  RegisterDerived<InstantTransitionConfig, TransitionConfig>();
  // The base given is ScriptedTransitionConfig, not the TransitionConfig that
  // InstantTransitionConfig names one line earlier. The argument has to be the class that the type
  // really derives from.
  RegisterDerived<ScaleTransitionConfig, ScriptedTransitionConfig>();
}

// Holds the single controls and the helpers for text. The last two enums and classes belong
// together in part: RichTextAutoSizeHelper is registered after the enum nested in it.
void RegisterWidgets() {
  using namespace UI;
  RegisterEnum<SafeAreaAnchoringType>({{"None", SafeAreaAnchoringType::None},
                                       {"Anchor", SafeAreaAnchoringType::Anchor},
                                       {"AnchorMirrored", SafeAreaAnchoringType::AnchorMirrored}});
  // The enum is nested in a class, so its name is qualified in the type and in each value. It
  // needs an entry of its own beside the class.
  RegisterEnum<RichTextAutoSizeHelper::UpdateType>(
      {{"Disabled", RichTextAutoSizeHelper::UpdateType::Disabled},
       {"TextChange", RichTextAutoSizeHelper::UpdateType::TextChange},
       {"NumberChange", RichTextAutoSizeHelper::UpdateType::NumberChange}});
  Register<Clickable>();
  // HitBox is registered as a kind of Graphic, the class through which the button checks look for
  // what takes hits.
  RegisterDerived<HitBox, Graphic>();
  Register<FilledSlicedImage>();
  RegisterAll<TevoButton, ToggleButton, RadioGroup, TabController, DetectClickWidget, UIMask, StateSwitcher>();
  RegisterAll<ProgressBar, RenderImage, SafeAreaAnchoring, Vaskor::UITimeIndicator,
              Vaskor::DescriptionTextPairContainer>();
  RegisterAll<RichTextAutoSizeHelper, RichTextClickLink, CopyTextWidget, FadingText>();
}

// FlipEffect, GradientEffect, UIRotate and FillFollower each state their base and fields in a
// Describe of their own, so they need nothing here but their names. A field that is added to one
// of them goes into its Describe, not into this function.
void RegisterEffects() {
  using namespace UI;
  // FlipEffect describes a field of this type, and the enum is registered ahead of it.
  RegisterEnum<FlipType>({{"None", FlipType::None},
                          {"Horizontal", FlipType::Horizontal},
                          {"Vertical", FlipType::Vertical},
                          {"Both", FlipType::Both}});
  // All five directions are listed, including None, which is the value a GradientEffect starts
  // with. The pairs name their values, so the order of the list need not follow the enum's.
  RegisterEnum<GradientDirection>({{"None", GradientDirection::None},
                                   {"Vertical", GradientDirection::Vertical},
                                   {"Horizontal", GradientDirection::Horizontal},
                                   {"DiagonalTopBottom", GradientDirection::DiagonalTopBottom},
                                   {"DiagonalBottomTop", GradientDirection::DiagonalBottomTop}});
  Register<RootPropagator>();
  // The base is one instance of a template, so it is written with its argument. Another
  // BasePropagator would be a different type.
  RegisterDerived<ScaleRotationPropagator, BasePropagator<Rectangle>>();
  // TemplateConnectionBreaker has no Describe that could name its base, so Component is given
  // here.
  RegisterDerived<TemplateConnectionBreaker, Component>();
  RegisterAll<AlphaPropagator, NormalizedPositionController, NormalizedPositionPropagator, AnimationPropagator>();
  RegisterAll<FlipEffect, GradientEffect, UIRotate, FillFollower>();
}

// The scrolling lists and the selector are registered with their elements, so that a list and what
// it is made of are known together.
void RegisterLists() {
  using namespace UI;
  RegisterEnum<UIRecycleScrollingUpdateMode>({{"OnScroll", UIRecycleScrollingUpdateMode::OnScroll},
                                              {"OnLateUpdate", UIRecycleScrollingUpdateMode::OnLateUpdate},
                                              {"Manual", UIRecycleScrollingUpdateMode::Manual}});
  RegisterEnum<ScrollDirection>({{"Vertical", ScrollDirection::Vertical}, {"Horizontal", ScrollDirection::Horizontal}});
  RegisterAll<UIRecycleScrolling, UIRecycleScrollingElement, UIRecycleScrollingSlot, ScrollingGridController>();
  RegisterAll<ScrollingSelector, ScrollingSelectorElement, ScrollListSnapping>();
}

// Opens two namespaces in place of UI. That is why UIIntegration and Common are still written out,
// while the Vaskor panels appear by their bare names.
void RegisterTextsAndPanels() {
  using namespace Components::Localization;
  using namespace Vaskor;
  RegisterAll<LanguageManifest, UIIntegration::UILocalized, LanguageNameSpritesCache>();
  RegisterDerived<UIIntegration::UIUnlocalized, Component>();
  RegisterAll<Common::UIDialogWindow, ChangeLanguagePopupSlice, ThinkingOverlay>();
  RegisterAll<TabbedSlice, TabbedNavigation, TabbedNavigationContext>();
  // As with the propagator, the base is a template's instance, the channel that carries a
  // UserWarning.
  RegisterDerived<EventChannelUserWarning, Common::EventChannelOf<UserWarning>>();
}

}  // namespace

// Calls each registration once and in turn. A new group has to be called from here, since the
// functions above cannot be reached from elsewhere.
void RegisterUITypes() {
  RegisterDeviceTypes();
  RegisterStateMachinesTypes();
  RegisterMetaTypes();
  RegisterAssetsTypes();
  RegisterArtTypes();
  RegisterNavigation();
  RegisterTransitions();
  RegisterWidgets();
  RegisterEffects();
  RegisterLists();
  RegisterTextsAndPanels();
  UI::RegisterKitTypes();
}

}  // namespace Tevo
