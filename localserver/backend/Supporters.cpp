/*
 * Sells support plans and shows the messages that players attach to them. Buy puts an unused plan
 * into the player's account, Use marks it and appends an entry, and Board sorts and pages the
 * entries. Add appends entries that have no plan. The entries live in this object, while the plans
 * belong to the accounts.
 */
#include "localserver/backend/Supporters.h"

#include "localserver/Time.h"
#include "localserver/backend/Items.h"
#include "localserver/backend/Profiles.h"

namespace server {

namespace {

constexpr int packageId = 3;
constexpr qint64 packagePoints = 100;
constexpr int packagePower = 50;
constexpr qint64 untilApproval = 5;  // seconds; somebody has to read it

JsonNode Package() {
  return JsonObject{{"id", packageId},
                    {"name", "SupportPlanPackage"},
                    {"cost", Amount("SupportPlanPackage", packagePoints)},
                    {"power", packagePower},
                    {"lifetime", 30 * day},
                    {"usage_deadline", 7 * day}};
}

// Both times count from the purchase: a plan bought on day 0 and used on day 6 expires on day 30.
// Before its use the expiration is empty.
JsonNode Written(int id, const OwnSupportPlan& plan) {
  return JsonObject{{"id", id},
                    {"support_plan_package", Package()},
                    {"used", plan.used},
                    {"usage_deadline", plan.bought + 7 * day},
                    {"expiration_time", plan.used ? JsonNode(plan.bought + 30 * day) : JsonNode()}};
}

}  // namespace

Supporters::Supporters(Routes& routes, Accounts& accounts) : accounts(accounts) {
  using Request = Routes::Request;
  routes.Get("api/support-package/", [](auto&...) { return JsonArray{Package()}; });
  routes.Post("api/support-package/*/purchase/", "{}", [this](PlayerAccount& player, const Request& request) {
    Buy(player, request.parts[0].toInt());
    return JsonObject{{"detail", "Payment success."}};
  });
  routes.Get("api/support-plan/", [](PlayerAccount& player, const Request&) {
    JsonArray plans;
    for (const auto& [id, plan] : player.supportPlans) plans.Add(Written(id, plan));
    return plans;
  });
  routes.Post("api/support-plan/*/use/", R"({"message": "", "social_links": {}})",
              [this](PlayerAccount& player, const Request& request) {
                Use(player, request.parts[0].toInt(), request.body);
                return JsonObject{{"detail", "Used successfully."}};
              });
  routes.Get("api/support-info/top_supporters/",
             [this](PlayerAccount&, const Request& request) { return Board(request.query); });
}

void Supporters::Buy(PlayerAccount& player, int package) {
  // A path part that isn't a number is read as 0 and refused here as well.
  if (package != packageId) throw Refused(404, "Not found.");
  // Paid first, so that an exception there leaves no plan behind.
  player.Pay("SupportPlanPackage", packagePoints);
  // Numbers run on across the players, from 12 on, because they also become the ids of entries.
  player.supportPlans[++lastPlan] = {UnixTime(), false};
}

void Supporters::Use(PlayerAccount& player, int plan, const JsonNode& wish) {
  // Searched among the player's own plans, so somebody else's number gives 404.
  const auto own = player.supportPlans.find(plan);
  if (own == player.supportPlans.end()) throw Refused(404, "Not found.");
  if (own->second.used) throw Refused(409, "Used already.");
  own->second.used = true;
  entries.append(
      {plan, player.id, packagePower, UnixTime() + untilApproval, wish["message"], wish["social_links"]});
}

// The best first; the game sorts the page that it gets anew.
JsonNode Supporters::Board(const QUrlQuery& query) {
  // Sorts a copy, so the entries keep their order of arrival, and stably, so those of equal power
  // keep it too.
  QList<Entry> sorted = entries;
  std::ranges::stable_sort(sorted, std::ranges::greater(), &Entry::power);
  // A missing size becomes 0 and then 1. With size 20, page 3 skips 40 entries; a page past the
  // end is empty.
  const int size = std::clamp(query.queryItemValue("page_size").toInt(), 1, 100);
  const int page = std::max(1, query.queryItemValue("page").toInt());
  JsonArray results;
  for (const Entry& entry : sorted.mid(qsizetype(page - 1) * size, size)) {
    // Entries are listed from the start; only the date waits for the approval.
    const bool isApproved = entry.approved <= UnixTime();
    results.Add(
        JsonObject{{"id", entry.id},
                   {"player", Profiles::SeenByOthers(*accounts.Numbered(entry.player))},
                   {"total_power", entry.power},
                   {"approved_date", isApproved ? JsonNode(entry.approved) : JsonNode()},
                   {"approved_data", JsonObject{{"message", entry.message}, {"social_links", entry.links}}}});
  }
  return JsonObject{{"results", results}};
}

void Supporters::Add(int player, int power, const QString& title, const QString& text) {
  const JsonObject message{{"title", title}, {"text", text}};
  const JsonObject links{
      {"telegram", "ludo_friend"}, {"instagram", power % 2 ? "ludo_friend" : ""}, {"url", ""}};
  // The negated player number keeps the id apart from plan numbers, which are positive. Power 20
  // counts as approved 20 hours ago.
  entries.append({-player, player, power, UnixTime() - power * hour, message.ToJsonString(), links});
}

}  // namespace server
