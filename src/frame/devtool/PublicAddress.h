#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>

// From where the network sees this device, as a page tells that echoes it: "... Address: 1.2.3.4</body> ...".
// "InValid" when that can't be learned.
QCoro::Task<QString> GetIPAddress(QUrl echoPage);
