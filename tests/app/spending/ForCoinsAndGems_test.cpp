/*
 * Lists what is bought with coins or gems, as rows for the spending tests. A row holds the test's
 * name, the path of the call, how to open the screen, how to press, and how to tell that the thing
 * is there, followed where needed by the reason for an exemption. What the opening step returns is
 * handed to the press, which casts it back to its type; it is null where the press needs no
 * object. Objects made with new get game.parts as their parent, which deletes them.
 */
#include "engine/GlobalVariables.h"
#include "localserver/Time.h"
#include "match/reactions/SocialInteraction.h"
#include "model/RealtimeName.h"
#include "screens/clan/donations/PinedMessages.h"
#include "screens/clan/settings/Popup_ChangeGroupName.h"
#include "screens/clan/settings/Popup_CreateGroup.h"
#include "screens/profile/Popup_ChangeProfileName.h"
#include "screens/rewards/wheel/Panel_LuckyWheel.h"
#include "screens/shopitem/Popup_ShopDiceItem.h"
#include "screens/supporters/Popup_PreviewSupporter.h"
#include "screens/supporters/SupportPackageResolver.h"
#include "tests/app/spending/SpendingFlows.h"

using server::Chat;

namespace {

// A pack of stickers that isn't the player's yet.
struct Stickers : StickerPacksManager {
  Stickers() {
    // Choosing a sticker does nothing here, as only the pack is bought.
    Setup([](int, StickerNumber) {}, StickerPacksManagerType::Panel_DirectChat);
  }
  PackPage* Pack() {
    // Goes by the package's own index, which need not be its place among the pages. The row uses
    // the result at once, so package 2 has to be there.
    for (int i = 0; i < pages.size(); ++i)
      if (pages.at(i)->Package().index == 2) return pages.at(i);
    return nullptr;
  }
};

// The re-rolls that a clan mate asks for.
struct MatesWish : QObject {
  // Declared before pins, which is built from it: members are constructed in this order.
  GroupChatPersons persons;
  PinedMessages pins{persons};

  explicit MatesWish(SpendingFlows& game) {
    // Comes first, because the clan's id is read below.
    game.BeIn("Owls");
    server::Realtime& realtime = game.server.realtime();
    // A new account each time, so that every opening has a mate and a wish of its own.
    const QString id = QString::number(game.server.backend().accounts.Create("a mate's").id);
    const QString mate = realtime.users.Add("mate " + id, RealtimeNameOf(id)).Id;
    const QString clan = game.Realtime()->GroupId();
    realtime.groups.Enlist(mate, clan, GroupMemberStatus::Member);
    realtime.donations.Ask(
        mate, JsonObject{{"channel_id", Chat::OfGroup(clan)}, {"display_name", "Tara"}, {"id", id}});
    pins.Fetch();
    // The press takes the first message, so the fetched wish has to arrive before the constructor
    // ends.
    EXPECT_TRUE(Until([this] { return pins.messages.size() > 0; }));
  }
};

// In place of the one before.
Panel_LuckyWheel* OpenWheel(SpendingFlows& game, qint64 lastFreeSpin) {
  // With a fixed prize, a turn ends with the same wallet whatever the trouble was.
  game.server.backend().luckyWheels.prize = 3;
  // 0 leaves the next turn free, while the present time means that the free one has just been
  // used.
  game.Player().claimed["wheel"] = lastFreeSpin;
  auto* wheel = game.coordinator.OpenPanel<Panel_LuckyWheel>(game.coordinator.PanelIsUp<Panel_Main>());
  wheel->Setup();
  EXPECT_TRUE(Until([=] { return !wheel->loading; }));
  return wheel;
}

void Spin(SpendingFlows& game, QObject*) {
  // The wheel is a panel, so it is looked up here and doesn't come as the second argument.
  game.coordinator.PanelAtDepth<Panel_LuckyWheel>(1)->SpinLuckyWheel();
}

constexpr const char* spinsToTheEnd = "nobody leaves a wheel that spins";

const Flow bought[]{
    {"Die", "api/player/purchase_with_out_cash/",
     [](auto& game) {
       // The last step looks for the same number 2 among the player's dice.
       const PackageData die = Configuration()->DiceInventoryDatas.At(2);
       return Opened<Popup_ShopDiceItem>(game, die, nullptr, nullptr, nullptr);
     },
     [](auto&, QObject* popup) { static_cast<Popup_ShopDiceItem*>(popup)->BuyAction(); },
     [](auto&) { return Account()->userModel->dices.contains(2); }},
    {"Stickers", "api/player/purchase_with_out_cash/",
     [](auto& game) {
       // The last step reads the last child of game.parts, which is the object opened most
       // recently. Nothing else may be added after it.
       auto* stickers = new Stickers;
       stickers->setParent(&game.parts);
       return stickers;
     },
     [](auto&, QObject* stickers) { static_cast<Stickers*>(stickers)->Pack()->BuyButton(); },
     [](auto& game) { return !static_cast<Stickers*>(game.parts.children().last())->Pack()->lockGo; }},
    {"Name", "api/player/{id}/change/profile_name/",
     [](auto& game) { return Opened<Popup_ChangeProfileName>(game, nullptr, false); },
     [](auto&, QObject* popup) {
       auto* editor = static_cast<Popup_ChangeProfileName*>(popup);
       // The name must be entered before it is submitted, and be the one that the last step
       // compares with.
       editor->OnValueChanged("Nika");
       editor->SubmitButton();
     },
     [](auto&) { return Account()->userModel->profileName == "Nika"; }},
    {"NewClan", "api/player/create_clan/",
     [](auto& game) { return Opened<Popup_CreateGroup>(game, nullptr); },
     [](auto&, QObject* popup) {
       auto* clan = static_cast<Popup_CreateGroup*>(popup);
       clan->OnNameInputValueChanged("Wolves");
       clan->CreateGroupButton();
     },
     [](auto& game) { return game.Realtime()->group.has_value(); }},
    {"NewNameOfAClan", "api/player/change_clan_name/",
     [](auto& game) {
       // He joins only if he has no clan, so that opening again after the renaming doesn't put him
       // back among the Owls.
       if (!game.Realtime()->group) game.BeIn("Owls");
       return Opened<Popup_ChangeGroupName>(game, nullptr);
     },
     [](auto&, QObject* popup) {
       auto* clan = static_cast<Popup_ChangeGroupName*>(popup);
       clan->OnNameInputValueChanged("Foxes");
       clan->ChangeGroupName();
     },
     [](auto& game) { return game.Realtime()->group && game.Realtime()->group->Name == "Foxes"; }},
    {"SupportersPackage",
     "api/support-package/",
     [](auto&) -> QObject* { return nullptr; },
     [](auto&, QObject*) { SupportPackageResolver(true, false).Resolve(); },
     [](auto& game) { return game.Player().supportPlans.size() == 2; },
     {.neverExplained = "home buys it by itself"}},
    {"SupportersCard", "api/support-plan/77/use/",
     [](auto& game) {
       SupportPlan plan;
       // The number 77 also stands in the path and in the last step, and all three have to agree.
       plan.Id = 77;
       return Opened<Popup_PreviewSupporter>(game, SupporterMessageData{"Hello", "all"},
                                             SocialLink{"", "", ""}, plan);
     },
     [](auto&, QObject* popup) { static_cast<Popup_PreviewSupporter*>(popup)->OnConfirmButton(); },
     [](auto& game) { return game.Player().supportPlans[77].used; }},
    {"TurnOfTheWheel",
     "api/lucky_wheel/2/spin/",
     [](auto& game) -> QObject* {
       // The free turn counts as used just now, so this one has to be paid for.
       OpenWheel(game, server::UnixTime());
       return nullptr;
     },
     Spin,
     [](auto& game) { return game.Player().wallet["Coin"] != 5000; },
     {.neverPressedAgain = spinsToTheEnd}},
    {"FreeTurnOfTheWheel",
     "api/lucky_wheel/1/spin/",
     [](auto& game) -> QObject* {
       // The time starts at 0, so any value above 0 in the last step shows that the server has
       // counted the turn.
       OpenWheel(game, 0);
       return nullptr;
     },
     Spin,
     [](auto& game) { return game.Player().claimed["wheel"] > 0; },
     {.neverPressedAgain = spinsToTheEnd}},
    {"ThrownGift",
     "api/player/live_reaction/",
     [](auto& game) {
       auto* talk = new SocialInteraction;
       talk->setParent(&game.parts);
       talk->Setup(PlayerGameID::Player_Zero);
       return talk;
     },
     [](auto&, QObject* talk) {
       static_cast<SocialInteraction*>(talk)->SelectGifts(int(RealtimeGiftType::Tomato));
     },
     [](auto& game) { return game.Player().wallet["Coin"] < 5000; },
     {.neverPressedAgain = "whoever does throws another", .neverExplained = "it has been thrown"}},
    {"ReRoll",
     "api/player/re_roll/",
     [](auto&) -> QObject* {
       // Set by hand, since the request is sent without opening a match. Being global, the value
       // outlives this row.
       GlobalVariables::playerNumber = 2;
       return nullptr;
     },
     [](auto& game, QObject*) {
       game.Realtime()->SendRerollPurchaseRequest({CurrencyType::Gem, 2});
     },
     [](auto& game) { return game.Player().wallet["Gem"] < 1000; },
     {.neverPressedAgain = "whoever does rolls once more", .neverExplained = "the die has rolled"}},
    {"Donation",
     "v2/rpc/group_donate",
     [](auto& game) {
       // The constructor waits for the wish to be fetched, so the press can take it from place 0.
       auto* wish = new MatesWish(game);
       wish->setParent(&game.parts);
       return wish;
     },
     [](auto&, QObject* wish) {
       static_cast<MatesWish*>(wish)->pins.messages.at(0)->donation->DonateRequest();
     },
     [](auto& game) { return game.Player().wallet["Gem"] < 1000; },
     {.neverPressedAgain = "whoever does gives more"}},
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(ForCoinsAndGems, SpendingFlows, Listed(bought), NameOf);
