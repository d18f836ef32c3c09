#include "platform/Rows.h"

#include "platform/GameClock.h"

// A view keeps the delegate of a row that went until its next frame, or until it has moved out of sight. So
// long the delegate still reads the row.
static constexpr double longestExit = 1;  // seconds

void RowsModel::Retire(QObject* row) {
  Clock().Delay(
      row, longestExit, [row] { row->deleteLater(); }, GameClock::Pace::Real);
}
