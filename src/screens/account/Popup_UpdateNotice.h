#pragma once

#include "frame/AloudPopup.h"
#include "model/Configuration.h"

// A newer version exists. A notice can be left, and what was interrupted goes on once; a forced update can't.
class Popup_UpdateNotice : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, descriptionTxt);
  VIEW(QString, newChangesTxt);
  VIEW(bool, closeable){false};

  void Setup(const UpdateData& updateData, std::function<void()> updateClickedAction);
  Q_INVOKABLE void UpdateButton();
  void Close() override;
  void OnEscapeButton() override {}

 private:
  QString url;
  std::function<void()> updateClickedAction;
};
