#include "screens/clan/settings/ClanSearch.h"

#include "frame/ClientCoordinator.h"
#include "realtime/social/ClanDirectory.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int suggestions = 30, longestTerm = 15;

void ClanSearch::GetRandomGroups() {
  Launch("suggested clans", Show(ServiceLocator::Find<ClanDirectory>()->GetRandomGroups(suggestions)));
}

void ClanSearch::Search(const QString& searchTerm) {
  Launch("a search for clans", Show(ServiceLocator::Find<ClanDirectory>()->SearchForGroups(searchTerm)));
}

void ClanSearch::ClearLastSearchItems() {
  loads.Begin();
  asked = false;
  groupSearchItems.Clear();
}

QCoro::Task<> ClanSearch::Show(QCoro::Task<QList<RealtimeGroup>> clans) {
  groupSearchItems.Clear();
  const Load load = loads.Begin();
  asked = true;
  const QList<RealtimeGroup> found = co_await std::move(clans);
  if (!load) co_return;
  for (const RealtimeGroup& clan : found) {
    auto* item = new GroupSearchItem;
    item->Setup(clan, onGroupItemClick);
    groupSearchItems.Append(item);
  }
}

void ClanSearch::SearchButton() {
  AudioManager::Instance().Play("BUTTON");
  const QString term = searchText;
  if (!term.isEmpty() && term.size() <= longestTerm) return Search(term);
  GetRandomGroups();
  Coordinator().ShowNotice(
      Texts()->GetGeneralLocalizedString(term.isEmpty() ? "clan_name_empty" : "clan_name_length"));
}
