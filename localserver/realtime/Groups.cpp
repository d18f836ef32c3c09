#include "localserver/realtime/Groups.h"

#include <QRegularExpression>

namespace server {

using enum GroupMemberStatus;

Groups::Groups(RealtimeHub& hub, Users& users, Notifications& notifications, Chat& chat)
    : users(users), notifications(notifications), chat(chat) {
  using Request = RealtimeHub::Request;
  chat.isMember = [this](const QString& groupId, const QString& userId) {
    return RoleOf(groupId, userId) <= Member;
  };
  hub.Route("GET", "group", [this](const Request& request) { return List(request.query); });
  hub.Route("POST", "group", [this](const Request& request) {
    return ToWire(Create(request.userId, request.body).record, {"open"});
  });
  hub.Route("PUT", "group/*", [this](const Request& request) {
    Update(request.userId, request.parts[0], request.body);
    return JsonObject();
  });
  hub.Route("DELETE", "group/*", [this](const Request& request) {
    Check(request.userId, At(request.parts[0]), SuperAdmin);
    groups.Remove(request.parts[0]);
    this->chat.Close(Chat::OfGroup(request.parts[0]));
    return JsonObject();
  });
  hub.Route("GET", "group/*/user", [this](const Request& request) {  // nobody is in one that is gone
    return ListMembers(groups.Get(request.parts[0], Group()), request.query);
  });
  hub.Route("GET", "user/*/group",
            [this](const Request& request) { return ListGroupsOf(request.parts[0], request.query); });
  hub.Route("POST", "group/*/*", [this](const Request& request) {
    Group& group = At(request.parts[0]);
    if (request.parts[1] == "join") {
      Join(request.userId, request.parts[0]);
    } else if (request.parts[1] == "leave") {
      Leave(request.userId, group);
    } else {
      Check(request.userId, group, Admin);
      for (const QString& other : this->users.Ids(request.query))
        Act(request.parts[1], request.userId, group, other);
    }
    return JsonObject();
  });
}

// Groups

Groups::Group& Groups::At(const QString& groupId) {
  Group* group = groups.Find(groupId);
  if (!group) throw Refused(Refusal::NotFound, "Group not found");
  return *group;
}

Groups::Group* Groups::Of(const QString& userId) {
  for (auto& [id, group] : groups)
    if (RoleOf(id, userId) <= Member) return &group;
  return nullptr;
}

void Groups::CheckName(const QString& name, const QString& groupId) const {
  if (name.isEmpty()) throw Refused(Refusal::InvalidArgument, "Group name must be set.");
  for (const auto& [id, group] : groups)
    if (id != groupId && group.record.Name == name)
      throw Refused(Refusal::AlreadyExists, "Group name is in use.");
}

static void Apply(const JsonNode& changes, RealtimeGroup& record) {
  JsonObject known;
  for (const char* key : {"name", "description", "lang_tag", "avatar_url", "open", "max_count"})
    if (changes.Get(key)) known[key] = changes[key];
  ReadJson(known, record);
  record.UpdateTime = Now();
}

Groups::Group& Groups::Create(const QString& creatorId, const JsonNode& wishes) {
  Group group;
  group.record.Id = NewId();
  group.record.CreatorId = creatorId;
  group.record.LangTag = "en";
  group.record.Metadata = "{}";
  group.record.MaxCount = 100;
  group.record.CreateTime = Now();
  Apply(wishes, group.record);
  CheckName(group.record.Name, {});
  group.record.EdgeCount = 1;
  group.members[creatorId] = SuperAdmin;
  return groups[group.record.Id] = group;
}

void Groups::Update(const QString& userId, const QString& groupId, const JsonNode& changes) {
  Group& group = At(groupId);
  Check(userId, group, Admin);
  if (changes.Get("name")) CheckName(changes["name"].ToText(), groupId);
  Apply(changes, group.record);
}

// Members

GroupMemberStatus Groups::RoleOf(const QString& groupId, const QString& userId) const {
  const Group* group = groups.Find(groupId);
  return group ? group->members.Get(userId, None) : None;
}

QStringList Groups::Members(const QString& groupId) {
  QStringList members;
  for (const auto& [userId, role] : At(groupId).members)
    if (role <= Member) members += userId;
  return members;
}

void Groups::Check(const QString& userId, const Group& group, GroupMemberStatus role) const {
  if (group.members.Get(userId, None) > role)
    throw Refused(Refusal::NotFound, "Group not found or you're not allowed to do this.");
}

bool Groups::LeadsAlone(const QString& userId, const Group& group) const {
  return group.members.Get(userId, None) == SuperAdmin && group.members.Values().count(SuperAdmin) == 1;
}

void Groups::Join(const QString& userId, const QString& groupId) {
  Group& group = At(groupId);
  const GroupMemberStatus role = group.members.Get(userId, None);
  if (group.banned.contains(userId)) throw Refused(Refusal::InvalidArgument, "Cannot join group.");
  if (role <= Member) return;
  if (group.record.Open) return Admit(userId, group, 3);
  if (role == JoinRequest) return;
  group.members[userId] = JoinRequest;
  const QString username = users.At(userId).Username;
  for (const auto& [memberId, memberRole] : group.members)
    if (memberRole <= Admin)
      notifications.Send(memberId, -5, "User " + username + " wants to join your group",
                         JsonObject{{"group_id", groupId}, {"username", username}}, userId);
}

void Groups::Enlist(const QString& userId, const QString& groupId, GroupMemberStatus role) {
  Group& group = At(groupId);
  group.members[userId] = role;
  ++group.record.EdgeCount;
}

void Groups::Leave(const QString& userId, Group& group) {
  if (LeadsAlone(userId, group))
    throw Refused(Refusal::InvalidArgument, "Cannot leave group when you are the last superadmin.");
  Dismiss(userId, group, 5);
}

void Groups::Act(const QString& action, const QString& userId, Group& group, const QString& otherId) {
  const GroupMemberStatus own = group.members.Get(userId, None);
  const GroupMemberStatus role = group.members.Get(otherId, None);
  if (action == "add") {
    if (role <= Member) return;
    Admit(otherId, group, 4);
    const RealtimeGroup& record = group.record;
    notifications.Send(otherId, -4, "You've been added to group " + record.Name,
                       JsonObject{{"group_id", record.Id}, {"name", record.Name}}, userId);
    return;
  }
  if (role < own || LeadsAlone(otherId, group))
    throw Refused(Refusal::NotAllowed, "Permission denied for this member.");
  if (action == "promote" && (role == Admin || role == Member)) {
    if (role > own) SetRole(otherId, group, role == Admin ? SuperAdmin : Admin, 7);
  } else if (action == "demote" && role <= Admin) {
    SetRole(otherId, group, role == SuperAdmin ? Admin : Member, 9);
  } else if (action == "kick" || action == "ban") {
    if (action == "ban") group.banned.insert(otherId);
    Dismiss(otherId, group, action == "ban" ? 8 : 6);
  }
}

void Groups::SetRole(const QString& userId, Group& group, GroupMemberStatus role, int event) {
  group.members[userId] = role;
  chat.Write(Chat::OfGroup(group.record.Id), userId, JsonObject(), event);
}

void Groups::Admit(const QString& userId, Group& group, int event) {
  if (group.record.EdgeCount >= group.record.MaxCount)
    throw Refused(Refusal::InvalidArgument, "Group is full.");
  ++group.record.EdgeCount;
  group.banned.erase(userId);
  SetRole(userId, group, Member, event);
}

// Who only asked to join goes without a word.
void Groups::Dismiss(const QString& userId, Group& group, int event) {
  const GroupMemberStatus role = group.members.Get(userId, None);
  group.members.Remove(userId);
  if (role > Member) return;
  --group.record.EdgeCount;
  const QString channel = Chat::OfGroup(group.record.Id);
  chat.Write(channel, userId, JsonObject(), event);
  chat.Leave(channel, userId);
}

// Lists

// "%" stands for any text and "_" for any letter, unless a "\" comes before. Letters of both cases are one. A
// "%" at the beginning is dropped, as real servers do.
static QRegularExpression Pattern(const QString& name) {
  QString pattern;
  for (qsizetype i = name.startsWith('%') ? 1 : 0; i < name.size(); ++i) {
    if (name[i] == '%' || name[i] == '_') {
      pattern += name[i] == '%' ? ".*" : ".";
    } else {
      if (name[i] == '\\' && i + 1 < name.size()) ++i;
      pattern += QRegularExpression::escape(name.mid(i, 1));
    }
  }
  return QRegularExpression(QRegularExpression::anchoredPattern(pattern),
                            QRegularExpression::CaseInsensitiveOption);
}

JsonNode Groups::List(const QUrlQuery& query) const {
  const QString name = query.queryItemValue("name", QUrl::FullyDecoded);
  const QString members = query.queryItemValue("members");
  const QString open = query.queryItemValue("open");
  const QRegularExpression pattern = Pattern(name);
  QList<RealtimeGroup> all;
  for (const auto& [id, group] : groups)
    if ((name.isEmpty() || pattern.match(group.record.Name).hasMatch()) &&
        (members.isEmpty() || group.record.EdgeCount == members.toInt()) &&
        (open.isEmpty() || group.record.Open != (open == "true")))  // upside down, as up to version 3.15
      all += group.record;
  GroupList page;
  page.Groups = PageOf(all, query, page.Cursor);
  return ToWire(page, {"open"});
}

JsonNode Groups::ListMembers(const Group& group, const QUrlQuery& query) const {
  const QString wanted = query.queryItemValue("state");
  QList<GroupUser> all;
  for (const auto& [userId, role] : group.members)
    if (wanted.isEmpty() || wanted.toInt() == int(role)) all.append({users.At(userId), int(role)});
  std::stable_sort(all.begin(), all.end(),
                   [](const GroupUser& a, const GroupUser& b) { return a.State < b.State; });
  GroupUserList page;
  page.GroupUsers = PageOf(all, query, page.Cursor);
  return ToWire(page, {"state"});
}

JsonNode Groups::ListGroupsOf(const QString& userId, const QUrlQuery& query) const {
  const QString wanted = query.queryItemValue("state");
  QList<UserGroup> all;
  for (const auto& [id, group] : groups)
    if (const int role = int(RoleOf(id, userId));
        role != int(None) && (wanted.isEmpty() || wanted.toInt() == role))
      all.append({group.record, role});
  UserGroupList page;
  page.UserGroups = PageOf(all, query, page.Cursor);
  return ToWire(page, {"open", "state"});
}

}  // namespace server
