#include "screens/rewards/hub/PoorPeopleReward.h"

#include "services/texts/Localization.h"

PoorPeopleReward PoorPeopleReward::Of(PoorPeopleRewardType kind) {
  static constexpr const char general[] = "General", commen[] = "Commen";
  static constexpr struct {
    const char *icon, *titleTable, *title, *descreptionTable, *descreption;
  } rows[] = {
      {"sprites/Coin_04", general, "daily_reward_title", commen, "daily_reward_text"},
      {"look/camera", general, "instagram_title", general, "instagram_text"},
      {"look/friends", general, "referred_title", general, "referred_text"},
      {"sprites/CRC", commen, "cash_reward", general, "cash_text"},
      {"look/gift", general, "gift_code_title", general, "gift_code_text"},
      {"look/wheel", commen, "wheel_title", general, "wheel_text"},
      {"sprites/Gem_03", general, "gem_title", general, "gem_text"},
      {"look/link", general, "link_account", general, "link_account_guid"},
      {"look/calendar", general, "daily_login", general, "login_text"},
      {"look/chat", general, "bale_title", general, "channel_text"},
      {"look/send", general, "rubika_title", general, "channel_text"},
  };
  const auto& row = rows[int(kind)];
  auto& texts = Localization::Instance();
  return {QUrl(QStringLiteral("qrc:/assets/pictures/%1.svg").arg(QLatin1StringView(row.icon))),
          texts.Find(row.titleTable, row.title), texts.Find(row.descreptionTable, row.descreption)};
}
