#include "localserver/backend/News.h"

#include "localserver/Time.h"
#include "localserver/Words.h"
#include "localserver/backend/Pictures.h"

namespace server {

namespace {

constexpr Words cupBegan{
    "The Lantern Cup has begun: play with your friends and earn more points!",
    "جام فانوس‌ها شروع شد: با دوستانت بازی کن و امتیاز بیشتری "
    "بگیر!",
    "بدأت كأس الفوانيس: العب مع أصدقائك واجمع نقاطًا أكثر!"};
constexpr Words freeCoins{"The code LUDO brings free coins",
                          "با کد LUDO سکه‌ی رایگان بگیر",
                          "الرمز LUDO يمنحك عملات مجانية"};
constexpr Words giftTitle{"Welcome gift", "هدیه‌ی خوش‌آمد", "هدية الترحيب"};
constexpr Words giftMessage{"Welcome to the courtyard! This gift is for you.",
                            "به حیاط لودو خوش آمدی! این هدیه برای توست.",
                            "أهلًا بك في ساحة لودو! هذه الهدية لك."};
constexpr Words takeGift{"Take the gift", "دریافت هدیه", "استلم الهدية"};
constexpr Words nightTitle{"Lantern night", "شب فانوس‌ها", "ليلة الفوانيس"};
constexpr Words nightMessage{"Every win brings twice the coins until the time is up.",
                             "تا پایان شمارش، هر برد دو برابر سکه دارد.",
                             "كل فوز يمنحك ضعف العملات حتى ينتهي الوقت."};
constexpr Words readMore{"Read more", "بیشتر بدان", "اعرف المزيد"};
constexpr Words carpets{"Garden carpets", "فرش باغ", "سجاد الحديقة"};
constexpr Words carpetMessage{"Hand-woven carpets for your courtyard",
                              "فرش‌های دست‌باف، برای حیاط تو",
                              "سجاد منسوج يدويًا لساحتك"};
constexpr Words seeCarpets{"See the carpets", "دیدن فرش‌ها", "شاهد السجاد"};

}  // namespace

static const JsonArray& Markets() {
  static const JsonArray markets{"bazzar", "myket", "pgb", "zarinpal", "website", "googleplay", "ios"};
  return markets;
}

JsonNode News::Messages(const QString& language) {
  return JsonArray{cupBegan.In(language), freeCoins.In(language)};
}

// One opens by itself, the other waits behind a button.
JsonNode News::Announcements(const QString& address, const QString& language) {
  const JsonObject gift{{"ID", "welcome_gift"},
                        {"Title", giftTitle.In(language)},
                        {"Message", giftMessage.In(language)},
                        {"GiftCode", "GEMS"},
                        {"ButtonCaption", takeGift.In(language)},
                        {"LinkButtonLabel", takeGift.In(language)},
                        {"MediaURL", Pictures::Address(address, 760, 428, "night", "gift")},
                        {"AnnouncementMediaType", 1},
                        {"AnnouncementScope", 0},
                        {"AnnouncementMode", 0},
                        {"AnnouncementType", 2},
                        {"ExpirationDate", UnixTime() + 7 * day},
                        {"Order", 1},
                        {"Markets", Markets()}};
  const JsonObject night{{"ID", "lantern_night"},
                         {"Title", nightTitle.In(language)},
                         {"Message", nightMessage.In(language)},
                         {"Link", "https://dravelin.example/lanterns"},
                         {"ButtonCaption", nightTitle.In(language)},
                         {"LinkButtonLabel", readMore.In(language)},
                         {"IconURL", Pictures::Address(address, 200, 200, "none", "megaphone")},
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

JsonNode News::Sponsor(const QString& address, const QString& language) {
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
      {"popup_title", carpets.In(language)},
      {"popup_message", carpetMessage.In(language)},
      {"popup_button_label", seeCarpets.In(language)},
      {"menu_button_label", carpets.In(language)},
      {"isActive", true}};
}

JsonNode News::ReferralLinks() {
  JsonObject links;
  for (const char* market : {"bazaar", "myket", "website", "pgb", "googleplay"})
    links[market] = QStringLiteral("https://dravelin.example/get/%1").arg(market);
  return links;
}

}  // namespace server
