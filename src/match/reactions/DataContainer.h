#pragma once

#include <QUrl>

#include "model/RealtimeGiftType.h"
#include "platform/EnumName.h"

// The pictures of what players throw at each other.
struct DataContainer {
  // Without its ending: `moment` names what the gift does where it lands.
  static QUrl GetGiftIcon(RealtimeGiftType type, const QString& moment = {}) {
    if (EnumName(type).isEmpty() || type == RealtimeGiftType::None) return {};
    const QString name = type == RealtimeGiftType::Punch ? "boxer_glove" : EnumName(type).toLower();
    return QUrl(QStringLiteral("qrc:/assets/pictures/gifts/%1%2.svg").arg(name, moment));
  }
};
