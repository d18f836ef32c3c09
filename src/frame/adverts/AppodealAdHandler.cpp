#include "frame/adverts/AppodealAdHandler.h"

#include "frame/adverts/ConsentHandler.h"
#include "platform/GlobalLogger.h"

AppodealAdHandler::AppodealAdHandler(std::shared_ptr<IAdNetwork> network, Market market)
    : AdHandler(std::move(network), AdAccount::Find("Appodeal", market)) {
  ConsentHandler::Configure(this->network);
  ConsentHandler::RequestAndShowIfRequired([](const QString& error) {
    if (!error.isEmpty()) GlobalLogger::Log("[CMP] " + error);
  });
}
