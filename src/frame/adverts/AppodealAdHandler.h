#pragma once

#include "frame/adverts/AdHandler.h"

class AppodealAdHandler : public AdHandler {
 public:
  AppodealAdHandler(std::shared_ptr<IAdNetwork> network, Market market);
};
