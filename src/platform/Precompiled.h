#pragma once

#include <QCoro/QCoroTask>
#include <QDateTime>
#include <QList>
#include <QObject>
#include <QPointer>
#include <QQmlEngine>
#include <QString>
#include <QUrl>
#include <algorithm>
#include <functional>
#include <memory>
#include <optional>

#include "platform/Event.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "platform/JsonRecord.h"
#include "platform/OrderedMap.h"
#include "platform/Rows.h"
#include "platform/ServiceLocator.h"
#include "platform/ViewValue.h"
