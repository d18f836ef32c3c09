#include "localserver/backend/News.h"

#include "localserver/Time.h"
#include "localserver/backend/Pictures.h"

namespace server {

static const JsonArray& Markets() {
  static const JsonArray markets{"bazzar", "myket", "pgb", "zarinpal", "website", "googleplay", "ios"};
  return markets;
}

JsonNode News::Messages() {
  return JsonArray{
      "جام فانوس‌ها شروع شد: با دوستانت بازی کن و امتیاز "
      "بیشتری "
      "بگیر!",
      "با کد LUDO سکه‌ی رایگان بگیر"};
}

// One opens by itself, the other waits behind a button.
JsonNode News::Announcements(const QString& address) {
  const JsonObject gift{{"ID", "welcome_gift"},
                        {"Title", "هدیه‌ی خوش‌آمد"},
                        {"Message", "به حیاط لودو خوش آمدی! این هدیه برای توست."},
                        {"GiftCode", "GEMS"},
                        {"ButtonCaption", "دریافت هدیه"},
                        {"LinkButtonLabel", "دریافت هدیه"},
                        {"MediaURL", Pictures::Address(address, 760, 428, "night", "gift")},
                        {"AnnouncementMediaType", 1},
                        {"AnnouncementScope", 0},
                        {"AnnouncementMode", 0},
                        {"AnnouncementType", 2},
                        {"ExpirationDate", UnixTime() + 7 * day},
                        {"Order", 1},
                        {"Markets", Markets()}};
  const JsonObject night{{"ID", "lantern_night"},
                         {"Title", "شب فانوس‌ها"},
                         {"Message", "تا پایان شمارش، هر برد دو برابر سکه دارد."},
                         {"Link", "https://dravelin.example/lanterns"},
                         {"ButtonCaption", "شب فانوس‌ها"},
                         {"LinkButtonLabel", "بیشتر بدان"},
                         {"IconURL", Pictures::Address(address, 200, 200, "none", "lantern")},
                         {"MediaURL", Pictures::Address(address, 760, 428, "night", "lantern")},
                         {"AnnouncementMediaType", 1},
                         {"AnnouncementScope", 2},
                         {"AnnouncementMode", 1},
                         {"AnnouncementType", 0},
                         {"ButtonPlacement", 1},
                         {"ButtonSiblingIndex", 0},
                         {"ExpirationDate", UnixTime() + 3 * hour},
                         {"Order", 2},
                         {"Markets", Markets()}};
  return JsonObject{{"DeveloperAnnouncements", JsonArray{gift, night}}};
}

JsonNode News::Sponsor(const QString& address) {
  const auto picture = [&](int width, int height) {
    return Pictures::Address(address, width, height, "night", "carpet");
  };
  return JsonObject{
      {"splash_screen_image_url", ""},
      {"popup_poor_people_banner_url", picture(760, 318)},
      {"button_product_placement_icon_url", Pictures::Address(address, 200, 200, "none", "carpet")},
      {"popup_product_placement_banner_url", picture(760, 428)},
      {"match_making_banner_url", picture(900, 240)},
      {"match_making_audio_announcement_url", ""},
      {"cash_reward_banner_url", picture(760, 428)},
      {"redirection_target", "https://dravelin.example/carpets"},
      {"popup_title", "فرش باغ"},
      {"popup_message", "فرش‌های دست‌باف، برای حیاط تو"},
      {"popup_button_label", "دیدن فرش‌ها"},
      {"menu_button_label", "فرش باغ"},
      {"isActive", true}};
}

JsonNode News::ReferralLinks() {
  JsonObject links;
  for (const char* market : {"bazaar", "myket", "website", "pgb", "googleplay"})
    links[market] = QStringLiteral("https://dravelin.example/get/%1").arg(market);
  return links;
}

}  // namespace server
