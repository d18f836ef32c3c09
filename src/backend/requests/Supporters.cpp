#include "backend/requests/Supporters.h"

#include "backend/requests/Profile.h"
#include "backend/requests/Reading.h"
#include "platform/Guarded.h"

namespace {

void LogAnswer(const char* name, const JsonNode& node) {
  GlobalLogger::Log([&] { return QStringLiteral("%1 : %2").arg(name, node.ToJsonPrettyPrintString()); });
}

template <class Record>
OrderedMap<int, Record> ReadById(const JsonNode& node) {
  OrderedMap<int, Record> records;
  for (const JsonNode& entry : Reading::List(node)) {
    const Record record = Record::ProcessJson(entry);
    if (records.Contains(record.Id)) throw JsonError("an id twice");
    records[record.Id] = record;
  }
  return records;
}

UserSmallData PlayerOf(const JsonNode& node) {
  const OtherPlayerProfileResponse player(node);
  return {"",          player.id,    player.username, player.profileName, player.level,  player.avatar,
          player.dice, player.piece, player.board,    player.frame,       player.banner, false};
}

// Players write the message: what doesn't hold a title and a text isn't shown.
std::optional<SupporterMessageData> MessageOf(const JsonNode& approved) {
  if (!approved.ContainsKey("message") || !approved.ContainsKey("social_links")) return std::nullopt;
  const JsonNode message = approved["message"];
  const QString text = message.IsObject() || message.IsArray() ? message.ToJsonString() : message.ToText();
  if (!text.contains("title") || !text.contains("text") || !JsonNode::IsJson(text)) return std::nullopt;
  SupporterMessageData data;
  Guarded("a supporter's message", [&] { data = FromJsonText<SupporterMessageData>(text); });
  if (data.title.isEmpty() || data.text.isEmpty()) return std::nullopt;
  return data;
}

SocialLink LinksOf(const JsonNode& links) {
  SocialLink read;
  Guarded("a supporter's links", [&] {
    if (links.IsObject())
      read = FromJson<SocialLink>(links);
    else if (JsonNode::IsJson(links.ToText()))
      read = FromJsonText<SocialLink>(links.ToText());
  });
  return read;
}

// None for an entry that isn't approved.
std::optional<SupporterInfoData> ExtractSupporterInfoData(const JsonNode& node) {
  SupporterInfoData data;
  data.id = node["id"].ToInt();
  data.userSmallData = PlayerOf(node["player"]);
  data.totalPower = node["total_power"].ToInt();
  const JsonNode approvedDate = node.Get("approved_date");
  if (Reading::IsEmpty(approvedDate)) return std::nullopt;
  data.approveDate = approvedDate.ToLong();
  const JsonNode approved = node["approved_data"];
  const auto message = MessageOf(approved);
  if (!message) return std::nullopt;
  data.messageData = *message;
  data.socialLink = LinksOf(approved["social_links"]);
  data.approvalState = ApprovalState::Approved;
  return data;
}

}  // namespace

GetListTopSupportersRequest::GetListTopSupportersRequest(int page, int pageSize)
    : RequestFor(
          RequestMethod::GET,
          QStringLiteral("api/support-info/top_supporters/?page_size=%1&&page=%2").arg(pageSize).arg(page),
          true) {
  GlobalLogger::Log("GetListTopSupportersRequest Link " + Link);
}

GetListTopSupportersResponse::GetListTopSupportersResponse(const JsonNode& node) {
  LogAnswer("GetListTopSupportersResponse", node);
  QList<SupporterInfoData> entries;
  for (const JsonNode& each : Reading::List(node["results"]))
    if (const auto entry = ExtractSupporterInfoData(each)) entries.append(*entry);
  std::ranges::stable_sort(entries, std::ranges::greater(), [](const SupporterInfoData& entry) {
    return std::pair(entry.totalPower, entry.approveDate);
  });
  for (const SupporterInfoData& entry : entries) {
    if (supporterInfoDataDictionary.Contains(entry.id)) throw JsonError("a supporter twice");
    supporterInfoDataDictionary[entry.id] = entry;
  }
}

GetListSupportPackagesRequest::GetListSupportPackagesRequest()
    : RequestFor(RequestMethod::GET, "api/support-package/", true) {
  CacheDataKey = "support_plan_package_timestamp";
}

GetListSupportPackagesResponse::GetListSupportPackagesResponse(const JsonNode& node) {
  LogAnswer("GetListSupportPackagesResponse", node);
  supportPlanPackageDictionary = ReadById<SupportPlanPackage>(node);
}

GetListSelfPlayerSupportPlansResponse::GetListSelfPlayerSupportPlansResponse(const JsonNode& node) {
  LogAnswer("GetListSelfPlayerSupportPlansResponse", node);
  supportPlanDictionary = ReadById<SupportPlan>(node);
}

PurchaseSupportPackageRequest::PurchaseSupportPackageRequest(int supportPackageId)
    : RequestFor(RequestMethod::POST,
                 QStringLiteral("api/support-package/%1/purchase/").arg(supportPackageId), true) {}

PurchaseSupportPackageResponse::PurchaseSupportPackageResponse(const JsonNode& node)
    : isPurchaseSucceeded(node["detail"].ToText().contains("Payment success.")) {
  LogAnswer("PurchaseSupportPackageResponse", node);
}

UseSupportPlanRequest::UseSupportPlanRequest(int supportPlanId, const JsonObject& body)
    : RequestFor(RequestMethod::POST, QStringLiteral("api/support-plan/%1/use/").arg(supportPlanId), true) {
  Payload = body;
}

UseSupportPlanResponse::UseSupportPlanResponse(const JsonNode& node) {
  LogAnswer("UseSupportPlanResponse", node);
  isUseSupportSucceeded = node["detail"].ToText().contains("Used successfully.");
}
