/*
 * Covers the developer tools: voice presets picked by a typed index, the overlay that opens on a
 * long press at the upper edge, the device's public address read from a web page, and a button
 * that acts when held. Presses are timed by the game clock, so no test waits for real seconds.
 */
#include "frame/devtool/DevTool.h"

#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickView>
#include <QTest>

#include "frame/devtool/LeazyButton.h"
#include "frame/devtool/PublicAddress.h"
#include "tests/platform/FileServer.h"

// Qt's build generates this function for the Ludo module. The import in the test below needs the
// types that it registers.
void qml_register_types_Ludo();

using testing::ElementsAre;

TEST(DeveloperTool, AppliesVoicePresetsToTheOpenMatch) {
  struct Voice : IVoice {
    bool HasMicrophone() const override { return false; }
    void JoinOrCreateRoom(const QString&, int, const QString&, int) override {}
    void Leave() override {}
    void Transmit(bool) override {}
    void Mute(int, bool) override {}
    void Apply(const VoiceSettingDebug& setting) override { bitrates += setting.bitrate; }
    QList<int> bitrates;
  };
  DevTool& tool = DevTool::Instance();
  ServiceLocator::Init();
  tool.VoiceIndexButton("3");  // no match is open
  // The choice is remembered even though there is no voice service to apply it to.
  EXPECT_EQ(tool.currentVoiceSettingIndex, 3);

  const auto voice = std::make_shared<Voice>();
  ServiceLocator::Register(voice);
  // Only 2 and 4 lead to Apply. What is no number or lies outside the presets leaves the voice as
  // it was.
  for (const char* index : {"2", "abc", "", "-1", "7", "4"}) tool.VoiceIndexButton(index);
  EXPECT_THAT(voice->bitrates, ElementsAre(15000, 20000));
}

TEST(DeveloperTool, OpensFromTheUpperEdgeAndLeavesPressesToTheGame) {
  qml_register_types_Ludo();
  QQuickView window;
  window.engine()->addImportPath("qrc:/");
  QQmlComponent component(window.engine());
  component.setData(R"(
    import QtQuick
    import Ludo
    Item {
      property int clicks: 0
      MouseArea { anchors.fill: parent; onClicked: ++parent.clicks }
      DevToolOverlay { anchors.fill: parent }
    })",
                    {});
  auto* game = qobject_cast<QQuickItem*>(component.create());
  ASSERT_TRUE(game) << component.errorString().toStdString();
  window.setContent({}, &component, game);
  window.resize(1080, 1920);
  game->setSize({1080, 1920});

  for (const double seconds : {0.5, 2.0}) {
    QTest::mousePress(&window, Qt::LeftButton, {}, {500, 20});
    GameClock::Instance().Advance(seconds);
    // Half a second of holding is too short to open the tool, and two seconds are enough. The
    // check comes before the release, so the tool opens during the press.
    EXPECT_EQ(DevTool::Instance().showDevTool, seconds == 2);
    QTest::mouseRelease(&window, Qt::LeftButton, {}, {500, 20});
  }
  // Both presses arrive as clicks in the area beneath, even the one that opened the tool.
  EXPECT_EQ(game->property("clicks"), 2);
}

TEST(DeveloperTool, ReadsFromWhereTheNetworkSeesTheDevice) {
  FileServer server;
  server.answers["/address"] = FileServer::File("<html><body>Current Address: 192.0.2.7</body></html>");
  server.answers["/login"] = FileServer::File("<html><body>Welcome</body></html>");
  // Has the label and the closing tag of a good page, but what stands between them is far too long
  // for an address.
  server.answers["/endless"] = FileServer::File("Address: " + QByteArray(100'000, '1') + "</body>");
  // The text alone would do, so it is the status that makes this one fail.
  server.answers["/missing"] = FileServer::File("Address: 1</body>", -1, "404 Not Found");
  const auto told = [&](const char* page) { return QCoro::waitFor(GetIPAddress(server.Address(page))); };
  EXPECT_EQ(told("/address"), "192.0.2.7");
  for (const char* page : {"/login", "/endless", "/missing"}) EXPECT_EQ(told(page), "InValid") << page;
  EXPECT_EQ(QCoro::waitFor(GetIPAddress({})), "InValid");
}

TEST(HeldButton, ActsOnceItWasHeldLongEnough) {
  LeazyButton button;
  int actions = 0;
  QObject::connect(&button, &LeazyButton::action, [&] { ++actions; });
  for (const double seconds : {1.0, 2.0}) {
    button.OnClickDown();
    GameClock::Instance().Advance(seconds);
    // The fill grows evenly over two seconds: one second gives 0.5 and two give 1.
    EXPECT_EQ(button.fill, seconds / 2);
    button.OnclickUp();
    // After an early release the button must not go on filling and act later, and after a full
    // hold it must not act a second time.
    GameClock::Instance().Advance(5);
    EXPECT_EQ(actions, seconds == 2);
    EXPECT_EQ(button.fill, 0);
  }
}
