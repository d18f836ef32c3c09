/*
 * Checks that pressing the button of an announcement redeems its gift code once, and that the
 * announcement counts as taken after success or a final refusal but not after a server error.
 */
#include "frame/campaigns/Popup_DeveloperAnnouncement.h"
#include "screens/rewards/reveal/Popup_Reward.h"
#include "tests/app/OnlineFixture.h"

// A gift that comes with an announcement.
struct AnnouncedGifts : OnlineFixture {
  static constexpr const char* route = "api/player/gift-code/";

  Popup_DeveloperAnnouncement* Open(const QString& id) {
    DeveloperAnnouncement& announcement = Configuration()->PublicDeveloperAnnouncements[id];
    announcement.ID = announcement.Title = id;
    announcement.GiftCode = "LUDO";
    announcement.ExpirationDate = Clock().UtcNow().toSecsSinceEpoch() + 60;
    coordinator.CloseAllPopup();
    auto* popup = coordinator.OpenPopup<Popup_DeveloperAnnouncement>(true);
    popup->Setup({AnnouncementScope::Public}, AnnouncementMode::Auto);
    return popup;
  }
  static bool IsTaken(const QString& id) {
    return Configuration()->SeenDeveloperAnnouncements().contains(id);
  }
};

TEST_F(AnnouncedGifts, StayUntilTheyAreRedeemedOrRefusedForGood) {
  // 0 is no status: it leaves the server undisturbed, and comes last so that the reward is up at
  // the end.
  for (const int status : {500, 404, 0}) {  // at last the code is taken
    Configuration()->PublicDeveloperAnnouncements.Clear();
    const QString id = QStringLiteral("gift %1").arg(status);
    if (status) server.Disturb(route, {.status = status});
    // The pointer turns null when the popup is destroyed, which is what the wait below looks for.
    const QPointer popup(Open(id));
    popup->ActionButton();
    popup->ActionButton();
    popup->CloseButton();
    EXPECT_TRUE(Until([&] { return !popup; }));
    EXPECT_EQ(IsTaken(id), status != 500) << status;
  }
  // One request for each of the three rounds, though the button was pressed twice in each.
  EXPECT_EQ(server.CountSeen(route), 3);
  EXPECT_TRUE(Shown<Popup_Reward>());
}
