#include "platform/Rows.h"

#include <gmock/gmock.h>

#include <QAbstractItemModelTester>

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
