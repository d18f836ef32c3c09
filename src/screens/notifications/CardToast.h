#pragma once

#include <QUrl>
#include <functional>

#include "model/UserSmallData.h"

// Notices of what a player did, with the player's avatar and frame.
void ShowCardToast(const UserSmallData& player, const QString& text);
void ShowCardToast(const UserSmallData& player, const char* textKey);  // the name, and the general text
void ShowUnreadToast(const UserSmallData& sender);                     // of a message that waits

using ShowCard = std::function<void(const QUrl& avatar, const QUrl& frame)>;
void LoadCard(const UserSmallData& player, const ShowCard& show);
