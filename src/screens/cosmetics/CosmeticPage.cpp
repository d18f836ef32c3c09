#include "screens/cosmetics/CosmeticPage.h"

#include "backend/data/DependencyHandler.h"
#include "model/EventBroker.h"
#include "platform/EnumName.h"
#include "screens/cosmetics/DefaultCosmetic.h"
#include "services/texts/UtilityService.h"

void CosmeticPage::Setup() {
  comingSoonText = IsOffered() ? QString() : Texts()->GetGeneralLocalizedString("coming_soon");
  if (IsOffered()) DependencyCheck();
}

bool CosmeticPage::IsOffered() const {
  if (kind.type == PackageType::Sticker) return Configuration()->StickerEnabled;
  return kind.type != PackageType::Chatpack || Configuration()->ChatpackEnabled;
}

// The catalogue is fetched once; an empty one isn't asked for again, a failed request is.
void CosmeticPage::DependencyCheck() {
  Log(QStringLiteral("DependencyCheck cachedCount:%1 instantiatedCount:%2 requested:%3")
          .arg(kind.Catalogue().Size())
          .arg(cards.size())
          .arg(requestedPackages));
  if (!kind.Catalogue().IsEmpty())
    ShowItems();
  else if (!requestedPackages && !loading)
    Launch("a catalogue of cosmetics", DependencyGet());
}

QCoro::Task<> CosmeticPage::DependencyGet() {
  Log(QStringLiteral("Requesting %1 packages from MW.").arg(kind.word));
  const Load load = loads.Begin();
  const bool isFetched = co_await DependencyHandler::GetPackages(kind.type);
  if (!load) co_return;
  requestedPackages = isFetched;
  if (!isFetched)
    Log("Configure failed.");
  else if (kind.Catalogue().IsEmpty())
    Log(QStringLiteral("No %1 package found after MW response. Stop loading.").arg(kind.word));
  else
    ShowItems();
}

// What comes with offers only is shown to those who have it.
QList<PackageData> CosmeticPage::SortedByRarity() const {
  QList<PackageData> packages = kind.Catalogue().Values();
  packages.removeIf([this](const PackageData& package) {
    const bool isOfferOnly = package.cosmeticPurchaseState == CosmeticPurchaseState::OfferOnly;
    return (isOfferOnly && !kind.IsOwned(package.index)) || !kind.IsShown(package.index);
  });
  std::ranges::stable_sort(packages, {}, &PackageData::rarity);
  Log(QStringLiteral("Sorted packages count:%1 filteredFrom:%2")
          .arg(packages.size())
          .arg(kind.Catalogue().Size()));
  return packages;
}

CosmeticItem::CosmeticAssetState CosmeticPage::StateOf(int index) const {
  if (!kind.IsOwned(index) && !IsDefault(index)) return CosmeticItem::Locked;
  return kind.IsEquipped(index) ? CosmeticItem::Selected : CosmeticItem::UnLocked;
}

void CosmeticPage::ShowItems() {
  if (cards.size() == 0)
    Events()->ProfileChanged.Add(this, [this] {
      for (const auto& [index, card] : cardOf) card->cosmeticState = StateOf(index);
    });
  for (const PackageData& package : SortedByRarity()) {
    CosmeticItem*& card = cardOf[package.index];
    if (!card) cards.Append(card = new CosmeticItem(kind.type, [this] { DoneAction(); }));
    SetupCosmeticItem(package, *card);
  }
}

void CosmeticPage::SetupCosmeticItem(const PackageData& package, CosmeticItem& card) {
  const bool isOwned = kind.IsOwned(package.index);
  Log(QStringLiteral("Setup item index:%1 owned:%2 current:%3 type:%4")
          .arg(package.index)
          .arg(isOwned)
          .arg(kind.IsEquipped(package.index))
          .arg(EnumName(package.type)));
  card.Setup(package, StateOf(package.index));
  if (IsDefault(package.index) && !isOwned) Launch("the default cosmetic", GetDefault(package));
}

void CosmeticPage::DoneAction() {
  if (doneAction) doneAction();
  Setup();
}

QCoro::Task<> CosmeticPage::GetDefault(PackageData package) {
  if (gettingDefault) co_return;
  const QPointer self(this);
  gettingDefault = true;
  co_await PurchaseAndSelectDefaultProfileCosmetic(kind, package);
  if (self) gettingDefault = false;
}

void CosmeticPage::Log(const QString& line) const {
  if (HasFreeDefault())
    GlobalLogger::Log(QStringLiteral("[ProfileCosmetic][%1Page] ").arg(kind.report) + line);
}
