/*
 * Keeps the direct chats by username in memory and mirrors the whole table to a local file as
 * JSON. Adding and removing first read the stored table again, so they build on what was last
 * written, while updating works on the table already in memory. Save also finishes the move from
 * the settings, by deleting the old entry once the file is written.
 */
#include "model/DirectChatChannels.h"

#include "platform/Guarded.h"
#include "platform/LocalFiles.h"
#include "platform/Settings.h"

// Earlier versions kept them among the settings, under the name that the file has now.
static const Setting<QString>& OldPlace() {
  return Settings::DirectChatChannels;
}

// The table is cleared first, so empty or unreadable text leaves it empty instead of keeping the
// previous content.
static bool Read(const QString& stored, DirectChatChannels::Table& table) {
  table.Clear();
  return !stored.isEmpty() &&
         Guarded("stored direct chats", [&] { table = FromJsonText<DirectChatChannels::Table>(stored); });
}

// Each call clears and refills the table, so pointers into it must not be kept across calls. While
// the old entry exists it takes precedence over the file; if it can't be read, nothing is saved
// here and it stays.
const DirectChatChannels::Table& DirectChatChannels::GetDirectChatChannelPersistentData() {
  if (!KeyValueStore::Instance().Has(OldPlace()))
    Read(LocalFiles::ReadTextData(OldPlace().key), channels);
  else if (Read(KeyValueStore::Instance().Get(OldPlace()), channels))
    Save();
  return channels;
}

void DirectChatChannels::AddDirectChatChannelPersistentData(const QString& nakamaUsername,
                                                            const DirectChatChannelPersistentData& channel) {
  GetDirectChatChannelPersistentData();
  // For a known chat only the channel and the two users are replaced, so its last message
  // survives.
  if (DirectChatChannelPersistentData* known = channels.Find(nakamaUsername)) {
    known->channelType = channel.channelType;
    known->channelId = channel.channelId;
    known->userIdOne = channel.userIdOne;
    known->userIdTwo = channel.userIdTwo;
  } else {
    channels[nakamaUsername] = channel;
  }
  Save();
}

void DirectChatChannels::UpdateDirectChatChannelPersistentData(const QString& nakamaUsername,
                                                               const QString& senderUsername,
                                                               const QString& message,
                                                               const QString& messageId,
                                                               const QString& time) {
  // Nothing is read from storage here, so the table has to be loaded already; an unknown name only
  // leaves a warning.
  DirectChatChannelPersistentData* known = channels.Find(nakamaUsername);
  if (!known) return GlobalLogger::LogWarning("No direct chat with " + nakamaUsername);
  known->SetLastMessage(senderUsername, message, messageId, time);
  Save();
}

void DirectChatChannels::RemoveDirectChatChannelPersistentData(const QString& nakamaUsername) {
  GlobalLogger::Log("RemoveDirectChatChannelPersistentData : " + nakamaUsername);
  GetDirectChatChannelPersistentData();
  if (channels.Remove(nakamaUsername)) Save();
}

void DirectChatChannels::ForgetDirectChats() {
  channels.Clear();
  Save();
}

void DirectChatChannels::Save() const {
  KeyValueStore& store = KeyValueStore::Instance();
  const bool written = LocalFiles::WriteData(ToJsonText(channels), OldPlace().key);
  // If the write failed, the old entry has to stay, since it may be the only stored copy.
  if (!written || !store.Has(OldPlace())) return;
  store.Delete(OldPlace());
  store.Save();
}
