#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>

#include "frame/campaigns/Popup_DeveloperAnnouncement.h"
#include "frame/popups/Popup_Message.h"
#include "model/GameConfigurationManager.h"
#include "screens/account/Popup_UpdateNotice.h"
#include "services/texts/UtilityService.h"
#include "tests/TemplateEngine.h"
#include "tests/screens/ScreensTest.h"

static const QString longText =
    QStringLiteral("What the operators have to tell takes its time. ").repeated(60);

static Screen* OpenAnnouncement() {
  DeveloperAnnouncement& announcement = Configuration()->PublicDeveloperAnnouncements["long"];
  announcement.ID = "long";
  announcement.Message = longText;
  announcement.AnnouncementType = AnnouncementType::ShownTillTakenDown;
  announcement.AnnouncementMediaType = AnnouncementMediaType::Image;
  auto* popup = Coordinator().OpenPopup<Popup_DeveloperAnnouncement>(false);
  popup->Setup({AnnouncementScope::Public}, std::nullopt);
  return popup;
}

struct LongTextsTest : ScreensTest {};

// What doesn't fit scrolls: the way out of a popup stays on the screen.
TEST_P(LongTextsTest, LeaveTheButtonsInReach) {
  TemplateEngine engine;
  Screen* screen = GetParam().open();
  QQmlComponent component(&engine, Coordinator().TemplateOf(screen));
  const std::unique_ptr<QObject> view(
      component.createWithInitialProperties({{"screen", QVariant::fromValue(screen)}}));
  auto* root = qobject_cast<QQuickItem*>(view.get());
  ASSERT_TRUE(root) << component.errorString().toStdString();
  QQuickWindow window;
  window.contentItem()->setSize({1080, 1920});
  root->setParentItem(window.contentItem());
  const auto items = root->findChildren<QQuickItem*>();
  for (int pass = 0; pass < 3; ++pass)
    for (QQuickItem* item : items) item->ensurePolished();

  int buttons = 0;
  for (const QQuickItem* item : items) {
    if (!item->isVisible() || !QByteArray(item->metaObject()->className()).startsWith("GameButton")) continue;
    ++buttons;
    const QRectF place = item->mapRectToItem(root, item->boundingRect());
    EXPECT_TRUE(root->boundingRect().contains(place)) << place.top() << " to " << place.bottom();
  }
  EXPECT_EQ(buttons, 1);
}

INSTANTIATE_TEST_SUITE_P(Frame, LongTextsTest,
                         testing::Values(Opening{"Announcement", OpenAnnouncement},
                                         Popped<Popup_Message>(
                                             "Message", QString("title"), longText, [] {}, false),
                                         Popped<Popup_UpdateNotice>("UpdateNotice",
                                                                    UpdateData{UpdateAction::Force, "u",
                                                                               longText, longText},
                                                                    nullptr)),
                         OpeningName);
INSTANTIATE_TEST_SUITE_P(Announcements, ScreensTest, testing::Values(Opening{"Long", OpenAnnouncement}),
                         OpeningName);

static QVariant Shown(const char* item, const char* property) {
  TemplateEngine engine;
  QQmlComponent component(&engine);
  component.setData(QByteArray("import Ludo\n") + item, {});
  const std::unique_ptr<QObject> shown(component.create());
  return shown ? shown->property(property) : QVariant(component.errorString());
}

using PastedTextsTest = GameFixture;

TEST_F(PastedTextsTest, FillNoScreen) {
  EXPECT_EQ(Shown("InputLine { text: 'a\\n\\r\\n \\u2028b' }", "text"), "a b");
  const QVariant height = Shown("Bubble { text: 'a' + '\\n'.repeat(398) + 'b' }", "implicitHeight");
  EXPECT_GT(height.toDouble(), 100);
  EXPECT_LT(height.toDouble(), 1000);
  EXPECT_EQ(UtilityService::GetCensorizedString("\n\nAli\n" + QString(5000, u'!')).size(), 100);
}
