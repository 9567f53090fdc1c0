#pragma once

#include <string>
#include <vector>

namespace Platform {

/// Hands a web page or a page of the store to whatever shows such things.
class IBrowser {
 public:
  virtual ~IBrowser() = default;

  /// Addresses come from downloaded data too, so all but http, https and market are refused, as are those with control
  /// characters. False, with a warning, when it is refused or nothing can show it.
  bool Open(const std::string& address);

 protected:
  virtual bool Show(const std::string& address) = 0;
};

/// Opens nothing, and notes the call.
class RecordingBrowser final : public IBrowser {
 protected:
  bool Show(const std::string& address) override;
};

/// Starts the desktop's opener with the address as its one argument, and does not wait for it.
class DesktopBrowser final : public IBrowser {
 public:
  explicit DesktopBrowser(std::string opener = "xdg-open") : _opener(std::move(opener)) {}
  ~DesktopBrowser() override { ReapOpeners(); }

 protected:
  bool Show(const std::string& address) override;

 private:
  void ReapOpeners();

  std::string _opener;
  std::vector<int> _openerIds;
};

}  // namespace Platform
