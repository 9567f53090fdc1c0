#pragma once

#include "controllers/social/BasePromoCodesMetaController.h"

namespace Tevo::Vaskor {

class PromoCodesMetaController final : public BasePromoCodesMetaController {
 public:
  using BasePromoCodesMetaController::BasePromoCodesMetaController;

  Task<> Redeem(std::string code) override;
};

}  // namespace Tevo::Vaskor
