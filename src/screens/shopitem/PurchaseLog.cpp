#include "screens/shopitem/PurchaseLog.h"

#include "model/AccountManager.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/HttpStatus.h"

static const QString frameTag = QStringLiteral("[FramePurchase] ");

QString PurchaseLog::Place() const {
  return QStringLiteral("packageId:%1 index:%2").arg(item.id).arg(item.index);
}

void PurchaseLog::Started() const {
  if (type == PackageType::Banner) return;
  if (!IsFrame()) return GlobalLogger::Log("packageData.id : " + QString::number(item.id));
  GlobalLogger::Log(
      frameTag +
      QStringLiteral("Start request packageId:%1 currencyId:%2 index:%3 price:%4 currency:%5 name:%6")
          .arg(item.id)
          .arg(item.idCurrency)
          .arg(item.index)
          .arg(item.price)
          .arg(EnumName(item.currency), item.name));
}

void PurchaseLog::Refused(int status) const {
  if (IsFrame())
    GlobalLogger::LogError(frameTag + "Purchase failed " + Place() + " error:" + HttpStatusName(status));
  else
    GlobalLogger::Log(HttpStatusName(status));
}

void PurchaseLog::Bought() const {
  if (!IsFrame()) return;
  GlobalLogger::Log(frameTag + "Purchase success " + Place());
  GlobalLogger::Log(frameTag + "Requesting player profile after purchase.");
}

void PurchaseLog::Refreshed(bool isRefreshed) const {
  if (!IsFrame()) return;
  if (!isRefreshed) return GlobalLogger::LogError(frameTag + "Profile refresh failed");
  const auto account = Account();
  GlobalLogger::Log(
      frameTag +
      QStringLiteral("Profile refresh success framesCount:%1 currentFrame:%2 walletCoin:%3 walletGem:%4")
          .arg(account->userModel->frames.size())
          .arg(account->userModel->currentFrame)
          .arg(account->wallet->GetCurrency(CurrencyType::Coin))
          .arg(account->wallet->GetCurrency(CurrencyType::Gem)));
}
