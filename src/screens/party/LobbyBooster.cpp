#include "screens/party/LobbyBooster.h"

#include "backend/data/DependencyHandler.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "screens/boosters/Popup_ActiveBooster.h"
#include "screens/boosters/Popup_BoosterPurchasable.h"
#include "services/assets/AssetLoader.h"
#include "services/texts/UtilityService.h"

void LobbyBooster::Setup(BoosterType newType, bool isActive, int iconIndex, std::function<void()> action) {
  type = newType;
  typeName = EnumName(type);
  actionPartiInvite = std::move(action);
  iconItem = ServiceLocator::Find<AssetLoader>()->GetBoosterSprite(type, iconIndex);
  ActivatedBooster(isActive);
}

void LobbyBooster::ActivatedBooster(bool isActive) {
  countdown.Stop();
  active = isActive;
  shown = isActive || type != BoosterType::Algorithmic;
  const Booster* held = Account()->ActiveBoosters.Find(type);
  hasTimer = isActive && held && type != BoosterType::GroupMatch;
  if (hasTimer)
    return countdown.Until(held->expirationDate, [this] { Launch("a booster's end", DependencyGet()); });
  timerText = type == BoosterType::GroupMatch ? Texts()->GetLocalizedString("General", "party_booster")
                                              : Texts()->GetLocalizedString("Commen", "time_booster");
}

void LobbyBooster::Configure() {
  const Booster* held = Account()->ActiveBoosters.Find(type);
  held ? Setup(type, true, held->index, actionPartiInvite) : Setup(type, false, 2);
}

QCoro::Task<> LobbyBooster::DependencyGet() {
  const QPointer self(this);
  co_await DependencyHandler::GetActiveBooster();
  if (self) Configure();
}

void LobbyBooster::Click() {
  if (active) return Coordinator().OpenPopup<Popup_ActiveBooster>(true)->Setup(type);
  if (type == BoosterType::Purchasable)
    return Coordinator().OpenPopup<Popup_BoosterPurchasable>(true)->Setup();
  if (actionPartiInvite) actionPartiInvite();
}
