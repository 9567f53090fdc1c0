/*
 * Declares popups that introduce a feature, in two layers of base classes. FTUEPopupBase supplies
 * a button whose default action goes back, and the concrete popups override that action.
 * FTUECharacterPopup adds a PopupCharacter and leaves the choice of who appears to its derived
 * classes, through CharacterId. All of them inherit the step report from StepReportingSlice.
 */
#pragma once

#include "offers/fwd.h"
#include "screens/menus/popups/StepReportingSlice.h"

namespace Tevo::Vaskor {

// Forward declarations are enough while these two are only held by Handle. Code that calls into
// them needs their full headers.
class NotEnoughOtherCurrecySystem;
class PopupCharacter;

/// Introduces a feature. Its button closes it; where that leads is up to the derived class.
class FTUEPopupBase : public StepReportingSlice {
 public:
  static void Describe(TypeBuilder<FTUEPopupBase>& type);

 protected:
  // Closing is only the default: an override that should still close the popup has to see to that
  // itself, for instance through GoBack.
  virtual void ButtonAction() { GoBack(); }

 private:
  void HandleButton();
};

class FTUECloudSave : public FTUEPopupBase {
 public:
  static void Describe(TypeBuilder<FTUECloudSave>& type);

 private:
  void ButtonAction() override;

  Handle<UI::ViewConfig> _cloudSaveView;
};

/// Shows the character whom connecting earns.
class FTUEConnectFBCollectRaptorio : public FTUEPopupBase {
 public:
  static void Describe(TypeBuilder<FTUEConnectFBCollectRaptorio>& type);

 private:
  void ButtonAction() override;

  Handle<UI::ViewConfig> _connectView;
};

/// Gives the one free token box.
class FTUETokenBox : public FTUEPopupBase {
 public:
  static void Describe(TypeBuilder<FTUETokenBox>& type);

 private:
  void ButtonAction() override;

  Handle<RewardViewSystem> _rewardViewSystem;
};

/// Base of the popups that a character presents.
class FTUECharacterPopup : public FTUEPopupBase {
 public:
  static void Describe(TypeBuilder<FTUECharacterPopup>& type);

  void PrepareShow() override;

 private:
  // Pure virtual, so a popup that names no character cannot be instantiated.
  virtual const char* CharacterId() const = 0;

  Handle<PopupCharacter> _character;
};

class FTUEFacebook : public FTUECharacterPopup {
 public:
  static constexpr const char* LumraId = "Lumra";
  static void Describe(TypeBuilder<FTUEFacebook>& type);

 private:
  const char* CharacterId() const override { return LumraId; }
  void ButtonAction() override;

  Handle<UI::ViewConfig> _facebookView, _topRunView;
};

class FTUEMissionsSlice : public FTUECharacterPopup {
 public:
  // Lower case, unlike "Lumra" and "Dexlin" in this header.
  static constexpr const char* KingId = "king";
  static void Describe(TypeBuilder<FTUEMissionsSlice>& type);

 private:
  const char* CharacterId() const override { return KingId; }
  void ButtonAction() override;

  Handle<UI::ViewConfig> _missionsView;
};

/// Gives a few boards, also to a player who closes it.
class FTUEHoverboardSlice : public FTUECharacterPopup {
 public:
  static constexpr int FreeHoverboardCount = 3;
  static constexpr const char* ItemId = "hoverboards";
  static constexpr const char* DexlinId = "Dexlin";
  static void Describe(TypeBuilder<FTUEHoverboardSlice>& type);

  void PrepareShow() override;
  void PrepareHide() override;

 private:
  const char* CharacterId() const override { return DexlinId; }
  void ButtonAction() override;
  void GiveBoardsOnce();

  Handle<Label> _buttonText;
  Handle<NotEnoughOtherCurrecySystem> _notEnoughOtherCurrecySystem;
};

}  // namespace Tevo::Vaskor
