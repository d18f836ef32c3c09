#pragma once

#include "backend/ServerRequest.h"
#include "model/Rewards.h"

using Packages =
    OrderedMap<int, PackageData>;  // by the cosmetic's index, in the order in which they are shown

// One catalogue of cosmetics.
struct CosmeticPackagesResponse : IData {
  CosmeticPackagesResponse(PackageType type, const JsonNode& node);

  PackageType type;
  Packages packages;
};

// Dice, boards, pieces, banners and frames.
class GetCosmeticsPackagesRequest : public ServerRequest {
 public:
  using Response = CosmeticPackagesResponse;
  explicit GetCosmeticsPackagesRequest(PackageType type);

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;

 private:
  PackageType type;
};

struct ShopPackagesResponse : IData {
  explicit ShopPackagesResponse(const JsonNode& node);

  QList<BundleData> bundles;  // by ascending priority
};

// Avatars, stickers and chat packs; the coins and gems of the shop come as a ShopPackagesResponse.
class GetPackagesRequest : public ServerRequest {
 public:
  using Response = CosmeticPackagesResponse;
  explicit GetPackagesRequest(PackageType type);

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;

  PackageType type;
};

struct GetShopPackagesRequest : GetPackagesRequest {
  using Response = ShopPackagesResponse;
  GetShopPackagesRequest() : GetPackagesRequest(PackageType::Shop) {}
};

// Buys any package that costs coins or gems.
struct PurchaseWithoutCashRequest : RequestFor<EmptyResponse> {
  explicit PurchaseWithoutCashRequest(int packageID);
};
