#pragma once

#include <QSysInfo>

#include "platform/ServiceLocator.h"

// What the game asks of the system it runs on.
class AndroidCenter : public IService {
 public:
  QString RELEASE() const { return QSysInfo::productVersion(); }  // "13"
};
