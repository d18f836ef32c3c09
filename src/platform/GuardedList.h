#pragma once

#include "platform/Guarded.h"
#include "platform/JsonRecord.h"

// A list from outside, each item of which is read under its own guard: one that is broken is logged and left
// out, and the others stand.
template <class T>
struct GuardedList : QList<T> {
  using QList<T>::QList;
  using QList<T>::operator=;
};

template <class T>
struct json_record::Kind<GuardedList<T>> {
  static void Read(const JsonNode& node, GuardedList<T>& value) {
    const QList<JsonNode> items = ListItems(node);
    value.clear();
    for (const JsonNode& item : items) Guarded("item of a list", [&] { value.append(FromJson<T>(item)); });
  }
  static JsonNode Write(const GuardedList<T>& value) { return Kind<QList<T>>::Write(value); }
};
