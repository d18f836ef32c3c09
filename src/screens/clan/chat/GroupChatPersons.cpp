#include "screens/clan/chat/GroupChatPersons.h"

#include "model/AccountManager.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "realtime/UserRecords.h"
#include "services/texts/UtilityService.h"

static ChatPersonTypeEnum SideOf(const QString& id) {
  return id == Account()->userModel->velmoraNumericId ? ChatPersonTypeEnum::Right : ChatPersonTypeEnum::Left;
}

void GroupChatPersons::Learn(const QList<GroupUser>& members) {
  const auto earlier = std::exchange(persons, {});
  for (const GroupUser& member : members) {
    const UserSmallData card = UserRecords::ExtractSmallDataFromUser(member.User);
    const QString& id = card.velmoraNumericId;
    if (!persons.Contains(id))
      persons[id] = {SideOf(id), GroupMemberStatus(member.State), id, card.profileName};
  }
  for (const auto& [id, person] : earlier)
    if (!persons.Contains(id)) persons[id] = person;
}

GroupChatPersonInfo GroupChatPersons::GetGroupChatPersonInfo(const QString& id) const {
  if (const GroupChatPersonInfo* known = persons.Find(id)) return *known;
  const char* name =
      CurrentEdition() == Edition::Publisher ? "quenda_player_placeholder" : "player_placeholder";
  return {SideOf(id), GroupMemberStatus::Member, id, Texts()->GetGeneralLocalizedString(name)};
}
