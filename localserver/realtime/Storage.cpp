/*
 * Keeps JSON objects in memory by player, collection and key, and serves them to players over two
 * routes. Objects with a registered source are worked out again at each read and saved through the
 * same Write as the others, so a lookup in one map ends both cases. Players can't write those.
 */
#include "localserver/realtime/Storage.h"

#include <QCryptographicHash>

namespace server {

Storage::Storage(RealtimeHub& hub) {
  using Request = RealtimeHub::Request;
  hub.Route("PUT", "storage", [this](const Request& request) {
    JsonArray acks;
    for (const JsonNode& node : request.body["objects"].Items()) {
      const auto object = FromJson<StorageObject>(node);
      // A player's value under such a key would be replaced at the next read, so the write is
      // refused.
      if (sources.contains({object.Collection, object.Key}))
        throw Refused(Refusal::NotAllowed, "Storage write rejected - permission denied.");
      Write(request.userId, object);
      // Read back because Write works on its own copy, where it sets the owner and the version.
      // The object must be there: it was just written, and its key has no source.
      const StorageObject& written = *Read(request.userId, object.Collection, object.Key);
      acks.Add(JsonObject{{"collection", written.Collection},
                          {"key", written.Key},
                          {"version", written.Version},
                          {"user_id", written.UserId}});
    }
    return JsonObject{{"acks", acks}};
  });
  hub.Route("POST", "storage", [this](const Request& request) {
    StorageObjects found;
    for (const JsonNode& node : request.body["object_ids"].Items()) {
      const auto id = FromJson<StorageObject>(node);
      const StorageObject* object = Read(id.UserId, id.Collection, id.Key);
      // Another player's object is given only if its read permission is 2. Objects that are absent
      // or not permitted are left out without an error.
      if (object && (id.UserId == request.userId || object->PermissionRead == 2)) found.Objects += *object;
    }
    return ToWire(found);
  });
}

void Storage::Write(const QString& userId, StorageObject object) {
  if (!JsonNode::IsJson(object.Value))
    throw Refused(Refusal::InvalidArgument, "Value must be a JSON object.");
  object.UserId = userId;
  // The hash is taken after the value is brought into its stored form, so the version follows from
  // what is kept: equal stored text has an equal version.
  object.Value = AsStored(JsonNode::ParseJsonString(object.Value));
  object.Version =
      QString::fromLatin1(QCryptographicHash::hash(object.Value.toUtf8(), QCryptographicHash::Md5).toHex());
  // A new key creates an empty entry here, and its empty creation time tells it from one that is
  // overwritten, which keeps its first time.
  StorageObject& kept = objects[{userId, object.Collection, object.Key}];
  object.UpdateTime = Now();
  object.CreateTime = kept.CreateTime.isEmpty() ? object.UpdateTime : kept.CreateTime;
  kept = object;
}

const StorageObject* Storage::Read(const QString& userId, const QString& collection, const QString& key) {
  if (const auto source = sources.find({collection, key}); source != sources.end()) {
    const auto value = source->second(userId);
    // No value means no object, even if an earlier read has left one in the map.
    if (!value) return nullptr;
    Write(userId, {collection, key, userId, value->ToJsonString(), {}, 1, 0});
  }
  const auto found = objects.find({userId, collection, key});
  // The pointer leads into the map. Later insertions leave it valid, but a later write to the same
  // key changes what it shows.
  return found == objects.end() ? nullptr : &found->second;
}

}  // namespace server
