/*
 * Declares the screen for picking a tournament country, which is both a slice and the provider of
 * its own scrolling list. The list calls back into the four provider methods, so the slice keeps
 * no copy of the countries.
 */
#pragma once

#include "ui/lists/UIRecycleScrolling.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class TopRunCountryButtonWidget;
class UIFlagMapping;

/// Lists the countries of the tournament. The one that is picked counts from the next week on.
class ChangeTopRunCountrySlice : public UI::Slice, public UI::IRecycleScrollingProvider {
 public:
  static void Describe(TypeBuilder<ChangeTopRunCountrySlice>& type);

  void PrepareShow() override;

  int GetNumberOfChildren(UI::UIRecycleScrolling&) override;
  // Every row goes under the same root, whatever its index.
  SceneObject* GetElementParent(UI::UIRecycleScrolling&, int) override { return _widgetRoot.Get(); }
  UI::UIRecycleScrollingElement* GetElementTemplate(UI::UIRecycleScrolling&, int) override;
  void BuildElement(UI::UIRecycleScrollingElement& element, int index) override;

 private:
  void HandleOnSelectCountry(const std::string& country);

  Handle<UIFlagMapping> _flagMapping;
  Handle<Label> _currentCountryLabel;
  Handle<Image> _currentCountryFlag;
  Handle<UI::UIRecycleScrolling> _recycleScrolling;
  // The template for the rows, not a row of the list itself.
  Handle<TopRunCountryButtonWidget> _topRunCountryButtonWidget;
  Handle<SceneObject> _widgetRoot;
};

}  // namespace Tevo::Vaskor
