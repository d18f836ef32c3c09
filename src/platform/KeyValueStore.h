#pragma once

#include <QString>

#include "platform/Guarded.h"
#include "platform/JsonRecord.h"

enum class Storage { Plain, Secret };

// A stored value's key, type and default. All are declared in Settings.h.
template <class T>
struct Setting {
  QString key;
  T fallback{};
  Storage storage = Storage::Plain;
};

// The small settings, flags and counters that last. Changes reach the disk by themselves a moment later,
// beside the main thread. Secret values rest in the secret store.
class KeyValueStore {
 public:
  static KeyValueStore& Instance();

  template <class T>
  T Get(const Setting<T>& setting) const {
    T result = setting.fallback;
    Guarded("stored value", [&] { ReadJson(Read(setting.key, setting.storage), result); });
    return result;
  }
  template <class T>
  void Set(const Setting<T>& setting, const std::type_identity_t<T>& value) {
    Write(setting.key, JsonNode(value), setting.storage);
  }
  template <class T>
  bool Has(const Setting<T>& setting) const {
    return bool(Read(setting.key, setting.storage));
  }
  template <class T>
  void Delete(const Setting<T>& setting) {
    Write(setting.key, {}, setting.storage);
  }

  // What is set while one of these lives reaches the disk in one piece.
  class Together {
   public:
    Together() { ++Instance().held; }
    ~Together() {
      if (--Instance().held == 0) Instance().Save();
    }
    Q_DISABLE_COPY_MOVE(Together)
  };

  void Save();    // begins at once
  void Finish();  // saves and waits until all is written: the game may end any moment
  void Reload();  // forgets what was not saved

 private:
  KeyValueStore();
  void SaveSoon();
  void Settle();
  void WaitForSaves() {
    while (saving) Settle();
  }
  JsonNode Read(const QString& key, Storage storage) const;
  void Write(const QString& key, const JsonNode& value, Storage storage);

  JsonObject values;
  bool changed = false;
  bool soon = false;   // a save is due in a moment
  bool again = false;  // a save was asked for during another one
  bool saving = false;
  int held = 0;  // by what is set together
};
