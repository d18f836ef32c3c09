#include <gtest/gtest.h>

#include <QQmlComponent>

#include "services/texts/Localization.h"
#include "tests/TemplateEngine.h"

TEST(GameText, FollowsTheLanguage) {
  TemplateEngine engine;
  QQmlComponent component(&engine);
  component.setData("import Ludo\nGameText { text: Theme.text('Arena', 'Arena_Yazd') + ' 5' }", {});
  const std::unique_ptr<QObject> text(component.create());
  ASSERT_TRUE(text) << component.errorString().toStdString();

  EXPECT_EQ(text->property("drawn"), "یزد ۵");
  Localization::Instance().Select(1);
  EXPECT_EQ(text->property("drawn"), "يزد ٥");
  Localization::Instance().Select(0);
  EXPECT_EQ(text->property("drawn"), "Yazd 5");
  Localization::Instance().Select(2);
}
