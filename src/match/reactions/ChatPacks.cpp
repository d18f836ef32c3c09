/*
 * Builds a page for each pack that can be shown, passes a chosen phrase to the match, and shows
 * phrases that come in as popups. Choosing does not draw anything itself: the popup comes from
 * `OnChat`, for the own player too.
 */
#include "match/reactions/ChatPacks.h"

#include "match/reactions/ChatPage.h"
#include "match/reactions/ChatPopup.h"
#include "model/AccountManager.h"
#include "platform/GlobalLogger.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void ChatPacks::Setup(Selected onSelected, PlayerGameID playerID) {
  onChatSelectedInGame = std::move(onSelected);
  selfID = playerID;
  BuildUi(Account()->userModel->chatpacks, Configuration()->ChatpacksDatas);
}

PackPage* ChatPacks::MakePage(const PackageData& pack) {
  const auto cosmetics = Cosmetics();
  // Null means no page. That holds for a pack that the build lacks, for one whose name already has
  // a tab, and below for one without an asset.
  if (!cosmetics->IsChatPackIncludedInBuild(pack.index) || HasTab(&PackageData::name, pack)) return nullptr;
  const auto asset = cosmetics->GetChatData(pack.index);
  if (!asset) return nullptr;
  auto* page = new ChatPage;
  page->tabText = Texts()->GetChatLocalizedString(asset->nameKey);
  page->Setup(pack, [this](int index, ChatNumber number) { OnChatSelect(index, number); });
  return page;
}

void ChatPacks::TabButton(int index) {
  OnTab(index);
  GlobalLogger::Log("On chat page tab btn clicked");
}

// It shows once the server sends it back.
void ChatPacks::OnChatSelect(int chatPackIndex, ChatNumber chatNumber) {
  AudioManager::Instance().Play("BUTTON");
  Close();
  // The player's own id goes along, so that the receiver knows who speaks.
  if (onChatSelectedInGame) onChatSelectedInGame({selfID, chatPackIndex, chatNumber});
}

void ChatPacks::OnChat(BoardPlayerPlaceId senderID, int chatPackIndex, ChatNumber chatNumber) {
  Cosmetics()->GetChatData(chatPackIndex,
                           [self = QPointer(this), senderID, chatNumber](const ChatCosmeticAsset& pack) {
                             // The asset may arrive after the panel is gone; the popup is made
                             // only past this check, so none is left without an owner.
                             if (!self) return;
                             auto* popup = new ChatPopup;
                             popup->chatText = pack.GetChatText(chatNumber);
                             self->Show(popup, senderID);
                           });
}
