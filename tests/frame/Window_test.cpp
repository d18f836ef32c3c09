/*
 * Loads the real main QML file and checks that what is opened through the coordinator reaches
 * items that can be seen. No pixels are compared: Shows walks down the item tree and looks for an
 * item whose screen or row property points to the object in question. At the end the engine must
 * have collected no complaints.
 */
#include <gmock/gmock.h>

#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>

#include "frame/popups/Popup_Message.h"
#include "screens/clan/GroupPage.h"
#include "tests/TemplateEngine.h"
#include "tests/app/OnlineFixture.h"

// The game's own window, hidden.
struct WindowTest : OnlineFixture {
  TemplateEngine engine;
  QQmlComponent main{&engine, QUrl("qrc:/Ludo/Main.qml")};
  // Null when the QML fails to load. Shows dereferences it, so a test has to assert it first.
  const std::unique_ptr<QObject> window{
      main.isReady() ? main.createWithInitialProperties({{"visible", false}}) : nullptr};

  // Whether something that can be seen takes this as its `screen`, or as its `row`.
  bool Shows(const QObject* what, const char* as = "screen") const {
    return Shows(*static_cast<QQuickWindow&>(*window).contentItem(), what, as);
  }
  static bool Shows(const QQuickItem& item, const QObject* what, const char* as) {
    const auto shows = [=](const QQuickItem* child) { return Shows(*child, what, as); };
    // Visibility is asked before anything else, so a hidden item ends the search of its whole
    // branch and a match inside it does not count.
    return item.isVisible() &&
           (item.property(as).value<QObject*>() == what || std::ranges::any_of(item.childItems(), shows));
  }
  static QObject* FirstOf(const QObject& owner, const char* list) {
    const auto* rows = owner.property(list).value<RowsModel*>();
    return rows->data(rows->index(0), 0).value<QObject*>();
  }
};

TEST_F(WindowTest, ShowsPanelsPopupsToastsAndTheClansToChooseFrom) {
  ASSERT_TRUE(window) << main.errorString().toStdString();
  auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  EXPECT_TRUE(Shows(home));

  Account()->userModel->level = 30;
  home->SwitchTabs(Panel_Main::ClanTab);
  auto* clans = qobject_cast<GroupPage*>(FirstOf(*home, "pages"));
  EXPECT_TRUE(Until([&] { return Shows(&clans->playerHasNoGroupSection); }));

  coordinator.ShowMessage("title", "text");
  // Taken before the second message opens, so that the check below compares two different popups
  // and proves that the lower one stays visible.
  const auto* below = Shown<Popup_Message>();
  coordinator.ShowMessage("title", "text");
  EXPECT_TRUE(Shows(below) && Shows(Shown<Popup_Message>()));
  coordinator.CreateToastMsg("text");
  EXPECT_TRUE(Shows(FirstOf(coordinator, "toasts"), "row"));

  Pass(1);
  EXPECT_THAT(engine.complaints, testing::IsEmpty());
}
