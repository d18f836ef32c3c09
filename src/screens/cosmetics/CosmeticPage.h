#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/look/CosmeticKinds.h"
#include "platform/Rows.h"
#include "screens/cosmetics/CosmeticItem.h"

// The catalogue of one kind of cosmetics. A card keeps its place, whatever becomes of it; new ones come last.
class CosmeticPage : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(bool, loading){false};
  VIEW(QString, comingSoonText);  // in place of the cards
  VIEW_ROWS(CosmeticItem, cards);

  explicit CosmeticPage(PackageType type) : kind(*KindOf(type)) {}

  void Setup();  // also brings the cards up to date

  std::function<void()> doneAction;  // something was bought or put on here

 private:
  bool IsOffered() const;
  void DependencyCheck();
  QCoro::Task<> DependencyGet();
  QList<PackageData> SortedByRarity() const;
  CosmeticItem::CosmeticAssetState StateOf(int index) const;
  void ShowItems();
  void SetupCosmeticItem(const PackageData& package, CosmeticItem& card);
  void DoneAction();

  bool HasFreeDefault() const { return kind.type == PackageType::Banner || kind.type == PackageType::Frame; }
  bool IsDefault(int index) const { return HasFreeDefault() && index == 1; }  // everybody's
  QCoro::Task<> GetDefault(PackageData package);
  void Log(const QString& line) const;  // of the profile's kinds

  const CosmeticKindOf& kind;
  OrderedMap<int, CosmeticItem*> cardOf;  // by the cosmetic's index
  bool requestedPackages = false;         // and the answer didn't fail
  bool gettingDefault = false;
  Loads loads{loading};
};
