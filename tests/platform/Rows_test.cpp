#include "platform/Rows.h"

#include <gmock/gmock.h>

#include <QAbstractItemModelTester>
#include <QCoreApplication>
#include <QPointer>
#include <QQmlComponent>

#include "platform/GameClock.h"
#include "tests/TemplateEngine.h"

using testing::ElementsAre;

// The tester wants words for a label, which no row has.
struct TestedRows : Rows<QObject> {
  QVariant data(const QModelIndex& index, int role) const override {
    return role == Qt::UserRole ? Rows::data(index, role) : QVariant();
  }
};

TEST(RowsTest, KeepsItsOrderWhileRowsMoveAndGo) {
  TestedRows rows;
  const QAbstractItemModelTester tester(&rows, QAbstractItemModelTester::FailureReportingMode::Fatal);
  const auto names = [&rows] {
    QStringList names;
    for (int i = 0; i < rows.size(); ++i) names.append(rows.at(i)->objectName());
    return names;
  };
  for (const char* name : {"a", "b", "c", "d"}) {
    rows.Append(new QObject);
    rows.at(rows.size() - 1)->setObjectName(name);
  }
  rows.Move(rows.at(0), 2);
  EXPECT_THAT(names(), ElementsAre("b", "c", "a", "d"));
  rows.Move(rows.at(3), 0);
  EXPECT_THAT(names(), ElementsAre("d", "b", "c", "a"));
  rows.Remove(rows.at(1));
  EXPECT_THAT(names(), ElementsAre("d", "c", "a"));
  rows.Clear();
  EXPECT_THAT(names(), ElementsAre());
}

// A view lets go of a delegate only with its next frame.
TEST(RowsTest, ARowThatWentLivesAsLongAsADelegateReadsIt) {
  TestedRows rows;
  for (int i = 0; i < 3; ++i) rows.Append(new QObject);
  TemplateEngine engine;
  QQmlComponent component(&engine);
  component.setData(R"(
      import QtQuick
      ListView {
          width: 100; height: 100
          delegate: Text { required property QtObject row; text: row.objectName }
      })",
                    {});
  const std::unique_ptr<QObject> view(
      component.createWithInitialProperties({{"model", QVariant::fromValue<QObject*>(&rows)}}));
  ASSERT_TRUE(view) << component.errorString().toStdString();

  const QPointer one = rows.at(0), another = rows.at(1);
  rows.Remove(one);
  rows.Clear();
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  QMetaObject::invokeMethod(view.get(), "forceLayout");
  GameClock::Instance().Advance(2);
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  EXPECT_FALSE(one || another);
  EXPECT_THAT(engine.complaints, testing::IsEmpty());
}
