#pragma once

#include <QList>
#include <initializer_list>
#include <stdexcept>
#include <utility>

// A map that keeps its keys in the order in which they were first added, as the wire and the results
// need it. Maps here are small, so a look-up walks the list.
template <class Key, class Value>
class OrderedMap {
 public:
  using Entry = std::pair<Key, Value>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> list) {
    for (const Entry& entry : list) (*this)[entry.first] = entry.second;
  }

  Value& operator[](const Key& key) {
    if (Value* found = Find(key)) return *found;
    entries.append({key, Value()});
    return entries.last().second;
  }
  const Value& At(const Key& key) const {
    if (const Value* found = Find(key)) return *found;
    throw std::out_of_range("no such key");
  }
  Value Get(const Key& key, const Value& fallback = Value()) const {
    const Value* found = Find(key);
    return found ? *found : fallback;
  }
  Value* Find(const Key& key) {
    for (Entry& entry : entries)
      if (entry.first == key) return &entry.second;
    return nullptr;
  }
  const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  bool Contains(const Key& key) const { return Find(key) != nullptr; }

  bool Remove(const Key& key) {
    return entries.removeIf([&](const Entry& entry) { return entry.first == key; }) > 0;
  }
  void Clear() { entries.clear(); }

  QList<Key> Keys() const {
    QList<Key> keys;
    for (const Entry& entry : entries) keys.append(entry.first);
    return keys;
  }
  QList<Value> Values() const {
    QList<Value> values;
    for (const Entry& entry : entries) values.append(entry.second);
    return values;
  }
  int Size() const { return int(entries.size()); }
  bool IsEmpty() const { return entries.isEmpty(); }

  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.cbegin(); }
  auto end() const { return entries.cend(); }

  bool operator==(const OrderedMap&) const = default;

 private:
  QList<Entry> entries;
};
