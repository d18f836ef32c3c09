#include "services/texts/LevelProgress.h"

#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"

LevelProgress LevelProgress::Of(const OrderedMap<int, LevelData>& levels, int level, qint64 xp) {
  const LevelData* current = levels.Find(level);
  if (!current) return {};  // the table may not have arrived
  const LevelData* next = levels.Find(level + 1);
  if (!next) return {1, 1, Localization::Instance().Find("General", "final_level")};
  const qint64 progress = xp - current->startXP;
  const qint64 max = next->startXP - current->startXP;
  return {progress, max,
          LudoExtension::InDrawingOrder({QString::number(progress), QString::number(max)}, "/")};
}

Star_Type StarTypeOf(int level) {
  if (level < 1 || level > 45) return Star_Type::Star_4;
  return Star_Type((level - 1) / 15);
}
