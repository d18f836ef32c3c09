#pragma once

#include <optional>

#include "model/UserSmallData.h"

// What players buy with supporter points, and the plans that they then own.
struct SupportPlanPackage {
  int Id = 0;
  QString Name;
  QString CostCurrencyName;
  int CostAmount = 0;
  int Power = 0;
  double Lifetime = 0;
  double UsageDeadline = 0;

  static SupportPlanPackage ProcessJson(const JsonNode& node) {
    const JsonNode cost = node["cost"];
    return {node["id"].ToInt(),
            node["name"].ToText(),
            cost["currency"]["name"].ToText(),
            cost["amount"].ToInt(),
            node["power"].ToInt(),
            node["lifetime"].ToDouble(),
            node["usage_deadline"].ToDouble()};
  }
};

struct SupportPlan {
  int Id = 0;
  ::SupportPlanPackage SupportPlanPackage;
  bool Used = false;
  qint64 UsageDeadline = 0;
  std::optional<qint64> ExpirationTime;

  static SupportPlan ProcessJson(const JsonNode& node) {
    SupportPlan plan{node["id"].ToInt(),
                     ::SupportPlanPackage::ProcessJson(node["support_plan_package"]),
                     node["used"].ToBool(),
                     node["usage_deadline"].ToLong(),
                     {}};
    if (const JsonNode time = node.Get("expiration_time")) plan.ExpirationTime = time.ToLong();
    return plan;
  }
};

enum class ApprovalState { Pending = 0, Approved = 1, Rejected = 2 };

struct SupporterMessageData {
  QString title;
  QString text;

  JSON_FIELDS(SupporterMessageData, title, text)
};

struct SocialLink {
  QString telegram = "";
  QString instagram = "";
  QString url = "";

  JSON_FIELDS(SocialLink, telegram, instagram, url)
};

// An entry of the supporters' board.
struct SupporterInfoData {
  UserSmallData userSmallData;
  int id = 0;
  int totalPower = 0;
  SupporterMessageData messageData;
  SocialLink socialLink;
  qint64 approveDate = 0;  // Unix seconds
  ApprovalState approvalState = ApprovalState::Pending;

  QDateTime approvedDateTime() const { return QDateTime::fromSecsSinceEpoch(approveDate, Qt::UTC); }
};
