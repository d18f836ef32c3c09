#pragma once

#include "model/SupportPlans.h"
#include "platform/Settings.h"

// The supporter's card that the player wrote last. What was never written is kept as an empty one.
namespace SavedCard {

template <class Record>
Record Read(const Setting<QString>& setting, Record saved) {
  KeyValueStore& store = KeyValueStore::Instance();
  const QString text = store.Get(setting);
  if (text.isEmpty())
    store.Set(setting, ToJsonText(saved));
  else
    Guarded("a saved supporter's card", [&] { ReadJsonText(text, saved); });
  return saved;
}

inline SocialLink Links() {
  return Read(Settings::SupporterLinks, SocialLink{});
}

inline SupporterMessageData Message() {
  return Read(Settings::SupporterMessage, SupporterMessageData{"", ""});
}

inline void Save(const SupporterMessageData& message, const SocialLink& links) {
  KeyValueStore& store = KeyValueStore::Instance();
  store.Set(Settings::SupporterMessage, ToJsonText(message));
  store.Set(Settings::SupporterLinks, ToJsonText(links));
  store.Save();
}

}  // namespace SavedCard
