/*
 * Builds GameText items from inline QML and reads their properties, to check that the drawn text
 * follows the language and that the shadow keeps the size of its text.
 */
#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQuickItem>

#include "services/texts/Localization.h"
#include "tests/TemplateEngine.h"

TEST(GameText, FollowsTheLanguage) {
  TemplateEngine engine;
  QQmlComponent component(&engine);
  component.setData("import Ludo\nGameText { text: Theme.text('Arena', 'Arena_Yazd') + ' 5' }", {});
  const std::unique_ptr<QObject> text(component.create());
  ASSERT_TRUE(text) << component.errorString().toStdString();

  // The test counts on Persian being the language when it starts. The digit is translated along
  // with the name, though it is plain text in the QML.
  EXPECT_EQ(text->property("drawn"), "یزد ۵");
  Localization::Instance().Select(1);
  EXPECT_EQ(text->property("drawn"), "يزد ٥");
  Localization::Instance().Select(0);
  EXPECT_EQ(text->property("drawn"), "Yazd 5");
  // Localization is one shared instance, so the choice outlives this test.
  Localization::Instance().Select(2);
}

TEST(GameText, AShadowShrinksWithItsText) {
  TemplateEngine engine;
  QQmlComponent component(&engine);
  component.setData(R"(
import QtQuick
import Ludo
GameText { text: "Penelope Marsh"; lip: "red"; width: 120; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 8 })",
                    {});
  const std::unique_ptr<QObject> text(component.create());
  ASSERT_TRUE(text) << component.errorString().toStdString();
  // Reaches the shadow by its place in the item tree, the first child of the first child.
  // Rearranging GameText's children breaks this line.
  const QQuickItem* shadow = qobject_cast<QQuickItem*>(text.get())->childItems().at(0)->childItems().at(0);
  EXPECT_LE(text->property("contentWidth").toDouble(), 120);
  // The text shrinks to fit 120, and a shadow that kept its full size would stick out beside it.
  EXPECT_EQ(shadow->property("contentWidth"), text->property("contentWidth"));
}
