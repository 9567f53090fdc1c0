#pragma once

#include <optional>
#include <string>
#include <typeinfo>

#include "platform/console/Console.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Utilities {

/// All of SingletonComponent that does not depend on the concrete type.
class SingletonComponentBase : public Component {
 public:
  static void Describe(TypeBuilder<SingletonComponentBase>& type);

  /// The log category whose level decides how much is traced: 1 creation and destruction, 2 and 3 details.
  static constexpr std::string_view LogCategoryName = "Utilities";

  /// From the quit notification on; `Instance` then creates nothing.
  static bool IsShuttingDown();

  Handle<SingletonComponentBase> GetInstance() const { return InstanceOf(_kind); }
  int ID() const { return Owner()->Id(); }
  bool IsDestroyed() const { return _isDestroyed; }
  virtual bool IsInitialized() const { return _isInitialized; }
  /// False once its object is hidden and not saved, as that of an adopted instance is.
  virtual bool IsSavedInHierarchy() const;
  virtual void SetIsSavedInHierarchy(bool isSaved);

  bool Equals(const Object& other) const override;
  int GetHashCode() const { return ID(); }
  std::string ToString() const override;

  /// A copy of the built-in template at `path`; null, with an error line, when there is none.
  static SceneObject* InstantiateSceneObjectFromPath(std::string_view path);

  static void LogFormat(int level, std::string_view format, const auto&... args) {
    if (TraceLevel() >= level) Console::WriteInfo(format, args...);
  }
  static void LogWarningFormat(std::string_view format, const auto&... args) { Console::WriteWarning(format, args...); }
  static void LogErrorFormat(std::string_view format, const auto&... args) { Console::WriteError(format, args...); }

 protected:
  /// What there is one of for each concrete type.
  struct Kind {
    const std::type_info& Type;
    SingletonComponentBase* (*Construct)();
    Handle<SingletonComponentBase> Instance;
    /// Set once an instance has been made from a template.
    std::optional<std::string> ResourcePath;
  };

  explicit SingletonComponentBase(Kind& kind) : _kind(kind) {}

  static Handle<SingletonComponentBase> InstanceOf(Kind& kind);
  static void Assign(Kind& kind, SingletonComponentBase* value);
  static std::optional<std::string> ResourcePathOf(const std::type_info& type);
  static SceneObject* NewObjectNamedAfter(const std::type_info& type);

  /// Sets the component up, the first time. It runs on waking and at every read of `Instance`.
  void BaseInitialization();
  /// The subclass's own set-up. It may read `Instance`. A new one that is destroyed because the old one stays gets
  /// none.
  virtual void SubclassInitialize() {}
  /// The old one stays only when it is saved in the hierarchy and the new one is not.
  void DestroyNewMeOrOldInstance(SingletonComponentBase* newSingleton, SingletonComponentBase* oldSingleton);

  // Overrides call these first.
  void HandleWake() override { BaseInitialization(); }
  void ReleaseOnDestroy() override;

 private:
  friend class SingletonComponentManager;

  static int TraceLevel();
  static bool CreateFromTemplate(Kind& kind, const std::string& path);
  static bool CreateByConstruct(Kind& kind);
  void Initialization();

  Kind& _kind;
  bool _isDestroyed = false;
  bool _isInitialized = false;
  bool _isSingletonInitializing = false;
};

}  // namespace Tevo::Components::Utilities
