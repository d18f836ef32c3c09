/*
 * Builds sponsor campaigns from a server configuration and watches which media they download.
 * Config registers an answer for each address it hands out, so server.asked and the " saved to "
 * log lines tell what a campaign fetched. The splash is looked up through a static call, since it
 * outlives the campaign object that fetched it.
 */
#include "services/files/ProductPlacement.h"

#include <QTest>

#include "platform/Settings.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/platform/FileServer.h"

using testing::IsEmpty;

class SponsorCampaign : public DataFolderFixture {
 protected:
  // Every medium has an address of its own, named after its key.
  JsonObject Config(bool isActive) {
    JsonObject config{{"isActive", isActive}};
    for (const char* key :
         {"splash_screen_image_url", "popup_poor_people_banner_url", "button_product_placement_icon_url",
          "popup_product_placement_banner_url", "match_making_banner_url",
          "match_making_audio_announcement_url", "cash_reward_banner_url"}) {
      const QString path = QStringLiteral("/") + key;
      // Only the eight bytes of the PNG signature are served, for the audio address too, and that
      // is enough for a file to be saved.
      server.answers[path] = FileServer::File("\x89PNG\r\n\x1a\n");
      config[key] = server.Address(path);
    }
    for (const char* key :
         {"redirection_target", "popup_title", "popup_message", "popup_button_label", "menu_button_label"})
      config[key] = key;
    return config;
  }
  static bool SplashComes() {
    return QTest::qWaitFor([] { return !ProductPlacement::CachedSplash().isEmpty(); });
  }

  FileServer server;
};

TEST_F(SponsorCampaign, FetchesItsMediaAheadAndEachOnce) {
  int saved = 0;
  GlobalLogger::SetSink([&](auto, const QString& line) { saved += line.contains(" saved to "); });
  const ProductPlacement campaign(Config(true));
  EXPECT_TRUE(QTest::qWaitFor([&] { return saved == 7; }));
  EXPECT_FALSE(campaign.matchmakingAnnouncementAudio.isEmpty());
  GlobalLogger::SetSink({});
  Restart();
  // Forgets the requests of the first campaign, so that only those made after the restart are
  // counted.
  server.asked.clear();
  const ProductPlacement sameAgain(Config(true));
  // Requests that should not come cannot be waited for, so the event loop gets 50 ms in which they
  // would show up.
  QTest::qWait(50);
  EXPECT_THAT(server.asked, IsEmpty());
}

TEST_F(SponsorCampaign, LeavesNoSplashBehind) {
  JsonObject withoutSplash = Config(true);
  withoutSplash["splash_screen_image_url"] = "";
  // A splash ends in two ways: the campaign is off, or it is on with an empty address. Each round
  // first waits for a splash to exist, as its absence would prove nothing otherwise.
  for (const JsonObject& next : {Config(false), withoutSplash}) {
    const ProductPlacement campaign(Config(true));
    EXPECT_TRUE(SplashComes());
    const ProductPlacement following(next);
    EXPECT_EQ(ProductPlacement::CachedSplash(), QUrl());
  }
}

TEST_F(SponsorCampaign, FetchesNothingWhileItIsOff) {
  const ProductPlacement campaign(Config(false));
  QTest::qWait(50);
  EXPECT_THAT(server.asked, IsEmpty());
}
