#pragma once

#include <QVariantList>
#include <functional>

#include "frame/ClickPopup.h"

// Offers the numbered things that a clan can have, and answers once: 0 when it is closed without a choice,
// and nothing at all to the back key.
class ClanChooser : public ClickPopup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  using Done = std::function<void(int index)>;

  VIEW(QVariantList, rows);  // what is seen of each

  Q_INVOKABLE void Choose(int row);
  void Close() override;

 protected:
  void Begin(const QMap<int, QVariant>& offers, Done done);  // by their indexes, what is seen of each

 private:
  void Answer(int index);

  QList<int> indexes;
  Done doneAction;
};
