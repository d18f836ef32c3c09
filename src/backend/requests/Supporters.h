#pragma once

#include "backend/ServerRequest.h"
#include "model/SupportPlans.h"

// The supporters' board, best first.
struct GetListTopSupportersResponse : IData {
  explicit GetListTopSupportersResponse(const JsonNode& node);

  OrderedMap<int, SupporterInfoData> supporterInfoDataDictionary;  // by the entry's id
};

struct GetListTopSupportersRequest : RequestFor<GetListTopSupportersResponse> {
  GetListTopSupportersRequest(int page, int pageSize);
};

struct GetListSupportPackagesResponse : IData {
  explicit GetListSupportPackagesResponse(const JsonNode& node);

  OrderedMap<int, SupportPlanPackage> supportPlanPackageDictionary;
};

struct GetListSupportPackagesRequest : RequestFor<GetListSupportPackagesResponse> {
  GetListSupportPackagesRequest();
};

struct GetListSelfPlayerSupportPlansResponse : IData {
  explicit GetListSelfPlayerSupportPlansResponse(const JsonNode& node);

  OrderedMap<int, SupportPlan> supportPlanDictionary;
};

struct GetListSelfPlayerSupportPlansRequest : RequestFor<GetListSelfPlayerSupportPlansResponse> {
  GetListSelfPlayerSupportPlansRequest() : RequestFor(RequestMethod::GET, "api/support-plan/", true) {}
};

struct PurchaseSupportPackageResponse : IData {
  explicit PurchaseSupportPackageResponse(const JsonNode& node);

  bool isPurchaseSucceeded = false;
};

struct PurchaseSupportPackageRequest : RequestFor<PurchaseSupportPackageResponse> {
  explicit PurchaseSupportPackageRequest(int supportPackageId);
};

struct UseSupportPlanResponse : IData {
  explicit UseSupportPlanResponse(const JsonNode& node);

  bool isUseSupportSucceeded = false;
};

// The body holds the supporter's message and links.
struct UseSupportPlanRequest : RequestFor<UseSupportPlanResponse> {
  UseSupportPlanRequest(int supportPlanId, const JsonObject& body);
};
