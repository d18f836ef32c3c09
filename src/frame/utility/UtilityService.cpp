#include "frame/utility/UtilityService.h"

#include "platform/GameClock.h"

UtilityService::UtilityService(QStringList tips) : tips(std::move(tips)) {
  ShuffleList(this->tips);
}

void UtilityService::GetLocalizedString(const QString& table, const QString& key, QObject* owner,
                                        Receiver receiver) const {
  if (!receiver) return;
  GameClock::Instance().NextFrame(owner, [table, key, receiver = std::move(receiver)] {
    const QString text = Localization::Instance().Find(table, key);
    receiver(text.isNull() ? QStringLiteral("") : text);
  });
}

QString UtilityService::GetTip() const {
  return tips.isEmpty() ? QString()
                        : GetTipsLocalizedString(tips[QRandomGenerator::global()->bounded(tips.size())]);
}

QString UtilityService::GetPlayerStrColored(PlayerGameID seat) {
  switch (seat) {
    case PlayerGameID::Player_Zero:
      return QStringLiteral("<color=red> قرمز </color>");
    case PlayerGameID::Player_One:
      return QStringLiteral("<color=green> سبز </color>");
    case PlayerGameID::Player_Two:
      return QStringLiteral("<color=#FBC71F> زرد </color>");
    case PlayerGameID::Player_Three:
      return QStringLiteral("<color=blue> آبی </color>");
  }
  throw std::invalid_argument("no such seat");
}
