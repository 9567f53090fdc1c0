/*
 * Checks one piece of content and reports each broken rule through the content's own Report. A
 * scene object is walked as a tree, with rules for the object and for the fields of its
 * components; other content has only its fields checked. Both ways meet in CheckFields, which
 * looks at the fields by their type information and the marks put on them.
 */
#include "ui/checks/ContentRules.h"

#include "meta/packing/RecordVisit.h"
#include "platform/text/Format.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/Buttons.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {
namespace {

class RuleChecker {
 public:
  // Keeps references only, so both arguments must outlive the checker. ContentRules makes one for
  // a single Run.
  RuleChecker(const CheckedContent& content, const std::set<std::string>& textKeys)
      : _content(content), _textKeys(textKeys) {}

  void Run() {
    if (const auto* root = dynamic_cast<const SceneObject*>(&_content.Whole))
      CheckTree(*root);
    else
      CheckFields(_content.Whole, nullptr);
  }

 private:
  void CheckTree(const SceneObject& object) {
    for (const Component* component : object.Components()) CheckFields(*component, &object);
    if (const Label* label = object.GetComponent<Label>(); label && !label->Font())
      Report(&object, "the label has no font");
    // A base template is excused, as it is for Required handles. Inactive children count, because
    // they may be switched on later.
    if (IsButton(object) && !_content.IsBase && HitGraphicsOf(object, Inactive::Include).empty())
      Report(&object, "the button has no graphic that takes hits");

    std::set<std::string_view> names;
    for (const SceneObject* child : object.Children()) {
      // Only children with a rectangle take part. Three named "Icon" give two reports, for the
      // second and the third.
      if (Rectangle::Of(child) && !names.insert(child->Name()).second) Report(child, "a sibling has the same name");
      CheckTree(*child);
    }
  }

  void CheckFields(const Object& holder, const SceneObject* object) {
    Vaskor::Meta::Data::VisitRecords(*holder.RunTimeType(), AddressOf(holder),
                                     [&](const TypeInfo& type, const void* record, const std::string&) {
                                       for (const FieldInfo& field : type.Fields)
                                         CheckField(type, field, field.In(record), object);
                                     });
  }

  void CheckField(const TypeInfo& type, const FieldInfo& field, const void* value, const SceneObject* object) {
    if (field.Value->Kind == Shape::Handle && field.Find<Required>() && !_content.IsBase &&
        !ValueType::GetObject(value))
      Report(object, Format("{0} needs its \"{1}\"", type.ShortName, field.Name));
    if (field.Value->Kind == Shape::Text && field.Find<TextKey>()) {
      // The cast is valid only because the field's shape was found to be Text.
      const std::string& key = *static_cast<const std::string*>(value);
      if (!key.empty() && !_textKeys.contains(key)) Report(object, Format("there is no text \"{0}\"", key));
    }
  }

  void Report(const SceneObject* object, const std::string& message) {
    // Content that is no tree has no object, and so its own name stands in for the path.
    _content.Report(object, Format("{0}: {1}", object ? object->Path() : _content.Whole.Name(), message));
  }

  const CheckedContent& _content;
  const std::set<std::string>& _textKeys;
};

}  // namespace

ContentCheck ContentRules(std::set<std::string> textKeys) {
  // The check owns the keys, since it may be called long after this function has returned.
  return [textKeys = std::move(textKeys)](const CheckedContent& content) { RuleChecker(content, textKeys).Run(); };
}

}  // namespace Tevo::Components::UI
