#pragma once

#include "platform/Guarded.h"
#include "platform/JsonRecord.h"
#include "platform/SafeFile.h"

// Pictures, sounds, texts, records and fonts stand below :/ once the file that lies beside the program is
// registered.
void RegisterAssets();

// A record of the game's own, by its path below assets/; a broken one is logged and stays empty.
template <class T>
T ReadAsset(const QString& path) {
  T record{};
  Guarded("Reading an asset", [&] {
    record = FromJsonText<T>(QString::fromUtf8(SafeFile::Read(":/assets/" + path).value_or(QByteArray())));
  });
  return record;
}
