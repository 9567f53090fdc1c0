/*
 * Turns an authored template or scene into an object tree in two stages. BeginTemplate makes the
 * root with its still empty components at once and hands the rest to a step of the ContentBuilder,
 * which creates the children recursively and queues further steps for field values and for "set"
 * and "on" changes. An object has its own description and one for each template it builds on, kept
 * deepest base first, so that a user's values are applied over those of its base. Queued steps
 * keep pointers into the documents, which must therefore outlive them.
 */
#include "platform/content/building/TemplateBuilder.h"

#include <algorithm>

#include "platform/content/building/ContentBuilder.h"
#include "platform/content/building/Names.h"
#include "platform/content/building/ObjectChanges.h"
#include "platform/objects/Component.h"

namespace Platform {
namespace {

// Templates that use templates multiply; a few lines could otherwise ask for all the memory there is.
constexpr int MaxObjects = 20'000;
// Limits both the depth of children below the root and the length of a chain of used templates.
constexpr int MaxDepth = 128;

// Stands in for a missing or malformed root, so that a description has a node to point to even
// then. Queued steps may still hold that pointer, hence an object that lives as long as the
// program.
const Document Nothing;

/// One description of an object. An object that uses a template has that template's root below its own.
struct Description {
  const Document* Node;
  AuthoredPlace Place;
  /// The templates that are being used on the way here.
  std::vector<const SourceEntry*> Users;
  // Holds only components written as records; one written as a bare name has no values to fill in
  // later.
  std::vector<std::pair<Handle<Component>, const Document*>> Components;
};

// The mark starts at the highest number, so no object counts as a user's addition until Complete
// lowers it. It is shared because the places of children and of queued steps are copies of this
// one and must see the lowered number.
AuthoredPlace PlaceOfRoot(SourceEntry& entry, Object* whole, SceneObject& root) {
  return {&entry, whole, &root, &root, std::make_shared<std::int32_t>(INT32_MAX)};
}

class TemplateBuilder {
 public:
  explicit TemplateBuilder(ContentBuilder& builder) : _builder(builder) {}

  /// Gives an object its properties and its still empty components. Returns its descriptions, the deepest base first.
  std::vector<Description> Begin(SceneObject& object, Description own, const Document* base) {
    std::vector<Description> descriptions = WithBases(object, std::move(own), base);
    for (Description& description : descriptions) {
      ValueReader reader(_builder, description.Place);
      // Only the last description, the object's own, may set the name, so the name of a template's
      // root does not pass to its user.
      ReadProperties(reader, object, *description.Node, &description == &descriptions.back());
      // What follows in the vector are the users of this description, in which MostDerived looks
      // for derived classes.
      AddComponents(reader, object, description, {&description + 1, descriptions.data() + descriptions.size()});
    }
    return descriptions;
  }

  /// Adds the children, and the steps that fill in all fields once the whole tree stands.
  void Complete(SceneObject& object, const std::vector<Description>& descriptions, int depth) {
    for (const Description& description : descriptions) {
      for (const auto& [component, written] : description.Components) FillLater(description.Place, component, *written);
      AddChildren(object, description, depth);
      // Comes after this description's children and before those of its user. If the template
      // makes objects 8 and 9 and its user then adds 10, the mark stays at 9. The description of
      // an object inside a larger tree has that tree's root in its place and leaves the mark
      // alone.
      if (description.Place.Root == &object) *description.Place.LastOwnId = _lastId;
      ChangeLater(description, "set", ApplySet);
      ChangeLater(description, "on", ApplyOn);
    }
  }

  /// The root object's description in the file of a template; for a scene, the file itself.
  static const Document& RootOf(ValueReader& reader, const Document& file) {
    const bool isScene = file.TextOf("type") == "Scene";
    for (const Document& member : file.Items) {
      const std::string& key = member.Key;
      if (key == "type" || key == "name" || (isScene ? key == "objects" : key == "root" || key == "extends")) continue;
      reader.Report(member, "a {0} has no \"{1}\"", isScene ? "scene" : "template", key);
    }
    if (isScene) return file;
    const Document* root = file.Find("root");
    return root && reader.Expect(root->IsRecord(), *root, "an object") ? *root : Nothing;
  }

  // "extends" in the file goes before "use" at its root. Null means that the chain of bases ends
  // here.
  static const Document* BaseOf(const Document& file, const Document& root) {
    return file.Find("extends") ? file.Find("extends") : root.Find("use");
  }

 private:
  static bool IsScene(const Document& node) { return node.TextOf("type") == "Scene"; }

  static std::span<const Document> ListIn(ValueReader& reader, const Document& node, std::string_view key) {
    const Document* list = node.Find(key);
    return list && reader.Expect(list->IsList(), *list, "a list") ? list->Items : std::span<const Document>();
  }

  std::vector<Description> WithBases(SceneObject& object, Description own, const Document* base) {
    std::vector<Description> descriptions;
    descriptions.push_back(std::move(own));
    // Goes on until a description names no base or FindBase refuses it. If A uses B and B extends
    // C, the list grows as A, B, C and is reversed to C, B, A at the end.
    while (SourceEntry* used = base ? FindBase(descriptions.back(), *base) : nullptr) {
      // The root of the base is this same object, while the whole remains that of the outermost
      // user.
      const AuthoredPlace place = PlaceOfRoot(*used, descriptions.back().Place.Whole, object);
      ValueReader reader(_builder, place);
      Description description{&RootOf(reader, used->Body), place, descriptions.back().Users};
      description.Users.push_back(used);
      if (ContentLibrary& library = _builder.Library(); library.IsBeingPacked) library.UsedTemplates.insert(used);
      base = BaseOf(used->Body, *description.Node);
      descriptions.push_back(std::move(description));
    }
    std::reverse(descriptions.begin(), descriptions.end());
    return descriptions;
  }

  SourceEntry* FindBase(const Description& user, const Document& written) {
    ValueReader reader(_builder, user.Place);
    if (!reader.Expect(written.IsText(), written, "the name of a template")) return nullptr;
    const std::string_view name = std::string_view(written.Text).substr(written.Text.starts_with('@'));
    SourceEntry* used = reader.FindEntry(name, &TypeOf<SceneObject>(), written);
    if (!used) return nullptr;
    // Users holds the templates on the way here, beginning with the one being built. Finding the
    // new one among them means a circle, even one that runs through the "use" of a child, and
    // following it would never end.
    if (used->Body.TextOf("type") != "Template") {
      reader.Report(written, "\"{0}\" is no authored template", name);
    } else if (std::find(user.Users.begin(), user.Users.end(), used) != user.Users.end()) {
      reader.Report(written, "the template \"{0}\" would contain itself", name);
    } else if (user.Users.size() > MaxDepth) {
      reader.Report(written, "templates are nested too deeply");
    } else {
      return used;
    }
    return nullptr;
  }

  static void ReadProperties(ValueReader& reader, SceneObject& object, const Document& node, bool mayName) {
    if (IsScene(node)) return;
    // These keys are handled by other steps. Anything else has to be a property, so a misspelt key
    // is reported.
    constexpr std::string_view OtherKeys[] = {"components", "children", "use", "set", "on", "into", "amend"};
    for (const Document& member : node.Items) {
      if (std::find(std::begin(OtherKeys), std::end(OtherKeys), member.Key) != std::end(OtherKeys)) continue;
      if (member.Key == "name" && !mayName) continue;
      if (!SetProperty(reader, object, member.Key, member))
        reader.Report(member, "an object has no \"{0}\"", member.Key);
    }
  }

  /// The class that takes a component's place, because a user of its template names one that is derived from it.
  static const TypeInfo& MostDerived(const TypeInfo& brought, const SceneObject& object,
                                     std::span<const Description> users) {
    // The class is settled before the component is created. If a base writes Shape and a user
    // writes Circle, derived from it, a Circle is made at once, and the user's entry later finds
    // and fills that one. A name that is ambiguous, cannot be created or is on the object already
    // changes nothing.
    const TypeInfo* type = &brought;
    for (const Description& user : users) {
      const Document* components = user.Node->Find("components");
      if (!components) continue;
      for (const Document& written : components->Items) {
        const auto named = TypesNamed(written.IsText() ? written.Text : written.TextOf("type"), *type);
        if (named.size() == 1 && named.front()->New && !object.GetComponent(*named.front())) type = named.front();
      }
    }
    return *type;
  }

  /// A component of a class that a base has brought already changes that one instead of adding another.
  static void AddComponents(ValueReader& reader, SceneObject& object, Description& description,
                            std::span<const Description> users) {
    // Copied before this description adds anything, so two entries of one class in the same list
    // do not fall together.
    std::vector<Component*> inherited(object.Components().begin(), object.Components().end());
    for (const Document& written : ListIn(reader, *description.Node, "components")) {
      const Document* name = written.IsText() ? &written : written.Find("type");
      if (!reader.Expect(name != nullptr, written, "a component with its \"type\"")) continue;
      const TypeInfo* type = reader.FindType(*name, TypeOf<Component>());
      if (!type) continue;
      const auto same = std::find_if(inherited.begin(), inherited.end(), [&](const Component* other) {
        return other && other->RunTimeType()->DerivesFrom(*type);
      });
      // Emptying the slot lets an inherited component be claimed once. If the base brought one
      // Collider and the user writes two, the first entry changes it and the second adds another.
      Component* component = same == inherited.end() ? object.AddComponent(MostDerived(*type, object, users))
                                                     : std::exchange(*same, nullptr);
      if (written.IsRecord()) description.Components.emplace_back(component, &written);
    }
  }

  void AddChildren(SceneObject& object, const Description& description, int depth) {
    ValueReader reader(_builder, description.Place);
    for (const Document& node :
         ListIn(reader, *description.Node, IsScene(*description.Node) ? "objects" : "children")) {
      if (!reader.Expect(node.IsRecord() && !IsScene(node), node, "an object")) continue;
      // The count spans the whole tree, including amended objects. Once it is past the limit, the
      // callers further up stop at their next child too.
      if (depth == MaxDepth || ++_objectCount > MaxObjects) return reader.Report(node, "the template grows too large");
      const Document* amended = node.Find("amend");
      SceneObject* child = amended ? Below(reader, object, amended) : NewChild(reader, object, description, node);
      if (!child) continue;
      // The child keeps the root and users of the surrounding description, so names still resolve
      // in the file where they are written; only the current object differs.
      Description own{&node, description.Place, description.Users};
      own.Place.Here = child;
      // Unlike the root, a child is completed right away, because this already runs inside a
      // queued step. Its field values still wait.
      Complete(*child, Begin(*child, std::move(own), node.Find("use")), depth + 1);
    }
  }

  SceneObject* NewChild(ValueReader& reader, SceneObject& object, const Description& description,
                        const Document& node) {
    SceneObject* parent = Below(reader, object, node.Find("into"));
    if (!parent) return nullptr;
    const std::string_view used = node.TextOf("use");
    // A provisional name from the last part of "use": "@Props/Crate" gives "Crate". It stays
    // unless the child's own description has a "name".
    SceneObject* child = SceneObject::Create(std::string(used.substr(used.find_last_of("@:/") + 1)), parent);
    _lastId = child->Id();
    if (ContentLibrary& library = _builder.Library(); library.IsBeingPacked)
      library.LinesOfObjects[child] = {description.Place.Entry, node.Line};
    // Set before Begin reads the properties, so a written "layer" wins over the parent's.
    child->SetLayer(parent->Layer());
    return child;
  }

  /// The object at a written path; without one, `object` itself.
  static SceneObject* Below(ValueReader& reader, SceneObject& object, const Document* into) {
    if (!into) return &object;
    // A path with ":" could lead to a component, which would make the cast below invalid.
    if (!reader.Expect(into->IsText() && into->Text.find(':') == into->Text.npos, *into, "a path")) return nullptr;
    const std::string_view path = std::string_view(into->Text).substr(into->Text.starts_with('#'));
    return static_cast<SceneObject*>(reader.FindAtPath(object, path, *into));
  }

  void FillLater(const AuthoredPlace& place, const Handle<Component>& component, const Document& written) {
    // The handle is copied, but the document is held by reference until the step runs.
    _builder.Later(place, written, [component, &written](ValueReader& reader) {
      if (const Document* enabled = written.Find("enabled")) SetEnabled(reader, *component, *enabled);
      reader.ReadRecord(*component->RunTimeType(), AddressOf(*component), written, {"type", "enabled"});
    });
  }

  // Queues nothing if the key is absent. Otherwise the members are applied in the order in which
  // they are written.
  void ChangeLater(const Description& description, std::string_view key, void (*apply)(ValueReader&, const Document&)) {
    const Document* changes = description.Node->Find(key);
    if (!changes) return;
    _builder.Later(description.Place, *changes, [changes, apply](ValueReader& reader) {
      if (!reader.Expect(changes->IsRecord(), *changes, "keys with their values")) return;
      for (const Document& change : changes->Items) apply(reader, change);
    });
  }

  ContentBuilder& _builder;
  // Starts at zero for each tree, since BeginTemplate uses a new TemplateBuilder for the Complete
  // step.
  int _objectCount = 0;
  std::int32_t _lastId = 0;
};

}  // namespace

SceneObject* BeginTemplate(ContentBuilder& builder, SourceEntry& entry, const Document& written, std::string name) {
  SceneObject* root = SceneObject::CreateTemplate(std::move(name));
  const AuthoredPlace place = PlaceOfRoot(entry, root, *root);
  ValueReader reader(builder, place);
  const Document& node = TemplateBuilder::RootOf(reader, written);
  auto descriptions =
      TemplateBuilder(builder).Begin(*root, {&node, place, {&entry}}, TemplateBuilder::BaseOf(written, node));
  // The caller gets the root before it has children. The descriptions move into the step because
  // their component handles are needed there.
  builder.Later(place, written, [&builder, root, descriptions = std::move(descriptions)](ValueReader&) {
    TemplateBuilder(builder).Complete(*root, descriptions, 0);
  });
  return root;
}

}  // namespace Platform
