#pragma once

#include <QString>

#include "platform/Json.h"

enum class Storage { Plain, Secret };

// A stored value's key, type and default. All are declared in Settings.h.
template <class T>
struct Setting {
  QString key;
  T fallback{};
  Storage storage = Storage::Plain;
};

// The small settings, flags and counters that last. Changes reach the disk with Save, which the app also
// calls when it pauses and ends. Secret values rest in the secret store.
class KeyValueStore {
 public:
  static KeyValueStore& Instance();

  template <class T>
  T Get(const Setting<T>& setting) const {
    const JsonNode value = Read(setting.key, setting.storage);
    if (!value) return setting.fallback;
    if constexpr (std::is_same_v<T, QString>)
      return value.ToText();
    else if constexpr (std::is_same_v<T, bool>)
      return value.ToBool();
    else if constexpr (std::is_floating_point_v<T>)
      return T(value.ToDouble());
    else
      return T(value.ToLong());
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

  void Save();
  void Reload();  // forgets what was not saved

 private:
  KeyValueStore() { Reload(); }
  JsonNode Read(const QString& key, Storage storage) const;
  void Write(const QString& key, const JsonNode& value, Storage storage);

  JsonObject values;
  bool changed = false;
};
