/*
 * Redeems promo codes one at a time: `_turns` holds back a second `Redeem` until the first has
 * ended.
 */
#pragma once

#include "controllers/online/Turns.h"
#include "controllers/social/BasePromoCodesMetaController.h"

namespace Tevo::Vaskor {

class PromoCodesMetaController final : public BasePromoCodesMetaController {
 public:
  using BasePromoCodesMetaController::BasePromoCodesMetaController;

  Task<> Redeem(std::string code) override;

 private:
  Turns _turns;
};

}  // namespace Tevo::Vaskor
