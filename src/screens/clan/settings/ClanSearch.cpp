#include "screens/clan/settings/ClanSearch.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "realtime/social/ClanDirectory.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static constexpr int suggestions = 30, longestTerm = 15;

void ClanSearch::GetRandomGroups() {
  byName = false;
  Begin([clans = ServiceLocator::Find<ClanDirectory>()] { return clans->GetRandomGroups(suggestions); });
}

void ClanSearch::Search(const QString& searchTerm) {
  byName = true;
  Begin([clans = ServiceLocator::Find<ClanDirectory>(), searchTerm] {
    return clans->SearchForGroups(searchTerm);
  });
}

void ClanSearch::ClearLastSearchItems() {
  loads.Begin();
  asked = false;
  groupSearchItems.Clear();
}

void ClanSearch::Begin(const Ask& ask) {
  groupSearchItems.Clear();
  const Load load = loads.Begin();
  asked = true;
  KeepAsking("clans to choose from", load, [this, load, ask] { return Show(load, ask); });
}

QCoro::Task<bool> ClanSearch::Show(Load load, Ask ask) {
  const QList<RealtimeGroup> found = co_await ask();
  if (!load) co_return false;
  for (const RealtimeGroup& clan : found) {
    auto* item = new GroupSearchItem;
    item->Setup(clan, onGroupItemClick);
    groupSearchItems.Append(item);
  }
  co_return true;
}

void ClanSearch::SearchButton() {
  AudioManager::Instance().Play("BUTTON");
  const QString term = searchText;
  if (!term.isEmpty() && term.size() <= longestTerm) return Search(term);
  GetRandomGroups();
  Coordinator().ShowNotice(
      Texts()->GetGeneralLocalizedString(term.isEmpty() ? "clan_name_empty" : "clan_name_length"));
}
