/*
 * Connects the shared text and rule functions with the running game: the configuration, the
 * signed-in account and the selected language. Most functions fetch what they need at the time of
 * the call and leave the work to the plain functions, so a changed configuration or wallet shows
 * in the next answer. The tips are the only state kept here. Texts from the configuration can be
 * found only after AddRemoteAssetsLocalizations has added them.
 */
#include "services/texts/UtilityService.h"

#include "model/AccountManager.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"

UtilityService::UtilityService(QStringList tips) : tips(std::move(tips)) {
  // The parameter of the same name has been moved from, so the member must be named explicitly.
  ShuffleList(this->tips);
}

void UtilityService::GetLocalizedString(const QString& table, const QString& key, QObject* owner,
                                        Receiver receiver) const {
  if (!receiver) return;
  // Table and key are copied, as the caller's strings may be gone by the time this runs. The text
  // is looked up then, not now.
  Clock().NextFrame(owner, [table, key, receiver = std::move(receiver)] {
    const QString text = Localization::Instance().Find(table, key);
    receiver(text.isNull() ? QStringLiteral("") : text);
  });
}

QString UtilityService::GetArenaLocalizedString(int arenaIndex) const {
  static const QStringList elsewhere{"Arena_Jeddah", "Arena_Riyadh", "Arena_Mekka", "Arena_Medina"};
  static const QStringList home{"Arena_Tehran", "Arena_Yazd", "Arena_Isfahan", "Arena_Shiraz"};
  static const QStringList abroad{"Arena_London", "Arena_NewYork", "Arena_NewYork", "Arena_London"};
  const bool domestic = !Configuration()->IsForeign();  // a test build is one too, as for the pictures
  GlobalLogger::Log(QStringLiteral("isDomestic : ") + (domestic ? "True" : "False"));
  const bool isAbroad = CurrentEdition() == Edition::Publisher;
  // The configuration goes before the edition: a foreign one gets the first list in the
  // publisher's edition, too.
  const QStringList& arenas = !domestic ? elsewhere : isAbroad ? abroad : home;
  // An index outside 0 to 3 gets the fallback, which depends on the edition alone: 4 gives
  // Arena_Jeddah even with the home list.
  return GetLocalizedString("Arena", arenas.value(arenaIndex, isAbroad ? "Arena_NewYork" : "Arena_Jeddah"));
}

QString UtilityService::GetTip() const {
  return tips.isEmpty() ? QString()
                        : GetTipsLocalizedString(tips[QRandomGenerator::global()->bounded(tips.size())]);
}

QString UtilityService::GetPlayerStrColored(PlayerGameID seat) {
  using Color = std::pair<const char*, const char*>;
  // The seat's number is the index. The first text is the colour drawn, the second the key of its
  // name in the table; they differ for yellow alone. A number above 3 makes at() throw.
  static constexpr std::array<Color, 4> colors{
      {{"red", "red"}, {"green", "green"}, {"#FBC71F", "yellow"}, {"blue", "blue"}}};
  const auto& [color, name] = colors.at(size_t(seat));
  return QStringLiteral("<color=%1> %2 </color>").arg(color, Localization::Instance().Find("Screens", name));
}

void UtilityService::AddRemoteAssetsLocalizations() {
  Localization& texts = Localization::Instance();
  for (const RemoteAssetLocalizationData& entry : Configuration()->RemoteAssetsLocalizationData) {
    texts.Add(entry.TableName, entry.Key, entry.En, "en");
    texts.Add(entry.TableName, entry.Key, entry.Fa, "fa");
    texts.Add(entry.TableName, entry.Key, entry.Ar, "ar");
  }
}

LevelProgress UtilityService::ReturnLevleProgress() {
  const auto account = Account();
  return ReturnLevleProgress(account->userModel->level, account->wallet->GetCurrency(CurrencyType::XP));
}

LevelProgress UtilityService::ReturnLevleProgress(int level, qint64 xp) {
  return LevelProgress::Of(Configuration()->LevelsDictionary, level, xp);
}

QString UtilityService::GetCensorizedString(const QString& name) {
  static constexpr int longest = 100;  // no name that can be entered comes near it
  // Line breaks and runs of spaces become single spaces before the cut, so that blanks do not use
  // up the length.
  return GetCensorizedText(name.simplified().left(longest));
}

QString UtilityService::GetCensorizedText(const QString& words) {
  return NameRules::Censored(words, Configuration()->BannedWordsList);
}

BundleCost UtilityService::GetCostToUse(const Cost& cost) {
  return RewardRules::CostToUse(cost, *Account()->wallet);
}

std::optional<BundleData> UtilityService::GetBundleToPurchaseThisAmount(qint64 amount, ShopItemType type) {
  return RewardRules::BundleToPurchase(Configuration()->Bundles, amount, type);
}

bool UtilityService::IsDailyRewardReadyToClaim(const QDateTime& lastClaim, qint64 seconds) {
  // The wait runs from the moment of the last claim, not from the start of a day.
  return Configuration()->HasPassed(lastClaim.addSecs(seconds));
}

int UtilityService::GetDateDifferenceInDays(const QDateTime& ending, const QDateTime& begin) {
  // Counts full spans of 24 hours, not calendar days, and rounds towards zero: 47 hours give 1,
  // and 23 hours give 0 in either direction.
  return int(begin.msecsTo(ending) / 86'400'000);
}

qint64 UtilityService::GetAndroidVersionCode() const {
  return Configuration()->ApkVersionCode;
}
