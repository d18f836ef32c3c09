#include "screens/friends/Panel_AddFriend.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "frame/look/FriendStatusPresenter.h"
#include "realtime/social/FriendSuggestions.h"
#include "screens/friends/FriendsPage.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"

void Panel_AddFriend::Setup() {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  const Load load = loads.Begin();
  KeepAsking("suggested friends", load, [this, load] { return SetupSuggestionsSection(load); });
}

QCoro::Task<bool> Panel_AddFriend::SetupSuggestionsSection(Load load) {
  const auto server = ServiceLocator::Find<FriendSuggestions>();
  const FriendSuggestions::Cards cards = co_await server->GetFriendSuggestionDictionary();
  if (!load) co_return false;
  suggestions.Clear();
  for (auto [id, card] : cards) {
    card.velmoraNumericId = id;
    auto* row = new FriendItemPresenter;
    row->SetupSuggestionFriend(card, [this, row] { suggestions.Remove(row); });
    suggestions.Append(row);
  }
  co_return true;
}

void Panel_AddFriend::AddFriendButton() {
  if (inputText.value().isEmpty())
    errorText = Texts()->GetGeneralLocalizedString("enter_friendship_id");
  else if (!asking)
    Launch("a friend request", AddFriend());
}

QCoro::Task<> Panel_AddFriend::AddFriend() {
  const Load load = requests.Begin();
  bool isSent = false, isWrong = false;
  try {
    isSent = co_await FriendStatusPresenter::AskForFriendship(DrawnText::WithLatinDigits(inputText));
    // Whoever has too many friends has just been told so.
    isWrong =
        !isSent && ServiceLocator::Find<Friends>()->mutualFriendsDictionary.Size() < Friends::maxFriends;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("a friend request", error);
    isWrong = true;
  }
  if (load && isWrong) errorText = Texts()->GetGeneralLocalizedString("incorrect_referral_id");
  if (!isSent) co_return;
  Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString("friend_request_sent"));
  if (load) Close();
}

void Panel_AddFriend::Close() {
  FriendsPage::OpenInPlaceOf(this);
}
