#include "core/singletons/SingletonComponentBase.h"

#include "core/singletons/ResourcePathAttribute.h"
#include "core/singletons/SingletonComponentManager.h"
#include "log/Log.h"
#include "platform/base/ScopeExit.h"
#include "platform/content/Resources.h"
#include "platform/loop/Application.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {
namespace {

constexpr int HiddenAndNotSaved =
    static_cast<int>(HideFlags::Hidden | HideFlags::NotSavedInEditor | HideFlags::NotEditable |
                     HideFlags::NotSavedInBuild | HideFlags::KeptWhenUnused);

int FlagsOf(const SceneObject& object) { return static_cast<int>(object.Flags()); }

std::string_view WithoutFileExtension(std::string_view path) {
  constexpr std::string_view Extension = ".json";
  if (!ToLower(path).ends_with(Extension)) return path;
  const std::string_view corrected = path.substr(0, path.size() - Extension.size());
  Console::WriteWarning("Resource paths have no extension: using '{0}' for '{1}'.", corrected, path);
  return corrected;
}

}  // namespace

void SingletonComponentBase::Describe(TypeBuilder<SingletonComponentBase>& type) { type.Base<Component>(); }

bool SingletonComponentBase::IsShuttingDown() { return Application::IsQuitting(); }

int SingletonComponentBase::TraceLevel() { return Log::Utilities.Level(); }

bool SingletonComponentBase::IsSavedInHierarchy() const {
  return !Owner()->IsMissing() && (FlagsOf(*Owner()) & HiddenAndNotSaved) != HiddenAndNotSaved;
}

void SingletonComponentBase::SetIsSavedInHierarchy(bool isSaved) {
  const int flags = isSaved ? FlagsOf(*Owner()) & ~HiddenAndNotSaved : HiddenAndNotSaved;
  Owner()->SetFlags(HideFlags(flags));
  LogFormat(1, "Just Set IsSavedInHierarchy={0} which is the same as flags={1}", isSaved, flags & HiddenAndNotSaved);
}

bool SingletonComponentBase::Equals(const Object& other) const {
  const auto* singleton = dynamic_cast<const SingletonComponentBase*>(&other);
  return singleton && &singleton->_kind == &_kind && !singleton->IsMissing() && singleton->ID() == ID();
}

std::string SingletonComponentBase::ToString() const {
  const std::string type = Types::ShortNameOf(typeid(*this));
  if (IsMissing() || _isDestroyed) return Format("[{0} (IsDestroyed={1})]", type, _isDestroyed);
  if (!_kind.ResourcePath) return Format("[{0} (ID={1}, IsSavedInHierarchy={2})]", type, ID(), IsSavedInHierarchy());
  return Format("[{0} (ID={1}, IsSavedInHierarchy={2}, Path={3})]", type, ID(), IsSavedInHierarchy(),
                _kind.ResourcePath);
}

SceneObject* SingletonComponentBase::InstantiateSceneObjectFromPath(std::string_view path) {
  path = WithoutFileExtension(path);
  if (const Handle<SceneObject> original = Resources::LoadTemplate(path)) return Instantiate(original);
  LogErrorFormat("There is no template at the resource path '{0}'.", path);
  return nullptr;
}

std::optional<std::string> SingletonComponentBase::ResourcePathOf(const std::type_info& type) {
  const TypeInfo* description = Types::Find(type);
  const auto* attribute = description ? description->Find<ResourcePathAttribute>() : nullptr;
  return attribute ? std::optional(attribute->Path) : std::nullopt;
}

SceneObject* SingletonComponentBase::NewObjectNamedAfter(const std::type_info& type) {
  return SceneObject::Create(Types::ShortNameOf(type));
}

Handle<SingletonComponentBase> SingletonComponentBase::InstanceOf(Kind& kind) {
  if (!kind.Instance) {
    if (IsShuttingDown()) return nullptr;
    const std::optional<std::string> path = ResourcePathOf(kind.Type);
    if (!(path ? CreateFromTemplate(kind, *path) : CreateByConstruct(kind))) return nullptr;
    kind.Instance->SetIsSavedInHierarchy(false);
  }
  kind.Instance->BaseInitialization();
  return kind.Instance;
}

bool SingletonComponentBase::CreateFromTemplate(Kind& kind, const std::string& path) {
  kind.ResourcePath = path;
  InstantiateSceneObjectFromPath(path);  // Its component makes itself the instance as it wakes.
  const std::string type = Types::NameOf(kind.Type);
  if (kind.Instance)
    LogFormat(1, "Singleton<{0}>.Instance - made from the template '{1}'", type, path);
  else
    LogErrorFormat("Singleton<{0}>.Instance - the resource path '{1}' gave no {0}", type, path);
  return static_cast<bool>(kind.Instance);
}

bool SingletonComponentBase::CreateByConstruct(Kind& kind) {
  Assign(kind, Handle(kind.Construct()));
  const std::string type = Types::NameOf(kind.Type);
  if (kind.Instance)
    LogFormat(1, "Singleton<{0}>.Instance - invoked Construct to get an instance", type);
  else
    LogErrorFormat("Singleton<{0}>.Instance - invoked Construct but didn't return a {0}", type);
  return static_cast<bool>(kind.Instance);
}

void SingletonComponentBase::Assign(Kind& kind, SingletonComponentBase* value) {
  LogFormat(1, "Instance setting to {0} ", value);
  if (!value) {
    kind.Instance = nullptr;
    return;
  }
  const std::string type = Types::NameOf(kind.Type);
  if (kind.Instance.Get() == value)
    return LogFormat(2, "Singleton<{0}>.Instance - Identical assignment from code", type);

  if (kind.Instance == value) {
    LogFormat(2, "Singleton<{0}>.Instance - Updated assignment after reload", type);
    SingletonComponentManager::Instance()->UnregisterSingleton(kind.Instance);
  } else if (kind.Instance) {
    throw InvalidOperationError(
        Format("Attempting to set the {0}.Instance it has already been set.", Types::ShortNameOf(kind.Type)));
  } else {
    LogFormat(1, "Singleton<{0}>.Instance - Assigned from code", type);
  }
  kind.Instance = value;
  SingletonComponentManager::Instance()->RegisterSingleton(value);
}

void SingletonComponentBase::BaseInitialization() {
  if (_isSingletonInitializing)
    return LogFormat(2, "BaseInitialization() After properly initialized {0}", _kind.Instance);
  if (_isInitialized) return;  // Not IsInitialized: a subclass may add conditions that are met only later.

  _isSingletonInitializing = true;
  const ScopeExit finish([this] { _isSingletonInitializing = false; });
  LogFormat(3, "Start of... Singleton<{0}>.Initialization()", this);
  Initialization();
  LogFormat(3, "End of... Singleton<{0}>.Initialization()", this);
  if (!_isDestroyed) SubclassInitialize();
}

void SingletonComponentBase::Initialization() {
  if (_isInitialized) return LogWarningFormat("The initialisation of {0} ran twice for the same object.", this);
  _isInitialized = true;
  LogFormat(2, "Singleton<{0}>.Initialization - IsInitialized={1}", this, _isInitialized);
  Owner()->KeepAcrossScenes();

  const Handle<SingletonComponentManager> registry = SingletonComponentManager::Instance();
  LogFormat(2, "CheckInstance() Before. _instance:{0} countOfAll:{1} ", _kind.Instance, registry->GetSingletonCount());
  if (_kind.Instance && _kind.Instance.Get() != this) {
    DestroyNewMeOrOldInstance(this, _kind.Instance);
  } else {
    _kind.Instance = this;
    SetIsSavedInHierarchy(false);
  }
  LogFormat(2, "CheckInstance() After. _instance:{0} countOfAll:{1} ", _kind.Instance, registry->GetSingletonCount());
}

void SingletonComponentBase::DestroyNewMeOrOldInstance(SingletonComponentBase* newSingleton,
                                                       SingletonComponentBase* oldSingleton) {
  LogFormat(1, "DestroyNewMeOrOldInstance() comparing... New:{0} and Old:{1}", newSingleton, oldSingleton);
  const Handle<SingletonComponentManager> registry = SingletonComponentManager::Instance();
  if (oldSingleton->IsSavedInHierarchy()) {
    if (!newSingleton->IsSavedInHierarchy()) return registry->UnregisterAndDestroySingleton(newSingleton);
    LogFormat(1, "DestroyNewMeOrOldInstance() Both have IsSavedInHierarchy={0} but we choose to destroy the old={1}",
              true, oldSingleton);
  }
  registry->UnregisterAndDestroySingleton(oldSingleton);
  Assign(_kind, nullptr);
  Assign(_kind, Handle(newSingleton));
}

void SingletonComponentBase::ReleaseOnDestroy() {
  LogFormat(1, "ReleaseOnDestroy() {0} IsDestroyed={1}", this, _isDestroyed);
  _isDestroyed = true;
  if (SingletonComponentManager::IsInstantiated()) SingletonComponentManager::Instance()->UnregisterSingleton(this);
}

}  // namespace Tevo::Components::Utilities
